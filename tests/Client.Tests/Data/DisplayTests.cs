/*
 * Checks the texts and figures shown to the player: rewards, player names, plays, capped amounts
 * and averages. The constructor switches to German number formatting and loads a tiny set of
 * master data, which the conversions look up by id. A method that formatted with the thread's
 * culture would swap points and commas and fail here.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Data;

public sealed class DisplayTests : Answers, IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the culture from before
    /// the switch, and Dispose can restore it.
    /// </summary>
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    // Points and commas change places here.
    public DisplayTests()
    {
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        // The ids matter to the cases below: player 1 has no licence, player 2 has one, and
        // formation 3 is the one given as a reward.
        Answer(new MasterDataRequestPacket(), new()
        {
            playerList =
            [
                new() { playerId = 1, displayName1 = "山田", cardRarity = (int)eCardRarityCode.SUPER_RARE, field = (int)eFieldCode.PITCHER },
                new() { playerId = 2, displayName1 = "田中", license = (int)eLicenseCode.UNDER_LICENSE },
            ],
            formationList = [new() { formationId = 3, formationName = "機動力" }],
        });
    }

    public void Dispose() => CultureInfo.CurrentCulture = _culture;

    /// <summary>
    /// Players and formations take their name from the master data by id and ignore the 券 passed
    /// in; items use it. An item count shows from 2 on. Gold and player lines end in a line break,
    /// the others don't.
    /// </summary>
    [Theory]
    [InlineData(eRewardKindCode.GOLD, 12345, 0, "<color=#E6B905FF> :gold: 12,345</color>\n")]
    [InlineData(eRewardKindCode.PLAYER, 1, 1, "<color=#FFFFFFFF>:rank03: 山田</color>\n")]
    [InlineData(eRewardKindCode.FORMATION, 1, 3, "<color=#FFFFFFFF> 機動力</color>")]
    [InlineData(eRewardKindCode.ITEM, 1, 0, "<color=#FFFFFFFF> 券</color>")]
    [InlineData(eRewardKindCode.ITEM, 3, 0, "<color=#FFFFFFFF> 券×3</color>")]
    [InlineData(eRewardKindCode.AGENT_POINT, 1000, 0, "<color=#FFFFFFFF> 1,000pt</color>")]
    public void A_reward_is_a_line_of_text(eRewardKindCode kind, int amount, int id, string line) =>
        Assert.Equal(line, ConvertFromDefine.GetRewardContentStr(kind, amount, "券", id));

    [Fact]
    public void Players_without_a_licence_are_anonymous_to_others()
    {
        // The flag says whether the card is the viewer's own. Player 1 is replaced for others by
        // another id and a number in place of the name, and shown as he is to the owner. Player 2
        // is licensed and needs no replacement.
        Assert.Equal((99912, "No.1"),
            (KivDataUtility.GetLicenceCheckedPlayerId(1, false), KivDataUtility.GetLicenceCheckPlayerDisplayName1(1, false)));
        Assert.Equal((1, "山田"),
            (KivDataUtility.GetLicenceCheckedPlayerId(1, true), KivDataUtility.GetLicenceCheckPlayerDisplayName1(1, true)));
        Assert.Equal((2, "田中"),
            (KivDataUtility.GetLicenceCheckedPlayerId(2, false), KivDataUtility.GetLicenceCheckPlayerDisplayName1(2, false)));
    }

    [Fact]
    public void Every_play_has_its_name()
    {
        // Converting each code of the enums also shows that none of them makes the converter
        // throw; the assertions then sample the names.
        var hits = Enum.GetValues<eHitTypeCode>().ToDictionary(code => code, ConvertFromDefine.GetHitTypeCodeName);
        var outs = Enum.GetValues<eOutTypeCode>().ToDictionary(code => code, ConvertFromDefine.GetOutTypeCodeName);
        // The fielder's sign comes first and the play second, as in 左二 for a double to left. An
        // intentional walk has no fielder, and INVALID gives an empty text.
        Assert.Equal(("", "遊失", "左二", "右本", "敬遠"),
            (hits[eHitTypeCode.INVALID], hits[eHitTypeCode.ERR_SS],
                hits[eHitTypeCode.DOUBLE_LF], hits[eHitTypeCode.HR_RF], hits[eHitTypeCode.IBB]));
        Assert.Equal(("見逃三振", "遊ゴ", "投直", "右邪", "右併", "遊犠", "右犠飛"),
            (outs[eOutTypeCode.CALLED_STRIKE], outs[eOutTypeCode.GROUND_SS], outs[eOutTypeCode.LINER_P], outs[eOutTypeCode.FOUL_FLY_RF],
                outs[eOutTypeCode.DOBULE_PLAY_RF], outs[eOutTypeCode.SAC_SS], outs[eOutTypeCode.SF_RF]));
    }

    [Fact]
    public void Amounts_stop_at_what_the_header_can_show()
    {
        // Paid and free gold are added up: 99,999,998 + 1 just fits and gets no plus. Crystals are
        // one over the limit, so the limit is shown with a plus.
        Answer(new ShopGoldBuyRequestPacket(1),
            new() { teamAccount = new() { goldPayAmount = 99_999_998, goldFreeAmount = 1, crystalFreeAmount = 100_000_000 } });
        Assert.Equal(("99,999,999", "99,999,999+"), (KivGlobalParameter.GetGoldAmountStr(), KivGlobalParameter.GetCrystalAmountStr()));
        // Trophies are cut at 999999 without a plus, and written without separators.
        Assert.Equal(("999999", "12345"), (KivGlobalParameter.GetTeamTrophy(1_000_000), KivGlobalParameter.GetClubTrophy(12_345)));
        // A week beyond the season is brought down to 36.
        Answer(new SimpleTeamInfoRequestPacket(), new() { teamInfo = new() { leagueInfo = new() { week = 99 } } });
        Assert.Equal(36, KivGlobalParameter.CurrentLeagueLatestWeek());
    }

    /// <summary>
    /// No games give .000 instead of a division by zero, and the leading zero is dropped below 1.
    /// 1999 of 2000 is .9995 and rounds to 1.000, while 1 of 16, .0625, is shown as .062.
    /// </summary>
    [Theory]
    [InlineData(0, 0, ".000")]
    [InlineData(1, 2, ".333")]
    [InlineData(10, 0, "1.000")]
    [InlineData(1999, 1, "1.000")]
    [InlineData(1, 15, ".062")]
    public void Winning_percentages(int win, int lose, string text) =>
        Assert.Equal(text, GameCalculate.GetWinAverage(GameCalculate.GetWinAverage(win, lose)));

    /// <summary>
    /// The average is runs times 27 divided by outs: 1 × 27 / 7 = 3.86. Runs without an out have no
    /// average and show a dash. Innings are outs divided by 3, so 7 outs are 2 1/3; full innings
    /// drop the fraction, except that zero reads 0 0/3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0.00", "0 0/3")]
    [InlineData(1, 0, "―", "0 0/3")]
    [InlineData(1, 1, "27.00", "0 1/3")]
    [InlineData(4, 27, "4.00", "9")]
    [InlineData(1, 7, "3.86", "2 1/3")]
    public void Earned_runs_and_innings(int runs, int outs, string average, string innings) =>
        Assert.Equal((average, innings),
            (GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(runs, outs)), GameCalculate.GetInningsPitched(outs)));
}
