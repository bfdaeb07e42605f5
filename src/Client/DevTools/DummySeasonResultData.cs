/*
 * Shows the season report with values set in the public fields. Show writes them into
 * TeamDataModel and SeasonResultDataModel and only then asks for the dialog. The own team's id
 * comes from TeamDataModel.TeamId, so it is 0 when no team is known.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>A made-up end of a season, to see its report without playing one.</summary>
public sealed class DummySeasonResultData : Component
{
    public int season = 1;
    public long league = 1;
    public string leagueName = "見本リーグ", teamName = "見本ナイン";
    public int ranking = 1;
    /// <summary>
    /// The first goes into the team's profile and the second into the season's result, which makes
    /// a rise or fall in rank possible.
    /// </summary>
    public eLeagueRankCode leagueRank, preleagueRank;
    public RegularTeamRankTableResponseEntity regularTeamRankTable = new();
    public RegularFielderTitleRankTableResponseEntity avgRegularFielderTitleRankTable = new(), hrRegularFielderTitleRankTable = new(),
        rbiRegularFielderTitleRankTable = new(), sbRegularFielderTitleRankTable = new();
    public RegularPitcherTitleRankTableResponseEntity eraRegularPitcherTitleRankTable = new(), wRegularPitcherTitleRankTable = new(),
        svRegularPitcherTitleRankTable = new(), soRegularPitcherTitleRankTable = new();
    public List<TeamProfileResponseEntity> newSeasonTeamList = new(10);

    /// <summary>The own team plays the part, in the stores as well.</summary>
    public void Show()
    {
        // Overwrites whatever rank the table was given, so the two cannot differ.
        regularTeamRankTable.raking = ranking;
        // Replaces the whole profile: values not named here, such as the trophies, fall back to
        // the record's defaults.
        TeamDataModel.OverWriteTeamInfoEntity(new()
        {
            teamId = TeamDataModel.TeamId, teamName = teamName, teamEmblemId = 1, leagueRank = (int)leagueRank,
        });
        // The own team is put in front, so three teams in the field make a list of four.
        SeasonResultDataModel.newSeasonTeamList = [new() { teamId = TeamDataModel.TeamId }, .. newSeasonTeamList];
        SeasonResultDataModel.seasonResultEntity = new()
        {
            season = season, league = league, leagueName = leagueName, leagueRank = (int)preleagueRank,
            regularTeamRankTable = regularTeamRankTable,
            avgRegularFielderTitleRankTable = avgRegularFielderTitleRankTable, hrRegularFielderTitleRankTable = hrRegularFielderTitleRankTable,
            rbiRegularFielderTitleRankTable = rbiRegularFielderTitleRankTable, sbRegularFielderTitleRankTable = sbRegularFielderTitleRankTable,
            eraRegularPitcherTitleRankTable = eraRegularPitcherTitleRankTable, wRegularPitcherTitleRankTable = wRegularPitcherTitleRankTable,
            svRegularPitcherTitleRankTable = svRegularPitcherTitleRankTable, soRegularPitcherTitleRankTable = soRegularPitcherTitleRankTable,
        };
        // Comes last, when both stores hold the made-up season.
        UIManager.ReqDialog<UIDialogSeasonResult>();
    }
}
