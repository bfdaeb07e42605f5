using Kiv.Client.Data;
using Kiv.Content.Pictures;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>How each kind of event is told: announcement, ball, panels and sounds.</summary>
public sealed partial class InGameController
{
    /// <summary>From the event's begin to its announcement: the ball is on its way.</summary>
    const float EventEffectStartWaitTimer = 0.5f, BaseOnBallsWaitTimer = 0.25f;
    /// <summary>Between the sounds of an event that only tells.</summary>
    const float NoAnimSePlayWaitTimer = 0.5f;
    /// <summary>The band of a substitution covers the panels from here on.</summary>
    const float CoveredByBand = 0.25f;

    void EventCommandExec(MatchDetailEventResponseEntity played)
    {
        switch (MatchReplay.ConvertEvent(played))
        {
            case eGameEventId.PlayballStart:
                Announce(InGameEffectManager.eEffectId.Playball, Say(played, "Start_01"));
                break;
            case eGameEventId.PlayballEnd:
                PlayballEnd(played);
                break;
            case eGameEventId.Commentary:
                fieldPlayers.Pitch();
                After(FieldPlayers.PitchTime, () => PlaySe(played, NoAnimSePlayWaitTimer));
                CompleteEventAnimationCallback();
                break;
            case eGameEventId.PitcherStart or eGameEventId.BatterStart or eGameEventId.BatterChange:
                Enter(played);
                break;
            case eGameEventId.PinchHitter:
                Substitute(played);
                break;
            case eGameEventId.ScoreGet:
                ScoreGet(played);
                break;
            case eGameEventId.Change:
                Change(played);
                break;
            case eGameEventId.BatterOut:
                var isStrikeOut = played.OutTypeCode is eOutTypeCode.SWING_STRIKE or eOutTypeCode.CALLED_STRIKE;
                Play(played, InGameEffectManager.eEffectId.Out, isStrikeOut ? "三振！" : "アウト！");
                break;
            case eGameEventId.Sacrifice:
                Play(played, InGameEffectManager.eEffectId.Sacrifice,
                    played.OutTypeCode >= eOutTypeCode.SF_LF ? "犠牲フライ" : played.IsSqueeze ? "スクイズ" : "バント");
                break;
            case eGameEventId.Hit:
                Play(played, played.HitTypeCode switch
                {
                    >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF => InGameEffectManager.eEffectId.HitGorgeous,
                    >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.TRIPLE_RF => InGameEffectManager.eEffectId.HitNormal,
                    _ => InGameEffectManager.eEffectId.HitSimple,
                }, Or(played.ExtraMessage, GetHitTypeCodeMessage(played.HitTypeCode)));
                break;
            case eGameEventId.BaseOnBalls:
                Play(played, InGameEffectManager.eEffectId.HitSimple, Or(played.ExtraMessage, "フォアボール"), BaseOnBallsWaitTimer);
                break;
            case eGameEventId.PlayingError:
                Play(played, InGameEffectManager.eEffectId.Error, "エラー！");
                break;
            case eGameEventId.HitByPitch:
                Play(played, InGameEffectManager.eEffectId.HitByPitch, "デッドボール");
                break;
            case eGameEventId.StolenBases:
                var state = played.IsSbSuccess ? "StolenBasesSuccess" : "StolenBasesFailure";
                var said = Say(played, state, played.PlayerOrderIndex) with { Action = PlayerAction.Slide };
                fieldPlayers.Go(BaseRunning.Of(Replay!, eventDataIndex));
                After(EventEffectStartWaitTimer, () => Announce(InGameEffectManager.eEffectId.StolenBases, said));
                break;
        }
    }

    static string GetHitTypeCodeMessage(eHitTypeCode code) => code switch
    {
        >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.DOUBLE_RF => "ツーベース！",
        >= eHitTypeCode.TRIPLE_LF and <= eHitTypeCode.TRIPLE_RF => "スリーベース！",
        >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF => "ホームラン！",
        _ => "ヒット！",
    };

    static string Or(string text, string other) => text != "" ? text : other;

    // ---- announcements

    void Announce(InGameEffectManager.eEffectId effect, EffectBase.Said said) =>
        effectManager.Play(effect, said, CompleteEventAnimationCallback);

    /// <summary>What a batter did: the ball flies and the announcement comes after a moment.</summary>
    void Play(
        MatchDetailEventResponseEntity played, InGameEffectManager.eEffectId effect, string message, float wait = EventEffectStartWaitTimer)
    {
        var said = Say(played, "Play", played.PlayerOrderIndex) with { Message = message };
        if (effect == InGameEffectManager.eEffectId.HitGorgeous)
            said = said with
            {
                Name = $"{said.Name}　{Replay!.HomeRunsUpTo(eventDataIndex, played.TeamId, played.PlayerOrderIndex)}号",
                Landing = BallOrbitPlayer.LandingOf(played.HitTypeCode),
            };
        fieldPlayers.Pitch(wait, MatchReplay.IsSwing(played));
        After(wait, () =>
        {
            Announce(effect, said);
            fieldPlayers.Go(BaseRunning.Of(Replay!, eventDataIndex));
            if (played.HitTypeCode >= 0)
                ballOrbitPlayer.PlayHitBall(played.HitTypeCode);
            else
                ballOrbitPlayer.PlayOutBall(played.OutTypeCode);
            if (ballOrbitPlayer.IsPlaying)
                fieldPlayers.Chase(ballOrbitPlayer.Landing, ballOrbitPlayer.Seconds, played.OutTypeCode switch
                {
                    >= eOutTypeCode.GROUND_P and <= eOutTypeCode.GROUND_SS or >= eOutTypeCode.SAC_P and <= eOutTypeCode.SAC_SS => [1],
                    >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_SS => [2, 1],
                    _ => [],
                });
        });
    }

    EffectBase.Said Say(MatchDetailEventResponseEntity played, string state, eBattingOrderCode player = eBattingOrderCode.INVALID)
    {
        var said = new EffectBase.Said(state, played.SeIdArray) { IsLeft = Replay!.SideOf(played.TeamId) == eHalfInningCode.TOP };
        if (Replay.GetTeamPlayerEntity(played.TeamId, player) is not { } entity)
            return said;
        var isMyTeam = played.TeamId == TeamDataModel.TeamId;
        return said with
        {
            Name = KivDataUtility.GetLicenceCheckPlayerDisplayName1(entity.PlayerId, isMyTeam),
            CardId = KivDataUtility.GetLicenceCheckedPlayerId(entity.PlayerId, isMyTeam),
        };
    }

    EffectBase.Said WithScores(EffectBase.Said said, int[][] before, int[][] after) => said with
    {
        EmblemIds = [Replay!.Away.TeamEmblemId, Replay.Home.TeamEmblemId],
        Scores = [.. before.Select(side => Math.Max(0, side[MatchReplay.Runs]))],
        NextScores = [.. after.Select(side => side[MatchReplay.Runs])],
    };

    void PlayballEnd(MatchDetailEventResponseEntity played)
    {
        var final = Replay!.ScoreAfter(eventDataIndex);
        Announce(InGameEffectManager.eEffectId.Playball, WithScores(Say(played, "End_01"), final, final));
        scoreBoard.SetScore(final, true);
        if (final[0][MatchReplay.Runs] != final[1][MatchReplay.Runs])
            fieldPlayers.Celebrate(final[0][MatchReplay.Runs] > final[1][MatchReplay.Runs] ? eHalfInningCode.TOP : eHalfInningCode.BOTTOM);
        SoundManager.Instance?.PauseBgm();
        _isPauseBgm = true;
    }

    void ScoreGet(MatchDetailEventResponseEntity played)
    {
        var after = Replay!.ScoreAfter(eventDataIndex);
        var state = played.HalfInningCode == eHalfInningCode.TOP ? "ScoreGet_Start_Left" : "ScoreGet_Start_Right";
        var said = WithScores(Say(played, state), Replay.ScoreBefore(eventDataIndex), after);
        effectManager.Play(InGameEffectManager.eEffectId.ScoreGet, said, () =>
        {
            scoreBoard.SetScore(after, false, isNews: true);
            CompleteEventAnimationCallback();
        });
    }

    // ---- panels

    PlayerDataParts PartsOf(int teamId) => Replay!.SideOf(teamId) == eHalfInningCode.TOP ? playerPartsLeft : playerPartsRight;
    NextPlayerColumn ColumnOf(int teamId) => Replay!.SideOf(teamId) == eHalfInningCode.TOP ? nextPlayerLeft : nextPlayerRight;

    void Enter(MatchDetailEventResponseEntity played)
    {
        PlaySe(played, 0);
        var stage = Replay!.StageAfter(eventDataIndex);
        if (stage[Replay.SideOf(played.TeamId)] is not { } player)
        {
            CompleteEventAnimationCallback();
            return;
        }
        var isNextBatter = played.EventId == eGameEventId.BatterChange;
        PartsOf(played.TeamId).Enter(player, Replay, eventDataIndex, isNextBatter, CompleteEventAnimationCallback);
        if (played.EventId != eGameEventId.PitcherStart)
            fieldPlayers.StepUp();
        if (isNextBatter)
            ColumnOf(played.TeamId).MoveUp(stage.Next, Replay, eventDataIndex);
        else if (played.EventId == eGameEventId.BatterStart)
            ColumnOf(played.TeamId).Enter(stage.Next, Replay, eventDataIndex);
    }

    /// <summary>The panels change while the band covers them.</summary>
    void Substitute(MatchDetailEventResponseEntity played)
    {
        var message = Or(played.ExtraMessage, MatchReplay.IsPitcher(played.PlayerOrderIndex) ? "投手交代!!" : "代打の切り札!!");
        Announce(InGameEffectManager.eEffectId.PinchHitter, Say(played, "Play", played.PinchHitterIndex) with
        {
            Message = message, Action = MatchReplay.IsPitcher(played.PinchHitterIndex) ? PlayerAction.Pitch : PlayerAction.PinchHit,
        });
        After(CoveredByBand, () => SetStage(Replay!.StageAfter(eventDataIndex), eventDataIndex));
    }

    void Change(MatchDetailEventResponseEntity played)
    {
        scoreBoard.SetScore(Replay!.ScoreAfter(eventDataIndex), false, isNews: true);
        fieldPlayers.LeaveTheField();
        playerPartsLeft.Leave();
        playerPartsRight.Leave();
        ColumnOf(played.TeamId).Leave();
        Announce(InGameEffectManager.eEffectId.Change, Say(played, "Play") with { Stays = true });
    }

    void PlaySe(MatchDetailEventResponseEntity played, float apart)
    {
        for (var i = 0; i < played.SeIdArray.Length; i++)
        {
            var sound = (SeType.eSeType)played.SeIdArray[i];
            if (sound >= 0)
                After(i * apart, () => SoundManager.Instance?.Play(sound, true));
        }
    }
}
