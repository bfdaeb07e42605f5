namespace Kiv.Client.TeamEdit;

/// <summary>The working copy of one deck, and what it was when it was last loaded or saved. -1 is an empty place.</summary>
public sealed class TeamSaveData
{
    public int Deck;
    public int FormationId;
    public int OriginFormationId;

    // The twenty slots cut by role.
    public List<long> StartingFielderIdList = [];
    public List<long> StartingPitcherIdList = [];
    public List<long> ReserveFielderIdList = [];

    public List<long> FarmFielderIdList = [];
    public List<long> FarmPitcherIdList = [];

    /// <summary>The twenty slots, each at the index of its batting-order code.</summary>
    public List<long> AllIdList = [];
    public List<long> OriginFarmFielderIdList = [];
    public List<long> OriginFarmPitcherIdList = [];
    public List<long> OriginAllIdList = [];
}
