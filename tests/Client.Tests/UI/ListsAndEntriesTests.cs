/*
 * Exercises list, countdown, entry, stepper, slider, flick and grid widgets as a player would meet
 * them, with a simulated game stepped by the test. The constructor opens the widget gallery screen
 * and waits for it to settle, so tests that look for "List" or "OpenEntry" find them ready. Others
 * put a component on a bare scene object and call it directly, or hand that object to the driver
 * when it needs layout or input. Results are read back from what is shown, or from a log that the
 * callbacks fill in order.
 */
using System.Numerics;
using Kiv.Client.Gallery;
using Kiv.Client.Tutorial;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using R3;
using Xunit;

namespace Kiv.Client.Tests.UI;

/// <summary>On the second page of the gallery.</summary>
public sealed class ListsAndEntriesTests
{
    readonly Driver _driver = new();

    /// <summary>
    /// xUnit builds a new instance for each test case, so each gets its own driver and a freshly
    /// opened screen. The field initialiser runs before this body, so the game exists when the
    /// screen is opened.
    /// </summary>
    public ListsAndEntriesTests()
    {
        UIStage.Open(nameof(UIScreenWidgets));
        _driver.WaitForRest();
    }

    [Fact]
    public void A_long_list_keeps_few_rows_and_finds_its_places()
    {
        var list = _driver.Find<RecyclingScrollerController>("List");
        Assert.InRange(list.GetCellViewList(false).Count, 6, 9);
        // Row 500 can be brought to the top, but row 999 is checked as the last visible one,
        // because the end of the list stops at the bottom edge. The cell count stays within 6 to 9
        // after both jumps, which shows that cells are reused. A negative position is clamped to
        // 0.
        list.ReloadData(list.GetNormalizedPos(500));
        Assert.Equal(500, list.FirstVisibleIndex);
        list.ReloadData(list.GetNormalizedPos(999));
        Assert.Equal(999, list.LastVisibleIndex);
        Assert.InRange(list.GetCellViewList(true).Count, 6, 9);
        Assert.Equal(0, list.GetNormalizedPos(-5f));
    }

    [Fact]
    public void A_moving_list_shows_its_bar_for_a_while_and_fades_where_it_goes_on()
    {
        // One second lets the bar fade after opening. At the top of the list nothing lies above,
        // so only the bottom edge is softened: (0, 0, 1).
        _driver.StepSeconds(1);
        Assert.Equal((0, 0, 1), (Alpha("Scrollbar"), Alpha("SoftClipImage_Top"), Alpha("SoftClipImage_Bottom")));
        _driver.Wheel("List", new(0, -3));
        _driver.StepSeconds(0.4);
        Assert.Equal(1, Alpha("Scrollbar"));
        // By now 1.9 seconds have passed since the wheel turned, so the bar is gone again. The
        // list stands somewhere in its middle, so both edges are softened.
        _driver.StepSeconds(1.5);
        Assert.Equal((0, 1, 1), (Alpha("Scrollbar"), Alpha("SoftClipImage_Top"), Alpha("SoftClipImage_Bottom")));

        // It stays hidden when another screen was there meanwhile.
        var screen = _driver.Find(nameof(UIScreenWidgets));
        screen.SetActive(false);
        screen.SetActive(true);
        _driver.StepSeconds(1);
        Assert.Equal(0, Alpha("Scrollbar"));

        // The scrollbar is matched by its component as well as by name, since its object may be
        // named otherwise. A missing child or canvas group reads as 0, the same as a hidden one.
        float Alpha(string part) =>
            _driver.Find("List").Children
                .FirstOrDefault(child => child.Name == part || part == "Scrollbar" && child.GetComponent<Scrollbar>() is not null)
                ?.GetComponent<Kiv.Engine.Drawing.CanvasGroup>()?.Alpha ?? 0;
    }

    [Fact]
    public void Rows_slide_in_one_after_the_other_and_a_new_slide_takes_over()
    {
        var list = _driver.Find<RecyclingScrollerController>("List");
        var screen = _driver.Find<UIScreenWidgets>(nameof(UIScreenWidgets));
        var slide = new RecyclingScrollerUIAnimationHelper(screen.Owner, screen);
        _driver.StepSeconds(2);
        slide.SlideAnimation(list.GetCellViewList(false), 100);
        _driver.StepSeconds(0.2);
        // The second slide starts while the first is still under way. Half a second later, rows
        // due at 0, 200 and 400 ms have begun and those due at 600 and 800 ms have not. Had the
        // first slide gone on with its 100 ms spacing, the fifth row would be visible too.
        slide.SlideAnimation(list.GetCellViewList(false), 200);
        _driver.StepSeconds(0.5);
        Assert.Equal([true, true, true, false, false], list.ShownCells.Take(5).Select(row => Alpha(row) > 0));
        _driver.StepSeconds(2);
        Assert.All(list.ShownCells, row => Assert.Equal(1, Alpha(row)));

        static float Alpha(RecyclingCell row) => row.Owner.GetComponentInChildren<Kiv.Engine.Drawing.CanvasGroup>()!.Alpha;
    }

    /// <summary>
    /// The told text is the callback log joined by spaces. A repeated value is told once ("5 5 4"
    /// gives 5 and 4), the 0 is told before the end, and values below zero after the end add
    /// nothing. A rise from 0 to 3 counts as a new start, while a first value of -1 gives the end
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("-1", "end")]
    [InlineData("90", "start 90")]
    [InlineData("2 1 0 -1", "start 2 1 0 end")]
    [InlineData("5 5 4", "start 5 4")]
    [InlineData("1 0 3 0", "start 1 0 end start 3 0 end")]
    public void A_countdown_tells_its_start_its_changes_and_its_end_once(string seconds, string told)
    {
        var log = new List<string>();
        var countdown = Listen(new SceneObject("Countdown").AddComponent<Countdown>(), log);
        var clock = new Subject<TimeSpan>();
        countdown.SetObservable(clock);
        foreach (var left in seconds.Split(' '))
            clock.OnNext(TimeSpan.FromSeconds(int.Parse(left)));
        Assert.Equal(told, string.Join(' ', log));
    }

    [Fact]
    public void A_countdown_used_again_for_a_time_that_is_over_ends_once()
    {
        var log = new List<string>();
        var countdown = Listen(new SceneObject("Countdown").AddComponent<Countdown>(), log);
        countdown.SetObservable(Observable.Return(TimeSpan.FromSeconds(30)));
        countdown.Clear();
        log.Clear();
        // After a use that had told 30, the time of -4 is told as a change to 0 and then as the
        // end, with no start. The remaining time itself keeps the raw -4; only the told value
        // stops at zero.
        Listen(countdown, log).SetObservable(Observable.Return(TimeSpan.FromSeconds(-4)));
        Assert.Equal(["0", "end"], log);
        Assert.Equal(-4, countdown.remainingTime);
    }

    /// <summary>
    /// Assigns the callbacks instead of adding to them, so a second call replaces the first set and
    /// nothing is logged twice. Returning the countdown lets a caller chain the next step.
    /// </summary>
    static Countdown Listen(Countdown countdown, List<string> log)
    {
        countdown.onStart = () => log.Add("start");
        countdown.onUpdate = left => log.Add($"{left.TotalSeconds}");
        countdown.onEnd = () => log.Add("end");
        return countdown;
    }

    [Fact]
    public void A_name_is_checked_when_it_is_written_and_a_refusal_ends_with_the_next_good_one()
    {
        _driver.Tap("OpenEntry");
        _driver.WaitForRest();
        var dialog = _driver.Find<UIDialogEntrySample>(nameof(UIDialogEntrySample));
        var field = dialog.strValueChangeInputField;
        Assert.Equal("チーム名が変更されていません", Warning());

        Write("");
        Assert.Equal("チーム名が入力されていません", Warning());
        // Fifteen characters are typed and the field keeps the first twelve. As the cut happens in
        // the field, no warning appears and the counted length is 12.
        Write("一二三四五六七八九十一二三四五");
        Assert.Equal("一二三四五六七八九十一二", field.Text);
        Assert.Equal(("", 12), (Warning(), dialog.StrNowLength.Value));

        // A refusal comes from outside the text check, so it must show its warning and switch the
        // confirm button off even though the present text is valid. The next valid text lifts
        // both.
        dialog.Refuse(BaseStringChangeDialog.eWarningState.LengthOver);
        Assert.Equal("文字数が超過しています", Warning());
        Assert.False(Confirm().booleanValue);
        Write("港町");
        Assert.Equal("", Warning());
        Assert.True(Confirm().booleanValue);

        // Confirmed before the frame has looked at the text.
        field.Text = "";
        // These frames let the dialog take in the empty text. The valid name is then set and
        // submitted with no frame between, so the dialog closes only if submitting judges the text
        // as it is now.
        _driver.Step(2);
        field.Text = "汐見";
        Confirm().GetComponent<KivButtonEx>()!.ExecuteSubmit();
        _driver.WaitForRest();
        Assert.Null(_driver.TryFind(nameof(UIDialogEntrySample)));

        // Single throws unless exactly one object bears this name, so a second dialog left open
        // would fail the test here.
        string Warning() => _driver.Game.Scenes.AllObjects().Single(o => o.Name == "m_WarningText").GetComponent<Text>()!.Content;
        CompositeToggle Confirm() => _driver.Find<CompositeToggle>(nameof(UIDialogEntrySample) + "/Frame/Window/Content/Buttons/OkButton");

        // Replaces the text through the keyboard: select everything, delete, type, finish. Editing
        // must have begun for the keys to reach the field, and the two frames afterwards let
        // warning and button follow the new text.
        void Write(string text)
        {
            field.BeginEdit();
            _driver.Press(Key.A, KeyModifiers.Command);
            _driver.Press(Key.Delete);
            _driver.Type(text);
            field.FinishEdit();
            _driver.Step(2);
        }
    }

    /// <summary>
    /// With looping on, 5 + 1 = 6 goes round to 1 and 1 - 1 = 0 to 5. A move of -11 from 1 gives
    /// -10, which three rounds of five bring to 5.
    /// </summary>
    [Theory]
    [InlineData(false, 5, 1, 5)]
    [InlineData(false, 1, -3, 1)]
    [InlineData(true, 5, 1, 1)]
    [InlineData(true, 1, -1, 5)]
    [InlineData(true, 1, -11, 5)]
    public void A_stepper_stops_at_its_limits_or_goes_round(bool loops, int from, int move, int to)
    {
        var stepper = new SceneObject("Stepper").AddComponent<Stepper>();
        (stepper.m_Min, stepper.m_Max, stepper.m_Loop) = (1, 5, loops);
        // The limits are set before the value, so the starting value already lies in its range
        // when assigned.
        stepper.value = from;
        stepper.AddValue(move);
        Assert.Equal(to, stepper.value);
    }

    /// <summary>
    /// Values go down to a multiple of the step: 7.9 with step 3 gives 6, although 9 is nearer. The
    /// maximum stays reachable although 10 is no multiple of 3. A step of 20, wider than the
    /// slider, leaves 0, and a step of 0 falls back to whole numbers.
    /// </summary>
    [Theory]
    [InlineData(3, 7.9f, 6)]
    [InlineData(3, 10, 10)]
    [InlineData(20, 9.9f, 0)]
    [InlineData(0, 4.2f, 4)]
    public void A_slider_moves_in_steps(int step, float moved, float shown)
    {
        var slider = new SceneObject("Slider").AddComponent<SliderEx>();
        slider.Max = 10;
        (slider.isInterval, slider.intervalValue) = (true, step);
        slider.Value = moved;
        Assert.Equal(shown, slider.Value);
    }

    /// <summary>
    /// The larger part of the movement decides the direction, so (60, 80) is Up, and a tie such as
    /// (-50, -50) goes to the vertical. Eighty units over 20 frames are too slow, and 25 units are
    /// too short, so neither is told.
    /// </summary>
    [Theory]
    [InlineData(-80, 0, 5, "Left")]
    [InlineData(60, 80, 5, "Up")]
    [InlineData(-50, -50, 5, "Down")]
    [InlineData(-80, 0, 20, "")]
    [InlineData(-25, 0, 5, "")]
    public void A_flick_is_short_fast_and_far_enough(float x, float y, int frames, string told)
    {
        var heard = "";
        var area = new SceneObject("Area");
        area.Rect.SetSize(new(400));
        area.AddComponent<Kiv.Engine.Drawing.Canvas>();
        area.AddComponent<Kiv.Engine.Drawing.TapArea>();
        area.AddComponent<FlickTrigger>().onFlick.AddListener((FlickTrigger.eDirection direction) => heard += direction);
        // The high order lifts the area above the gallery screen, which is still open and could
        // otherwise take the drag.
        area.GetComponent<Kiv.Engine.Drawing.Canvas>()!.SortingOrder = 500;
        _driver.Show(area);
        _driver.Drag("Area", new(x, y), frames);
        Assert.Equal(told, heard);
    }

    [Fact]
    public void A_grid_fills_its_last_row_as_far_as_there_is_data()
    {
        var owner = new SceneObject("Grid");
        owner.Rect.SetSize(new(400));
        var grid = owner.AddComponent<Grid>();
        _driver.Show(owner);
        grid.ReloadData();
        _driver.Step(2);
        // The scroller counts rows, not cells: ten items at four to a row make three rows. The
        // last row has two cells to spare, which are switched off and so filtered out by
        // ActiveSelf below.
        Assert.Equal(3, grid.RecyclingScroller.NumberOfCells);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9], grid.RecyclingScroller.ShownCells.Cast<GridRowView>()
            .SelectMany(row => row.CellViewList).Where(cell => cell.Owner.ActiveSelf).Select(cell => ((Cell)cell).Shows));
    }

    public sealed class Cell : GridCellView
    {
        /// <summary>
        /// Holds the data index last given to this cell, so the test can compare what is shown with
        /// the data.
        /// </summary>
        public int Shows;
    }

    public sealed class Grid : GridController
    {
        GridRowView? _row;

        protected override int GetDataCount() => 10;
        protected override void OnReloadRowViewAction(GridRowView rowView, int rowIndex) { }
        protected override void OnReloadCellViewAction(GridCellView cellView, int cellIndex) => ((Cell)cellView).Shows = cellIndex;

        /// <summary>
        /// Builds the row once and hands out the same one on later calls, so asking again creates
        /// no further template objects.
        /// </summary>
        protected override GridRowView GetRowViewTemplate()
        {
            if (_row is not null)
                return _row;
            var cell = new SceneObject("Cell").AddComponent<Cell>();
            cell.Rect.SetSize(new(90, 80));
            return _row = CreateRowTemplate(4, cell, 10f);
        }
    }

    [Fact]
    public void The_bright_place_of_a_lesson_answers_each_tap_once_even_when_the_answer_moves_it()
    {
        var hole = new SceneObject("Hole").AddComponent<ReverseMaskedParts>();
        var taps = "";
        // The first answer sets a new answer while it is still running. That new one must survive
        // the end of the first tap, so an answer has to be let go before it is called, not after.
        // The third tap finds none left and adds nothing.
        hole.Set(Vector2.Zero, new(10), () =>
        {
            taps += "first ";
            hole.Set(Vector2.Zero, new(10), () => taps += "second");
        });
        hole.OnButton();
        hole.OnButton();
        hole.OnButton();
        Assert.Equal("first second", taps);
    }
}
