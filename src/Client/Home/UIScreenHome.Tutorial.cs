/*
 * Leads a new owner through the tutorial on the home pages. BeginLesson bars input and starts
 * IESetTutorial, which waits until the wanted page is at rest and lifts the bar. FindLostStep then
 * checks whether the server's step lags behind; if so, RequestStep catches up and the lesson
 * begins again, otherwise SetTutorial runs what belongs to that step and page. The step COMPLETE
 * leads to FinishTutorial, which loads what the tutorial held back and logs in for the first
 * bonuses.
 */
using System.Collections;
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Shop;
using Kiv.Client.TeamEdit;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>A new owner's way through the first lessons. Each time a page is turned to, the one that belongs there begins.</summary>
public sealed partial class UIScreenHome
{
    const string Lesson = "lesson";
    /// <summary>The stock always ends with an empty place.</summary>
    const int EmptyStock = 1;

    /// <summary>
    /// At most one lesson waits at a time: a new page turn stops the former routine, which might
    /// otherwise drag the pager back to its own page.
    /// </summary>
    Routine? _lesson;

    /// <summary>
    /// Covers the snap, the finger still dragging and the glide after it is lifted.
    /// </summary>
    bool isMoving => scrollSnap.isSnapping || scrollSnap.scrollRect.IsDragging || scrollSnap.scrollRect.Velocity.X != 0;

    static TutorialManager Teacher => TutorialManager.Instance!;

    /// <summary>Before its page has come to rest, nothing can be tapped.</summary>
    void BeginLesson(ePageId pageId)
    {
        if (!TutorialManager.IsTutorial())
            return;
        // The bar goes up before the old routine is stopped. A routine stopped while waiting never
        // lifts it, so the new one does that for both.
        UIBarrier.instance.AddCondition(Lesson, this);
        _lesson?.Stop();
        _lesson = StartRoutine(IESetTutorial(pageId));
    }

    IEnumerator IESetTutorial(ePageId pageId)
    {
        // Gives the per-frame watch of snapIndex a chance to bring PageIndex up to date after an
        // immediate move; otherwise the check below could snap to a page already reached.
        yield return null;
        while (PageIndex.Value != (int)pageId || isMoving || !isInitialized || isTransiting)
        {
            // A swipe that had begun before has led to another page, where the lesson would wait for ever.
            if (PageIndex.Value != (int)pageId && !isMoving)
                scrollSnap.SetSnapTarget(_pageList[(int)pageId].Rect, false);
            yield return null;
        }
        // Whatever goes wrong from here on asks the player.
        UIBarrier.instance.RemoveCondition(Lesson);
        // Each round makes up one step. With the server at STEP3 and Image4_1 already asked for,
        // the first round requests STEP4, the second STEP5, and the third finds nothing lost and
        // starts the lesson.
        if (FindLostStep() is { } lost)
            RequestStep(lost, () => BeginLesson(pageId));
        else
            SetTutorial(pageId);
    }

    /// <summary>The next step, when this device has asked for it already or its work is done, and the server doesn't know yet.</summary>
    static eTutorialStepCode? FindLostStep()
    {
        // The comparisons need eTutorialId to rise in the order of the lessons. The first two
        // steps can also be told by their work: an agent used at least once, or a stock down to
        // its one empty place.
        var asked = Teacher.RebootTutorialId;
        return TutorialDataModel.TeamTutorial.Value.TutorialStepCode switch
        {
            eTutorialStepCode.STEP1 when asked >= eTutorialId.Image1_1 || HasSigned() => eTutorialStepCode.STEP2,
            eTutorialStepCode.STEP2 when asked >= eTutorialId.Image2_1 || TeamDataModel.TeamStockPlayerDictionary.Count <= EmptyStock =>
                eTutorialStepCode.STEP3,
            eTutorialStepCode.STEP3 when asked >= eTutorialId.Image3_1 => eTutorialStepCode.STEP4,
            eTutorialStepCode.STEP4 when asked >= eTutorialId.Image4_1 => eTutorialStepCode.STEP5,
            eTutorialStepCode.STEP5 when asked >= eTutorialId.Image5_1 => eTutorialStepCode.STEP6,
            eTutorialStepCode.STEP6 when asked >= eTutorialId.Image6_1 => eTutorialStepCode.COMPLETE,
            _ => null,
        };

        // A missing agent (null) and a count of 0 both mean that nobody has been signed.
        static bool HasSigned() => ShopDataModel.GetOrDefaultAgent(KivUtilityConstants.TutorialAgentId).Value is { Count: >= 1 };
    }

    void RequestStep(eTutorialStepCode step, Action then) => TutorialManager.TutorialStepRequest(step, _ =>
    {
        // COMPLETE ends the tutorial here whoever asked for it, and the caller's continuation is
        // dropped; so the STEP6 case can pass an empty one.
        if (step == eTutorialStepCode.COMPLETE)
            FinishTutorial();
        else
            then();
    });

    void SetTutorial(ePageId pageId)
    {
        var isMain = pageId == _mainPageId;
        // Steps 1 to 4 act only on their own pages, and elsewhere nothing happens. STEP5 and STEP6
        // go on wherever the player is.
        switch (TutorialDataModel.TeamTutorial.Value.TutorialStepCode)
        {
            case eTutorialStepCode.STEP1 when isMain:
                Introduce(eTutorialId.Step1, eTutorialId.Image1_1,
                    () => UIFooter.instance.SetTutorialText(eTutorialId.Text1_1, (int)ePageId.Shop));
                break;
            case eTutorialStepCode.STEP1 when pageId == ePageId.Shop:
                _pageList[(int)pageId].GetComponent<UIShop>()?.SetTutorial();
                break;
            case eTutorialStepCode.STEP2 when isMain:
                Introduce(eTutorialId.Step2, eTutorialId.Image2_1,
                    () => UIFooter.instance.SetTutorialText(eTutorialId.Text2_1, (int)ePageId.Team));
                break;
            case eTutorialStepCode.STEP3 when isMain:
                Introduce(eTutorialId.Step3, eTutorialId.Image3_1,
                    () => UIFooter.instance.SetTutorialText(eTutorialId.Text3_1, (int)ePageId.Team));
                break;
            // One branch serves both lessons on the team page, which learns from the step which
            // one to give.
            case (eTutorialStepCode.STEP2 or eTutorialStepCode.STEP3) and var step when pageId == ePageId.Team:
                _pageList[(int)pageId].GetComponent<UITeamData>()?.SetTutorial(step);
                break;
            case eTutorialStepCode.STEP4 when isMain:
                Introduce(eTutorialId.Step4, eTutorialId.Image4_1, PlayFirstMatch);
                break;
            case eTutorialStepCode.STEP5:
                // Behind the last lesson stands when the league goes on; the first look at home is long ago.
                new HomeRequestPacket { isQuiet = true }.Request();
                Introduce(eTutorialId.Step5, eTutorialId.Image5_1, () =>
                    RequestStep(eTutorialStepCode.STEP6, () => UIFooter.instance.OnClickPageIcon((int)_mainPageId)));
                break;
            case eTutorialStepCode.STEP6:
                RequestStep(eTutorialStepCode.COMPLETE, () => { });
                break;
        }
    }

    /// <summary>
    /// Banner, pictures and action are chained by callbacks, so the action waits for the end of the
    /// pictures.
    /// </summary>
    static void Introduce(eTutorialId banner, eTutorialId pictures, Action then) =>
        Teacher.TutorialStepProcessing(banner, () => Teacher.TutorialImageProcessing(pictures, then));

    void PlayFirstMatch() => new TutorialMatchRequestPacket().Request(
        _ =>
        {
            // An answer without a first round is treated like a failed request, as there is no
            // match to show.
            if (TutorialDataModel.TutorialMatchRoundList.FirstOrDefault(round => round.RoundCode == eRoundCode.ROUND_1) is not { } first)
            {
                AskForMatchAgain();
                return;
            }
            TutorialDataModel.FeedbackMatchDataModel(eRoundCode.ROUND_1);
            // The opponent is whichever side is not the own team: with own id 7, home 7 and away
            // 9, VsTeamId is 9.
            var (home, away) = (first.HomeMatchDetailTeam.TeamId, first.AwayMatchDetailTeam.TeamId);
            UIDialogMatchResult.Open(new()
            {
                MatchType = eMatchTypeCode.TUTORIAL, roundCode = eRoundCode.ROUND_1, SeriesId = first.MatchDetailInfo.SeriesId,
                VsTeamId = home == TeamDataModel.TeamId ? away : home,
            });
        },
        _ => AskForMatchAgain()).AddTo(this);

    /// <summary>
    /// Hands PlayFirstMatch to the message as its action, so the lesson can go on after a failure
    /// without a new page turn.
    /// </summary>
    void AskForMatchAgain() =>
        UIDialogCommon.Tell(KivTextConstants.DefaultErrorTitle, "試合を始められませんでした。\nもう一度お試しください。", PlayFirstMatch);

    /// <summary>The doors that were closed to a pupil open, with all that waits behind them.</summary>
    void FinishTutorial()
    {
        SoundManager.Instance?.Play(SeType.eSeType.TutorialStepEnd);
        AttributionAppUtility.TutorialCompleteEvent($"{TeamDataModel.TeamId}");
        new ShopInfoRequestPacket().Request();
        new RegularInfoRequestPacket().Request();
        new TransferInfoRequestPacket().Request();
        new HomeRequestPacket().Request();
        // The bonuses wait for this answer, while the four requests above run on their own and
        // nothing here waits for them.
        LoginRequestPacket.Request(
            AttributionManualStart.AdId, AttributionManualStart.DeeplinkParamId, AttributionManualStart.DeeplinkParamCode,
            AttributionManualStart.DeeplinkParamParentTeamId, _ =>
        {
            // The first bonuses have just come as presents: their badge counts them.
            new HomeRequestPacket { isQuiet = true }.Request();
            StartRoutine(WelcomeToLeague());
        }).AddTo(this);
    }

    IEnumerator WelcomeToLeague()
    {
        // The notice has to wait, since OpenNotice gives up when another dialog is open. The
        // league's notice is left out on the way in during the tutorial, so it is shown here.
        yield return StartRoutine(CheckLoginBonus());
        ShowNotice(PlacementTypeCode.LEAGUE);
    }
}
