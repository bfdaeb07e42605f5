/*
 * Carries the calls that save, propose, copy, replace and choose lineups, and the one that reads
 * them together with the players. Each request names its answer through the type arguments of
 * ApiRequest and fills its numbered Wire fields from its constructor, with deck codes cast to
 * plain ints. Saving, copying and replacing share DecksResponsePacket, so the caller gets the
 * whole deck list back after each of them. A proposal returns a single deck, and choosing a deck
 * returns team info and formations instead.
 */
namespace Kiv.Protocol;

/// <summary>All decks after one has changed.</summary>
public abstract partial class DecksResponsePacket : ApiResponsePacket, IHasDecks
{
    /// <summary>
    /// Takes number 1, where the answers here begin their numbering, so a derived response that
    /// adds a field has to start at 2.
    /// </summary>
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
}

/// <summary>Saves one deck. A slot's id is its batting-order code plus 2.</summary>
[ApiPost("formation/update")]
public sealed partial class FormationUpdateRequestPacket(
    eDeckCode deck, int formationId,
    long regular1stUniquePlayerId, long regular2ndUniquePlayerId, long regular3rdUniquePlayerId,
    long regular4thUniquePlayerId, long regular5thUniquePlayerId, long regular6thUniquePlayerId,
    long regular7thUniquePlayerId, long regular8thUniquePlayerId, long regular9thUniquePlayerId,
    long reserve1UniquePlayerId, long reserve2UniquePlayerId, long reserve3UniquePlayerId, long reserve4UniquePlayerId,
    long starter1UniquePlayerId, long starter2UniquePlayerId, long starter3UniquePlayerId,
    long setUpper1UniquePlayerId, long setUpper2UniquePlayerId, long setUpper3UniquePlayerId, long closerUniquePlayerId,
    List<long> fielderFarmUniquePlayerIdList, List<long> pitcherFarmUniquePlayerIdList)
    : ApiRequest<FormationUpdateRequestPacket, FormationUpdateResponsePacket>
{
    /// <summary>
    /// The enum is sent as its number, so renumbering the members of eDeckCode changes what the
    /// server receives.
    /// </summary>
    [Wire(0)] public int deck = (int)deck;
    [Wire(1)] public int formationId = formationId;
    /// <summary>
    /// Batters 1 to 9 take the numbers 2 to 10 in batting order. By the rule of code plus 2, the
    /// first batter has code 0 and the ninth code 8.
    /// </summary>
    [Wire(2)] public long regular1stUniquePlayerId = regular1stUniquePlayerId;
    [Wire(3)] public long regular2ndUniquePlayerId = regular2ndUniquePlayerId;
    [Wire(4)] public long regular3rdUniquePlayerId = regular3rdUniquePlayerId;
    [Wire(5)] public long regular4thUniquePlayerId = regular4thUniquePlayerId;
    [Wire(6)] public long regular5thUniquePlayerId = regular5thUniquePlayerId;
    [Wire(7)] public long regular6thUniquePlayerId = regular6thUniquePlayerId;
    [Wire(8)] public long regular7thUniquePlayerId = regular7thUniquePlayerId;
    [Wire(9)] public long regular8thUniquePlayerId = regular8thUniquePlayerId;
    [Wire(10)] public long regular9thUniquePlayerId = regular9thUniquePlayerId;
    /// <summary>
    /// Reserves sit between batters and pitchers, so the first reserve is code 9, as 9 + 2 = 11.
    /// </summary>
    [Wire(11)] public long reserve1UniquePlayerId = reserve1UniquePlayerId;
    [Wire(12)] public long reserve2UniquePlayerId = reserve2UniquePlayerId;
    [Wire(13)] public long reserve3UniquePlayerId = reserve3UniquePlayerId;
    [Wire(14)] public long reserve4UniquePlayerId = reserve4UniquePlayerId;
    /// <summary>
    /// Pitchers follow as starters, set-up pitchers and closer at 15 to 21, which makes the closer
    /// code 19.
    /// </summary>
    [Wire(15)] public long starter1UniquePlayerId = starter1UniquePlayerId;
    [Wire(16)] public long starter2UniquePlayerId = starter2UniquePlayerId;
    [Wire(17)] public long starter3UniquePlayerId = starter3UniquePlayerId;
    [Wire(18)] public long setUpper1UniquePlayerId = setUpper1UniquePlayerId;
    [Wire(19)] public long setUpper2UniquePlayerId = setUpper2UniquePlayerId;
    [Wire(20)] public long setUpper3UniquePlayerId = setUpper3UniquePlayerId;
    [Wire(21)] public long closerUniquePlayerId = closerUniquePlayerId;
    /// <summary>
    /// Both farm fields keep the caller's list itself and not a copy, so a change made to that list
    /// before the packet is serialized also changes what is sent.
    /// </summary>
    [Wire(22)] public List<long> fielderFarmUniquePlayerIdList = fielderFarmUniquePlayerIdList;
    [Wire(23)] public List<long> pitcherFarmUniquePlayerIdList = pitcherFarmUniquePlayerIdList;
}

/// <summary>
/// Adds no field of its own. It exists as a type to pair with its request, and the deck list comes
/// from the base.
/// </summary>
public sealed class FormationUpdateResponsePacket : DecksResponsePacket;

/// <summary>Asks the server to propose a lineup.</summary>
[ApiGet("formation/autodesign/{deck}/{formationId}")]
public sealed partial class FormationAutoDesignRequestPacket(eDeckCode deck, int formationId)
    : ApiRequest<FormationAutoDesignRequestPacket, FormationAutoDesignResponsePacket>
{
    /// <summary>
    /// The names deck and formationId equal the placeholders in the path of the attribute, so
    /// rename them only together.
    /// </summary>
    [Wire(0)] public int deck = (int)deck;
    [Wire(1)] public int formationId = formationId;
}

public sealed partial class FormationAutoDesignResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// One deck and not a list, which is why this answer is not marked IHasDecks as the full deck
    /// lists are.
    /// </summary>
    [Wire(1)] public TeamDeckResponseEntity teamDeck = new();
}

[ApiPost("formation/copy")]
public sealed partial class FormationCopyRequestPacket(eDeckCode deckBase, eDeckCode deckTarget)
    : ApiRequest<FormationCopyRequestPacket, FormationCopyResponsePacket>
{
    /// <summary>
    /// Base and target have the same type, so swapped arguments still compile; check the order at
    /// each call.
    /// </summary>
    [Wire(0)] public int deckBase = (int)deckBase;
    [Wire(1)] public int deckTarget = (int)deckTarget;
}

public sealed class FormationCopyResponsePacket : DecksResponsePacket;

[ApiPost("formation/replacement")]
public sealed partial class FormationReplacementRequestPacket(eDeckCode deckBase, eDeckCode deckTarget)
    : ApiRequest<FormationReplacementRequestPacket, FormationReplacementResponsePacket>
{
    /// <summary>
    /// The fields are the same as in the copy request. Only the path and the answer type tell the
    /// two calls apart.
    /// </summary>
    [Wire(0)] public int deckBase = (int)deckBase;
    [Wire(1)] public int deckTarget = (int)deckTarget;
}

public sealed class FormationReplacementResponsePacket : DecksResponsePacket;

/// <summary>Chooses the deck in use and the order card of each deck.</summary>
[ApiPost("team/change/formation")]
public sealed partial class TeamChangeFormationRequestPacket(eDeckCode deck, int deck1FormationId, int deck2FormationId, int deck3FormationId)
    : ApiRequest<TeamChangeFormationRequestPacket, TeamChangeFormationResponsePacket>
{
    /// <summary>
    /// The deck in use and the three order cards travel together. The constructor has no defaults,
    /// so a caller that changes one value must still pass the current values of the others.
    /// </summary>
    [Wire(0)] public int deck = (int)deck;
    [Wire(1)] public int deck1FormationId = deck1FormationId;
    [Wire(2)] public int deck2FormationId = deck2FormationId;
    [Wire(3)] public int deck3FormationId = deck3FormationId;
}

public sealed partial class TeamChangeFormationResponsePacket : ApiResponsePacket, IHasTeamInfo
{
    /// <summary>
    /// This answer carries IHasTeamInfo and not IHasDecks, so code that works through IHasDecks
    /// does not see it.
    /// </summary>
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamFormationResponseEntity> teamFormationList = [];
}

[ApiGet("formation/info")]
public sealed partial class FormationInfoRequestPacket : ApiRequest<FormationInfoRequestPacket, FormationInfoResponsePacket>;

public sealed partial class FormationInfoResponsePacket : ApiResponsePacket, IHasDecks, IHasRoster
{
    /// <summary>
    /// Has the decks at number 1 like DecksResponsePacket but does not derive from it. The players
    /// come as two lists, fielders and pitchers, under IHasRoster.
    /// </summary>
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(3)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
}
