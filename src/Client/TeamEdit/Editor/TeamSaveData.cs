namespace Kiv.Client.TeamEdit;

/// <summary>The working copy of one deck, and what it was when it was last loaded or saved. -1 is an empty place.</summary>
public sealed class TeamSaveData
{
    const int FirstReserve = 9, FirstPitcher = 13, SlotCount = 20;

    public int Deck;
    public int FormationId;
    public int OriginFormationId;

    /// <summary>The twenty slots, each at the index of its batting-order code.</summary>
    public List<long> AllIdList = [];
    public List<long> FarmFielderIdList = [];
    public List<long> FarmPitcherIdList = [];

    public List<long> OriginAllIdList = [];
    public List<long> OriginFarmFielderIdList = [];
    public List<long> OriginFarmPitcherIdList = [];

    // The twenty slots cut by role.
    public List<long> StartingFielderIdList => [.. AllIdList.Take(FirstReserve)];
    public List<long> ReserveFielderIdList => [.. AllIdList.Take(FirstReserve..FirstPitcher)];
    public List<long> StartingPitcherIdList => [.. AllIdList.Take(FirstPitcher..SlotCount)];

    public IEnumerable<long> Everybody => AllIdList.Concat(FarmFielderIdList).Concat(FarmPitcherIdList);

    /// <summary>Arranges these cards as the player had them. Newcomers stay on the farm; once somebody has left, this deck is the better one.</summary>
    public void ArrangeAs(TeamSaveData former)
    {
        var before = former.Everybody.ToHashSet();
        if (!before.IsSubsetOf(Everybody))
            return;
        (FormationId, AllIdList) = (former.FormationId, former.AllIdList);
        FarmFielderIdList = [.. former.FarmFielderIdList, .. FarmFielderIdList.Where(id => !before.Contains(id))];
        FarmPitcherIdList = [.. former.FarmPitcherIdList, .. FarmPitcherIdList.Where(id => !before.Contains(id))];
    }

    /// <summary>The two cards change places, wherever they stand.</summary>
    public void Exchange(long one, long other)
    {
        foreach (var list in (List<long>[])[AllIdList, FarmFielderIdList, FarmPitcherIdList])
            for (var i = 0; i < list.Count; i++)
                list[i] = list[i] == one ? other : list[i] == other ? one : list[i];
    }
}
