/*
 * Registers three requests for testing: an echo, a mail with a small gift, and a jump to a chosen
 * tutorial step. Each handler calls Check before anything else, so outside development a request
 * is refused before it can change the team or its mailbox. A new handler here has to do the same.
 */
using Kiv.LocalServer.Features.Accounts;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Debug;

/// <summary>What the test console asks for. Closed unless the server runs for development.</summary>
public static class DebugFeature
{
    public static void Register(Handlers on)
    {
        on.HandleOpen<EchoRequestPacket, EchoResponsePacket>((request, session) =>
        {
            Check(session);
            return new() { message = request.message };
        });
        on.Handle<DebugMailSendRequestPacket, DebugMailSendResponsePacket>((_, session) =>
        {
            Check(session);
            Mailbox.Of(session, session.Team.Id).Send(session, "開発チーム", "テストメール", "受け取りの確認用のメールです。", Reward.Gold(100));
            return new();
        });
        on.Handle<DebugSkipTutorialRequestPacket, DebugSkipTutorialResponsePacket>((request, session) =>
        {
            Check(session);
            var step = (eTutorialStepCode)request.tutorialStep;
            // IsDefined turns down numbers that the enum doesn't have, and the second test those
            // it has below zero.
            Refusal.Unless(Enum.IsDefined(step) && step >= 0, eKivApiErrorCode.INVALID_TUTORIAL_STEP, "チュートリアルの進行が正しくありません。");
            var team = session.Team;
            // Compared before the step is overwritten below, so the team is opened only on the
            // change to COMPLETE and not again when the request is repeated.
            if (step == eTutorialStepCode.COMPLETE && team.TutorialStep != step)
                NewTeam.Open(session, team);
            team.TutorialStep = step;
            return new();
        });
    }

    static void Check(Session session) => Refusal.Unless(session.Options.IsDevelopment, eKivApiErrorCode.INVALID_PACKET, "対応していないリクエストです。");
}
