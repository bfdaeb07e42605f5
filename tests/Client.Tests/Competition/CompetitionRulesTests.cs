/*
 * Checks the rules behind the league and tournament screens with small made-up inputs: the match
 * countdown, the state of a tournament, entry conditions, prize bands, album order and season
 * names. No test here creates a game or sets a clock. Times, counts and ranks go straight into the
 * static methods, so a case depends on its own row alone.
 */
using Kiv.Client.Competition;
using Kiv.Protocol;
using Xunit;
using static Kiv.Client.Competition.TournamentState;

namespace Kiv.Client.Tests.Competition;

public sealed class CompetitionRulesTests
{
    static readonly DateTime Start = new(2026, 7, 4, 18, 0, 0);

    /// <summary>
    /// Three matches start ten minutes apart, and index 2 is shown as 第3節 because the index counts
    /// from zero. Before the first start the target is that start. From minute 0 on it is minute
    /// 30, ten minutes after the last start, and it stays there at minute 31 although it has
    /// passed.
    /// </summary>
    [Theory]
    [InlineData(-1, "第3節 第1戦", "試合開始まで", 0)]
    [InlineData(0, "第3節 第1戦 試合中", "結果まで", 30)]
    [InlineData(15, "第3節 第2戦 試合中", "結果まで", 30)]
    [InlineData(29, "第3節 第3戦 試合中", "結果まで", 30)]
    [InlineData(31, "第3節 全試合終了", "結果まで", 30)]
    public void The_countdown_names_what_it_counts_to(int minute, string title, string caption, int until) =>
        Assert.Equal(new(title, caption, Start.AddMinutes(until)),
            UINextMatch.At([Start, Start.AddMinutes(10), Start.AddMinutes(20)], 2, Start.AddMinutes(minute)));

    /// <summary>
    /// Both limits belong to the later state: entry ends at 100, so 99 is Open and 100 is Ready,
    /// and results show from 200. At 199 a section the server has already closed still counts as
    /// Match, which keeps the result from showing early.
    /// </summary>
    [Theory]
    [InlineData(eEcSectionStatusCode.OPEN, eEcTeamStatusCode.INVALID, 99, eType.Open)]
    [InlineData(eEcSectionStatusCode.OPEN, eEcTeamStatusCode.ENTRY, 99, eType.Entry)]
    [InlineData(eEcSectionStatusCode.OPEN, eEcTeamStatusCode.INVALID, 100, eType.Ready)]
    [InlineData(eEcSectionStatusCode.OPEN, eEcTeamStatusCode.ENTRY, 100, eType.ReadyEntry)]
    [InlineData(eEcSectionStatusCode.MATCH, eEcTeamStatusCode.MATCH, 199, eType.Match)]
    [InlineData(eEcSectionStatusCode.CLOSE, eEcTeamStatusCode.UNCONFIRMED, 199, eType.Match)]
    [InlineData(eEcSectionStatusCode.CLOSE, eEcTeamStatusCode.UNCONFIRMED, 200, eType.Close)]
    [InlineData(eEcSectionStatusCode.CANCEL, eEcTeamStatusCode.CANCEL, 0, eType.Cancel)]
    public void A_tournament_moves_on_with_the_clock(eEcSectionStatusCode section, eEcTeamStatusCode team, int now, eType expected) =>
        Assert.Equal(expected, At(new EcSectionSimpleInfoResponseEntity
        {
            sectionId = 1, sectionStatus = (int)section, teamStatus = (int)team, entryEndTime = 100, resultShowTime = 200,
        }, now));

    /// <summary>
    /// INVALID leaves that end of the range open, and a named end includes its own rank: BRONZE to
    /// GOLD admits both ranks tested. The two flags are the expected answers for a bronze and a
    /// gold team.
    /// </summary>
    [Theory]
    [InlineData(eLeagueRankCode.GOLD, eLeagueRankCode.INVALID, false, true, "ゴールド以上")]
    [InlineData(eLeagueRankCode.INVALID, eLeagueRankCode.SILVER, true, false, "シルバー以下")]
    [InlineData(eLeagueRankCode.BRONZE, eLeagueRankCode.GOLD, true, true, "ブロンズ以上〜ゴールド以下")]
    [InlineData(eLeagueRankCode.INVALID, eLeagueRankCode.INVALID, true, true, "条件なし")]
    public void An_end_that_is_not_named_is_open(eLeagueRankCode min, eLeagueRankCode max, bool bronze, bool gold, string text)
    {
        var section = new EcSectionInfoResponseEntity { conditionMinLeagueRank = (int)min, conditionMaxLeagueRank = (int)max };
        Assert.Equal((bronze, gold), (TournamentRules.CheckConditionLeagueRank(section, eLeagueRankCode.BRONZE),
            TournamentRules.CheckConditionLeagueRank(section, eLeagueRankCode.GOLD)));
        Assert.Equal(text, TournamentRules.GetConditionLeagueText(min, max));
    }

    /// <summary>
    /// A max of 0 means no upper limit, so one card passes 0 to 0. Without any limit at least one
    /// card is still needed, while 0 to 2 accepts none at all. Both limits are inclusive: 4 passes
    /// 3 to 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, false)]
    [InlineData(1, 0, 0, true)]
    [InlineData(0, 0, 2, true)]
    [InlineData(3, 0, 2, false)]
    [InlineData(2, 3, 0, false)]
    [InlineData(4, 3, 4, true)]
    public void Cards_are_counted(int count, int min, int max, bool isMet) =>
        Assert.Equal(isMet, TournamentRules.GetPlayerConditionCheck(count, min, max));

    [Fact]
    public void Prizes_go_by_bands()
    {
        // The last band leaves endRanking unset, which makes it open: place 77 falls into it, and
        // its text ends in a bare 〜.
        List<ConventionRankingRewardResponseEntity> bands =
            [new() { startRanking = 1, endRanking = 1 }, new() { startRanking = 2, endRanking = 3 }, new() { startRanking = 4 }];
        Assert.Equal([0, 1, 1, 2, 2], new[] { 1, 2, 3, 4, 77 }.Select(place => bands.IndexOf(TournamentResult.BandOf(bands, place)!)));
        // The flag is true for the first band alone, and that text alone carries the size tag. A
        // band whose start and end are equal shows a single place.
        Assert.Equal(["<size=42>1</size>位", "2位〜3位", "4位〜"], bands.Select((band, i) => TournamentRewardItem.RankText(band, i == 0)));
    }

    [Fact]
    public void Cards_to_come_keep_their_number_or_stand_at_the_end_or_are_not_found()
    {
        PlayerResponseEntity[] cards = [new() { playerId = 1 }, new() { playerId = 2 }, new() { playerId = 3 }];
        // The predicate marks card 2 as one still to come. By number it keeps its place, by rarity
        // it goes behind the others, and with the filter on it is left out.
        List<int> Arrange(GameRecordPlayerAlbum.eSortState order, bool isFiltered) =>
            GameRecordPlayerAlbum.Arrange(cards, order, isFiltered, card => card.PlayerId != 2);
        Assert.Equal([1, 2, 3], Arrange(GameRecordPlayerAlbum.eSortState.PlayerId, false));
        Assert.Equal([1, 3, 2], Arrange(GameRecordPlayerAlbum.eSortState.Rarity, false));
        Assert.Equal([1, 3], Arrange(GameRecordPlayerAlbum.eSortState.PlayerId, true));
    }

    /// <summary>
    /// A season of -1 means there is no data. With the last season missing its number is taken from
    /// the current one, 5 - 1 = 4; with both missing the text is empty.
    /// </summary>
    [Theory]
    [InlineData(5, 4, true, "公式戦5シーズン")]
    [InlineData(5, -1, false, "公式戦4シーズン")]
    [InlineData(-1, -1, true, "")]
    public void A_season_without_data_is_named_after_the_next(int current, int last, bool isCurrent, string expected) =>
        Assert.Equal(expected, UIDialogLeagueInfo.SeasonText(new() { season = current }, new() { season = last }, isCurrent));
}
