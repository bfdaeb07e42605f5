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
        for (var i = 0; i < _lines.Count; i++)
        {
            Fill(_lines[i], i < masters.Count ? masters[i] : default);
            _lines[i].HidePlayerIconAnim();
        }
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
    protected override void Fill(SkillDetailPresenter line, SkillResponseEntity? master) => line.SetSkillData(master);
}

public sealed class CombinationList : LineList<CombinationDetailPresenter, CombinationResponseEntity>
{
    protected override void Fill(CombinationDetailPresenter line, CombinationResponseEntity? master) => line.SetData(master);
}
