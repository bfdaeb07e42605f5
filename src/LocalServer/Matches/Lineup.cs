using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>A card as it goes into a match.</summary>
public sealed record LineupCard(long UniqueId, int CardId, int Season, int Condition, int[] SkillIds);

/// <summary>
/// The twenty cards of a team by slot: 0 to 8 bat, 9 to 12 sit on the bench, 13 to 15 start, 16 to 18 relieve, 19 closes.
/// Together with a seed it is all that a match needs.
/// </summary>
public sealed record Lineup(int TeamId, int OrderCardId, LineupCard[] Cards)
{
    public const int Bench = 9, Starters = 13, Relievers = 16, Closer = 19, Size = OrderCard.Slots;

    /// <summary>What a pitcher does in this slot.</summary>
    public static eMemberTypeCode PitchingRole(int slot) =>
        slot < Relievers ? eMemberTypeCode.STARTER : slot < Closer ? eMemberTypeCode.SET_UPPER : eMemberTypeCode.CLOSER;
}
