namespace Kiv.Client.Core;

/// <summary>A dictionary that can be written down as two lists, one of its keys and one of its values.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    public List<TKey> mKeys = [];
    public List<TValue> mValues = [];

    public void OnBeforeSerialize() => (mKeys, mValues) = ([.. Keys], [.. Values]);

    public void OnAfterDeserialize()
    {
        Clear();
        if (mKeys.Count != mValues.Count)
            throw new InvalidDataException($"there are {mKeys.Count} keys and {mValues.Count} values after deserialization. "
                + "Make sure that both key and value types are serializable.");
        foreach (var (key, value) in mKeys.Zip(mValues))
            Add(key, value);
    }
}
