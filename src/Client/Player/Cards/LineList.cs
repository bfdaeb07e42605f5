/*
 * Keeps a growing stock of lines cloned from one template and refills it for each card. Show adds
 * lines until there are enough, has the subclass fill them through Fill, and starts one timer that
 * plays their animations together. SkillList also decides in FitInto whether the descriptions have
 * room; it counts the lines that Show left active, so it has to be called after Show.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Lines of one kind, in two columns. They are made once, and serve every card that follows.</summary>
public abstract class LineList<TLine, TMaster> : Component where TLine : ExplainedLine
{
    const double ShowDelay = 50;

    public TLine m_Line = null!;

    readonly List<TLine> _lines = [];
    IDisposable? _appearing;

    public IReadOnlyList<TLine> Lines => _lines;

    /// <summary>A line was pressed, or let go.</summary>
    public Action<bool>? onPress { get; set; }

    protected abstract void Fill(TLine line, TMaster? master);

    public void Show(IReadOnlyList<TMaster> masters)
    {
        while (_lines.Count < masters.Count)
            Add();
        // Runs over the lines, not the masters: with 6 lines and 4 masters the last two get null,
        // and their presenters switch them off.
        for (var i = 0; i < _lines.Count; i++)
        {
            Fill(_lines[i], i < masters.Count ? masters[i] : default);
            _lines[i].HidePlayerIconAnim();
        }
        // A second Show within the delay would otherwise leave two timers to start the animations.
        _appearing?.Dispose();
        _appearing = Observable.Timer(TimeSpan.FromMilliseconds(ShowDelay))
            .Subscribe(_ => _lines.ForEach(line => line.StartPlayerIconAnim()));
    }

    protected override void OnDestroy() => _appearing?.Dispose();

    void Add()
    {
        var line = m_Line.Clone(Owner);
        line.pointerEnterEvent = () => onPress?.Invoke(true);
        line.pointerExitEvent = () => onPress?.Invoke(false);
        _lines.Add(line);
    }
}

public sealed class SkillList : LineList<SkillDetailPresenter, SkillResponseEntity>
{
    const float NameHeight = 44, DescribedHeight = 68;

    GridGroup? _grid;

    public bool IsDescribed { get; private set; }

    /// <summary>What each skill does stands below its name, if all else in this view leaves enough room for that.</summary>
    public void FitInto(ScrollView view)
    {
        var free = view.Viewport.Height - view.Content!.Height;
        _grid ??= GetComponent<GridGroup>()!;
        // Rounds up to whole rows: 5 active lines in 2 columns give (5 + 1) / 2 = 3 rows, which
        // need 3 * 24 = 72 more.
        var rows = (Lines.Count(line => line.Owner.ActiveSelf) + _grid.Columns - 1) / _grid.Columns;
        var more = rows * (DescribedHeight - NameHeight);
        // While descriptions show, the content's height already holds the extra, so it is added
        // back; otherwise the answer could flip from call to call.
        var fits = more <= free + (IsDescribed ? more : 0);
        if (fits == IsDescribed)
            return;
        IsDescribed = fits;
        _grid.CellSize = _grid.CellSize with { Y = fits ? DescribedHeight : NameHeight };
        foreach (var line in Lines)
            line.m_DescriptionText?.Owner.SetActive(fits);
    }

    protected override void Fill(SkillDetailPresenter line, SkillResponseEntity? master)
    {
        line.SetSkillData(master);
        line.m_DescriptionText?.Owner.SetActive(IsDescribed);
    }
}

public sealed class CombinationList : LineList<CombinationDetailPresenter, CombinationResponseEntity>
{
    protected override void Fill(CombinationDetailPresenter line, CombinationResponseEntity? master) => line.SetData(master);
}
