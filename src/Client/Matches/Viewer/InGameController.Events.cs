/*
 * Tells one event of the match at a time: EventCommandExec picks the announcement, ball, panels
 * and sounds for its kind. What happens on the field is timed by _times, the timetable of the
 * current event, which must be there before a play is told; names, stages and scores come from
 * Replay at eventDataIndex. Delays given to After count from the event's begin, so that lettering,
 * ball and sounds agree. Each case leads to CompleteEventAnimationCallback, at once or when its
 * effect or panel is done.
 */
using Kiv.Client.Data;
using Kiv.Content.Pictures;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>How each kind of event is told: announcement, ball, panels and sounds.</summary>
public sealed partial class InGameController
{
    /// <summary>From the event's begin to its announcement, which is empty until the play is decided.</summary>
    const float EventEffectStartWaitTimer = 0.5f, BaseOnBallsWaitTimer = 0.25f;
    /// <summary>What is stamped later than this is told in fewer words: the next event waits.</summary>
    const float Late = 1.1f;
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
                // A pitch without a result has no lettering to wait for. ShowBall has already set
                // its sounds and any foul ball going, so the event is completed at once.
                ShowBall(played);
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
                Play(played, InGameEffectManager.eEffectId.Out, played.OutTypeCode switch
                {
                    <= eOutTypeCode.CALLED_STRIKE => "三振！",
                    >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_RF => "併殺！",
                    _ => "アウト！",
                });
                break;
            case eGameEventId.Sacrifice:
                // Sacrifice flies have the codes from SF_LF upwards; what lies below is a bunt,
                // and the event itself says whether it was a squeeze.
                Play(played, InGameEffectManager.eEffectId.Sacrifice,
                    played.OutTypeCode >= eOutTypeCode.SF_LF ? "犠牲フライ" : played.IsSqueeze ? "スクイズ" : "バント");
                break;
            case eGameEventId.Hit:
                // A text that comes with the event goes before the one made from the hit code.
                // EffectOfHit also reads how that text begins, so its wording decides the size of
                // the effect.
                Play(played, EffectOfHit(played), Or(played.ExtraMessage, GetHitTypeCodeMessage(played.HitTypeCode)));
                break;
            case eGameEventId.BaseOnBalls:
                // A walk is decided at 0.75, so the shorter wait leaves the announcement 0.5
                // seconds before it strikes; the usual wait would leave 0.25.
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
                // Steal stamps at 0.95 and this begins at 0.5, so the lettering strikes 0.45
                // seconds into the effect. ShowBall is not called here: the sounds stay with the
                // announcement.
                After(EventEffectStartWaitTimer, () => Announce(InGameEffectManager.eEffectId.StolenBases,
                    said with { StartsIn = _times!.Stamped - EventEffectStartWaitTimer }));
                break;
        }
    }

    /// <summary>A hit that wins or turns the match is never smaller than any double.</summary>
    static InGameEffectManager.eEffectId EffectOfHit(MatchDetailEventResponseEntity played) => played.HitTypeCode switch
    {
        >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF => InGameEffectManager.eEffectId.HitGorgeous,
        _ when played.ExtraMessage.StartsWith("サヨナラ", StringComparison.Ordinal) => InGameEffectManager.eEffectId.HitWinning,
        _ when played.ExtraMessage.StartsWith("逆転", StringComparison.Ordinal) => InGameEffectManager.eEffectId.HitNormal,
        >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.TRIPLE_RF => InGameEffectManager.eEffectId.HitNormal,
        _ => InGameEffectManager.eEffectId.HitSimple,
    };

    /// <summary>
    /// Used only when the event brings no text of its own. Infield hits and singles share the last
    /// case.
    /// </summary>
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

    /// <summary>What a batter did. The announcement is out early and strikes when the field has shown it.</summary>
    void Play(
        MatchDetailEventResponseEntity played, InGameEffectManager.eEffectId effect, string message, float wait = EventEffectStartWaitTimer)
    {
        // The three large effects have no late state. For the others the stamp decides: an infield
        // hit comes at 0.55 + 0.95 = 1.5 and takes PlayLate, a strikeout at 0.7 takes Play.
        var isTile = effect is not (InGameEffectManager.eEffectId.HitGorgeous or InGameEffectManager.eEffectId.HitNormal
            or InGameEffectManager.eEffectId.HitWinning);
        // The effect begins only after the wait, so the wait is taken off the stamp: 0.7 for a
        // swinging strikeout less 0.5 leaves 0.2. A wait longer than the stamp would make this
        // negative. Sounds are emptied because ShowBall plays them at the moments of the
        // timetable.
        var said = Say(played, isTile && _times!.Stamped > Late ? "PlayLate" : "Play", played.PlayerOrderIndex) with
        {
            Message = message, Sounds = [], StartsIn = _times!.Stamped - wait,
        };
        // Only a home run shows the batter's count beside his name, and where the ball comes down.
        if (effect == InGameEffectManager.eEffectId.HitGorgeous)
            said = said with
            {
                Name = $"{said.Name}　{Replay!.HomeRunsUpTo(eventDataIndex, played.TeamId, played.PlayerOrderIndex)}号",
                Landing = BallOrbitPlayer.LandingOf(_times!.Orbit),
            };
        // Only the announcement waits. ShowBall must start now, as the moments in the timetable
        // count from the event's begin and not from the lettering.
        After(wait, () => Announce(effect, said));
        ShowBall(played);
    }

    /// <summary>The ball and its sounds; the players know the same times.</summary>
    void ShowBall(MatchDetailEventResponseEntity played)
    {
        // Sound i of the event belongs to moment i of the timetable, so both must keep the same
        // order. Ids beyond the last moment are not played, and PlaySe passes over moments without
        // an id.
        for (var i = 0; i < _times!.Sounds.Length; i++)
            PlaySe(played, i, _times.Sounds[i]);
        if (_times.Orbit is null)
        {
            // Who walks to first base does so behind the next batters.
            if (_times.Runners.Any(runner => runner.Run.From == 0))
                After(_times.Decided, () => effectManager.SetBallInPlay(true));
            return;
        }
        // The order matters: a foul ball is known by its event and not by a hit code. Errors carry
        // a hit code as well, so they fly as hits; what is left are outs.
        if (played.EventId == eGameEventId.Commentary)
            ballOrbitPlayer.PlayFoulBall(_times);
        else if (played.HitTypeCode >= 0)
            ballOrbitPlayer.PlayHitBall(_times);
        else
            ballOrbitPlayer.PlayOutBall(_times);
        // Until then the pitch is still on its way, and nothing has been hit.
        After(PlayTimetable.Contact, () => effectManager.SetBallInPlay(true));
    }

    /// <summary>
    /// Collects what an effect says about a player. Without a player, or when the replay does not
    /// find him, only the state, the sounds and the side are filled in.
    /// </summary>
    EffectBase.Said Say(MatchDetailEventResponseEntity played, string state, eBattingOrderCode player = eBattingOrderCode.INVALID)
    {
        var said = new EffectBase.Said(state, played.SeIdArray) { IsLeft = Replay!.SideOf(played.TeamId) == eHalfInningCode.TOP };
        if (Replay.GetTeamPlayerEntity(played.TeamId, player) is not { } entity)
            return said;
        var isMyTeam = played.TeamId == TeamDataModel.TeamId;
        // The stage after the event already includes a substitution that the event makes. Whether
        // he is left-handed is read from who pitches or bats for this side there, not from the
        // player's own entity.
        var (stage, side) = (Replay.StageAfter(eventDataIndex), Replay.SideOf(played.TeamId));
        return said with
        {
            IsLeftHanded = MatchReplay.IsPitcher(player) ? Replay.ThrowsLeft(stage, side) : Replay.BatsLeft(stage, side),
            Name = KivDataUtility.GetLicenceCheckPlayerDisplayName1(entity.PlayerId, isMyTeam),
            CardId = KivDataUtility.GetLicenceCheckedPlayerId(entity.PlayerId, isMyTeam),
        };
    }

    /// <summary>
    /// Both arrays must have the away side first, to match the emblems. A negative number of runs
    /// before the event is shown as 0, while the numbers after it are passed on as they are.
    /// </summary>
    EffectBase.Said WithScores(EffectBase.Said said, int[][] before, int[][] after) => said with
    {
        EmblemIds = [Replay!.Away.TeamEmblemId, Replay.Home.TeamEmblemId],
        Scores = [.. before.Select(side => Math.Max(0, side[MatchReplay.Runs]))],
        NextScores = [.. after.Select(side => side[MatchReplay.Runs])],
    };

    void PlayballEnd(MatchDetailEventResponseEntity played)
    {
        var final = Replay!.ScoreAfter(eventDataIndex);
        // The final score stands for before and after alike, so the numbers do not change during
        // the effect.
        Announce(InGameEffectManager.eEffectId.Playball, WithScores(Say(played, "End_01"), final, final));
        scoreBoard.SetScore(final, true);
        SoundManager.Instance?.PauseBgm();
        _isPauseBgm = true;
    }

    void ScoreGet(MatchDetailEventResponseEntity played)
    {
        // Kept in a local for the callback below, which runs when the effect has ended; the board
        // then shows the score of this event whatever the index is by that time.
        var after = Replay!.ScoreAfter(eventDataIndex);
        var state = played.HalfInningCode == eHalfInningCode.TOP ? "ScoreGet_Start_Left" : "ScoreGet_Start_Right";
        var said = WithScores(Say(played, state), Replay.ScoreBefore(eventDataIndex), after);
        if (Replay.IsWinningRun(eventDataIndex))
            ColumnOf(played.TeamId).Leave();
        // The scorers meet behind the column.
        effectManager.SetBallInPlay(true);
        // The board follows the effect, so it does not give the new score away. It is set before
        // the event is completed, because completing may lead on to the next one.
        effectManager.Play(InGameEffectManager.eEffectId.ScoreGet, said, () =>
        {
            scoreBoard.SetScore(after, false, isNews: true);
            CompleteEventAnimationCallback();
        });
    }

    // ---- panels

    PlayerDataParts PartsOf(int teamId) => Replay!.SideOf(teamId) == eHalfInningCode.TOP ? playerPartsLeft : playerPartsRight;
    /// <summary>
    /// Who bats in the top half is on the left. PartsOf, IsLeft in Say and the states of ScoreGet
    /// follow the same rule and must change together.
    /// </summary>
    NextPlayerColumn ColumnOf(int teamId) => Replay!.SideOf(teamId) == eHalfInningCode.TOP ? nextPlayerLeft : nextPlayerRight;

    void Enter(MatchDetailEventResponseEntity played)
    {
        // The mitt is heard when the pitch is there.
        for (var i = 0; i < played.SeIdArray.Length; i++)
            PlaySe(played, i, played.SeIdArray[i] == (int)SeType.eSeType.CatchingA ? _scene!.Pitches.FirstOrDefault() : 0);
        var stage = Replay!.StageAfter(eventDataIndex);
        // With nobody to bring in, no panel would ever report back, so the event is completed
        // here.
        if (stage[Replay.SideOf(played.TeamId)] is not { } player)
        {
            CompleteEventAnimationCallback();
            return;
        }
        // A change of batter moves the waiting column up, the first batter brings it in, and a
        // pitcher leaves it alone.
        var isNextBatter = played.EventId == eGameEventId.BatterChange;
        PartsOf(played.TeamId).Enter(player, Replay, eventDataIndex, isNextBatter, CompleteEventAnimationCallback);
        if (isNextBatter)
            ColumnOf(played.TeamId).MoveUp(stage.Next, Replay, eventDataIndex);
        else if (played.EventId == eGameEventId.BatterStart)
            ColumnOf(played.TeamId).Enter(stage.Next, Replay, eventDataIndex);
    }

    /// <summary>The panels change while the band covers them.</summary>
    void Substitute(MatchDetailEventResponseEntity played)
    {
        var message = Or(played.ExtraMessage, MatchReplay.IsPitcher(played.PlayerOrderIndex) ? "投手交代!!" : "代打の切り札!!");
        // PlayerOrderIndex tells which role is changed and so chooses the text; PinchHitterIndex
        // tells who comes in, and gives the name and the action.
        Announce(InGameEffectManager.eEffectId.PinchHitter, Say(played, "Play", played.PinchHitterIndex) with
        {
            Message = message, Action = MatchReplay.IsPitcher(played.PinchHitterIndex) ? PlayerAction.Pitch : PlayerAction.PinchHit,
        });
        // Holds only until the panels have changed: SetStage runs while it is still set, and it is
        // cleared right after. It stays false for a new pitcher.
        _isPinchHitter = !MatchReplay.IsPitcher(played.PlayerOrderIndex);
        After(CoveredByBand, () =>
        {
            SetStage(Replay!.StageAfter(eventDataIndex), eventDataIndex);
            _isPinchHitter = false;
        });
    }

    /// <summary>
    /// Clears the field for the other half: both panels leave, but only the column of the event's
    /// team. Later Enter events bring players back.
    /// </summary>
    void Change(MatchDetailEventResponseEntity played)
    {
        scoreBoard.SetScore(Replay!.ScoreAfter(eventDataIndex), false, isNews: true);
        playerPartsLeft.Leave();
        playerPartsRight.Leave();
        ColumnOf(played.TeamId).Leave();
        Announce(InGameEffectManager.eEffectId.Change, Say(played, "Play") with { Stays = true });
    }

    /// <summary>
    /// Plays one sound of the event after a delay. A number past the end or a negative id means
    /// silence; the length must be tested first, since ShowBall may ask for more sounds than the
    /// event has.
    /// </summary>
    void PlaySe(MatchDetailEventResponseEntity played, int number, float at)
    {
        if (number < played.SeIdArray.Length && played.SeIdArray[number] >= 0)
            After(at, () => SoundManager.Instance?.Play((SeType.eSeType)played.SeIdArray[number], true));
    }
}
