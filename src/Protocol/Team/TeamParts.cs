namespace Kiv.Protocol;

// What many answers bring of the own team, whatever was asked. The client's stores take it from each of them.

public interface IHasTeamInfo
{
    TeamInfoResponseEntity TeamInfo { get; }
}

public interface IHasTeamAccount
{
    TeamAccountResponseEntity TeamAccount { get; }
}

public interface IHasDecks
{
    List<TeamDeckResponseEntity> TeamDeckList { get; }
}

public interface IHasRoster
{
    List<TeamPlayerResponseEntity> FielderTeamPlayerList { get; }
    List<TeamPlayerResponseEntity> PitcherTeamPlayerList { get; }
}

public interface IHasStock
{
    List<TeamStockPlayerResponseEntity> TeamStockPlayerList { get; }
}

/// <summary>What a claimed reward may have changed.</summary>
public interface IHasTeamRewards
{
    List<TeamEmblemResponseEntity> FreeTeamEmblemList { get; }
    List<TeamEmblemResponseEntity> SpecialTeamEmblemList { get; }
    int Trophy { get; }
}

public interface IHasPackBox
{
    List<PackBoxResponseEntity> PackBoxResponseEntityList { get; }
}

/// <summary>The market: the own slots and what others offer.</summary>
public interface IHasTransferLists
{
    List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; }
    List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; }
}
