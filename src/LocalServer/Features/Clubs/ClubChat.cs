using System.Globalization;
using System.Text.Json.Serialization;
using Kiv.LocalServer.Features.Market;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

public sealed class ChatMessage
{
    public long Id { get; set; }
    public eClubMessageTypeCode Type { get; set; }
    public int TeamId { get; set; }
    public string TeamName { get; set; } = "";
    public string Text { get; set; } = "";
    public long Time { get; set; }

    /// <summary>The only team meant to see it, or -1.</summary>
    public int Target { get; set; } = -1;

    /// <summary>A later message with the same number takes this one's place. -1 stands alone.</summary>
    public long Sequence { get; set; } = -1;

    /// <summary>What belongs to the event, as the client reads it.</summary>
    public string Data { get; set; } = "";
}

/// <summary>A card that a member offers to the others.</summary>
public sealed record ClubTrade(long Sequence, int TeamId, Listing Listing);

public sealed record EntryRequest(long Sequence, int TeamId, long Time);

/// <summary>
/// The chat of one club and what is going on in it. The client counts on ids without holes, and on seeing every message,
/// also those for others.
/// </summary>
public sealed class ClubChat : IDocument
{
    const int Kept = 150, Shown = 100, InSight = 40, DaysKept = 7;

    public static string Kind => "chat";
    [JsonIgnore] public string Key => ClubId.ToString(CultureInfo.InvariantCulture);

    public int ClubId { get; set; }
    public long LastId { get; set; }
    public long LastSequence { get; set; }
    public List<ChatMessage> Messages { get; set; } = [];
    public List<ClubTrade> Trades { get; set; } = [];
    public List<EntryRequest> Requests { get; set; } = [];

    /// <summary>What the rivals in the club are going to do.</summary>
    public List<ClubPlan> Plans { get; set; } = [];

    /// <summary>What the members have done together on <see cref="FeatDay"/>, for the club's missions.</summary>
    public int[] Feats { get; set; } = [];
    public int FeatDay { get; set; }

    /// <summary>And on the days before, for members who come back after midnight.</summary>
    public Dictionary<int, int[]> EarlierFeats { get; set; } = [];

    public int[] FeatsOf(int day)
    {
        if (day > FeatDay)
        {
            if (FeatDay > 0)
                EarlierFeats[FeatDay] = Feats;
            if (EarlierFeats.Count > DaysKept)
                EarlierFeats.Remove(EarlierFeats.Keys.Min());
            (FeatDay, Feats) = (day, new int[Enum.GetValues<ClubFeat>().Length]);
        }
        return day == FeatDay ? Feats : EarlierFeats.GetValueOrDefault(day) ?? new int[Feats.Length];
    }

    public static ClubChat Of(Session session, Club club) =>
        session.Documents.Find<ClubChat>(club.Id) ?? session.Documents.Add(ClubLife.Begin(session, club));

    /// <summary>When a team has last written, cheered or traded, as far as it can still be read.</summary>
    public static long LastDeed(Session session, int teamId) =>
        ClubHouse.Of(session).OfTeam(teamId) is { } club && session.Documents.Look<ClubChat>(club.Id) is { } chat
        && chat.Messages.FindLast(m => m.TeamId == teamId && m.Type is not (eClubMessageTypeCode.MEMBER_PROMOTE
            or eClubMessageTypeCode.MEMBER_DEMOTE or eClubMessageTypeCode.LEADER_CHANGE)) is { } deed ? deed.Time : 0;

    public long NewSequence() => ++LastSequence;

    public ChatMessage Post(long time, eClubMessageTypeCode type, TeamFace about, string text, long sequence = -1, int target = -1,
        object? data = null)
    {
        return Add(new()
        {
            Type = type, TeamId = about.Id, TeamName = about.Name, Text = text, Sequence = sequence,
            Target = target, Time = time, Data = data == null ? "" : ObjectParser.SerializeToJsonText(data),
        });
    }

    ChatMessage Add(ChatMessage message)
    {
        message.Id = ++LastId;
        Messages.Add(message);
        if (Messages.Count > Kept)
            Messages.RemoveAt(0);
        return message;
    }

    /// <summary>What still waits for an answer comes back to where it is read. Its old place stays, as ids have no holes.</summary>
    public void KeepInSight(long sequence)
    {
        var index = Messages.FindLastIndex(m => m.Sequence == sequence);
        if (index < 0 || index >= Messages.Count - InSight)
            return;
        var old = Messages[index];
        Messages[index] = new() { Id = old.Id, Type = eClubMessageTypeCode.INVALID, Time = old.Time };
        Add(old);
    }

    /// <summary>When the latest thing happened; what was brought back into sight is older.</summary>
    [JsonIgnore] public long LastTime => Messages.Max(m => m.Time);

    /// <summary>All from an id on; the latest ones for a client that has none yet, or none that still count.</summary>
    public List<ClubChatMessageResponseEntity> Read(long from)
    {
        var isKnown = from > 0 && from >= Messages[0].Id;
        return [.. (isKnown ? Messages.Where(m => m.Id >= from) : Messages.TakeLast(Shown)).Select(ToAnswer)];
    }

    public static ClubChatMessageResponseEntity ToAnswer(ChatMessage m) => new()
    {
        messageId = m.Id, messageType = (int)m.Type, teamId = m.TeamId, targetTeamId = m.Target, teamName = m.TeamName, message = m.Text,
        sequenceId = m.Sequence, data = m.Data, messageTime = m.Time,
    };
}
