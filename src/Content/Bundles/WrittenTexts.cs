namespace Kiv.Content.Bundles;

/// <summary>Texts that are written by hand and travel in bundles as they are.</summary>
static class WrittenTexts
{
    public static byte[] Read(string name)
    {
        using var stream = typeof(WrittenTexts).Assembly.GetManifestResourceStream(name + ".json")
            ?? throw new ArgumentException($"There is no text \"{name}\"");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
