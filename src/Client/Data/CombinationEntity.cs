using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>A combination, and the players of a lineup who make it up.</summary>
public sealed class CombinationEntity
{
    public CombinationResponseEntity? CombinationData;
    public List<TeamPlayerResponseEntity>? TeamPlayerList;

    public CombinationEntity()
    {
    }

    public CombinationEntity(CombinationResponseEntity combinationData, List<TeamPlayerResponseEntity> teamPlayerList) =>
        (CombinationData, TeamPlayerList) = (combinationData, teamPlayerList);
}
