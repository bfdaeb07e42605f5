/*
 * Builds a dialog with one row of five abilities for each season in a card's fielder or pitcher
 * map. OnStart reads the argument, sets the title and heads, then clones the row template for
 * every entry. Seasons count from 0 in the maps and from 1 in the argument and on the rows, so 1
 * is added on the way. A Slot turns the dialog into a table of fitting seasons, and OnChoose lets
 * a row hand back a season.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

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
        /// <summary>Also where the card plays and bats, for those who do not show that themselves.</summary>
        public bool ShowsFits;
    }

    Text m_Title = null!, m_NameText = null!, m_NowText = null!;
    PlayerIconPresenter m_Icon = null!;
    SceneObject m_FitNote = null!;
    CompositeToggle m_Heads = null!;
    ParametersOfTheSeason m_Row = null!;
    SceneObject m_Rows = null!, m_Window = null!, m_Fits = null!;
    PositionMatchPresenter m_Positions = null!;
    OrderMatchPresenter m_Order = null!;

    protected override void OnStart()
    {
        var (master, isFielder) = (Said.Master, Said.Master.FieldCode != eFieldCode.PITCHER);
        m_Title.Content = Said.Slot != null ? "適合基数一覧表" : "シーズン別能力";
        m_NameText.Content = KivDataUtility.GetLicenceCheckPlayerDisplayName1(master.PlayerId, Said.IsMyTeam);
        m_NowText.Content = $"現在 {Said.OwnSeason}シーズン目";
        m_Icon.SetDisplayData(master, Said.IsMyTeam, null, false, false, false);
        m_FitNote.SetActive(Said.Slot != null);
        m_Heads.booleanValue = !isFielder;
        if (Said.ShowsFits)
            ShowFits(master);

        // The two maps give different abilities in a different order, so the heads above must be
        // switched by the same isFielder test.
        foreach (var (season, abilities) in isFielder
            ? master.PlayerFielderStatusMap.Values.Select(s => (s.Season, new[] { s.Meet, s.Power, s.Run, s.Arm, s.Fielding }))
            : master.PlayerPitcherStatusMap.Values.Select(s =>
                (s.Season, new[] { s.Arm, s.BreakingBall, s.Control, s.Stamina, s.Fielding })))
        {
            var row = m_Row.Clone(m_Rows);
            row.Owner.SetActive(true);
            row.Set(season + 1, abilities, Said.OnChoose == null ? null : Choose);
            // With OwnSeason 3 and ShownSeason 5, the entry of season 2 is marked as own and that
            // of season 4 as chosen. When both are 3, no row is chosen. With a Slot the own mark
            // is dropped and the slot's test, which takes the season from 0, decides isFit.
            row.Mark(
                isOwn: Said.Slot == null && season + 1 == Said.OwnSeason,
                isChosen: season + 1 == Said.ShownSeason && Said.ShownSeason != Said.OwnSeason,
                isFit: Said.Slot?.CanPassMatchSlot(master.PlayerId, season) ?? false);
        }

        void Choose(int season)
        {
            // The dialog is told to close before the callback runs. OnChoose cannot be null here,
            // because rows get Choose only when it is set.
            OnCloseCallback();
            Said.OnChoose!(season);
        }
    }

    void ShowFits(PlayerResponseEntity master)
    {
        m_Window.Rect.Height += m_Fits.Rect.Height + 24;
        m_Fits.SetActive(true);
        m_Positions.SetPositionMatchData(master);
        m_Order.Initialize(master);
    }
}
