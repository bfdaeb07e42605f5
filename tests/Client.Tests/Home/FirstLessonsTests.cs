/*
 * Walks a new owner through the tutorial, straight on, after restarts, with random taps, and
 * without a server. Pupil does what the hands show until a condition holds or the lessons end, and
 * Driver runs the game in between. Restart closes and reopens the game, so progress has to come
 * from what the client and the server have each stored. CheckHands looks at the layout of a
 * lesson, and CheckArrival at the state in which the tutorial must leave the player.
 */
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Tutorial;
using Kiv.Client.UI;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>A new owner's way from the first scout to the league.</summary>
public sealed class FirstLessonsTests() : OwnTime(TimeSpan.FromHours(1), skipTutorial: false)
{
    Driver Driver => _game.Driver;

    [Fact]
    public void Who_follows_the_hands_arrives_in_the_league_within_five_minutes()
    {
        List<eTutorialId> lessons = [];
        var start = Driver.Game.Clock.UnscaledTime;
        new Pupil(Driver)
        {
            // Runs before the pupil taps, while the lesson still stands on the screen.
            BeforeTap = lesson =>
            {
                lessons.Add(lesson);
                // A tall, a wide and a shorter upright window. The tap then happens in the last
                // one.
                foreach (var (width, height) in new[] { (640, 1244), (1600, 900), (640, 1136) })
                {
                    Driver.Play($"{width}x{height}");
                    // Two frames let the layout follow the new size before it is measured.
                    Driver.Step(2);
                    CheckHands(lesson);
                }
            },
        }.Learn();
        // Equal to its own sorted, distinct copy: the lessons came in ascending order and none
        // came twice.
        Assert.Equal(lessons.Order().Distinct(), lessons);
        Assert.Equal(24, lessons.Count(lesson => $"{lesson}".StartsWith("Text") || $"{lesson}".StartsWith("Image")));
        // Game seconds, not real ones: 300 are the five minutes of the name, and a run below 30
        // would have skipped something.
        Assert.InRange(Driver.Game.Clock.UnscaledTime - start, 30, 300);
        CheckArrival();
    }

    /// <summary>The finger lies on the bright place, and the sentence leaves both free.</summary>
    void CheckHands(eTutorialId lesson)
    {
        // Lessons without a sentence have nothing to measure.
        if (UIManager.currentScreen?.tail is not UIDialogTutorialText text)
            return;
        var sentence = Area(Driver.Find("Sentence"));
        var hands = text.Owner.GetComponentsInChildren<TutorialHandParts>().Where(hand => hand.Owner.ActiveInHierarchy).ToArray();
        Assert.NotEmpty(hands);
        // A hand has to touch at least one bright hole; in turn, the sentence may not touch any
        // active hole.
        foreach (var hand in hands)
            Assert.Contains(text.Owner.GetComponentsInChildren<ReverseMaskedParts>(),
                hole => Area(hole.Owner).IntersectsWith(Area(hand.Owner)));
        foreach (var hole in text.Owner.GetComponentsInChildren<ReverseMaskedParts>().Where(hole => hole.Owner.ActiveInHierarchy))
            Assert.False(Area(hole.Owner).IntersectsWith(sentence), $"{lesson}: the sentence covers what it speaks of");
    }

    /// <summary>
    /// The pattern with var matches in any case and merely names the corners, so they are worked
    /// out once. Corners 0 and 2 lie opposite each other and span the rectangle.
    /// </summary>
    static System.Drawing.RectangleF Area(SceneObject o) =>
        o.Rect.WorldCorners() is var c ? System.Drawing.RectangleF.FromLTRB(c[0].X, c[0].Y, c[2].X, c[2].Y) : default;

    [Fact]
    public void Closed_at_any_step_the_game_goes_on_there_and_sends_again_what_got_lost()
    {
        // The lesson at which the game is closed, and the one at which it must go on after the
        // restart.
        foreach (var (pause, next) in new[]
        {
            (eTutorialId.Text1_3, eTutorialId.Image1_1),
            (eTutorialId.Text2_4, eTutorialId.Image2_1), (eTutorialId.Text3_5, eTutorialId.Image3_1),
            (eTutorialId.Text4_5, eTutorialId.Image4_1),
        })
        {
            new Pupil(Driver).Learn(() => TutorialManager.IsTutorialId(pause));
            Restart();
            new Pupil(Driver).Learn(() => TutorialManager.Instance!.NowTutorialId.Value >= next);
            // Learn stops at the first lesson that is not before next, so equality rules out that
            // one was skipped.
            Assert.Equal(next, TutorialManager.Instance!.NowTutorialId.Value);
        }

        // The match has been watched, but the server never heard of it.
        TutorialManager.SetTutorialReboot(eTutorialId.Image4_2);
        Restart();
        new Pupil(Driver).Learn(() => TutorialManager.Instance!.NowTutorialId.Value >= eTutorialId.Step5);
        Assert.True(TutorialManager.IsTutorialStep(eTutorialStepCode.STEP5));

        // Neither did it hear of the end.
        var isSent = false;
        // Brings the server to step 6, while the mark set below says that the client has already
        // seen the end.
        TutorialStepRequestPacket.Request(eTutorialStepCode.STEP6, _ => isSent = true);
        Driver.WaitUntil(() => isSent, "the last step but one");
        TutorialManager.SetTutorialReboot(eTutorialId.Image6_1);
        Restart();
        // No pupil taps here: the lessons have to end by themselves once the lost step is sent.
        Driver.WaitUntil(() => !Pupil.IsLearning, "the lessons end");
        CheckArrival();
    }

    [Fact]
    public void Whatever_a_pupil_taps_the_way_leads_on()
    {
        // The fixed seed repeats the same taps, so a failure can be played again.
        var player = new RandomPlayer(Driver, seed: 4);
        while (Pupil.IsLearning)
        {
            // Twenty seconds of random taps, then the pupil has to find the way back to a lesson.
            // The loop ends when the lessons do.
            player.Play(TimeSpan.FromSeconds(20));
            new Pupil(Driver).FindBack();
        }
    }

    [Fact]
    public void A_swipe_on_the_way_to_a_lesson_leads_back_to_it()
    {
        new Pupil(Driver).Learn(() => TutorialManager.IsTutorialId(eTutorialId.Text1_1));
        var home = (UIScreenHome)UIManager.currentScreen!;
        home.MovePage(UIScreenHome.ePageId.Shop, false);
        // Acts as a swipe to the team page while the game is on its way to the shop; the shop has
        // to win.
        home.scrollSnap.snapIndex = (int)UIScreenHome.ePageId.Team;
        Driver.WaitForRest();
        Assert.Equal((int)UIScreenHome.ePageId.Shop, home.PageIndex.Value);
    }

    [Fact]
    public void Without_a_server_the_first_match_can_be_asked_for_again()
    {
        new Pupil(Driver).Learn(() => TutorialManager.IsTutorialId(eTutorialId.Image4_1));
        Driver.WaitForRest();
        // The connection goes before the tap, so the match request fails and the common dialog
        // appears.
        _game.Play(["offline"]);
        Driver.TapIn("UIDialogTutorial", "OkButton");
        Driver.WaitFor("UIDialogCommon");
        Driver.WaitForRest();
        _game.Play(["online"]);
        // With the server back, the pupil must get from that dialog to the lesson after the match.
        new Pupil(Driver).Learn(() => TutorialManager.IsTutorialId(eTutorialId.Text4_1));
    }

    /// <summary>The first bonus lies on the table, and the league knows the team.</summary>
    void CheckArrival()
    {
        Driver.WaitFor("UIDialogLoginBonus");
        Driver.WaitForRest();
        Assert.True(TeamDataModel.TeamInfo.Value.LeagueInfo.Value.LeagueId > 0);
        // Closes the greetings one at a time, with a second for the next to appear, until the
        // button on the home screen is free.
        while (UIManager.currentScreen?.tail is UIDialog dialog)
        {
            dialog.Close();
            Driver.StepSeconds(1);
        }
        Driver.WaitForRest();
        Driver.Tap("MissionButton");
        Driver.WaitFor("UIDialogMission");
    }
}
