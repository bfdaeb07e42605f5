using System.Collections;
using System.Text.Json;
using Kiv.Client.Assets;
using Kiv.Client.Data;

namespace Kiv.Client.Tutorial;

/// <summary>Explains a feature once for each installation: until its last page was confirmed, it comes again.</summary>
public sealed class UIDialogGuide : UIDialogPages<UIDialogGuide, UIDialogGuide.Argument>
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
        UIDialogGuide.Open(new()
        {
            Type = guide.Type, Title = guide.Title,
            OnClickOk = () => KivUserDataManager.Change(save => save.intGuid |= (int)guide.Type),
        });
    }

    protected override IEnumerator CoInit()
    {
        // Without its pictures OK still closes it and counts.
        yield return ShowPages(Said.Title, GuideManager.Instance.GetMasterData(Said.Type)?.imageList ?? [],
            (name, page) => LoadAssetFile.LoadGuideImageAsync(name, page), Said.OnClickOk);
    }
}
