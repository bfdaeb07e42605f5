using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>A row of the table: what the card can do in one of its seasons.</summary>
public sealed class ParametersOfTheSeason : Component
{
    public Text seasonCountText = null!;
    /// <summary>In the order of the table's heads.</summary>
    public List<Text> m_Values = [];
    public List<CompositeToggle> m_Bands = [];
    public SceneObject m_OwnFrame = null!, m_Arrow = null!, m_FitGround = null!;
    public KivButtonEx m_Button = null!;

    int _season;
    Action<int>? _choose;

    public void Set(int season, int[] abilities, Action<int>? choose)
    {
        (_season, _choose) = (season, choose);
        seasonCountText.Content = $"{season}";
        for (var i = 0; i < m_Values.Count; i++)
        {
            m_Values[i].Content = $"{abilities[i]}";
            m_Bands[i].indexValue = PlayerGaugePresenter.BandOf(abilities[i]);
        }
        m_Button.Interactable = choose != null;
    }

    public void Mark(bool isOwn, bool isChosen, bool isFit)
    {
        m_OwnFrame.SetActive(isOwn);
        m_Arrow.SetActive(isChosen);
        m_FitGround.SetActive(isFit);
    }

    public void OnClickSeasonNumberSelect() => _choose?.Invoke(_season);
}

/// <summary>The abilities of a card through all its seasons. Where lineups are tried out, another season can be chosen.</summary>
public sealed class UIDialogSeasonData : UIDialog<UIDialogSeasonData, UIDialogSeasonData.Argument>
{
    public sealed class Argument : UIArgument
    {
        public PlayerResponseEntity Master = new();
        public bool IsMyTeam = true;
        /// <summary>Both from 1.</summary>
        public int OwnSeason = 1, ShownSeason = 1;
        /// <summary>Marks the seasons that suit this place of the lineup.</summary>
        public MatchSlot? Slot;
        public Action<int>? OnChoose;
    }

    Text m_Title = null!, m_NameText = null!, m_NowText = null!;
    PlayerIconPresenter m_Icon = null!;
    SceneObject m_FitNote = null!;
    CompositeToggle m_Heads = null!;
    ParametersOfTheSeason m_Row = null!;
    SceneObject m_Rows = null!;

    protected override void OnStart()
    {
        var (master, isFielder) = (Said.Master, Said.Master.FieldCode != eFieldCode.PITCHER);
        m_Title.Content = Said.Slot != null ? "適合基数一覧表" : "シーズン別能力";
        m_NameText.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName1(master.PlayerId, Said.IsMyTeam);
        m_NowText.Content = $"現在 {Said.OwnSeason}シーズン目";
        m_Icon.SetDisplayData(master, Said.IsMyTeam, null, false, false, false);
        m_FitNote.SetActive(Said.Slot != null);
        m_Heads.booleanValue = !isFielder;

        foreach (var (season, abilities) in isFielder
            ? master.PlayerFielderStatusMap.Values.Select(s => (s.Season, new[] { s.Meet, s.Power, s.Run, s.Arm, s.Fielding }))
            : master.PlayerPitcherStatusMap.Values.Select(s => (s.Season, new[] { s.Arm, s.BreakingBall, s.Control, s.Stamina, s.Fielding })))
        {
            var row = m_Row.Clone(m_Rows);
            row.Owner.SetActive(true);
            row.Set(season + 1, abilities, Said.OnChoose == null ? null : Choose);
            row.Mark(
                isOwn: Said.Slot == null && season + 1 == Said.OwnSeason,
                isChosen: season + 1 == Said.ShownSeason && Said.ShownSeason != Said.OwnSeason,
                isFit: Said.Slot?.CanPassMatchSlot(master.PlayerId, season) ?? false);
        }

        void Choose(int season)
        {
            OnCloseCallback();
            Said.OnChoose!(season);
        }
    }
}
