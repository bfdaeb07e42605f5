/*
 * Lists the tournaments of the chosen tab, either running and scheduled ones or the team's
 * history. Data comes in through TournamentDataModel: each change there calls Reload, which sorts
 * the sections into _all, works out when the next change is due, and rebuilds the rows in _items.
 * The sliding list asks for its cells by index into _items, so those rows have to be rebuilt
 * before the list is refreshed. FollowClock watches the time and requests a new list when one is
 * due; Reload also starts the showing of unseen results.
 */
using System.Collections;
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>
/// The tournaments' page: those that run, those to come, and those gone by. Results that the player has not seen open by themselves.
/// </summary>
public sealed partial class UITournament : Component
{
    /// <summary>
    /// The values serve as tab index and as index into _positions, so a further tab needs a longer
    /// array there.
    /// </summary>
    enum eTournamentType { Ec, Cc }

    const string Information = "大会一覧";
    /// <summary>
    /// The longest wait between two list requests. _askIn starts from it and is counted down by the
    /// clock's delta.
    /// </summary>
    const double requestMaxDelay = 3600;
    const int FewFinished = 1;

    /// <summary>A heading, a date or a note when there is no section.</summary>
    readonly record struct Item(RecyclingCell Template, string Text, EcSectionResponseEntity? Section);

    SlidingList m_List = null!;
    TournamentTextCellView m_TitleCell = null!, m_DateCell = null!, m_NoteCell = null!, m_HintCell = null!;
    TournamentEntryCellView m_Cell = null!;
    CompositeToggleGroup m_Tabs = null!;
    SceneObject m_ClubBadge = null!, m_Jump = null!;
    Text m_JumpText = null!, m_HistoryText = null!;

    List<EcSectionSimpleInfoResponseEntity> _all = [];
    /// <summary>
    /// The rows on show, in order. The list's callbacks read this field at each call, so it may be
    /// replaced as a whole.
    /// </summary>
    List<Item> _items = [];
    readonly float[] _positions = new float[2];
    eTournamentType _tab;
    bool _showsHistory, _wasSeen;
    double _askIn = requestMaxDelay;
    /// <summary>
    /// The earliest moment at which a section changes its state; long.MaxValue means that none is
    /// expected.
    /// </summary>
    long _nextChange = long.MaxValue;

    static long Now => ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);

    // ---- which tournaments

    /// <summary>Running ones first, then those one can enter.</summary>
    public static int GetSectionSortOrder(eEcSectionStatusCode section, eEcTeamStatusCode team) => section switch
    {
        eEcSectionStatusCode.MATCH => 0,
        eEcSectionStatusCode.OPEN => team == eEcTeamStatusCode.ENTRY ? 1 : 2,
        eEcSectionStatusCode.CLOSE => 3,
        eEcSectionStatusCode.CANCEL => 4,
        _ => 5,
    };

    /// <summary>
    /// The later keys only settle ties, and SectionId comes last so that the order does not depend
    /// on how the sections arrived.
    /// </summary>
    static IOrderedEnumerable<T> Sort<T>(IEnumerable<T> sections) where T : EcSectionResponseEntity => sections
        .OrderBy(section => GetSectionSortOrder(section.EcSectionStatusCode, section.EcTeamStatusCode)).ThenBy(section => section.SortOrder)
        .ThenBy(section => section.ResultShowTime).ThenBy(section => section.SectionId);

    /// <summary>
    /// The end is exclusive: at ResultShowTime itself a section drops out here, and Finished takes
    /// it from that same moment.
    /// </summary>
    IEnumerable<EcSectionSimpleInfoResponseEntity> Running =>
        _all.Where(section => section.EntryStartTime <= Now && Now < section.ResultShowTime
        && section.EcSectionStatusCode is eEcSectionStatusCode.OPEN or eEcSectionStatusCode.MATCH or eEcSectionStatusCode.CLOSE);

    /// <summary>Those that concern the team; the clubs' final concerns everybody.</summary>
    IEnumerable<EcSectionSimpleInfoResponseEntity> Finished => _all
        .Where(section => Now >= section.ResultShowTime
            && section.EcSectionStatusCode is eEcSectionStatusCode.CLOSE or eEcSectionStatusCode.CANCEL
            && (section.EcTeamStatusCode is not (eEcTeamStatusCode.INVALID or eEcTeamStatusCode.MATCH)
                || section.EventConventionTypeCode == eEventConventionTypeCode.CC_FINAL))
        .OrderByDescending(section => section.ResultShowTime).ThenByDescending(section => section.SectionId);

    /// <summary>
    /// Compares two yes-or-no answers: a normal tournament fits the Ec tab, any other kind the Cc
    /// tab.
    /// </summary>
    bool IsOfTab(eEventConventionTypeCode kind) => (kind == eEventConventionTypeCode.NORMAL) == (_tab == eTournamentType.Ec);

    // ---- the page's life

    /// <summary>The home screen has turned to this page and asked for the list.</summary>
    public void OnEnableUI()
    {
        // Only the first visit picks a tab, the clubs' one if such a tournament is running. Later
        // visits leave the player's choice alone.
        if (!_wasSeen && Running.Any(section => section.EventConventionTypeCode != eEventConventionTypeCode.NORMAL))
            m_Tabs.indexValue = (int)eTournamentType.Cc;
        if (!_wasSeen)
            ShowItems();
        _wasSeen = true;
    }

    protected override void OnStart()
    {
        m_List.AllCountReturnSmallParamFunc = () => _items.Count;
        m_List.ViewSizeReturnFunc = (_, i) => (int)_items[i].Template.Rect.Height;
        m_List.CellViewReturnSmallParamFunc = MakeCell;
        m_List.ScrollView.Changes.Subscribe(_ => ShowJump()).AddTo(this);
        if (SeasonResultDataModel.seasonResultEntity is { Season: > 0 })
            TournamentResultReadData.ClearCheck();
        // Shows what the model already holds; the subscriptions below then take care of changes.
        Reload();
        TournamentDataModel.EcSectionSimpleInfoList.ObserveAnyChanged().Merge(TournamentDataModel.ScheduledEcInfoList.ObserveAnyChanged())
            .Subscribe(_ => Reload()).AddTo(this);
        // Any answer restarts the countdown, also one to a request made elsewhere, such as after
        // an entry.
        EcListRequestPacket.response.Subscribe(_ => _askIn = requestMaxDelay).AddTo(this);
        ApiTimeUtil.UtcNow.Subscribe(_ => FollowClock()).AddTo(this);
    }

    /// <summary>Behind another screen the list stands still, and results that were about to open do not.</summary>
    protected override void OnEnable()
    {
        // A routine that was cut off cannot clear the flag itself, and left on it would keep
        // CheckCloseTournament from starting another.
        _isShowingResults = false;
        // With an empty list there is nothing to refresh; the first filling is left to OnStart and
        // the model's changes.
        if (_all.Count > 0)
            StartRoutine(ReloadInNextFrame());

        IEnumerator ReloadInNextFrame()
        {
            yield return null;
            Reload();
        }
    }

    protected override void OnUpdate() => _askIn -= Game.Current.Clock.Delta;

    void FollowClock()
    {
        foreach (var cell in m_List.ShownCells)
            (cell as TournamentEntryCellView)?.ShowTime();
        // Goes on when either the countdown has run out or the next change is reached, as && binds
        // before ||. With no sections at all it does not ask.
        if (_all.Count == 0 || _askIn > 0 && Now < _nextChange)
            return;
        (_askIn, _nextChange) = (requestMaxDelay, Now + 60);
        // Both limits were moved on just before. Otherwise every tick would send another request
        // until the answer came; Reload then replaces the provisional 60 by the real next change.
        new EcListRequestPacket { isQuiet = true }.Request();
    }

    void Reload()
    {
        _all = [.. Sort(TournamentDataModel.EcSectionSimpleInfoList)];
        // Scheduled sections count as well, because their start also changes the page.
        _nextChange = _all.Concat<EcSectionResponseEntity>(TournamentDataModel.ScheduledEcInfoList)
            .Select(section => TournamentState.NextChange(section, Now)).DefaultIfEmpty(long.MaxValue).Min();
        // Counts what the player could still enter: open, within the entry period and without an
        // entry of the team. The number goes on the footer's icon.
        var open = _all.Count(section => section.EntryStartTime <= Now && Now < section.EntryEndTime
            && section is { EcSectionStatusCode: eEcSectionStatusCode.OPEN, EcTeamStatusCode: eEcTeamStatusCode.INVALID });
        UIFooter.instance.UpdateUnreadIcon(FooterIcon.eFooterType.Tournament, open > 0, open);
        MakeItems();
        // Hands the present position back, so that a reload does not throw the player to the top.
        m_List.ReloadData(m_List.NormalizedPosition);
        ShowClubBadge(false);
        CheckCloseTournament();
    }

    // ---- the list

    void OnClickTournamentTabCallback(int tab)
    {
        if (tab == (int)_tab)
            return;
        // Saved under the old tab, so it has to come before _tab changes.
        _positions[(int)_tab] = m_List.NormalizedPosition;
        _tab = (eTournamentType)tab;
        // Opening the clubs' tab is what counts as having seen its new tournaments.
        if (_tab == eTournamentType.Cc)
            ShowClubBadge(true);
        ShowItems();
    }

    void OnClickHistoryCallback()
    {
        _showsHistory = !_showsHistory;
        m_HistoryText.Content = _showsHistory ? "大会一覧" : "大会履歴";
        // The kept positions belong to the other set of rows and would mean nothing in this one.
        Array.Clear(_positions);
        ShowItems();
    }

    void ShowItems()
    {
        MakeItems();
        m_List.Fill(() => _positions[(int)_tab]);
        ShowJump();
    }

    void MakeItems()
    {
        _items = [];
        if (_showsHistory)
        {
            Add("大会履歴", Finished.Where(section => IsOfTab(section.EventConventionTypeCode)), section => section.ResultShowDateTime,
                "大会履歴はありません");
            // Counts sections only, as headings, dates and notes are rows too. With one or none a
            // hint fills the page.
            if (_items.Count(item => item.Section is not null) <= FewFinished)
                _items.Add(new(m_HintCell, "出場した大会の結果は、\nここに残ります。\n次の大会も待っていますよ！", null));
            return;
        }
        Add(Information, Running.Where(section => IsOfTab(section.EventConventionTypeCode)), null, "現在、開催中の大会はありません");
        // Has to be read before the next Add appends its rows. Add ends an empty group with a
        // note, so a last row without a section means that nothing is running.
        var isEmpty = _items[^1].Section is null;
        var coming = TournamentDataModel.ScheduledEcInfoList.Where(section => IsOfTab(section.EventConventionTypeCode)).ToList();
        Add("大会スケジュール", Sort(coming), section => section.EntryStartDateTime, "現在、開催予定の大会はありません");
        // At most one hint: the one about joining a club goes first, and the next entry time is
        // told only if nothing runs and something is scheduled.
        if (_tab == eTournamentType.Cc && TeamDataModel.TeamInfo.Value.ClubId.Value <= 0)
            _items.Add(new(m_HintCell, "球会に入ると、\n球会大会に出場できます。\n仲間を探しましょう！", null));
        else if (isEmpty && coming.MinBy(section => section.EntryStartTime) is { } next)
            _items.Add(new(m_HintCell, $"次の受付は、{next.EntryStartDateTime:HH\\:mm}から。\nオーダーを整えて、\nお待ちください！", null));
    }

    /// <summary>Each new day has a heading.</summary>
    void Add(string title, IEnumerable<EcSectionResponseEntity> sections, Func<EcSectionResponseEntity, DateTime>? dayOf, string nothing)
    {
        // Two sections on one day and one on the next give title, date, cell, cell, date, cell.
        // Without dayOf the dates are left out.
        _items.Add(new(m_TitleCell, title, null));
        DateTime? day = null;
        foreach (var section in sections)
        {
            // The day is remembered in the same expression that makes the heading, so equal days
            // must stand next to each other to share one.
            if (dayOf?.Invoke(section).Date is { } next && next != day)
                _items.Add(new(m_DateCell, TournamentState.DayText((day = next).Value), null));
            _items.Add(new(m_Cell, "", section));
        }
        // The last row is still the title if there was no section, since a date is always followed
        // by its cell.
        if (_items[^1].Section is null)
            _items.Add(new(m_NoteCell, nothing, null));
    }

    RecyclingCell MakeCell(int index)
    {
        // The template decides the kind of cell, so only the cast that fits takes effect. Cells
        // are reused, and their content must be set on each call.
        var item = _items[index];
        var cell = m_List.GetCellView(item.Template);
        cell.Owner.Name = $"Item {index}";
        (cell as TournamentTextCellView)?.SetText(item.Text, index == 0);
        if (item.Section is { } section)
            (cell as TournamentEntryCellView)?.SetSection(section);
        return cell;
    }

    // ---- the button that jumps between running and coming tournaments

    int SecondTitle => _items.FindLastIndex(item => item.Template == m_TitleCell);
    /// <summary>
    /// Counts from one row before the second title. The end of the list counts as well, because a
    /// short second part cannot bring its title up to the top.
    /// </summary>
    bool IsAtSecond => m_List.FirstVisibleIndex >= SecondTitle - 1 || m_List.NormalizedPosition > 0.99f;

    void ShowJump()
    {
        // There is nothing to jump to in the history, nor in a list that fits without scrolling.
        m_Jump.SetActive(!_showsHistory && m_List.ScrollSize > 0);
        m_JumpText.Content = IsAtSecond ? "開催中へ :UI_icon_up:" : "スケジュールへ :UI_icon_down:";
    }

    /// <summary>
    /// Uses the same test as the label in ShowJump, so the jump goes where the button says.
    /// </summary>
    void OnClickJump() => m_List.JumpTo(IsAtSecond ? 0 : SecondTitle, ease: Ease.OutCubic, seconds: 1);

    // ---- the mark of a club tournament that is new

    void ShowClubBadge(bool isSeen)
    {
        // The newest start among running club tournaments, or 0 without any, which is not above
        // any saved time from 0 on.
        var latest = Running.Where(section => section.EventConventionTypeCode > eEventConventionTypeCode.NORMAL)
            .Select(section => section.EntryStartTime).DefaultIfEmpty(0).Max();
        // Text that cannot be read leaves seen at 0, so any running club tournament then counts as
        // new.
        _ = long.TryParse(KivUserDataManager.GetUserSaveData().strCcLastCheckDateTime, CultureInfo.InvariantCulture, out var seen);
        m_ClubBadge.SetActive(latest > seen && !isSeen);
        // Saved only when there is something newer, so the remembered time never goes back.
        if (isSeen && latest > seen)
            KivUserDataManager.Change(save => save.strCcLastCheckDateTime = latest.ToString(CultureInfo.InvariantCulture));
    }
}
