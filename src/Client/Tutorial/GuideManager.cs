using System.Collections;
using System.Text.Json;
using Kiv.Client.Assets;
using Kiv.Client.Data;

namespace Kiv.Client.Tutorial;

/// <summary>The pictures of one guide.</summary>
public sealed record GuideMasterData(UIDialogGuide.eType GuideType, IReadOnlyList<string> imageList);

public sealed class GuideMaster(List<GuideMasterData> list)
{
    public GuideMasterData? GetData(UIDialogGuide.eType guideType) => list.Find(guide => guide.GuideType == guideType);

    public static GuideMaster Parse(ReadOnlySpan<byte> json) =>
        new(JsonSerializer.Deserialize<List<GuideMasterData>>(json, JsonSerializerOptions.Web) ?? throw new InvalidDataException("There are no guides"));
}

/// <summary>Knows the guides that explain a page of the home screen at the first visit.</summary>
public sealed class GuideManager
{
    public static GuideManager Instance { get; } = new();

    GuideMaster? _guideMaster;

    public void Initialize() => LoadAssetFile.LoadGuideMasterAsync(master => _guideMaster = master);
    public GuideMasterData? GetMasterData(UIDialogGuide.eType type) => _guideMaster?.GetData(type);
}

/// <summary>Explains a feature once for each installation: until its last page was confirmed, it comes again.</summary>
public sealed class UIDialogGuide : UIDialogPages
{
    [Flags]
    public enum eType { None, Clan = 1, Transfer = 2, Tournament = 4, All = 7 }

    public sealed class Argument : UIArgument
    {
        public string Title = "";
        public eType Type;
        public Action? OnClickOk;
    }

    /// <summary>By the number of the home screen's page.</summary>
    static readonly Dictionary<int, (eType Type, string Title)> Guides = new()
    {
        [3] = (eType.Clan, "球会とは"),
        [4] = (eType.Transfer, "移籍とは"),
        [5] = (eType.Tournament, "大会とは"),
    };

    public static void CreateDialogIfNeed(int pageId)
    {
        var shown = (eType)KivUserDataManager.GetUserSaveData().intGuid;
        if (!Guides.TryGetValue(pageId, out var guide) || shown.HasFlag(guide.Type))
            return;
        UIManager.ReqDialog<UIDialogGuide>(new Argument
        {
            Type = guide.Type, Title = guide.Title,
            OnClickOk = () => KivUserDataManager.Change(save => save.intGuid |= (int)guide.Type),
        });
    }

    protected override IEnumerator CoInit()
    {
        if (argument is not Argument said)
            yield break;
        // Without its pictures OK still closes it and counts.
        yield return ShowPages(said.Title, GuideManager.Instance.GetMasterData(said.Type)?.imageList ?? [],
            (name, page) => LoadAssetFile.LoadGuideImageAsync(name, page), said.OnClickOk);
    }
}
