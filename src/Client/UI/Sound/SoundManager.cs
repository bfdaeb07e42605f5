using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Content.Sounds;
using Kiv.Engine.Audio;

namespace Kiv.Client.UI;

/// <summary>
/// Plays music, one piece at a time with a fade between two, and sound effects, any number at once. The loop of a piece is part
/// of its clip. What is not inside the program comes from the downloaded bundles.
/// </summary>
public sealed class SoundManager : SceneSingleton<SoundManager>
{
    const float BgmMasterVolume = 0.5f, SeMasterVolume = 1;

    /// <summary>An effect that arrives later than this has missed its moment.</summary>
    const float LatestEffect = 0.3f;

    readonly AudioSource[] _bgmAudioSourceList = [new(Game.Current.Audio), new(Game.Current.Audio)];
    readonly AudioSource _seAudioSource = new(Game.Current.Audio);
    readonly Dictionary<string, AudioClip> _clipRuntimeCache = [];

    MusicTrack? _currentBgmDefine;
    int _playBgmIndex;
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
                FadePlayBgm(clip, fadeTime);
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
            Debug.LogError("SEがありません");
            return;
        }
        if (!HasDevice)
            return;
        var asked = Game.Current.Clock.UnscaledTime;
        Load($"Sound/Se/{define.ClipName}", define.IsInApp ? null : () => LoadAssetFile.LoadSoundSeFileAsync(define.ClipName), cache, clip =>
        {
            if (Game.Current.Clock.UnscaledTime - asked < LatestEffect)
                _seAudioSource.PlayOneShot(clip);
        });
    }

    public void StopBgm()
    {
        _currentBgmDefine = null;
        foreach (var source in _bgmAudioSourceList)
            source.Stop();
    }

    public void PauseBgm() => _bgmAudioSourceList[_playBgmIndex].Pause();
    public void ResumeBgm() => _bgmAudioSourceList[_playBgmIndex].Resume();
    public static string? GetBgmClipName(BgmType.eBgmType type) => Music.Tracks.FirstOrDefault(track => track.Type == (int)type)?.ClipName;
    public void StopSe() => _seAudioSource.Stop();
    public bool IsPlayingSe() => _seAudioSource.IsPlaying;

    protected override void OnWake()
    {
        base.OnWake();
        if (HasDevice)
            BuiltInResources.Prepare();
        BgmMuteFlg.Subscribe(_ =>
        {
            foreach (var source in _bgmAudioSourceList)
                source.Volume = bgmVolume;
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
        for (var i = 0; i < _bgmAudioSourceList.Length; i++)
        {
            var source = _bgmAudioSourceList[i];
            if (i == _playBgmIndex)
                source.Volume = Math.Min(bgmVolume, source.Volume + step);
            else if (source.Volume > 0)
                source.Volume -= step;
            else if (source.IsPlaying)
                source.Stop();
        }
    }

    protected override void OnDestroy()
    {
        StopBgm();
        StopSe();
        base.OnDestroy();
    }

    void FadePlayBgm(AudioClip clip, float fadeTime)
    {
        _fadeTime = fadeTime;
        _playBgmIndex = 1 - _playBgmIndex;
        var next = _bgmAudioSourceList[_playBgmIndex];
        next.Clip = clip;
        next.Volume = fadeTime > 0 ? 0 : bgmVolume;
        next.Play();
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
