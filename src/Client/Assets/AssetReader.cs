using System.Text;
using Kiv.Assets;
using Kiv.Client.Tutorial;
using Kiv.Content.Pictures;
using Kiv.Engine.Audio;
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>Makes of an asset's bytes what the game works with. Runs on the thread pool, so that a picture costs no frame.</summary>
static class AssetReader
{
    static readonly Dictionary<Type, Func<Asset, object>> Readers = new()
    {
        [typeof(Sprite)] = asset => BitmapSprite.Read(asset.Name, asset.Data.Span),
        [typeof(SKImage)] = asset => Picture(asset.Data.Span),
        [typeof(AudioClip)] = asset => Sound(asset.Data.Span),
        [typeof(object)] = asset => asset.Kind switch
        {
            AssetKind.Picture => Picture(asset.Data.Span),
            AssetKind.Sound => Sound(asset.Data.Span),
            _ => Encoding.UTF8.GetString(asset.Data.Span),
        },
        [typeof(string)] = asset => Encoding.UTF8.GetString(asset.Data.Span),
        [typeof(BundleManifest)] = asset => BundleManifest.Parse(asset.Data.Span),
        [typeof(Cast)] = asset => Cast.Parse(asset.Data.Span),
        [typeof(GuideMaster)] = asset => GuideMaster.Parse(asset.Data.Span),
        [typeof(TutorialMaster)] = asset => TutorialMaster.Parse(asset.Data.Span),
    };

    public static object Read(Asset asset, Type type) =>
        Readers.TryGetValue(type, out var read) ? read(asset) : throw new InvalidDataException($"No asset can be a {type.Name}");

    public static SKImage Picture(ReadOnlySpan<byte> data)
    {
        using var encoded = SKImage.FromEncodedData(data) ?? throw new InvalidDataException("This is no picture");
        return encoded.ToRasterImage(true) ?? throw new InvalidDataException("This picture is damaged");
    }

    /// <summary>Effects are short and must come at once; music would take a hundred megabytes, so it is read while it plays.</summary>
    static AudioClip Sound(ReadOnlySpan<byte> data)
    {
        var reader = new SoundReader(data);
        if (reader.LoopEnd > 0)
            return new(reader.Read, SoundReader.BlockFrames, reader.Channels, reader.Length, reader.LoopStart, reader.LoopEnd);
        var sound = SoundCodec.Decode(data);
        return new(sound.Samples, sound.Channels);
    }
}
