/*
 * Presents the outcome of the tournament last fetched into TournamentDataModel. OnStart fills
 * schedule, leaderboards and, if the team has a row in the table, its own result; after that
 * RankingViewChange only switches between own result, group table and overall table.
 * TournamentResult derives the team's row, reward band and message from the model, and
 * UITournament uses it too. TournamentStage draws the place, with a cup for the first three and a
 * number that climbs for the rest.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>How a tournament has ended: the own place on its stage, the prize, and all tables.</summary>
public sealed class UIDialogTournamentResult : UIDialog
{
    /// <summary>
    /// The views in the order in which the button goes through them. All has a table of its own
    /// only in club tournaments.
    /// </summary>
    enum eRankingViewType { Result, Group, All }

    const int ShownRewards = 2, StandingsTab = 1;

    CompositeToggleGroup m_Tabs = null!;
    GameSchedule m_Schedule = null!;
    LeagueRanking m_Standings = null!;
    PersonalRanking m_Leaderboards = null!;
    Text m_Title = null!, m_ViewText = null!, m_MoreRewards = null!;
    /// <summary>The second hangs where no cup stands.</summary>
    SceneObject m_Result = null!, m_Photo = null!;
    WebBanner m_Banner = null!;
    TournamentStage m_Stage = null!;
    TournamentRewardRows m_Rewards = null!;

    EcSectionInfoResponseEntity _section = null!;
    eRankingViewType _view;

    /// <summary>
    /// Any kind but NORMAL counts as a club tournament, and only these have an overall table across
    /// groups.
    /// </summary>
    bool IsClubStage => _section.EventConventionTypeCode != eEventConventionTypeCode.NORMAL;

    protected override void OnStart()
    {
        SameDialogCheck();
        _section = TournamentDataModel.EcSectionInfo.Value ?? new();
        var league = TournamentDataModel.RegularInfo.Value;
        m_Title.Content = _section.Name;
        m_Banner.Show(_section.PanelImageUrl);
        m_Schedule.SetData(TeamDataModel.TeamId, league, true);
        m_Leaderboards.SetData(league);
        m_Tabs.indexValue = StandingsTab;
        // The start for a team without a row. In a normal tournament it shows the group table,
        // because RankingViewChange takes the overall one for club stages only.
        _view = eRankingViewType.All;
        // The own result is filled once here; later changes of view merely show or hide it.
        if (TournamentResult.OwnRow is { } own)
        {
            _view = eRankingViewType.Result;
            ShowOwnResult(own);
        }
        RankingViewChange();
    }

    void ShowOwnResult(RegularTeamRankTableResponseEntity own)
    {
        m_Photo.SetActive(!TournamentStage.HasCup(own.Raking));
        m_Stage.Show(own, TournamentDataModel.RegularTeamRankTableAdditionalDataList.Count,
            TournamentResult.Message(_section.EventConventionTypeCode, TournamentDataModel.CcAdvanceStatus.Value));
        // A place outside all bands gives no band and thus an empty list, which
        // TournamentRewardRows shows as a "none" row.
        var rewards = TournamentResult.BandOf(_section.RewardList, own.Raking)?.RewardList ?? [];
        m_Rewards.SetRewards(rewards.Take(ShownRewards));
        m_MoreRewards.Content = (rewards.Count > ShownRewards ? $"ほか {rewards.Count - ShownRewards}点　" : "")
            + (rewards.Count > 0 ? "プレゼントに届いています" : "");
    }

    public void OnClickRankingViewChangeButtonCallback()
    {
        // A club tournament goes Result, Group, All and round again; a normal one goes between
        // Result and Group. Without an own row Result is left out, so a normal tournament then
        // stays on Group.
        _view = _view switch
        {
            eRankingViewType.Result => eRankingViewType.Group,
            eRankingViewType.Group when IsClubStage => eRankingViewType.All,
            // Who has not played has no result of his own.
            _ => TournamentResult.OwnRow is null ? eRankingViewType.Group : eRankingViewType.Result,
        };
        RankingViewChange();
    }

    /// <summary>The button names the view that it leads to.</summary>
    void RankingViewChange()
    {
        // Has to mirror the switch in OnClickRankingViewChangeButtonCallback arm by arm, or the
        // button would name a view it does not open.
        m_ViewText.Content = _view switch
        {
            eRankingViewType.Result => "グループ順位",
            eRankingViewType.Group when IsClubStage => "全体順位",
            _ => TournamentResult.OwnRow is null ? "グループ順位" : "大会結果",
        };
        m_Result.SetActive(_view == eRankingViewType.Result);
        m_Standings.Owner.SetActive(_view != eRankingViewType.Result);
        // Both conditions are needed, since _view also starts as All in normal tournaments.
        var isOverall = _view == eRankingViewType.All && IsClubStage;
        m_Standings.SetData(
            isOverall
                ? TournamentDataModel.RegularTeamOverallRankTableAdditionalDataList
                : TournamentDataModel.RegularTeamRankTableAdditionalDataList, false, _section.ConventionItemTypeCode);
    }

    public void OnClickRewardButtonCallback() => UIDialogTournamentReward.Open();
    public void OnClickRuleButtonCallback() => UIDialogTournamentEntryDetail.OpenRules(_section);
}

/// <summary>What the last result that was asked for says about the own team.</summary>
public static class TournamentResult
{
    /// <summary>
    /// Looked up at each use in the league info last fetched, so another league request changes the
    /// answer. It is null when no info is there or the team is not in the table.
    /// </summary>
    public static RegularTeamRankTableResponseEntity? OwnRow =>
        TournamentDataModel.RegularInfo.Value?.RegularTeamRankTableList.Find(team => team.TeamId == TeamDataModel.TeamId);

    /// <summary>Of several that fit, the last one counts.</summary>
    public static ConventionRankingRewardResponseEntity? BandOf(List<ConventionRankingRewardResponseEntity> bands, int place) =>
        bands.FindLast(band => band.StartRanking <= place && (band.EndRanking <= 0 || band.EndRanking >= place));

    /// <summary>Whether the club goes on; other tournaments have one stage only.</summary>
    public static string Message(eEventConventionTypeCode kind, eCcAdvanceStatusCode advance) =>
        (kind, advance == eCcAdvanceStatusCode.ADVANCED) switch
    {
        (eEventConventionTypeCode.CC_ROUND1, true) => "2回戦進出",
        (eEventConventionTypeCode.CC_ROUND2, true) => "決勝進出",
        (eEventConventionTypeCode.CC_ROUND1, false) => "1回戦敗退",
        (eEventConventionTypeCode.CC_ROUND2, false) => "2回戦敗退",
        _ => "",
    };
}

/// <summary>The own place, large and with what belongs to it.</summary>
public sealed class TournamentStage : Component
{
    /// <summary>First, second, third, any other place.</summary>
    CompositeToggle m_Look = null!;
    /// <summary>
    /// m_Place gets the final number at once, while m_PlaceWithoutCup is written only by Climb, for
    /// places from fourth on.
    /// </summary>
    Text m_Place = null!, m_PlaceWithoutCup = null!, m_Word = null!, m_Message = null!, m_TeamName = null!, m_ClubName = null!, m_Teams = null!, m_Balance = null!;
    SceneObject m_MessagePlate = null!, m_Confetti = null!;
    Image m_Emblem = null!;
    UIAnimation m_Cup = null!, m_Words = null!, m_Arrival = null!;

    const float ClimbTime = 0.9f;

    /// <summary>
    /// The one rule for cup, confetti, immediate sound and the dialog's photo. The pennant check in
    /// UITournament tests the same limit by itself.
    /// </summary>
    public static bool HasCup(int place) => place <= 3;

    public void Show(RegularTeamRankTableResponseEntity own, int teams, string message)
    {
        // Turns the place into one of four looks: 1 gives 0, 3 gives 2, and 4 or 27 both give 3.
        // The clamp also keeps a place below 1 inside the range.
        m_Look.indexValue = Math.Clamp(own.Raking, 1, 4) - 1;
        m_Place.Content = $"{own.Raking}";
        // The arms are tried in order. First place without a message is "優勝", with one it falls
        // through to "第1位"; from fourth place on the word is empty.
        m_Word.Content = own.Raking switch
        {
            // The first of a group has not won the tournament.
            1 when message == "" => "優勝", 2 when message == "" => "準優勝", <= 3 => $"第{own.Raking}位", _ => "",
        };
        m_MessagePlate.SetActive(message != "");
        m_Message.Content = message;
        m_TeamName.Content = own.TeamName;
        UILeague.SetClubName(m_ClubName, own.ClubName);
        m_Teams.Content = $"{teams}チーム中";
        m_Balance.Content = $"{own.Win}勝 {own.Lose}敗 {own.Draw}分";
        LoadAssetFile.LoadTeamIconAsync(own.TeamEmblemId, m_Emblem);
        m_Confetti.SetActive(HasCup(own.Raking));
        // Cup and words are both hidden first, and the words are shown from the cup's callback, so
        // that they follow it.
        m_Cup.Hide(true);
        m_Words.Hide(true);
        m_Cup.Show(false, () => m_Words.Show());
        // The first three hear their sound now, the others when the climb ends. The start is at
        // least the own place: with 8 teams and place 12 it is 12, so the number never runs the
        // wrong way.
        if (HasCup(own.Raking))
            SoundManager.Instance?.Play(own.Raking == 1 ? SeType.eSeType.Ranking1st : SeType.eSeType.RankingCheck, false);
        else
            Climb(Math.Max(teams, own.Raking), own.Raking);
    }

    /// <summary>From the last place up to the own one.</summary>
    void Climb(float from, int place)
    {
        // Puts the starting number on screen before the tween takes its first step.
        Write();
        Game.Current.Tweens.To(this, () => from, at =>
        {
            // The parameter itself carries the running value: the tween reads and sets it, and
            // Write shows it.
            from = at;
            Write();
        }, place, ClimbTime).SetEase(Ease.OutCubic).OnComplete(() =>
        {
            m_Arrival.Show();
            SoundManager.Instance?.Play(SeType.eSeType.RankingCheck, false);
        });

        // Rounded because the tween passes through fractions: 5.3 shows as 5.
        void Write() => m_PlaceWithoutCup.Content = $"{MathF.Round(from)}<size=48>位</size>";
    }
}
