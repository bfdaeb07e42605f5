/*
 * Holds a team's cards in two forms, those of the roster and those in reserve. Both arrive as
 * plain Wire fields, and OnAfterDeserialize then brings the derived state in line. A roster card
 * works out its shown season on each read, from the wire value and an optional override. A reserve
 * card copies its wire values into properties, which screens can also fill through SetAgentData or
 * SetTrainingData. Lists are stored as passed, so caller and card share them.
 */
namespace Kiv.Protocol;

/// <summary>A card of the roster, which the decks may use.</summary>
public sealed partial class TeamPlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public List<int> skillIdList = [];
    [Wire(3)] public List<int> combinationIdList = [];
    [Wire(4)] public int season; // from 0, while the view counts from 1
    [Wire(5)] public int cond;
    [Wire(6)] public PlayerResultResponseEntity playerResult = new();
    [Wire(7)] public PlayerResultResponseEntity lastSeasonPlayerResult = new();

    /// <summary>
    /// Null means the card shows its own season. A value counts from 1, like Season and unlike the
    /// wire field.
    /// </summary>
    int? _simulatedSeason;

    public TeamPlayerResponseEntity()
    {
    }

    /// <summary>Shows a card of the stock as one of the roster.</summary>
    /// <param name="season">Counted from 1.</param>
    public TeamPlayerResponseEntity(
        long uniquePlayerId, int playerId, List<int> skillIdList, List<int> combinationIdList, int season, int cond,
        PlayerResultResponseEntity playerResult, PlayerResultResponseEntity lastSeasonPlayerResult)
    {
        this.uniquePlayerId = uniquePlayerId;
        this.playerId = playerId;
        this.skillIdList = skillIdList;
        this.combinationIdList = combinationIdList;
        // Takes off the 1 that GetOriginSeason adds back: 3 comes in, 2 is stored, 3 is shown.
        this.season = season - 1;
        this.cond = cond;
        this.playerResult = playerResult;
        this.lastSeasonPlayerResult = lastSeasonPlayerResult;
    }

    public int Season => _simulatedSeason ?? GetOriginSeason();

    /// <summary>Whether the card is shown in another season than its own.</summary>
    public bool IsSeasonEdit => Season != GetOriginSeason();

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // An entity that is filled again must not keep an override set for its earlier data.
        _simulatedSeason = null;
    }

    /// <summary>
    /// Leaves the wire field alone. With season at 2, SetSeason(5) makes Season 5 and IsSeasonEdit
    /// true; SetSeason(3) sets an override too, but IsSeasonEdit stays false, as 3 is the card's
    /// own season.
    /// </summary>
    public void SetSeason(int season) => _simulatedSeason = season;

    public int GetOriginSeason() => season + 1;
}

/// <summary>A card in reserve. Stock and training screens also make up views of their own of it.</summary>
public sealed partial class TeamStockPlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public int stockStatus;
    [Wire(1)] public long uniquePlayerId;
    [Wire(2)] public int playerId;
    [Wire(3)] public List<int> skillIdList = [];
    [Wire(4)] public List<int> combinationIdList = [];
    [Wire(5)] public long stockTime;
    [Wire(6)] public long tradeSequenceId;
    [Wire(7)] public bool isDisableTrading;
    [Wire(8)] public int trainingSlotId = -1;
    [Wire(9)] public List<int> skillIdOldList = [];
    [Wire(10)] public long trainingEndTime;
    [Wire(11)] public bool isProtection;

    /// <summary>
    /// The properties from here on are what made-up views fill; the setters leave the wire fields
    /// untouched. Assigning this one does not write back to stockStatus.
    /// </summary>
    public eStockStatusCode StockStatusCode { get; set; }
    public long UniquePlayerId { get; private set; }
    public int PlayerId { get; private set; }
    public List<int> SkillIdList { get; private set; } = [];
    public List<int> CombinationIdList { get; private set; } = [];
    public DateTime StockDateTime { get; private set; }
    public long TradeSequenceId { get; private set; }
    public bool IsDisableTrading { get; private set; }
    public int TrainingSlotId { get; private set; } = -1;
    public List<int> SkillIdOldList { get; private set; } = [];
    public DateTime TrainingEndDateTime { get; private set; }
    public bool IsProtection { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // Uses the same setter as made-up views. A new property needs a parameter there and an
        // argument here, or it keeps its default after deserialization.
        SetTrainingData(
            (eStockStatusCode)stockStatus, playerId, uniquePlayerId, skillIdList, combinationIdList,
            WallClock(stockTime), tradeSequenceId, isDisableTrading, skillIdOldList,
            WallClock(trainingEndTime), trainingSlotId, isProtection);
    }

    /// <summary>
    /// Replaces identity and skills only. Status, times, trade and training values stay as they
    /// were; on a new object that means a TrainingSlotId of -1.
    /// </summary>
    public void SetAgentData(long uniqueId, int playerId, List<int> skillIdList, List<int> combinationIdList)
    {
        UniquePlayerId = uniqueId;
        PlayerId = playerId;
        SkillIdList = skillIdList;
        CombinationIdList = combinationIdList;
    }

    public void SetTrainingData(
        eStockStatusCode stockStatus, int playerId, long uniquePlayerId, List<int> skillIdList, List<int> combinationIdList,
        DateTime stockDateTime, long tradeSequenceId, bool isDisableTrading, List<int> skillIdOldList,
        DateTime trainingEndDateTime, int trainingSlotId, bool isProtection)
    {
        SetAgentData(uniquePlayerId, playerId, skillIdList, combinationIdList);
        StockStatusCode = stockStatus;
        StockDateTime = stockDateTime;
        TradeSequenceId = tradeSequenceId;
        IsDisableTrading = isDisableTrading;
        TrainingSlotId = trainingSlotId;
        SkillIdOldList = skillIdOldList;
        TrainingEndDateTime = trainingEndDateTime;
        IsProtection = isProtection;
    }
}
