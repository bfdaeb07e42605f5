namespace Kiv.Client.Data;

/// <summary>A model that takes over the values of a server record, member by member.</summary>
public interface IReactiveResponsePacket<in T>
{
    void OverWrite(T value);
}

/// <summary>Holds one model for good: only the model's members tell of changes.</summary>
public class ReactivePacket<T1, T2>() : ReactiveProperty<T1>(new T1())
    where T1 : IReactiveResponsePacket<T2>, new()
{
    public virtual void OverWrite(T2 value) => Value.OverWrite(value);
}
