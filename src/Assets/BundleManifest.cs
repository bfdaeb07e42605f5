using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Kiv.Assets;

/// <param name="Dependencies">Every bundle that must be loaded with this one, those of its dependencies included.</param>
public sealed record BundleEntry(string Name, UInt128 Hash, IReadOnlyList<string> Dependencies);

/// <summary>Which bundles exist, and which version of each is the current one.</summary>
public sealed partial class BundleManifest
{
    /// <summary>The asset that holds the manifest in the bundle named after the platform.</summary>
    public const string AssetName = "AssetBundleManifest";

    readonly Dictionary<string, BundleEntry> _byName;

    public BundleManifest(IEnumerable<BundleEntry> bundles)
    {
        Bundles = [.. bundles];
        _byName = Bundles.ToDictionary(bundle => bundle.Name);
    }

    public IReadOnlyList<BundleEntry> Bundles { get; }

    public BundleEntry? Find(string name) => _byName.GetValueOrDefault(name);

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(
        Bundles.Select(bundle => new Row(bundle.Name, HashText(bundle.Hash), bundle.Dependencies)));

    /// <exception cref="InvalidDataException">No manifest, or one with a name that is not fit to be a file's name.</exception>
    public static BundleManifest Parse(ReadOnlySpan<byte> json)
    {
        try
        {
            return new BundleManifest(JsonSerializer.Deserialize<Row[]>(json)!
                .Select(row => new BundleEntry(Checked(row.Name), ParseHash(row.Hash), [.. row.Dependencies.Select(Checked)])));
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException or ArgumentException or NullReferenceException)
        {
            throw new InvalidDataException("The list of bundles is damaged", e);
        }
    }

    /// <summary>32 hexadecimal digits, as they stand in addresses.</summary>
    public static string HashText(UInt128 hash) => hash.ToString("x32", CultureInfo.InvariantCulture);

    public static UInt128 ParseHash(string text) =>
        text.Length == 32
            ? UInt128.Parse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture)
            : throw new FormatException($"\"{text}\" is no hash");

    /// <summary>Names become file names and parts of addresses, so a manifest from outside must not smuggle a path in.</summary>
    static string Checked(string name) =>
        FileName().IsMatch(name) ? name : throw new InvalidDataException($"\"{name}\" cannot name a bundle");

    [GeneratedRegex(@"^(?!.*\.\.)[A-Za-z0-9_-][A-Za-z0-9_.-]*\z")]
    private static partial Regex FileName();

    sealed record Row(string Name, string Hash, IReadOnlyList<string> Dependencies);
}
