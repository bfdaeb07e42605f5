using System.Text.Json.Serialization;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

public sealed class ClubMember
{
    public int TeamId { get; set; }
    public eClubRoleTypeCode Role { get; set; } = eClubRoleTypeCode.MEMBER;

    /// <summary>In which season a player has come or was promoted last.</summary>
    public int Season { get; set; }
}

public sealed class Club
{
    public int Id { get; set; }
    public eClubTypeCode Type { get; set; }
    public string Name { get; set; } = "";
    public string Comment { get; set; } = "";
    public eClubEntryConditionCode Entry { get; set; } = eClubEntryConditionCode.ANYONE;
    public int TrophyLimit { get; set; }
    public List<ClubMember> Members { get; set; } = [];

    [JsonIgnore] public int LeaderId => Members.First(m => m.Role == eClubRoleTypeCode.LEADER).TeamId;
}

/// <summary>All clubs and who belongs to them. The chat of a club has a document of its own.</summary>
public sealed class ClubHouse : IDocument
{
    public static string Kind => "clubs";
    [JsonIgnore] public string Key => "all";

    public int LastId { get; set; }
    public List<Club> Clubs { get; set; } = [];

    public static ClubHouse Of(Session session) => session.Documents.Find<ClubHouse>("all") ?? session.Documents.Add(Create(session.World));

    static ClubHouse Create(GameWorld world)
    {
        var clubs = RivalTeams.CreateClubs(world).Where(c => c.MemberIds.Length > 0).Select(c => new Club
        {
            Id = c.Id, Name = c.Name, Comment = c.Comment, Entry = c.Entry, TrophyLimit = c.TrophyLimit,
            Members = [.. c.MemberIds.Select(id => new ClubMember { TeamId = id, Role = world.Rival(id)!.ClubRole })],
        }).ToList();
        return new ClubHouse { Clubs = clubs, LastId = clubs.Max(c => c.Id) };
    }

    public Club? Find(int clubId) => Clubs.Find(c => c.Id == clubId);
    public Club? OfTeam(int teamId) => Clubs.Find(c => c.Members.Exists(m => m.TeamId == teamId));

    /// <summary>Takes a team out of its club. The next in rank follows a leader; a club without members is closed.</summary>
    public Club? Leave(int teamId)
    {
        if (OfTeam(teamId) is not { } club)
            return null;
        var member = club.Members.First(m => m.TeamId == teamId);
        club.Members.Remove(member);
        if (club.Members.Count == 0)
            Clubs.Remove(club);
        else if (member.Role == eClubRoleTypeCode.LEADER)
            club.Members.MinBy(m => m.Role)!.Role = eClubRoleTypeCode.LEADER;
        return club;
    }
}
