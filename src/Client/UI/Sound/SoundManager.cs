using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Content.Sounds;
using Kiv.Engine.Audio;

namespace Kiv.Client.UI;

/// <summary>
/// Plays music, one piece at a time with a fade between two, and sound effects, any number at once. The loop of a piece is part
/// of its clip. A piece that comes back with a fade goes on where it was left, or a player who turns pages would hear nothing but
/// beginnings. What is not inside the program comes from the downloaded bundles.
/// </summary>
public sealed class SoundManager : SceneSingleton<SoundManager>
{
    const float BgmMasterVolume = 0.5f, SeMasterVolume = 1;

    /// <summary>An effect that arrives later than this has missed its moment.</summary>
    const float LatestEffect = 0.3f;

    /// <summary>Cards that are turned together sound once, not five times as loud.</summary>
    const float Together = 0.05f;

    /// <summary>A match has hundreds of hits and catches: no two of them sound quite alike.</summary>
    const double Variety = 0.08;

    /// <summary>Nothing that is stopped breaks off: neither a band nor full stands fall silent in an instant.</summary>
    const double Breath = 0.25;

    /// <summary>One player for each piece that is heard or was left in its middle.</summary>
    readonly Dictionary<MusicTrack, AudioSource> _bgmAudioSources = [];
    readonly AudioSource _seAudioSource = new(Game.Current.Audio);
    readonly Dictionary<string, AudioClip> _clipRuntimeCache = [];
    readonly Dictionary<SeType.eSeType, double> _askedAt = [];

    /// <summary>What was asked for last, and what is heard until that has loaded.</summary>
    MusicTrack? _currentBgmDefine, _heard;
    float _fadeTime;
    bool _waitsForDevice;

    /// <summary>True while music (effects) can be heard.</summary>
    public ReactiveProperty<bool> BgmMuteFlg { get; } = new(KivUserDataManager.GetUserSaveData().intBgmMuteFlg == 1);
    public ReactiveProperty<bool> SeMuteFlg { get; } = new(KivUserDataManager.GetUserSaveData().intSeMuteFlg == 1);

    static bool HasDevice => Game.Current.Audio.HasDevice;
    float bgmVolume => BgmMuteFlg.Value ? BgmMasterVolume : 0;

    /// <summary>The piece that plays already goes on.</summary>
    public void Play(BgmType.eBgmType type, float fadeTime, bool cache = true)
    {
        if (_currentBgmDefine?.Type == (int)type)
            return;
        var asked = _currentBgmDefine = Music.Tracks.FirstOrDefault(track => track.Type == (int)type);
        if (asked is null)
        {
            Debug.LogError($"{type}のBGMDefineがありません");
            return;
        }
        // Sounds are made and downloaded only for somebody who can hear them.
        _waitsForDevice = !HasDevice;
        if (HasDevice)
            LoadBgm(asked, fadeTime, cache);
    }

    void LoadBgm(MusicTrack asked, float fadeTime, bool cache) =>
        Load($"Sound/Bgm/{asked.ClipName}", asked.IsInApp ? null : () => LoadAssetFile.LoadSoundBgmFileAsync(asked.ClipName), cache, clip =>
        {
            // Meanwhile something else may have been asked for, or silence.
            if (_currentBgmDefine == asked)
                FadePlayBgm(asked, clip, fadeTime);
        }, () =>
        {
            // Asked for again, it is tried again.
            if (_currentBgmDefine == asked)
                _currentBgmDefine = null;
        });

    public void Play(SeType.eSeType type, bool cache = true)
    {
        if (SoundEffects.All.FirstOrDefault(effect => effect.Type == (int)type) is not { } define)
        {
            Debug.LogError($"SEがありません: {type}");
            return;
        }
        if (!HasDevice)
            return;
        var asked = Game.Current.Clock.UnscaledTime;
        if (_askedAt.TryGetValue(type, out var last) && asked - last < Together)
            return;
        _askedAt[type] = asked;
        Load($"Sound/Se/{define.ClipName}",
            define.IsInApp ? null : () => LoadAssetFile.LoadSoundSeFileAsync(define.ClipName), cache, clip =>
        {
            if (Game.Current.Clock.UnscaledTime - asked < LatestEffect)
                _seAudioSource.PlayOneShot(clip, IsOfPlay(type) ? 1 + (Random.Shared.NextDouble() - 0.5) * Variety : 1);
        });
    }

    static bool IsOfPlay(SeType.eSeType type) => type is >= SeType.eSeType.HittingA and <= SeType.eSeType.SafeCallB
        or >= SeType.eSeType.CheerA and <= SeType.eSeType.CheerC;

    public void StopBgm()
    {
        _currentBgmDefine = null;
        _heard = null;
        foreach (var source in _bgmAudioSources.Values)
            source.Stop(Breath);
        _bgmAudioSources.Clear();
    }

    public void PauseBgm() => Heard?.Pause(Breath);
    public void ResumeBgm() => Heard?.Resume();
    public static string? GetBgmClipName(BgmType.eBgmType type) => Music.Tracks.FirstOrDefault(track => track.Type == (int)type)?.ClipName;

    public void StopSe()
    {
        _seAudioSource.Stop(Breath);
        _askedAt.Clear();
    }

    public bool IsPlayingSe() => _seAudioSource.IsPlaying;

    protected override void OnWake()
    {
        base.OnWake();
        if (HasDevice)
            BuiltInResources.Prepare();
        BgmMuteFlg.Subscribe(_ =>
        {
            foreach (var (piece, source) in _bgmAudioSources)
                source.Volume = piece == _heard ? bgmVolume : Math.Min(source.Volume, bgmVolume);
        }).AddTo(this);
        SeMuteFlg.Subscribe(on => _seAudioSource.Volume = on ? SeMasterVolume : 0).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (_waitsForDevice && HasDevice && _currentBgmDefine is { } waiting)
        {
            _waitsForDevice = false;
            LoadBgm(waiting, 0, true);
        }
        var step = _fadeTime > 0 ? BgmMasterVolume * Game.Current.Clock.UnscaledDelta / _fadeTime : 1;
        foreach (var (piece, source) in _bgmAudioSources)
        {
            if (piece == _heard)
                source.Volume = Math.Min(bgmVolume, source.Volume + step);
            else if (source.Volume > 0)
                source.Volume -= step;
            else
                Leave(piece, source);
        }
    }

    /// <summary>Only what stays in memory anyway is kept for the next time.</summary>
    void Leave(MusicTrack piece, AudioSource source)
    {
        source.Pause();
        if (!_clipRuntimeCache.ContainsValue(source.Clip!))
            _bgmAudioSources.Remove(piece);
    }

    protected override void OnDestroy()
    {
        StopBgm();
        StopSe();
        base.OnDestroy();
    }

    AudioSource? Heard => _heard is null ? null : _bgmAudioSources.GetValueOrDefault(_heard);

    void FadePlayBgm(MusicTrack piece, AudioClip clip, float fadeTime)
    {
        (_heard, _fadeTime) = (piece, fadeTime);
        if (!_bgmAudioSources.TryGetValue(piece, out var next))
            next = _bgmAudioSources[piece] = new AudioSource(Game.Current.Audio) { Clip = clip, Volume = 0 };
        if (fadeTime <= 0)
            (next.Volume, next.Position) = (bgmVolume, 0);
        if (next.Position == 0)
            next.Play();
        else
            next.Resume();
    }

    void Load(string path, Func<AssetBundleLoadAssetOperation>? download, bool cache, Action<AudioClip> onLoad, Action? onFailure = null)
    {
        if (_clipRuntimeCache.TryGetValue(path, out var known))
            onLoad(known);
        else
            StartRoutine(Wait());

        IEnumerator Wait()
        {
            AudioClip? clip;
            if (download is null)
            {
                var loading = BuiltInResources.LoadAsync(path, typeof(AudioClip));
                yield return loading;
                clip = loading.IsCompletedSuccessfully ? loading.Result as AudioClip : null;
                if (clip is null)
                    Debug.LogError("There is no sound", path);
            }
            else
            {
                var loading = download();
                while (!loading.IsDone())
                    yield return null;
                clip = loading.GetAsset<AudioClip>();
            }
            if (clip is null)
            {
                onFailure?.Invoke();
                yield break;
            }
            if (cache)
                _clipRuntimeCache[path] = clip;
            onLoad(clip);
        }
    }
}

/// <summary>For animations and buttons that sound.</summary>
public sealed class PlayEffectSe : Component
{
    public void Play(SeType.eSeType seType) => SoundManager.Instance?.Play(seType, true);
}
