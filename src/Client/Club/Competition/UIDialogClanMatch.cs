/*
 * Shows the ranking of the clubs and of the own club's members, and explains the rules of the
 * competition. OnStart prepares both lists and asks for the first listed competition; when the
 * answer is there, ShowStandings fills them from ClanMatchDataModel. The texts for the rules are
 * put together from the same data on each click. Both lists use ClanMatchPointCellView, which has
 * one Initialize for clubs and one for teams.
 */
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>The competition between clubs: their ranking, and what the own members have contributed.</summary>
public sealed class UIDialogClanMatch : UIDialog<UIDialogClanMatch, UIArgument>
{
    SlidingList m_ClubList = null!, m_TeamList = null!;
    ClanMatchPointCellView m_ClubRow = null!, m_TeamRow = null!;
    SceneObject m_NoClubs = null!, m_NoTeams = null!, m_Buttons = null!;
    Text m_TabTypeText = null!;

    protected override void OnStart()
    {
        m_TabTypeText.Content = "";
        // The rules and rewards behind these buttons come with the answer, so they stay hidden
        // until ShowStandings.
        m_Buttons.SetActive(false);
        // Count and row are looked up in the model when the list asks for them, so ShowStandings
        // needs only Fill to show the new data.
        m_ClubList.SetRows(m_ClubRow, () => ClanMatchDataModel.ClubCompetitionRecordList.Count,
            (row, i) => row.Initialize(ClanMatchDataModel.ClubCompetitionRecordList[i]));
        m_TeamList.SetRows(m_TeamRow, () => ClanMatchDataModel.TeamClubCompetitionList.Count,
            (row, i) => row.Initialize(ClanMatchDataModel.TeamClubCompetitionList[i]));
        // With no competition listed nothing is asked, and the dialog stays without heading and
        // buttons.
        if (ClanMatchDataModel.ClubCompetitionInfoList is [var first, ..])
            ClubCompetitionInfoRequestPacket.Request(first.ClubCompetionScheduleId, _ => ShowStandings()).AddTo(this);
    }

    void ShowStandings()
    {
        m_TabTypeText.Content = GetTabTypeMessage();
        m_Buttons.SetActive(true);
        m_NoClubs.SetActive(ClanMatchDataModel.ClubCompetitionRecordList.Count == 0);
        m_NoTeams.SetActive(ClanMatchDataModel.TeamClubCompetitionList.Count == 0);
        m_ClubList.Fill();
        m_TeamList.Fill();
    }

    public void OnClickRewrdButton() => UIDialogClanMatchReward.Open();

    public void OnClickRuleButton()
    {
        List<UIDialogInformation.InfoItemData> items =
        [
            new("開催期間", GetClanMatchOpenDateMessage()), new("対象試合", ClanMatchDataModel.MatchDescription.Value),
            new("種目", GetClanMatchTypeMessage()),
        ];
        // The section is left out when no league rank has a bonus, as it would be an introduction
        // with nothing below it.
        if (ClanMatchDataModel.LeagueRankBonusList.Count > 0)
            items.Add(new("リーグランクボーナス", GetClanMatchLeagueRankBonusMessage()));
        items.Add(new("その他", ClanMatchDataModel.RuleDescription.Value));
        UIDialogInformation.Open(new()
        {
            KindCode = eInformationKindCode.USEARGUMENTVALUE,
            Title = ClanMatchDataModel.ClubCompetitionInfo.Value?.ClubCompetitionName ?? "",
            InfoItemDataList = items,
        });
    }

    /// <summary>
    /// Names what is counted, both for the tab and for the rules. An unknown type gives an empty
    /// text instead of failing.
    /// </summary>
    static string GetTabTypeMessage() => ClanMatchDataModel.ItemType.Value switch
    {
        eClubCompetitionItemTypeCode.WIN => "勝ち点",
        eClubCompetitionItemTypeCode.FIELDER_HR => "本塁打",
        eClubCompetitionItemTypeCode.FIELDER_RBI => "打点",
        eClubCompetitionItemTypeCode.FIELDER_H => "打撃",
        eClubCompetitionItemTypeCode.FIELDER_SB => "盗塁",
        eClubCompetitionItemTypeCode.PITCHER_SO => "奪三振",
        _ => "",
    };

    static string GetClanMatchOpenDateMessage()
    {
        // Start and end are shown in DisplayZone; before an answer has brought the competition the
        // period stays empty.
        return ClanMatchDataModel.ClubCompetitionInfo.Value is not { } info ? ""
            : $"{Text(info.aggregationStartTime)} 〜 {Text(info.aggregationEndTime)}";

        static string Text(long time) => $"{ApiTimeUtil.ToDateTime(time, ApiTimeUtil.DisplayZone):yyyy/MM/dd HH:mm}";
    }

    public static string GetClanMatchTypeMessage()
    {
        var (item, point, drawPoint) = (GetTabTypeMessage(), ClanMatchDataModel.Point.Value, ClanMatchDataModel.DrawPoint.Value);
        // Without points for a win or an item no rule can be told: the error is logged and the
        // entry keeps its title with an empty text.
        if (point <= 0)
        {
            Debug.LogError("勝利ポイントが設定されていません");
            return "";
        }
        var head = $"<color=#e6b905>{item}</color>で競います。";
        // With 3 points and 1 for a draw, the text lists 3 for a win, 0 for a loss and 1 for a
        // draw. With 10 points, none for a draw and FIELDER_HR, it is one line: 10 points for each
        // 本塁打.
        return drawPoint > 0
            ? $"{head}\n・勝利 : {point:#,0}ポイント\n・敗北 : 0ポイント\n・分け : {drawPoint:#,0}ポイント"
            : $"{head}\n・1{item} : {point:#,0}ポイント";
    }

    static string GetClanMatchLeagueRankBonusMessage()
    {
        var point = ClanMatchDataModel.Point.Value;
        // Each rank shows its bonus and the sum: 3 points with a bonus of 2 read as +2 and, in
        // brackets, 5.
        return $"リーグランクにより、{point}のポイントにボーナスが加算されます。" + string.Concat(ClanMatchDataModel.LeagueRankBonusList.Select(bonus =>
            $"\n・{ConvertFromDefine.GetLeagueRankName((eLeagueRankCode)bonus.leagueRank)} : +{bonus.bonusPoint:#,0}ポイント "
            + $"（{point + bonus.bonusPoint:#,0}ポイント）"));
    }
}

/// <summary>A club, or a member of the own one, with its place and points.</summary>
public sealed class ClanMatchPointCellView : RecyclingCell
{
    TableRow m_Ground = null!;
    Text m_NameText = null!, m_PointText = null!;
    /// <summary>
    /// The member count is filled only for clubs, the logo below only for teams.
    /// </summary>
    Text? m_ClubMemberCountText = null;
    Image? m_TeamLogoImage = null;

    /// <summary>
    /// Replaced by each Initialize, so a recycled row opens what it shows now and not what it
    /// showed before.
    /// </summary>
    Action? _open;

    public void Initialize(ClubCompetitionRecordResponseEntity club)
    {
        SetRankingPoint(club.ClubId == TeamDataModel.TeamInfo.Value.ClubId.Value, club.Ranking, club.Point);
        m_NameText.Content = club.ClubName;
        m_ClubMemberCountText?.Content = $":UI_icon_club: {club.MemberCount} / {KivUtilityConstants.ClubMemberMax}";
        // The row has only the club's record, so its details are asked for on the click and the
        // dialog opens with the answer.
        _open = () => ClubInfoRequestPacket.Request(club.ClubId, answer => UIDialogClanDetail.Open(new() { entity = answer.ClubInfo }));
    }

    public void Initialize(TeamClubCompetitionResponseEntity team)
    {
        SetRankingPoint(team.TeamId == TeamDataModel.TeamId, team.Ranking, team.Point);
        m_NameText.Content = team.TeamName;
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, m_TeamLogoImage);
        _open = () => UIDialogTeamProfile.Open(team.TeamId);
    }

    /// <summary>Who takes no part has no place.</summary>
    void SetRankingPoint(bool isOwn, int rank, int point)
    {
        // Negative points mean no part is taken: the place is given as 0 whatever the rank says,
        // and the text says so instead of a number. Only the own row goes through PointText, which
        // may treat the number as secret; others show it plainly.
        m_Ground.Set(point < 0 ? 0 : rank, isOwn);
        m_PointText.Content = point < 0 ? "不参加" : isOwn ? ClanMatchDataModelUtility.PointText(point) : $"{point:#,0}";
    }

    public void OnClickDetailButtonCallback() => _open?.Invoke();
}
