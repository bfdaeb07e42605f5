using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Kiv.Assets;

/// <summary>What an asset's bytes are: an encoded image, a sound for <see cref="SoundCodec"/>, or UTF-8 text (JSON).</summary>
public enum AssetKind : byte
{
    Picture = 1,
    Sound = 2,
    Text = 3,
}

/// <param name="Read">Of an asset in a file, it reads its part each time.</param>
public sealed record Asset(string Name, AssetKind Kind, Func<ReadOnlyMemory<byte>> Read)
{
    public Asset(string name, AssetKind kind, byte[] data) : this(name, kind, () => data) { }

    public ReadOnlyMemory<byte> Data => Read();
}

/// <summary>
/// A file of named assets: "KIVB", the number of assets, for each its kind, name and length, then all their bytes in that order.
/// Names are looked up and never become paths.
/// </summary>
public sealed class Bundle
{
    static readonly byte[] Magic = "KIVB"u8.ToArray();
    static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    readonly Dictionary<string, Asset> _byName;

    public Bundle(IEnumerable<Asset> assets)
    {
        Assets = [.. assets];
        _byName = Assets.ToDictionary(asset => asset.Name);
    }

    public IReadOnlyList<Asset> Assets { get; }

    public Asset? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>Names a version of a file: the first half of its SHA-256.</summary>
    public static UInt128 HashOf(ReadOnlySpan<byte> file) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(file));

    public static UInt128 HashOf(Stream file) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(file));

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Utf8);
        writer.Write(Magic);
        writer.Write(Assets.Count);
        foreach (var asset in Assets)
        {
            writer.Write((byte)asset.Kind);
            writer.Write(asset.Name);
            writer.Write(asset.Data.Length);
        }
        foreach (var asset in Assets)
            writer.Write(asset.Data.Span);
        return stream.ToArray();
    }

    /// <summary>The assets point into <paramref name="file"/>; nothing is copied.</summary>
    /// <exception cref="InvalidDataException">The file is no bundle, or is cut or damaged.</exception>
    public static Bundle Parse(byte[] file) => Parse(new MemoryStream(file), (at, length) => file.AsMemory(at, length));

    /// <summary>
    /// Reads no more than the list. The assets are read one by one when they are needed: all music together takes a lot of room.
    /// </summary>
    /// <exception cref="InvalidDataException">The file is no bundle, or is cut or damaged.</exception>
    public static Bundle Open(string path)
    {
        using var file = File.OpenRead(path);
        return Parse(file, (at, length) => ReadPart(path, at, length));
    }

    static ReadOnlyMemory<byte> ReadPart(string path, int at, int length)
    {
        using var file = File.OpenRead(path);
        file.Position = at;
        var part = new byte[length];
        file.ReadExactly(part);
        return part;
    }

    static Bundle Parse(Stream file, Func<int, int, ReadOnlyMemory<byte>> readPart)
    {
        try
        {
            using var reader = new BinaryReader(file, Utf8);
            if (!reader.ReadBytes(Magic.Length).AsSpan().SequenceEqual(Magic))
                throw new InvalidDataException("This file is no bundle");
            var count = reader.ReadInt32();
            var index = new List<(AssetKind Kind, string Name, int Length)>();
            for (var i = 0; i < count; i++)
                index.Add(((AssetKind)reader.ReadByte(), reader.ReadString(), reader.ReadInt32()));

            var at = (int)file.Position;
            var assets = new List<Asset>(index.Count);
            foreach (var (kind, name, length) in index)
            {
                var start = at;
                if (length < 0 || length > file.Length - at)
                    throw new InvalidDataException("This bundle is cut");
                assets.Add(new Asset(name, kind, () => readPart(start, length)));
                at += length;
            }
            if (at != file.Length)
                throw new InvalidDataException("Bytes are left over behind the last asset");
            return new Bundle(assets);
        }
        catch (Exception e) when (e is IOException or ArgumentException or FormatException)
        {
            throw new InvalidDataException("This bundle is damaged", e);
        }
    }
}
