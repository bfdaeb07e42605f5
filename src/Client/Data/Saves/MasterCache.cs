/*
 * Wraps each kind of catalogue record in a class with a single list field, which holds the very
 * list it is given, so later changes to that list show through the wrapper too.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

// The lists of the catalogue as they lie in the save file: each inside an object of its own.

public sealed class MasterPlayerList(List<PlayerResponseEntity> list)
{
    [Wire(0)] public List<PlayerResponseEntity> PlayerList = list;

    /// <summary>
    /// Starts from an empty list rather than null, so the field can be enumerated before anything
    /// has been put into it.
    /// </summary>
    public MasterPlayerList() : this([]) { }
}

public sealed class MasterFormationList(List<FormationResponseEntity> list)
{
    [Wire(0)] public List<FormationResponseEntity> FormationList = list;

    public MasterFormationList() : this([]) { }
}

public sealed class MasterSkillList(List<SkillResponseEntity> list)
{
    [Wire(0)] public List<SkillResponseEntity> SkillList = list;

    public MasterSkillList() : this([]) { }
}

public sealed class MasterCombinationData(List<CombinationResponseEntity> list)
{
    [Wire(0)] public List<CombinationResponseEntity> CombinationList = list;

    public MasterCombinationData() : this([]) { }
}

public sealed class MasterVariationData(List<VariationResponseEntity> list)
{
    [Wire(0)] public List<VariationResponseEntity> VariationList = list;

    public MasterVariationData() : this([]) { }
}
