/*
 * Shows a list of teams and a list of clubs, both read from the one answer in _ranking. OnStart
 * binds the rows, takes the first answer from the argument and fills the lists. When the own club
 * or trophy count changes, a new answer is requested, replaces _ranking and reloads both lists.
 * RankingPresenter is the row of either list, and whichever setter ran last decides what a tap
 * opens.
 */
using Kiv.Client.Assets;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The teams and the clubs with the most trophies of all leagues.</summary>
public sealed class UIDialogRanking : UIDialog<UIDialogRanking, UIDialogRanking.Argument>
{
    public sealed class Argument : UIArgument
    {
        public RankingResponsePacket RankingData = new();
    }

    SlidingList m_TeamList = null!, m_ClubList = null!;
    RankingPresenter m_TeamRow = null!, m_ClubRow = null!;
    SceneObject m_NoTeams = null!, m_NoClubs = null!;

    RankingResponsePacket _ranking = new();

    protected override void OnStart()
    {
        // The delegates read _ranking when they are called and do not hold on to one list, so
        // replacing the field is enough for the next reload.
        m_TeamList.SetRows(m_TeamRow, () => _ranking.TeamRankingList.Count,
            (row, i) => row.SetPlayerRankingData(_ranking.TeamRankingList[i]));
        m_ClubList.SetRows(m_ClubRow, () => _ranking.ClubRankingList.Count,
            (row, i) => row.SetClubRankingData(_ranking.ClubRankingList[i]));
        // Must come before the two Fill calls, which would otherwise count the rows of the empty
        // starting packet.
        _ranking = Said.RankingData;
        ShowWhetherEmpty();
        m_TeamList.Fill();
        m_ClubList.Fill();
        var team = TeamDataModel.TeamInfo.Value;
        // Skip(1) drops the value that each property delivers on subscribing; without it, opening
        // the dialog would at once request the ranking again.
        Observable.Merge(team.ClubId.Skip(1), team.Trophy.Skip(1)).Subscribe(_ => RequestRankingList()).AddTo(this);
    }

    /// <summary>The lists stay where they are.</summary>
    void RequestRankingList() => new RankingRequestPacket().Request(ranking =>
    {
        _ranking = ranking;
        ShowWhetherEmpty();
        // Passing in the current position keeps the list from jumping while the user reads.
        m_TeamList.ReloadData(m_TeamList.NormalizedPosition);
        m_ClubList.ReloadData(m_ClubList.NormalizedPosition);
    }).AddTo(this);

    void ShowWhetherEmpty()
    {
        m_NoTeams.SetActive(_ranking.TeamRankingList.Count == 0);
        m_NoClubs.SetActive(_ranking.ClubRankingList.Count == 0);
    }
}

/// <summary>A team or a club with its place. A tap tells more of it.</summary>
public sealed class RankingPresenter : RecyclingCell
{
    TableRow m_Ground = null!;
    public Text playerNameText = null!, trophyCountText = null!;
    /// <summary>
    /// SetPlayerRankingData needs clubNameText and SetClubRankingData needs clubMemberCountText, so
    /// a row must have the one for its kind.
    /// </summary>
    public Text? clubNameText, clubMemberCountText;
    public Image? clubLogoImage;

    /// <summary>
    /// Rows are recycled, so both setters replace this, and a tap opens the entry shown now. Before
    /// the first setter it is null and a tap does nothing.
    /// </summary>
    Action? _open;

    public void SetPlayerRankingData(TeamRankingResponseEntity row)
    {
        var team = row.TeamProfile;
        m_Ground.Set(row.Ranking, team.TeamId == TeamDataModel.TeamId);
        playerNameText.Content = team.TeamName;
        trophyCountText.Content = SecretNumbers.Trophies(team.TeamId, team.Trophy);
        m_Ground.SetClubName(clubNameText!, team.ClubName);
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, clubLogoImage);
        _open = () => UIDialogTeamProfile.Open(team.TeamId);
    }

    public void SetClubRankingData(ClubRankingResponseEntity row)
    {
        var club = row.ClubInfo;
        // The flag is true for the own club, as it is for the own team in the other setter.
        m_Ground.Set(row.Ranking, club.ClubId == TeamDataModel.TeamInfo.Value.ClubId.Value);
        playerNameText.Content = club.ClubName;
        trophyCountText.Content = SecretNumbers.OfClub(row.ClubInfo.ClubId, row.Score);
        clubMemberCountText!.Content = $":UI_icon_club: {club.Member} / {KivUtilityConstants.ClubMemberMax}";
        _open = () => OpenClub(club);
    }

    public void OnClick() => _open?.Invoke();

    static void OpenClub(ClubInfoResponseEntity club)
    {
        UIDialogClanDetail.Open(new() { entity = club });
    }
}
