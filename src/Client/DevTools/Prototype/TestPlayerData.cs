/*
 * Builds 90 random player records in the raw, number-based form that TestClientData later turns
 * into enums and watched values. Initialize goes group by group through Fielder, Pitcher and
 * CreateStock; each gets its record from Add, which also appends it to the list, and then fills in
 * batting or pitching values. All random numbers pass through Chance. GetPlayerParamList hands out
 * the result, so Initialize has to run first.
 */
using System.Globalization;

namespace Kiv.Client.DevTools;

/// <summary>A player as a server would send him.</summary>
public sealed class TestServer
{
    public int CardId;
    public string Name = "", DescriptionTitle = "", DescriptionDetail = "";
    /// <summary>
    /// Plain numbers here; TestClientData casts Condition, Member, Rarity and the position fields
    /// to its enums, so both sides must agree on the order.
    /// </summary>
    public int Condition, BattingOrder, Position, PitcherPosition, RegistrationPosition, Member, Rarity;
    /// <summary>
    /// In PositionState, PitcherPositionState and FieldProperDic the place in the list is the key,
    /// and the entry its value.
    /// </summary>
    public List<int> PositionState = [], PitcherPositionState = [], FieldProperDic = [], PitchingSkillIdList = [], BattingSkillIdList = [];
    public List<string> PlayPerformance = [];
    public float EarnedRunAverage, BattingAverage;
    public string StrikeOuts = "", Hit = "", Runs = "", HomeRun = "", Wins = "", Lose = "", Draw = "", Save = "";
    public int RunsScored, StolenBases, DominantArmThrow, DominantArmBat;
    public int Meet, Fielding, Power, Run, Arm, Season, Speed, BreakingBall, Control, Stamina, PitcherFielding;
    /// <summary>In ticks.</summary>
    public long StockTime;
}

/// <summary>A roster by chance: 9 fielders, 4 on the bench, 7 pitchers, 20 on the farm and 50 in stock.</summary>
public sealed class TestPlayerData
{
    readonly List<TestServer> playerParamList = [];

    /// <summary>
    /// Fielders must come first, as the presenter shows the first nine. A second call adds another
    /// 90 records to the same list.
    /// </summary>
    public void Initialize()
    {
        for (var i = 0; i < 9; i++)
        {
            // For i = 2 this gives batting order 3 and position 2, which the client reads as SB.
            var player = Fielder(i, i, 0);
            (player.BattingOrder, player.Position) = (i + 1, i);
        }
        for (var i = 0; i < 4; i++)
            Fielder(i, 100 * i + 100, 1);
        // 9 is P in ePosition, just past the nine places 0 to 8 that the fielders take.
        for (var i = 0; i < 7; i++)
            Pitcher(i, 10 * i + 10, 0).Position = 9;
        for (var i = 0; i < 10; i++)
            Fielder(i, 1000 * i + 1000, 2);
        for (var i = 0; i < 10; i++)
            Pitcher(i, 10000 * i + 10000, 2);
        CreateStock(50);
    }

    /// <summary>
    /// Hands out the list itself, not a copy. Before Initialize it logs an error and gives null.
    /// </summary>
    public List<TestServer>? GetPlayerParamList()
    {
        if (playerParamList.Count > 0)
            return playerParamList;
        Debug.LogError("not create List");
        return null;
    }

    /// <summary>
    /// Stock players get both batting and pitching values, unlike the other groups.
    /// </summary>
    void CreateStock(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var player = Add(i, i + 1, 3);
            player.RegistrationPosition = Chance(0, 4);
            SetBatting(player, i);
            SetPitching(player, i);
        }
    }

    TestServer Fielder(int i, int number, int member)
    {
        var player = Add(i, number, member);
        player.RegistrationPosition = Chance(0, 3);
        (player.RunsScored, player.StolenBases) = (Chance(0, 9000), Chance(0, 9000));
        SetBatting(player, i);
        return player;
    }

    TestServer Pitcher(int i, int number, int member)
    {
        var player = Add(i, number, member);
        player.RegistrationPosition = 3;
        player.EarnedRunAverage = 0.01f * i;
        SetPitching(player, i);
        return player;
    }

    /// <summary>
    /// CardId comes from i, which starts again at 0 in each group, so ids repeat across groups. The
    /// second bench player has i = 1 and number 200: card 2, named 選手200.
    /// </summary>
    TestServer Add(int i, int number, int member)
    {
        var player = new TestServer
        {
            CardId = i + 1, Name = $"選手{number}", DescriptionTitle = $"Title{i}", DescriptionDetail = $"Detail{i}",
            Condition = Chance(0, 4), Member = member, Season = Chance(1, 11),
        };
        playerParamList.Add(player);
        return player;
    }

    static void SetBatting(TestServer player, int i)
    {
        (player.PositionState, player.FieldProperDic, player.BattingSkillIdList) = (Chances(9), Chances(9), Chances(2));
        (player.BattingAverage, player.HomeRun, player.DominantArmBat) = (0.01f * i, Count(), Chance(0, 2));
        (player.Meet, player.Fielding, player.Power, player.Run, player.Arm) = (Ability(), Ability(), Ability(), Ability(), Ability());
    }

    /// <summary>
    /// i / 3 is whole-number division, so pitchers 0 to 2 are starters, 3 to 5 set-uppers, and
    /// Math.Min keeps 6 and above at closer.
    /// </summary>
    static void SetPitching(TestServer player, int i)
    {
        (player.PitcherPosition, player.PitcherPositionState) = (Math.Min(i / 3, 2), Chances(3));
        (player.StrikeOuts, player.Hit, player.Runs, player.Wins) = (Count(), Count(), Count(), Count());
        (player.Lose, player.Draw, player.Save, player.DominantArmThrow) = (Count(), Count(), Count(), Chance(0, 2));
        (player.Speed, player.BreakingBall, player.Control, player.Stamina, player.PitcherFielding) =
            (Ability(), Ability(), Ability(), Ability(), Ability());
    }

    static int Chance(int from, int below) => DummyDataUtil.GetInt(from, below);
    static List<int> Chances(int count) => DummyDataUtil.GetList(count, _ => Chance(0, 3));
    static int Ability() => Chance(40, 100);
    static string Count() => Chance(0, 100).ToString(CultureInfo.InvariantCulture);
}
