/*
 * Answers a player's requests to view, search, found and configure clubs. Register ties each
 * packet type to its handler and has ClubLife.Advance run first, so that the handlers meet clubs
 * in which due events have already happened. Clubs live in the session's ClubHouse, while the time
 * of the next permitted founding lies in the team's ClubDiary. Create and Configure share Set,
 * which checks a club's settings before writing them. A failed check ends a handler with a Refusal
 * that carries an error code.
 */
using System.Globalization;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>Looking at clubs, finding them, founding and changing them.</summary>
public static class ClubFeature
{
    const int MostFound = 50;

    public static void Register(Handlers on)
    {
        on.BeforeEach(ClubLife.Advance);
        on.Handle<ClubInfoRequestPacket, ClubInfoResponsePacket>((request, session) =>
        {
            var club = Find(session, request.clubId);
            return new() { clubInfo = ClubAnswers.Info(session, club), clubMemberList = ClubAnswers.Members(session, club) };
        });
        on.Handle<ClubSearchRequestPacket, ClubSearchResponsePacket>(Search);
        on.Handle<ClubCreateRequestPacket, ClubCreateResponsePacket>(Create);
        on.Handle<ClubConfigurationChangeRequestPacket, ClubConfigurationChangeResponsePacket>(Configure);
        on.Handle<ClubCompetitionInfoRequestPacket, ClubCompetitionInfoResponsePacket>(ClubCompetition.Show);
    }

    /// <summary>
    /// Turns a missing club into a Refusal, so callers here and in ClubMemberFeature can use the
    /// result without a null check.
    /// </summary>
    public static Club Find(Session session, int clubId) =>
        ClubHouse.Of(session).Find(clubId) ?? throw new Refusal(eKivApiErrorCode.CLUB_NOT_FOUND, "球会が見つかりません。");

    /// <summary>Limits of 0 are open: the page sends them when it only wants to see what there is.</summary>
    static ClubSearchResponsePacket Search(ClubSearchRequestPacket request, Session session)
    {
        // Only the upper limit needs an open case: 12 fits (10, 0) since most is 0, but not (10,
        // 11). Both ends are inclusive.
        static bool Fits(int value, int least, int most) => value >= least && (most <= 0 || value <= most);
        // Without a word the name filter lets every club through, and the limits alone decide.
        var word = (request.searchWord ?? "").Trim();
        var conditions = request.entryConditionList ?? [];
        // Digits alone count as an id: "12" gives 12, while "-3" or "1 2" gives -1 and leaves only
        // the name to match.
        var id = int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1;
        var trophies = session.Team.Trophy;
        // The score is known only once Info has built the answer, so its filter follows Select.
        // Take comes last, or clubs dropped by score would use up places among the 50. LINQ pulls
        // lazily after the sort, so Info isn't built for clubs beyond the last one needed.
        return new()
        {
            clubInfoList = [.. ClubHouse.Of(session).Clubs
                .Where(c => c.Id == id || c.Name.Contains(word, StringComparison.OrdinalIgnoreCase))
                .Where(c => Fits(c.Members.Count, request.minMember, request.maxMember)
                    && Fits(c.TrophyLimit, request.minTrophyLimit, request.maxTrophyLimit))
                .Where(c => conditions.Count == 0 || conditions.Contains((int)c.Entry))
                // Those where one can walk right in come first.
                .OrderByDescending(c => c.Entry == eClubEntryConditionCode.ANYONE && c.TrophyLimit <= trophies && Membership.HasRoom(c))
                .ThenByDescending(c => c.Members.Count).ThenBy(c => c.Id)
                .Select(c => ClubAnswers.Info(session, c)).Where(c => Fits(c.score, request.minTrophy, request.maxTrophy)).Take(MostFound)],
        };
    }

    /// <summary>
    /// The checks come before the house is changed, and the gold is spent as the last of them, so a
    /// refused founding costs nothing and leaves no club behind.
    /// </summary>
    static ClubCreateResponsePacket Create(ClubCreateRequestPacket request, Session session)
    {
        var team = session.Team;
        var house = ClubHouse.Of(session);
        var diary = ClubDiary.Of(session, team.Id);
        Refusal.Unless(ClubDiary.IsOpen(team), eKivApiErrorCode.CLUB_CREATE_TROPHY_CONDITION_FAILED,
            $"球会の設立にはトロフィーが{GameDesign.ClubTrophies}個必要です。");
        Refusal.Unless(diary.NextClub <= session.Now, eKivApiErrorCode.CLUB_CREATE_INTERVAL_FAILED, "前回の設立から8時間以内は新たに設立が行えません。");
        Refusal.Unless(house.OfTeam(team.Id) == null, eKivApiErrorCode.CLUB_CREATE_OTHER_CLUB_MEMBER, "すでに球会に所属しています。");
        // IsDefined alone would let through a negative code if the enum has one.
        Refusal.Unless(Enum.IsDefined((eClubTypeCode)request.clubType) && request.clubType >= 0, eKivApiErrorCode.INVALID_PARAM,
            "球会の種類が正しくありません。");
        var name = (request.clubName ?? "").Trim();
        Refusal.Unless(name.Length > 0, eKivApiErrorCode.CLUB_NAME_EMPTY, "球会名を入力してください。");
        Refusal.Unless(name.Length <= KivUtilityConstants.ClubNameLength, eKivApiErrorCode.CLUB_NAME_OVERFLOW,
            $"球会名は{KivUtilityConstants.ClubNameLength}文字以内で入力してください。");
        Refusal.Unless(!TextRules.IsBanned(name), eKivApiErrorCode.CLUB_NAME_TABOO, "球会名に使えない言葉が含まれています。");
        var club = new Club { Name = name, Type = (eClubTypeCode)request.clubType,
            Members = [new ClubMember { TeamId = team.Id, Role = eClubRoleTypeCode.LEADER }] };
        Set(club, request.clubComment, request.entryCondition, request.trophyLimit);
        Refusal.Unless(team.Purse.TrySpendGold(GameDesign.ClubGold), eKivApiErrorCode.CLUB_CREATE_LACK_OF_GOLD, "設立に必要なゴールドが不足しています。");
        // Counts up from the last id given: after 120 the new club gets 121, and the number of a
        // closed club isn't used again.
        club.Id = ++house.LastId;
        house.Clubs.Add(club);
        diary.NextClub = session.Now + GameDesign.ClubCreateInterval;
        team.Career.ClubEntries++;
        ClubChat.Of(session, club);
        return new() { teamAccount = TeamAnswers.Account(team), clubInfo = ClubAnswers.Info(session, club),
            teamInfo = TeamAnswers.Info(session, team) };
    }

    static ClubConfigurationChangeResponsePacket Configure(ClubConfigurationChangeRequestPacket request, Session session)
    {
        var club = Membership.OwnClub(session);
        Membership.Leader(session, club);
        Set(club, request.clubComment, request.entryCondition, request.trophyLimit);
        ClubChat.Of(session, club).Post(session.Now, eClubMessageTypeCode.CONFIGURATION_CHANGE, TeamFaces.Of(session, session.Team.Id),
            "球会の設定が変更されました");
        return new() { clubInfo = ClubAnswers.Info(session, club) };
    }

    /// <summary>
    /// Writes the three settings together after the last check, so a refusal leaves an existing
    /// club as it was. For Create the club is still a loose object at this point.
    /// </summary>
    static void Set(Club club, string? comment, int entry, int trophyLimit)
    {
        comment = (comment ?? "").Trim();
        Refusal.Unless(comment.Length <= KivUtilityConstants.CommentLength, eKivApiErrorCode.CLUB_COMMENT_OVERFLOW,
            $"コメントは{KivUtilityConstants.CommentLength}文字以内で入力してください。");
        Refusal.Unless(!TextRules.IsBanned(comment), eKivApiErrorCode.CLUB_COMMENT_TABOO, "コメントに使えない言葉が含まれています。");
        Refusal.Unless(trophyLimit is >= 0 and <= KivUtilityConstants.MaxTeamTrophyCount, eKivApiErrorCode.INVALID_TROPHY_LIMIT,
            "入会に必要なトロフィー数が正しくありません。");
        Refusal.Unless(Enum.IsDefined((eClubEntryConditionCode)entry) && entry >= 0, eKivApiErrorCode.INVALID_ENTRY_CONDTION,
            "入会条件が正しくありません。");
        (club.Comment, club.Entry, club.TrophyLimit) = (comment, (eClubEntryConditionCode)entry, trophyLimit);
    }
}
