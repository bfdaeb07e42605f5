using System.Collections;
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
        public IReadOnlyList<string> Texts = [];
        public Action? OnClickOk;
    }

    /// <summary>By the number of the home screen's page; a text for each picture.</summary>
    static readonly Dictionary<int, (eType Type, string Title, string[] Texts)> Guides = new()
    {
        [3] = (eType.Clan, "球会とは",
            ["仲間のオーナーと集まる場所です。\nチャットやトレード、球会対抗戦を楽しめます。", "仲間にエールを送り合うと、\n選手の調子が上がります。"]),
        [4] = (eType.Transfer, "移籍とは",
            ["他チームの選手をゴールドで獲得できます。\nリストは時間がたつと入れ替わります。", "自分の選手も、値段を決めて登録できます。\n契約されるとゴールドが届きます。"]),
        [5] = (eType.Tournament, "大会とは",
            ["大会用のチームでエントリーして、\n頂点を目指しましょう。", "上の順位ほど報酬は豪華に。\n優勝は、チーム記録にも残ります。"]),
    };

    public static bool IsSeen(eType guide) => ((eType)KivUserDataManager.GetUserSaveData().intGuid).HasFlag(guide);

    public static void CreateDialogIfNeed(int pageId)
    {
        if (!Guides.TryGetValue(pageId, out var guide) || IsSeen(guide.Type))
            return;
        UIDialogGuide.Open(new()
        {
            Type = guide.Type, Title = guide.Title, Texts = guide.Texts,
            OnClickOk = () => KivUserDataManager.Change(save => save.intGuid |= (int)guide.Type),
        });
    }

    protected override IEnumerator CoInit()
    {
        // Without its pictures OK still closes it and counts.
        yield return ShowPages(Said.Title, GuideManager.Instance.GetMasterData(Said.Type)?.imageList ?? [], Said.Texts,
            (name, page) => LoadAssetFile.LoadGuideImageAsync(name, page), Said.OnClickOk);
    }
}
