/*
 * Checks three rules of the club pages with tables of cases: the button a club offers, the state
 * of a competition, and the way to the next reward. The functions under test take most of their
 * input from shared models. Each test therefore first sets those models, directly or by answering
 * a request, and calls the function after that.
 */
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Tests.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Club;

public sealed class ClubRuleTests : Answers
{
    /// <summary>
    /// Membership decides first: a member of club 9 can leave it whatever its limit, and a member
    /// of club 4 is offered nothing. Without a club (-1) the trophies come next, where 500 meet a
    /// limit of 500 but not one of 501. Only then does the entry condition choose the button.
    /// </summary>
    [Theory]
    [InlineData(-1, 500, eClubEntryConditionCode.ANYONE, UIDialogClanDetail.eButtons.Entry)]
    [InlineData(-1, 500, eClubEntryConditionCode.APPLICATION, UIDialogClanDetail.eButtons.EntryRequest)]
    [InlineData(-1, 500, eClubEntryConditionCode.STOP, UIDialogClanDetail.eButtons.InvalidEntry)]
    [InlineData(-1, 501, eClubEntryConditionCode.ANYONE, UIDialogClanDetail.eButtons.TrophyLimit)]
    [InlineData(4, 0, eClubEntryConditionCode.ANYONE, UIDialogClanDetail.eButtons.None)]
    [InlineData(9, 501, eClubEntryConditionCode.STOP, UIDialogClanDetail.eButtons.Leave)]
    public void A_club_offers_what_the_player_may_do(
        int ownClub, int limit, eClubEntryConditionCode entry, UIDialogClanDetail.eButtons button)
    {
        TeamDataModel.TeamInfo.Value.ClubId.Value = ownClub;
        TeamDataModel.TeamInfo.Value.Trophy.Value = 500;
        Assert.Equal(button, UIDialogClanDetail.ButtonFor(new() { clubId = 9, trophyLimit = limit, entryCondition = (int)entry }));
    }

    /// <summary>
    /// The start belongs to the competition and the end does not: 99 seconds in it still runs, at
    /// 100 it is over.
    /// </summary>
    [Theory]
    [InlineData(-1, eClubCompetitionCondition.Open)]
    [InlineData(0, eClubCompetitionCondition.Start)]
    [InlineData(99, eClubCompetitionCondition.Start)]
    [InlineData(100, eClubCompetitionCondition.End)]
    public void A_competition_runs_from_its_start_to_its_end(long after, eClubCompetitionCondition condition)
    {
        const long start = 1_700_000_000;
        // Without any competition the state is Close, which differs from Open, the state before a
        // start.
        Assert.Equal(eClubCompetitionCondition.Close, ClanMatchDataModelUtility.GetClanMatchCondition());
        Answer(new HomeRequestPacket(),
            new() { clubCompetitionInfoList = [new() { aggregationStartTime = start, aggregationEndTime = start + 100 }] });
        SetClock(start + after);
        Assert.Equal(condition, ClanMatchDataModelUtility.GetClanMatchCondition());
    }

    /// <summary>Clubs stand at 100, 90, 80 ... points; the bands are first, second to third, and the others.</summary>
    [Theory]
    [InlineData(1, 5, 1, -1, true)]
    [InlineData(2, 5, 2, 10, false)]
    [InlineData(5, 5, 4, 20, false)]
    [InlineData(5, -1, null, -1, false)]
    public void The_next_reward_is_as_far_as_its_last_club(int ranking, int ownPoint, int? band, int missing, bool keeps)
    {
        // The distance is measured to the last club of the next better band. Place 2 has 90 points
        // and needs 10 more for the 100 of place 1; place 5 has 60 and needs 20 for the 80 of
        // place 3. Place 1 has nothing above it and gets -1. An endRanking of -1 leaves the last
        // band open downwards.
        Answer(new ClubCompetitionInfoRequestPacket(1), new()
        {
            clubCompetitionRecordList = [.. Enumerable.Range(1, 6).Select(Row)], clubCompetitionRecord = Row(ranking),
            teamClubCompetitionList = [new() { teamId = Own, point = ownPoint }],
            rewardList = [new() { startRanking = 1, endRanking = 1 },
                new() { startRanking = 2, endRanking = 3 }, new() { startRanking = 4, endRanking = -1 }],
        });
        var standing = ClanMatchDataModelUtility.GetStanding();
        // In the fourth case the club stands as in the third, but a player with a point of -1 gets
        // neither a band nor a distance.
        Assert.Equal((band, missing, keeps), (standing.Current?.StartRanking, standing.NextPoint, standing.KeepsRank));

        static ClubCompetitionRecordResponseEntity Row(int place) => new() { clubId = place, ranking = place, point = 110 - place * 10 };
    }
}
