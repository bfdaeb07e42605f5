/*
 * Walks an answer by reflection and fails if a wire field is null or an int names a card, skill,
 * combination, order card, emblem or team that does not exist. Walk descends through records and
 * lists and carries a path of field names for the message; CheckId tells from the field's name
 * which catalogue an id belongs to.
 */
using System.Collections;
using System.Reflection;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

/// <summary>Looks at every member of an answer for ids that the catalogue lacks; a single one would make the client start over.</summary>
static class References
{
    public static void Check(GameWorld world, object answer)
    {
        var missing = new List<string>();
        Walk(world, answer, answer.GetType().Name, missing);
        // Five entries are enough to find the cause, and keep the message readable.
        Assert.Empty(missing.Take(5));
    }

    /// <summary>
    /// Only int and List&lt;int&gt; members are checked as ids. Unique card ids are long and pass
    /// by unchecked, as do lists of them, whose items are no records.
    /// </summary>
    static void Walk(GameWorld world, object value, string path, List<string> missing)
    {
        foreach (var field in value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(f => f.GetCustomAttribute<WireAttribute>() != null))
        {
            var member = field.GetValue(value);
            var name = $"{path}.{field.Name}";
            if (member == null)
                missing.Add($"{name} is null");
            else if (member is int id)
                CheckId(world, name, field.Name, id, missing);
            else if (member is List<int> ids)
                ids.ForEach(i => CheckId(world, name, field.Name, i, missing));
            else if (member is IEnumerable list and not string)
            {
                foreach (var item in list)
                    if (item is IResponsePacket)
                        Walk(world, item, name, missing);
            }
            else if (member is IResponsePacket record)
                Walk(world, record, name, missing);
        }
    }

    static void CheckId(GameWorld world, string path, string name, int id, List<string> missing)
    {
        // Empty places carry -1, and records that stand for nothing carry 0.
        if (id <= 0)
            return;
        // The order of the arms matters little, but the names do: homeTeamId falls under the
        // teamId ending because case is ignored there, and a name that fits no arm always passes.
        // A new kind of id needs an arm of its own.
        var known = name switch
        {
            "playerId" or "playerIdList" or "tradePlayerId" => world.HasCard(id),
            _ when name.EndsWith("PlayerIdList", StringComparison.Ordinal) => world.HasCard(id),
            "skillIdList" or "skillIdOldList" => Skills.ById.ContainsKey(id),
            "combinationIdList" => Array.Exists(world.Combinations, c => c.Id == id),
            "formationId" or "saleFormationIdList" or "newFormationIdList" => world.HasOrderCard(id),
            "teamEmblemId" or "homeTeamEmblemId" or "awayTeamEmblemId" or "senderEmblemId" => GameDesign.RivalEmblems.Contains(id),
            _ when name.EndsWith("teamId", StringComparison.OrdinalIgnoreCase) => id is >= Team.FirstId and < 20_000_000
                || world.Rival(id) != null,
            _ => true,
        };
        if (!known)
            missing.Add($"{path} {id}");
    }
}
