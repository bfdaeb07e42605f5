using System.Text.Json;
using Kiv.Assets;
using Kiv.Content.Sounds;

namespace Kiv.Content.Bundles;

/// <summary>
/// What the game must be able to play before it has downloaded anything, as one bundle: the title music, the sounds of buttons,
/// and two lists that tell for every sound of the game which clip it is and where that lies.
/// </summary>
public static class BuiltInSounds
{
    /// <summary>Reads the bundle from the cache, or makes it there; that takes some seconds once.</summary>
    public static Bundle Open(string cacheFolder)
    {
        var folder = CacheFolder.Prepare(cacheFolder, "sounds");
        var file = Path.Combine(folder, "built-in");
        if (!File.Exists(file))
            WholeFile.Write(file, Make().ToBytes(), survivesPowerCut: false);
        return Bundle.Open(file);
    }

    static Bundle Make() => new(
    [
        .. Music.Tracks.Where(track => track.IsInApp)
            .Select(track => new Asset($"Sound/Bgm/{track.ClipName}", AssetKind.Sound, Music.Encode(track.ClipName))),
        .. SoundEffects.All.Where(effect => effect.IsInApp)
            .Select(effect =>
                new Asset($"Sound/Se/{effect.ClipName}", AssetKind.Sound, SoundCodec.Encode(SoundEffects.Render(effect.ClipName)))),
        new("Sound/BgmDefineList", AssetKind.Text, JsonSerializer.SerializeToUtf8Bytes(Music.Tracks.Select(track =>
        {
            var (start, end) = Music.LoopOf(track.ClipName);
            return new
            {
                type = track.Type, clipName = track.ClipName, samplingRate = SoundCodec.SampleRate,
                loopSampleValue = start, endSampleValue = end, isInApp = track.IsInApp,
            };
        }))),
        new("Sound/SeDefineList", AssetKind.Text, JsonSerializer.SerializeToUtf8Bytes(
            SoundEffects.All.Select(effect => new { type = effect.Type, clipName = effect.ClipName, isInApp = effect.IsInApp }))),
    ]);
}
