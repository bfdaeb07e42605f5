namespace Kiv.Client.UI;

/// <summary>
/// A long list whose rows slide in one after the other each time it is filled. One that is out of sight waits with that until it
/// is turned to.
/// </summary>
public sealed class SlidingList : RecyclingScrollerController, IRecyclingScrollerAnimationHelper
{
    /// <summary>Milliseconds between two rows.</summary>
    public double showDelay = 100;

    RecyclingScrollerUIAnimationHelper? _slides;
    Func<float>? _start;

    UIAnimation? IRecyclingScrollerAnimationHelper.GetUIAnimation(RecyclingCell cellView) =>
        cellView.GetComponentOnlyInChildren<UIAnimation>(true);

    /// <summary>Asks for all rows anew; where the list begins is asked when it is in sight.</summary>
    public void Fill(Func<float>? start = null)
    {
        _start = start ?? (() => 0);
        if (IsActiveAndEnabled)
            SlideIn();
    }

    protected override void OnEnable()
    {
        if (_start is not null)
            SlideIn();
    }

    void SlideIn()
    {
        // Where a row lies is known when the list has its rows and its size.
        ReloadData();
        Game.Current.Layout.RunNow();
        if (_start!() is > 0 and var start)
            ReloadData(start);
        _start = null;
        _slides ??= new(Owner, this);
        _slides.SlideAnimation(GetCellViewList(false), showDelay);
    }
}
