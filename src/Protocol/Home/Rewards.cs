namespace Kiv.Protocol;

/// <summary>One thing given, as mails, missions, rankings and login bonuses list it.</summary>
public sealed partial class RewardResponseEntity : ResponseEntity
{
    [Wire(0)] public string titleName = "";
    [Wire(1)] public string contentName = "";
    [Wire(2)] public int rewardKind;
    [Wire(3)] public int amount;
    [Wire(4)] public int id;
    [Wire(5)] public string description = "";
    [Wire(6)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];

    public RewardResponseEntity()
    {
    }

    /// <summary>A row that the client makes up itself: a card or an amount of gold, else the description alone.</summary>
    public RewardResponseEntity(eRewardKindCode kindCode, int amount, int playerId, string description)
    {
        rewardKind = (int)kindCode;
        this.description = description;
        if (kindCode == eRewardKindCode.PLAYER)
            (id, titleName) = (playerId, "選手カード");
        else if (kindCode == eRewardKindCode.GOLD)
            (this.amount, titleName) = (amount, "ゴールド");
    }

    public eRewardKindCode RewardKindCode => (eRewardKindCode)rewardKind;
}

/// <summary>The cards that a pack gave.</summary>
public sealed partial class AcquirePackResponseEntity : ResponseEntity
{
    [Wire(0)] public List<int> playerIdList = [];
}

/// <summary>A pack opened by the receipt, with the cards it gave.</summary>
public sealed partial class AcquirePackDetailResponseEntity : ResponseEntity
{
    [Wire(0)] public int id;
    [Wire(1)] public List<int> playerIdList = [];
    [Wire(2)] public List<long> uniquePlayerIdList = [];
}

/// <summary>What a band of final positions is given; an end of -1 is open.</summary>
public abstract partial class RankingBandResponseEntity : ResponseEntity
{
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];
}
