using System.Numerics;
using Kiv.Client.Tutorial;
using Kiv.Content.Pictures;
using Kiv.Engine.Audio;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>
/// The one place that knows what the downloadable assets are called. An image that is asked to show two of them, one after the
/// other, shows the second, whichever arrives first. Without an image a load only readies the asset.
/// </summary>
public static class LoadAssetFile
{
    /// <summary>What each image is to show, while it loads.</summary>
    static readonly Dictionary<Graphic, string> LoadingPair = [];

    // ---- cards and teams

    public static AssetBundleLoadAssetOperation LoadFaceImageAsync(int playerId, Image? target) =>
        LoadAsync($"{Shelf(playerId)}_player_m", $"{playerId:D5}_m", target);

    public static AssetBundleLoadAssetOperation LoadPlayerImageAsync(int playerId, Image? target) =>
        LoadAsync($"{Shelf(playerId)}_player_l", $"{playerId:D5}_l", target);

    /// <summary>A player of the match as he bats, pitches or runs. He is drawn for the occasion.</summary>
    /// <param name="playerId">His card.</param>
    /// <param name="action">What he does.</param>
    /// <param name="facesLeft">Runners always slide to the right.</param>
    /// <param name="target">Transparent until he is there.</param>
    /// <param name="onLook">Hears whom the card shows.</param>
    public static void LoadPlayerActionAsync(
        int playerId, PlayerAction action, bool facesLeft, Image target, Action<CardPicture>? onLook = null)
    {
        var id = $"{playerId} {action} {facesLeft}";
        LoadingPair[target] = id;
        SetAlpha(target, 0);
        var game = Game.Current;
        AssetBundleManager.LoadAssetAsync<Cast>("cast", "Cast", cast =>
        {
            if (cast?.Find(playerId) is not { } card)
                return;
            onLook?.Invoke(card);
            game.Background(() =>
            {
                var picture = ActionPicture.Draw(card, action, facesLeft);
                game.Post(() => Show(picture));
                return picture;
            });
        });

        void Show(SKImage picture)
        {
            if (!IsAwaited(target, id))
            {
                picture.Dispose();
                return;
            }
            // Nobody else has the picture before it, and such large ones must not wait for the collector.
            (target.Sprite as BitmapSprite)?.Image.Dispose();
            target.Sprite = new BitmapSprite(id, picture);
            SetAlpha(target, 1);
        }
    }

    public static AssetBundleLoadAssetOperation LoadOrderCardAsync(int orderCardId, Image? target) =>
        LoadAsync("order", $"Order_{orderCardId:D5}", target);

    public static AssetBundleLoadAssetOperation LoadOrderCardDetailsAsync(int orderCardId, Image? target) =>
        LoadAsync("order_details", $"Order_Details_{orderCardId:D5}", target);

    public static AssetBundleLoadAssetOperation LoadTeamIconAsync(int emblemId, Image? target) =>
        LoadAsync("teamicon", $"TeamIcon_{emblemId:D4}", target);

    /// <summary>Ten cards lie in one bundle.</summary>
    static string Shelf(int playerId) => $"{playerId / 10 * 10:D5}";

    // ---- ballparks

    public static AssetBundleLoadAssetOperation LoadStadiumImageAsync(eLeagueRankCode rank, Image? target) =>
        LoadAsync("stadium", $"Stadium_{(int)rank + 1:D2}", target);

    public static AssetBundleLoadAssetOperation LoadBtnStadiumImageAsync(eLeagueRankCode rank, Image? target) =>
        LoadAsync("btn_stadium", $"Stadium_{(int)rank + 1:D2}", target);

    public static AssetBundleLoadAssetOperation LoadBgStadiumImageAsync(eLeagueRankCode rank, Image? target) =>
        LoadAsync("bg_home", $"BG_home_league{(int)rank + 1:D2}", target);

    public static AssetBundleLoadAssetOperation LoadBgMatchStadiumImageAsync(string path, Image? target) =>
        LoadAsync("bg_match", $"BG_match_{path}", target);

    // ---- tutorial and guides

    public static AssetBundleLoadAssetOperation LoadTutorialImageAsync(string assetName, Image? target) =>
        LoadAsync("tutorial", assetName, target);
    public static AssetBundleLoadAssetOperation LoadGuideImageAsync(string assetName, Image? target) =>
        LoadAsync("guide", assetName, target);

    public static AssetBundleLoadAssetOperation LoadTutorialMasterAsync(Action<TutorialMaster?>? onLoad) =>
        AssetBundleManager.LoadAssetAsync("tutorial", "TutorialMaster", onLoad);

    public static AssetBundleLoadAssetOperation LoadGuideMasterAsync(Action<GuideMaster?>? onLoad) =>
        AssetBundleManager.LoadAssetAsync("guide", "GuideMaster", onLoad);

    // ---- sounds: the caller waits for the operation and takes the clip from it

    public static AssetBundleLoadAssetOperation LoadSoundAsync(string bundleName, string assetName) =>
        AssetBundleManager.LoadAssetAsync<AudioClip>(bundleName, assetName, null);

    public static AssetBundleLoadAssetOperation LoadSoundBgmFileAsync(string clipName) => LoadSoundAsync("bgm", clipName);
    public static AssetBundleLoadAssetOperation LoadSoundSeFileAsync(string clipName) => LoadSoundAsync("se", clipName);

    // ---- pictures by web address, or by path when they lie in the program

    public static AssetBundleLoadAssetOperation LoadTextureAsync(string path, Action<SKImage?>? onLoad) =>
        AssetBundleManager.LoadAssetAsync(path, onLoad);

    public static AssetBundleLoadAssetOperation? LoadTextureAsync(string path, RawImage target)
    {
        if (!string.IsNullOrEmpty(path))
            return LoadAsync(path, target);
        target.Texture = null;
        return null;
    }

    /// <summary>With a size, the banner keeps its width and takes the height that its picture needs.</summary>
    public static AssetBundleLoadAssetOperation? LoadBannerTextureAsync(
        string? path, RawImage? target, Vector2? size = null, UIAnimation? animation = null, Action? onComplete = null) =>
        LoadBanner(path, target, animation, onComplete,
            picture => size is { } room ? new(room.X, room.X / picture.Width * picture.Height) : null);

    /// <summary>With a size, the banner keeps its height and takes the width that its picture needs.</summary>
    public static AssetBundleLoadAssetOperation? LoadBannerTextureHeightAsync(
        string? path, RawImage? target, Vector2? size = null, UIAnimation? animation = null, Action? onComplete = null) =>
        LoadBanner(path, target, animation, onComplete,
            picture => size is { } room ? new(room.Y * picture.Width / picture.Height, room.Y) : null);

    static AssetBundleLoadAssetOperationFull? LoadBanner(
        string? path, RawImage? target, UIAnimation? animation, Action? onComplete, Func<SKImage, Vector2?> fit)
    {
        if (target == null || string.IsNullOrEmpty(path))
            return null;
        return AssetBundleManager.LoadAssetAsync<SKImage>(path, picture =>
        {
            if (target == null || picture is null)
                return;
            target.Texture = picture;
            if (fit(picture) is { } size)
                target.Rect.SetSize(size);
            // By then the layout around it has settled.
            Observable.TimerFrame(1, Game.Current.UpdateFrames).Subscribe(_ =>
            {
                target.Rect.MarkLayout();
                animation.OrNull()?.Init(true);
                onComplete?.Invoke();
            }).AddTo(target);
        });
    }

    // ---- the rules that all of them follow

    /// <summary>The image is transparent until its picture is there, and stays so when there is none.</summary>
    public static AssetBundleLoadAssetOperation LoadAsync(string bundleName, string assetName, Image? target, float fadetime = 0)
    {
        var id = AssetBundleLoadAssetOperationFull.GetId(bundleName, assetName, typeof(Sprite));
        if (target != null)
        {
            LoadingPair[target] = id;
            SetAlpha(target, 0);
        }
        return AssetBundleManager.LoadAssetAsync<Sprite>(bundleName, assetName, sprite =>
        {
            if (!IsAwaited(target, id))
                return;
            target!.Sprite = sprite;
            if (sprite is null)
                return;
            if (fadetime <= 0)
                SetAlpha(target, 1);
            else
                Game.Current.Tweens.To(target, () => target.Color.Alpha / 255f, alpha => SetAlpha(target, alpha), 1, fadetime);
        });
    }

    public static AssetBundleLoadAssetOperation LoadAsync(string assetName, RawImage? target)
    {
        var id = LoadAssetOperation.GetId(assetName, typeof(SKImage));
        if (target != null)
            LoadingPair[target] = id;
        return AssetBundleManager.LoadAssetAsync<SKImage>(assetName, picture =>
        {
            if (IsAwaited(target, id))
                target!.Texture = picture;
        });
    }

    /// <summary>The image shows something else now: what it still waits for may not take that place.</summary>
    public static void Forget(Image target)
    {
        LoadingPair.Remove(target);
        SetAlpha(target, 1);
    }

    /// <summary>Whether the image still wants what has arrived.</summary>
    static bool IsAwaited(Graphic? target, string id)
    {
        if (target == null)
        {
            foreach (var gone in LoadingPair.Keys.Where(image => image.IsDestroyed).ToArray())
                LoadingPair.Remove(gone);
            return false;
        }
        return LoadingPair.GetValueOrDefault(target) == id && LoadingPair.Remove(target);
    }

    static void SetAlpha(Graphic target, float alpha) => target.Color = target.Color.WithAlpha((byte)MathF.Round(alpha * 255));
}
