namespace Kiv.Client.UI;

/// <summary>Says which animation shows and hides a row.</summary>
public interface IRecyclingScrollerAnimationHelper
{
    UIAnimation? GetUIAnimation(RecyclingCell cellView);
}

/// <summary>Lets the visible rows of a freshly loaded list slide in one after the other.</summary>
public sealed class RecyclingScrollerUIAnimationHelper(SceneObject gameObject, IRecyclingScrollerAnimationHelper helperDelegate)
{
    readonly record struct CellAnim(UIAnimation Anim, RecyclingCell Cell);

    readonly List<IDisposable> _subscribeList = [];
    bool _isSlideAnimation;
    IDisposable? _begin;

    /// <summary>Right after ReloadData, with its GetCellViewList(false).</summary>
    public void SlideAnimation(List<RecyclingCell> cellViewList, double showDelayMilliSec)
    {
        _isSlideAnimation = true;
        ClearAnimationSubscribe();
        foreach (var cell in cellViewList)
            helperDelegate.GetUIAnimation(cell)?.Hide(true);
        // By then the list knows which rows are in view.
        _begin?.Dispose();
        _begin = Observable.TimerFrame(1, Game.Current.UpdateFrames)
            .Subscribe(_ => ShowInTurn(cellViewList, showDelayMilliSec)).AddTo(gameObject);
    }

    public void ClearAnimationSubscribe()
    {
        foreach (var waiting in _subscribeList)
            waiting.Dispose();
        _subscribeList.Clear();
    }

    /// <summary>For each row that the list is given: those of a list about to slide in must not flash before their turn.</summary>
    public void OnGetCellViewCallback(RecyclingCell cellView)
    {
        if (_isSlideAnimation)
            helperDelegate.GetUIAnimation(cellView)?.Hide(true);
    }

    void ShowInTurn(List<RecyclingCell> cellViewList, double showDelayMilliSec)
    {
        var all = cellViewList.Where(cell => cell != null)
            .Select(cell => new CellAnim(helperDelegate.GetUIAnimation(cell)!, cell)).Where(pair => pair.Anim is not null).ToArray();
        foreach (var waiting in all.Where(pair => !pair.Cell.IsShown))
            waiting.Anim.Show(true);
        var turn = 0;
        foreach (var (anim, _) in all.Where(pair => pair.Cell.IsShown).OrderBy(pair => pair.Cell.DataIndex))
            _subscribeList.Add(Observable.Timer(TimeSpan.FromMilliseconds(showDelayMilliSec * turn++))
                .Subscribe(_ => anim.Show(false)).AddTo(gameObject));
        _isSlideAnimation = false;
    }
}
