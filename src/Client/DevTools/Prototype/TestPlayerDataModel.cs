/*
 * Holds the players that screens watch. SetData wraps each TestServer record in a TestClientData,
 * whose initializers copy plain values into reactive properties, cast numbers to enums and turn
 * indexed lists into dictionaries. One TestPlayerDataModel, reached through GetInstance, is shared
 * by its users, so a new roster set in one place is what the others read next.
 */
namespace Kiv.Client.DevTools;

/// <summary>The same player for screens, which watch his values.</summary>
public sealed class TestClientData(TestServer server)
{
    /// <summary>
    /// The order is the wire format: a record's number is cast straight to these names, so moving
    /// one changes what existing numbers mean. A number without a name is kept as it is, with no
    /// error.
    /// </summary>
    public enum ePosition { C, FB, SB, TB, SS, LF, CF, RF, DH, P }
    public enum ePitcherPosition { Starter, SetUpper, Closer }
    public enum eDominantArm { Right, Left, Both }
    public enum eCondition { Best, Good, Bad, Worst }
    /// <summary>
    /// INVALID at -1 lets Pitcher start at 0, so a record whose number was left unset reads as
    /// Pitcher.
    /// </summary>
    public enum eRegistrationPosition { INVALID = -1, Pitcher, Catcher, Infielder, Outfielder, DH }
    public enum eMember { Starting, Sub, Farm, Stock }
    public enum eRarity { UR, SR, R, N }

    /// <summary>
    /// Takes the record's value once, at construction; later changes to the record do not reach the
    /// property, nor the other way round.
    /// </summary>
    public ReactiveProperty<int> CardId { get; } = new(server.CardId);
    public ReactiveProperty<string> Name { get; } = new(server.Name);
    public ReactiveProperty<string> DescriptionTitle { get; } = new(server.DescriptionTitle);
    public ReactiveProperty<string> DescriptionDetail { get; } = new(server.DescriptionDetail);
    public ReactiveProperty<eCondition> Condition { get; } = new((eCondition)server.Condition);
    public ReactiveProperty<int> BattingOrder { get; } = new(server.BattingOrder);
    public ReactiveProperty<ePosition> Position { get; } = new((ePosition)server.Position);
    /// <summary>
    /// The nine entries that TestPlayerData makes become the keys C to DH. P gets no key, so look
    /// it up with TryGetValue.
    /// </summary>
    public Dictionary<ePosition, int> PositionState { get; } = ByIndex(server.PositionState, i => (ePosition)i);
    public ReactiveProperty<ePitcherPosition> PitcherPosition { get; } = new((ePitcherPosition)server.PitcherPosition);
    public Dictionary<ePitcherPosition, int> PitcherPositionState { get; } = ByIndex(server.PitcherPositionState, i => (ePitcherPosition)i);
    public ReactiveProperty<eRegistrationPosition> RegistrationPosition { get; } = new((eRegistrationPosition)server.RegistrationPosition);
    public ReactiveProperty<eMember> Member { get; } = new((eMember)server.Member);
    /// <summary>
    /// TestPlayerData leaves Rarity at 0, so its players all read as UR.
    /// </summary>
    public ReactiveProperty<eRarity> Rarity { get; } = new((eRarity)server.Rarity);
    public Dictionary<int, int> FieldProperDic { get; } = ByIndex(server.FieldProperDic, i => i);
    public ReactiveProperty<float> EarnedRunAverage { get; } = new(server.EarnedRunAverage);
    public ReactiveProperty<string> StrikeOuts { get; } = new(server.StrikeOuts);
    public ReactiveProperty<string> Hit { get; } = new(server.Hit);
    public ReactiveProperty<string> Runs { get; } = new(server.Runs);
    public ReactiveProperty<float> BattingAverage { get; } = new(server.BattingAverage);
    public ReactiveProperty<string> HomeRun { get; } = new(server.HomeRun);
    public ReactiveProperty<int> RunsScored { get; } = new(server.RunsScored);
    public ReactiveProperty<int> StolenBases { get; } = new(server.StolenBases);
    public ReactiveProperty<eDominantArm> DominantArmThrow { get; } = new((eDominantArm)server.DominantArmThrow);
    public ReactiveProperty<eDominantArm> DominantArmBat { get; } = new((eDominantArm)server.DominantArmBat);
    /// <summary>
    /// Unlike the dictionaries, this is the record's own list, so a change on either side shows on
    /// both.
    /// </summary>
    public List<int> PitchingSkillIdList { get; } = server.PitchingSkillIdList;
    public List<int> BattingSkillIdList { get; } = server.BattingSkillIdList;
    public ReactiveProperty<string> Wins { get; } = new(server.Wins);
    public ReactiveProperty<string> Lose { get; } = new(server.Lose);
    public ReactiveProperty<string> Draw { get; } = new(server.Draw);
    public ReactiveProperty<string> Save { get; } = new(server.Save);
    public List<string> PlayPerformance { get; } = server.PlayPerformance;
    public ReactiveProperty<int> Meet { get; } = new(server.Meet);
    public ReactiveProperty<int> Fielding { get; } = new(server.Fielding);
    public ReactiveProperty<int> Power { get; } = new(server.Power);
    public ReactiveProperty<int> Run { get; } = new(server.Run);
    public ReactiveProperty<int> Arm { get; } = new(server.Arm);
    public ReactiveProperty<int> Season { get; } = new(server.Season);
    public ReactiveProperty<int> Speed { get; } = new(server.Speed);
    public ReactiveProperty<int> BreakingBall { get; } = new(server.BreakingBall);
    public ReactiveProperty<int> Control { get; } = new(server.Control);
    public ReactiveProperty<int> Stamina { get; } = new(server.Stamina);
    public ReactiveProperty<int> PitcherFielding { get; } = new(server.PitcherFielding);
    /// <summary>
    /// The inner new makes a DateTime from ticks. 0 gives the first day of year 1, and a negative
    /// count throws.
    /// </summary>
    public ReactiveProperty<DateTime> StockDateTime { get; } = new(new(server.StockTime));

    /// <summary>
    /// The values [2, 0, 1] become key(0) = 2, key(1) = 0 and key(2) = 1. The key function must
    /// give a different key for each index, or ToDictionary throws.
    /// </summary>
    static Dictionary<TKey, int> ByIndex<TKey>(List<int> values, Func<int, TKey> key) where TKey : notnull =>
        values.Index().ToDictionary(entry => key(entry.Index), entry => entry.Item);
}

public sealed class TestPlayerDataModel
{
    static readonly TestPlayerDataModel Instance = new();

    /// <summary>
    /// SetData clears and refills this same list, so whoever holds it sees the new players, but
    /// TestClientData objects taken from it earlier are no longer in it.
    /// </summary>
    public List<TestClientData> clientDataList { get; } = [];
    public List<List<TestClientData>> deckDataList { get; } = [];

    public static TestPlayerDataModel GetInstance() => Instance;

    /// <summary>
    /// Builds new client objects each time, so subscriptions made on the former ones do not follow
    /// the new roster.
    /// </summary>
    public void SetData(List<TestServer> records)
    {
        clientDataList.Clear();
        clientDataList.AddRange(records.Select(record => new TestClientData(record)));
    }

    /// <summary>All decks are one and the same list.</summary>
    public void SetDeckData(List<TestServer> records, int num)
    {
        // Decks are added to those already there, as deckDataList is not cleared. With num at 0
        // neither list changes.
        for (var i = 0; i < num; i++)
        {
            SetData(records);
            deckDataList.Add(clientDataList);
        }
    }
}
