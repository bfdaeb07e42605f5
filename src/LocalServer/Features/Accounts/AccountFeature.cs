/*
 * Answers the requests around an account's life: login, registration, terms, profile, tutorial
 * steps and deletion. Register binds packet types to handlers; login, registration and the terms
 * handlers go through HandleOpen and read AccountOrNull, since they can run before an account
 * exists, while the handlers written here for Handle use session.Team directly. Regist creates the
 * team first and then the account that points to it. Login brings the league up to date, then
 * works out the comeback offer and the bonus. Input that breaks a rule ends in a Refusal with an
 * error code.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Accounts;

/// <summary>Registration, login, terms, and moving a team to another device.</summary>
public static class AccountFeature
{
    /// <summary>
    /// Raising this number makes the terms check report an update for accounts that agreed to a
    /// lower one.
    /// </summary>
    public const int TermsVersion = 1;

    public static void Register(Handlers on)
    {
        on.HandleOpen<LoginRequestPacket, LoginResponsePacket>(Login);
        on.HandleOpen<RegistRequestPacket, RegistResponsePacket>(Regist);
        on.HandleOpen<TermsCheckRequestPacket, TermsCheckResponsePacket>((_, session) => new()
        {
            isUpdate = session.AccountOrNull is { } account && account.AgreedTerms < TermsVersion,
        });
        on.HandleOpen<TermsAgreeRequestPacket, TermsAgreeResponsePacket>((_, session) =>
        {
            // Without an account there is nothing to mark; Regist stores the current version
            // itself.
            if (session.AccountOrNull is { } account)
                account.AgreedTerms = TermsVersion;
            return new();
        });
        on.HandleOpen<TeamDataMigrationRequestPacket, TeamDataMigrationResponsePacket>(Transfers.TakeOver);
        on.Handle<TeamConfigureDataMigrationRequestPacket, TeamConfigureDataMigrationResponsePacket>(Transfers.Configure);
        on.Handle<AccountDeleteRequestPacket, AccountDeleteResponsePacket>(Delete);
        on.Handle<TeamComebackRequestPacket, TeamComebackResponsePacket>(Comeback.Answer);
        on.Handle<TutorialStepRequestPacket, TutorialStepResponsePacket>(Step);
        on.Handle<TutorialUpdateTeamProfileRequestPacket, TutorialUpdateTeamProfileResponsePacket>((request, session) =>
        {
            // Both values on the right are computed before either is assigned, so a refused birth
            // date leaves the old name in place.
            var team = session.Team;
            (team.Name, team.BirthDate) =
                (TextRules.TeamName(request.teamName), BirthDate(session, request.birthYear, request.birthMonth, request.birthDay));
            return new() { teamInfoResponseEntity = TeamAnswers.Info(session, team) };
        });
        Invitations.Register(on);
    }

    static LoginResponsePacket Login(LoginRequestPacket request, Session session)
    {
        // The client knows this code and begins the registration.
        var account = session.AccountOrNull ?? throw new Refusal(eKivApiErrorCode.TEAM_NOT_FOUND, "チームが見つかりません。");
        var team = session.Team;
        LeagueClock.Advance(session, team);
        session.Open(account);
        // IsOffered compares LastAccess with the present time, so this must come before LastAccess
        // is renewed below; otherwise nobody would count as long absent.
        var response = new LoginResponsePacket
        {
            teamId = team.Id, teamDataMigrationList = Transfers.Settings(session, team.Id),
            teamInviteStatus = (int)Invitations.StatusOf(session, team.Id),
            restStatus = (int)(Comeback.IsOffered(session, team) ? eRestStatusCode.REST : eRestStatusCode.ACTIVE),
        };
        // Keeps the offer open for later logins, when LastAccess is recent again, until
        // Comeback.Answer clears the flag.
        team.IsResting = response.restStatus == (int)eRestStatusCode.REST;
        team.LastAccess = session.Now;
        // No bonus before the tutorial is complete. Grant writes its lists into this same
        // response.
        if (team.TutorialStep == eTutorialStepCode.COMPLETE)
            LoginBonus.Grant(session, team, response);
        return response;
    }

    static RegistResponsePacket Regist(RegistRequestPacket request, Session session)
    {
        Refusal.Unless(session.AccountOrNull == null, eKivApiErrorCode.TEAM_ALREADY_REGIST, "すでにチームが登録されています。");
        Refusal.Unless(session.Uid.Length > 0, eKivApiErrorCode.FAILED_REGIST_TEAM, "チームを登録できませんでした。");
        // The test console registers teams without a name.
        var isUnnamed = request.teamName is null && session.Options.IsDevelopment;
        var team = NewTeam.Create(session, isUnnamed ? "" : TextRules.TeamName(request.teamName),
            BirthDate(session, request.birthYear, request.birthMonth, request.birthDay));
        // The name contains the id, which is known only after Create, and it must be set before
        // Accept quotes it in the inviter's mail.
        if (isUnnamed)
            team.Name = $"テスト{team.Id}";
        session.Open(session.Documents.Add(new Account { Uid = session.Uid, TeamId = team.Id, AgreedTerms = TermsVersion }));
        // A false result is ignored, so an unknown inviter does not stop the registration.
        Invitations.Accept(session, team, request.parentTeamId);
        return new RegistResponsePacket
        {
            teamId = team.Id, teamInfo = TeamAnswers.Info(session, team), teamAccount = TeamAnswers.Account(team),
            teamFormationList = TeamAnswers.OrderCards(team),
            teamDeckList = TeamAnswers.Decks(team), teamPlayerList = [.. team.Roster.Select(c => TeamAnswers.ToAnswer(session.World, c))],
            teamStockPlayerList = TeamAnswers.Stock(session.World, team),
        };
    }

    /// <summary>The fields of the form know nothing of short months.</summary>
    static DateOnly BirthDate(Session session, int year, int month, int day)
    {
        // session.Today counts days from 1 January 1970, so 365 gives 1 January 1971.
        var today = DateOnly.FromDayNumber(DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber + session.Today);
        // The order matters: DaysInMonth throws on a month outside 1 to 12, and DateOnly on a day
        // that does not exist, so the range tests come first. 31 April is refused because April
        // has 30 days, while today's date still passes.
        Refusal.Unless(year is >= 1900 and <= 9998 && month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(year, month)
            && new DateOnly(year, month, day) <= today,
            eKivApiErrorCode.FUTURE_BIRTH_DAY, "生年月日が正しくありません。");
        return new DateOnly(year, month, day);
    }

    static AccountDeleteResponsePacket Delete(AccountDeleteRequestPacket request, Session session)
    {
        var team = session.Team;
        // The club is left first, while the team's document still exists.
        Clubs.Membership.Leave(session, team.Id);
        session.Documents.Remove(team);
        session.Documents.Remove(session.Account);
        // Another device would take over a team that is gone, and never get to one of its own.
        if (session.Documents.Find<TransferPassword>(team.Id) is { } password)
            session.Documents.Remove(password);
        return new();
    }

    /// <summary>The client sends a step again when its answer was lost, so an old one is as good as the current one.</summary>
    static TutorialStepResponsePacket Step(TutorialStepRequestPacket request, Session session)
    {
        var team = session.Team;
        var step = (eTutorialStepCode)request.tutorialStep;
        // IsDefined turns away unknown numbers, and the second test any defined member below zero.
        Refusal.Unless(Enum.IsDefined(step) && step >= 0, eKivApiErrorCode.INVALID_TUTORIAL_STEP, "チュートリアルの進行が正しくありません。");
        // Progress only moves forward. With step 5 stored, a request for step 3 changes nothing
        // and is answered with 5.
        if (step > team.TutorialStep)
        {
            team.TutorialStep = step;
            // A repeated COMPLETE is no longer greater than the stored step, so it does not open
            // the team a second time.
            if (step == eTutorialStepCode.COMPLETE)
                NewTeam.Open(session, team);
        }
        return new() { teamTutorial = new() { tutorialStep = (int)team.TutorialStep }, teamAccount = TeamAnswers.Account(team) };
    }
}
