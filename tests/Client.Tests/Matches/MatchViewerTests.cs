/*
 * Watches practice matches in the real viewer and compares what it shows with the replay's events
 * and the server's score. The constructor opens one match and keeps its InGameController; the
 * tests then give it replays from Next and move it with EventUpdate or the button handlers in
 * Jumps. Look reduces the stage to texts and sprite names, Tiles reads the score board, and one
 * test compares whole pictures. Time passes only when a test steps the game or waits through the
 * driver, so each test decides how far a play gets before it is cut off.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Tests.Home;
using Kiv.Client.Tutorial;
using Kiv.Client.UI;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Matches;

/// <summary>Practice matches from the game's own server, watched in every way. KIV_MATCHES sets how many are jumped through.</summary>
public sealed class MatchViewerTests : OwnTime
{
    /// <summary>
    /// Without the variable 36 matches are used. PlayTimetableTests reads the same number and
    /// divides it by three, as it plays whole series.
    /// </summary>
    internal static readonly int Matches = int.Parse(Environment.GetEnvironmentVariable("KIV_MATCHES") ?? "36", CultureInfo.InvariantCulture);

    readonly InGameController _viewer;

    public MatchViewerTests() : base(TimeSpan.FromMinutes(60))
    {
        _game.WatchMatch();
        Driver.WaitFor("UIDialogOpenMatchPerformance");
        _viewer = Driver.Find<InGameController>("Game");
        // The index is negative until the first event begins. The opening dialog is closed
        // whenever it is the screen's tail, and the cast makes the line do nothing when something
        // else is there. Every test therefore starts on a valid event.
        for (; _viewer.eventDataIndex < 0; Driver.StepSeconds(0.5))
            (UIManager.currentScreen?.tail as UIDialogOpenMatchPerformance)?.Close();
    }

    Driver Driver => _game.Driver;
    /// <summary>
    /// The single step forward and the auto button are left out here; the tests that need them call
    /// them directly.
    /// </summary>
    Action[] Jumps =>
        [_viewer.OnClickPlayPrevButton, _viewer.OnClickPlayRewindButton,
            _viewer.OnClickPlayFastButton, _viewer.OnClickPlayNextScreenButton];
    /// <summary>
    /// The end is read from the auto mode and not from the index, so a viewer that stands on the
    /// last event but has not finished does not count as being at the end.
    /// </summary>
    bool IsAtEnd => _viewer.autoModeType == InGameController.eAutoMode.Invalid;

    /// <summary>Until the event has been told, without a picture for each frame.</summary>
    void Settle()
    {
        // 28 steps of 0.15 make 4.2 seconds of game time.
        for (var i = 0; i < 28; i++)
            Driver.Game.Step(0.15);
    }

    /// <summary>Every text and lamp that can be seen, the board's included.</summary>
    string Look()
    {
        return string.Join('|', Seen(Driver.Find("Stage"), 1));

        static IEnumerable<string> Seen(SceneObject at, float opacity)
        {
            // Opacity is multiplied on the way down, so a faded group hides what is inside it. A
            // group at 0.05 is still entered, but a child at 0.1 within it comes to 0.005 and is
            // skipped with all its children. An object without a CanvasGroup counts as 1.
            opacity *= at.GetComponent<CanvasGroup>()?.Alpha ?? 1;
            if (!at.ActiveInHierarchy || opacity < 0.01f)
                yield break;
            if (at.GetComponent<Text>() is { } text)
                yield return text.Content;
            // These objects tell their state by their sprite and not by a text, so the sprite's
            // name goes into the look. Each visible object with one of these names needs an
            // AtlasImage.
            if (at.Name is "Lamp" or "Base")
                yield return at.GetComponent<AtlasImage>()!.spriteName;
            foreach (var below in at.Children.SelectMany(child => Seen(child, opacity)))
                yield return below;
        }
    }

    /// <summary>
    /// Side 0 is the away team and side 1 the home team. The first nine tiles are innings and the
    /// tenth is the total.
    /// </summary>
    string[] Tiles(int side) => [.. _viewer.scoreBoard.scoreTeamList[side].scorePartsList.Select(tile => tile.scoreText.Content)];

    /// <summary>
    /// The first pass visits each event in order and records its look, which serves as the
    /// reference. Then 120 random jumps must each end in the look recorded for the event they
    /// reach. The seed is fixed, so a failure can be repeated.
    /// </summary>
    [Fact]
    public void After_any_jump_everything_looks_as_if_one_had_watched_all_along()
    {
        // Substitutions are what a jump could forget.
        while (_viewer.Replay!.Events.Count(played => played.EventId == eGameEventId.PinchHitter) < 4)
            _viewer.Replay = Next().Replay;
        // The position in this list is the event's index, which is why the pass below starts at 0
        // and leaves none out.
        var looks = new List<string>();
        for (var i = 0; i <= _viewer.Replay.LastIndex; i++)
        {
            _viewer.EventUpdate(i);
            Settle();
            looks.Add(Look());
        }
        Driver.StepSeconds(1);
        Assert.Contains("試合終了", Driver.Find("Commentary").GetComponentInChildren<Text>()!.Content);

        var dice = new Random(4);
        for (var i = 0; i < 120; i++)
        {
            // Twelve times in the 120 rounds the viewer is set on a random event, so that the
            // jumps do not gather at one end of the match.
            if (i % 10 == 0)
                _viewer.EventUpdate(dice.Next(looks.Count));
            var from = _viewer.eventDataIndex;
            var jump = Jumps[dice.Next(Jumps.Length)];
            jump();
            // In about half of the rounds up to 29 further steps are run before settling; the
            // extra time must make no difference to the look.
            if (dice.Next(2) == 0)
                Driver.Step(dice.Next(30));
            Settle();
            // The index is read only after settling, together with the look, so both belong to the
            // event on which the viewer came to rest.
            var (to, look) = (_viewer.eventDataIndex, Look());
            Assert.True(looks[to] == look, $"{jump.Method.Name} from {from} to {to}:\n{looks[to]}\n{look}");
        }
    }

    /// <summary>
    /// Each match gets up to 40 random jumps with less than a second between them, and about every
    /// fifth is followed by a press of the auto button. The fast button then takes it to the end,
    /// where the innings, totals and hits on the board must agree with the server.
    /// </summary>
    [Fact]
    public void The_board_ends_with_the_servers_score_whatever_was_jumped_over()
    {
        var dice = new Random(5);
        for (var match = 0; match < Matches; match++)
        {
            var (replay, score) = Next();
            _viewer.Replay = replay;
            _viewer.EventUpdate(0);
            for (var i = 0; i < 40 && !IsAtEnd; i++)
            {
                Jumps[dice.Next(Jumps.Length)]();
                if (dice.Next(5) == 0)
                    _viewer.OnClickPlayAutoButton();
                Driver.Game.Step(dice.NextDouble());
            }
            while (!IsAtEnd)
                _viewer.OnClickPlayFastButton();

            var (away, home) = (score.MatchScoreBoard.AwayScoreList, score.MatchScoreBoard.HomeScoreList);
            // A home team that leads before its ninth inning does not bat, and the tile shows X.
            // If it wins only in the ninth, its runs stand before the X. With 4 away runs against
            // 3 after eight innings, 2 more give 5 and the tile reads 2X; 1 more gives a draw and
            // a plain 1. Both lists need nine entries.
            var last = home[..8].Sum() > away.Sum() ? "X" : home.Sum() > away.Sum() ? $"{home[8]}X" : $"{home[8]}";
            Assert.Equal([.. away.Select(runs => $"{runs}"), $"{away.Sum()}"], Tiles(0)[..10]);
            Assert.Equal([.. home[..8].Select(runs => $"{runs}"), last, $"{home.Sum()}"], Tiles(1)[..10]);
            Assert.Equal(Hits(score.AwayMatchTeamResult), Tiles(0)[MatchReplay.Hits]);
            Assert.Equal(Hits(score.HomeMatchTeamResult), Tiles(1)[MatchReplay.Hits]);
        }

        static string Hits(MatchTeamResultResponseEntity team) => $"{team.MatchFielderPlayerResultList.Sum(player => player.h)}";
    }

    /// <summary>
    /// The button must move exactly one event on from the change. A viewer that took the coming
    /// half inning for one already begun would land further on.
    /// </summary>
    [Fact]
    public void From_a_change_the_next_half_inning_is_the_one_that_begins()
    {
        var change = _viewer.Replay!.Events.ToList().FindIndex(played => played.EventId == eGameEventId.Change);
        _viewer.EventUpdate(change);
        _viewer.OnClickPlayFastButton();
        Assert.Equal(change + 1, _viewer.eventDataIndex);
    }

    /// <summary>
    /// A play is broken off at several moments by a move to a batter change, and the picture must
    /// then equal, byte for byte, one taken without an interrupted play before it. The replay needs
    /// a home run, so others are fetched until one has it. The range test relies on the home run
    /// codes lying together in the enum.
    /// </summary>
    [Fact]
    public void Whatever_is_cut_short_leaves_nothing_in_the_picture()
    {
        while (!_viewer.Replay!.Events.Any(played => played.HitTypeCode is >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF))
            _viewer.Replay = Next().Replay;
        var events = _viewer.Replay.Events.ToList();
        var to = events.FindIndex(played => played.EventId == eGameEventId.BatterChange);
        // Drawn for the first time, pictures differ by a shade from all later times.
        Picture(to);
        var clean = Picture(to);
        // The times are 0.6, 1.45 and 2.3 seconds, so the five kinds give fifteen comparisons.
        foreach (var kind in new[] { eGameEventId.Hit, eGameEventId.BatterOut, eGameEventId.ScoreGet, eGameEventId.Change, eGameEventId.PlayballEnd })
            for (var seconds = 0.6; seconds < 2.4; seconds += 0.85)
            {
                // The last event of the kind is taken, and for a hit the last home run.
                _viewer.EventUpdate(events.FindLastIndex(played => played.EventId == kind
                    && (kind != eGameEventId.Hit || played.HitTypeCode is >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF)));
                Driver.StepSeconds(seconds);
                Assert.True(clean.AsSpan().SequenceEqual(Picture(to)), $"{kind} after {seconds} seconds");
            }

        byte[] Picture(int index)
        {
            _viewer.EventUpdate(index);
            // Both the clean and the later pictures wait equally long and for all loading, since a
            // play or an image still under way would change the bytes.
            Driver.StepSeconds(4);
            Driver.WaitForLoading();
            using var picture = Driver.Picture();
            return picture.Bytes;
        }
    }

    /// <summary>
    /// The first press on a pinch hitter's event must leave the index where it is, and a second
    /// press 0.3 seconds later must move on. This holds for the four jumps and the single step
    /// forward.
    /// </summary>
    [Fact]
    public void No_button_leads_away_before_the_panels_show_a_pinch_hitter()
    {
        int comes;
        // The index is assigned within the condition, so it belongs to the replay that the viewer
        // holds when the loop ends. A pinch hitter in a pitcher's place does not count.
        while ((comes = _viewer.Replay!.Events.ToList().FindIndex(
            played => played.EventId == eGameEventId.PinchHitter && !MatchReplay.IsPitcher(played.PlayerOrderIndex))) < 0)
            _viewer.Replay = Next().Replay;
        foreach (var press in Jumps.Append(_viewer.OnClickPlayNextButton))
        {
            _viewer.EventUpdate(comes);
            press();
            Assert.Equal(comes, _viewer.eventDataIndex);
            Driver.StepSeconds(0.3);
            press();
            Assert.NotEqual(comes, _viewer.eventDataIndex);
        }
    }

    [Fact]
    public void A_match_plays_itself_to_the_end_and_leaves_the_game_at_its_own_speed()
    {
        _viewer.OnClickPlayAutoButton();
        // The second press is what brings the clock to double speed.
        _viewer.OnClickPlayAutoButton();
        Assert.Equal(2, Driver.Game.Clock.Scale);
        // Whoever is asked whether he wants to leave, and stays, has missed nothing.
        Driver.TapThrough("BackButton");
        var asked = _viewer.eventDataIndex;
        Driver.StepSeconds(5);
        Assert.Equal(asked, _viewer.eventDataIndex);
        Driver.CloseDialogs();
        // Small steps stop the game right after the index changes, so the assertion below sees the
        // commentary before any typing could have completed it.
        while (_viewer.eventDataIndex == asked)
            Driver.Game.Step(0.05);
        // Typed, the line would come after the outcome.
        Assert.Equal(_viewer.Replay!.Events[_viewer.eventDataIndex].CommentMessage, _viewer.commentaryText.Content);
        var seconds = 0.0;
        // The limit of 1000 seconds turns a match that stands still into a failure that names the
        // event where it stopped.
        for (; !IsAtEnd && seconds < 1000; seconds += 0.05)
            Driver.Game.Step(0.05);
        Assert.True(IsAtEnd, $"the match stops at {_viewer.eventDataIndex}, a {_viewer.Replay!.Events[_viewer.eventDataIndex].EventId}");
        Assert.Equal(1, Driver.Game.Clock.Scale);
        // This is the average time per event in seconds stepped, not scaled by the clock: 300
        // events may take from 285 to 360.
        Assert.InRange(seconds / _viewer.Replay!.Events.Count, 0.95, 1.2);

        // Back from the last event and away in the middle of fast play.
        _viewer.OnClickPlayPrevButton();
        _viewer.OnClickPlayAutoButton();
        _viewer.OnClickPlayAutoButton();
        Driver.TapThrough("BackButton", "OkButton");
        Driver.WaitFor("UIScreenHome");
        Assert.Equal(1, Driver.Game.Clock.Scale);
    }

    [Fact]
    public void A_new_owner_is_led_through_one_inning_and_back()
    {
        // The constructor has already opened a match, which must be left before the tutorial's own
        // can be opened.
        UIManager.BackScreen();
        Driver.WaitFor("UIScreenHome");
        Driver.WaitForRest();
        var isPlayed = false;
        new TutorialMatchRequestPacket().Request(_ => isPlayed = true);
        Driver.WaitUntil(() => isPlayed, "the matches of the tutorial");
        // Step and text are set by hand before the screen is requested, so that the viewer opens
        // with the guide at this point of the tutorial.
        TutorialDataModel.TeamTutorial.Value = new() { tutorialStep = (int)eTutorialStepCode.STEP4 };
        TutorialManager.Instance!.NowTutorialId.Value = eTutorialId.Text4_1;
        TutorialDataModel.FeedbackMatchDataModel(eRoundCode.ROUND_1);
        UIManager.ReqScreen<UIScreenInGame>();
        while (Driver.TryFind("UIDialogTutorialText") is null)
        {
            (UIManager.currentScreen?.tail as UIDialogOpenMatchPerformance)?.Close();
            Driver.StepSeconds(0.5);
        }
        var viewer = Driver.Find<InGameController>("Game");
        Driver.WaitForRest();
        // While the guide speaks, the other buttons must be out of reach, and the driver reports
        // that by throwing.
        Assert.Throws<DriverException>(() => Driver.Tap("PlayFastButton"));

        for (var taps = 0; !TutorialManager.IsTutorialId(eTutorialId.Text4_4); taps++)
        {
            Assert.True(taps < 30, $"the guide is silent at {viewer.Replay!.Events[viewer.eventDataIndex].EventId}");
            // The tap goes to the middle of the button as a point on the screen and not to the
            // button by name, so it reaches whatever lies there.
            var next = Driver.Find("PlayNextButton").Rect;
            Driver.TapAt(next.ToWorldPoint(next.Rect.Center));
            Driver.StepSeconds(0.5);
        }
        Assert.Equal(eInningCode.FIRST, viewer.Replay!.Events[viewer.eventDataIndex].InningCode);
        Driver.WaitForRest();
        var back = Driver.Find("BackButton").Rect;
        Driver.TapAt(back.ToWorldPoint(back.Rect.Center));
        Driver.WaitFor("OkButton");
        Driver.WaitForRest();
        Driver.Tap("OkButton");
        Driver.WaitFor("UIScreenHome");
        // This state is static and outlives the test, so it is set to complete before the next one
        // starts.
        TutorialDataModel.TeamTutorial.Value = new() { tutorialStep = (int)eTutorialStepCode.COMPLETE };
    }

    /// <summary>
    /// Matches of the last practice series that no test has taken yet. Next plays a new series only
    /// when this is empty, and gives out each match once.
    /// </summary>
    readonly Queue<(MatchReplay Replay, MatchResultResponseEntity Score)> _played = [];

    (MatchReplay Replay, MatchResultResponseEntity Score) Next()
    {
        if (_played.Count == 0)
        {
            _game.PlayPractice();
            List<MatchResultResponseEntity>? scores = null;
            var series = PracticeMatchDataModel.PracticeMatchRoundCollection[0].MatchDetailInfo.SeriesId;
            MatchScoreRequestPacket.RequestPractice(0, series, answer => scores = answer.MatchResultResponseEntityList);
            // The answer comes through a callback while the driver steps the game; the list stays
            // null until then.
            Driver.WaitUntil(() => scores is not null, "the scores");
            foreach (var score in scores!)
            {
                // OfStore reads the match that was last put into the store, so each round is
                // stored immediately before its replay is made. Otherwise a replay would be paired
                // with another round's score.
                PracticeMatchDataModel.FeedbackMatchDataModel(score.RoundCode);
                _played.Enqueue((MatchReplay.OfStore(), score));
            }
        }
        return _played.Dequeue();
    }
}
