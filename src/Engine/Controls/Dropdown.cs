using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using Kiv.Engine.Typography;
using R3;

namespace Kiv.Engine.Controls;

/// <summary>
/// Shows one of its options, and all of them in a list when it is clicked. The list is copied from a hidden scroll view below
/// the control, whose content holds one row: a button with a text.
/// </summary>
public partial class Dropdown : Selectable, IPointerClick, IScroll
{
    readonly Subject<int> _changes = new();
    List<string> m_options = [];
    int m_value;
    Text? m_caption;
    ScrollView? m_list;
    TemplateEvent<int> m_change = new();
    SceneObject? _cover;

    public IReadOnlyList<string> Options
    {
        get => m_options;
        set
        {
            m_options = [.. value];
            m_value = Math.Clamp(m_value, 0, Math.Max(0, m_options.Count - 1));
            Close();
            ShowCaption();
        }
    }

    public int Value
    {
        get => m_value;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, m_options.Count - 1));
            if (!Set(ref m_value, value))
                return;
            ShowCaption();
            m_change.Invoke(value);
            _changes.OnNext(value);
        }
    }

    public string SelectedText => m_value < m_options.Count ? m_options[m_value] : "";
    public Text? Caption { get => m_caption; set => m_caption = value; }
    /// <summary>What the open list is copied from.</summary>
    public ScrollView? List { get => m_list; set => m_list = value; }

    public TemplateEvent<int> Change => m_change;
    public Observable<int> Changes => _changes;

    public bool IsOpen => OpenList != null;
    /// <summary>The list on the screen, while there is one: its content has one child for each option.</summary>
    public ScrollView? OpenList { get; private set; }

    public void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable())
            Open();
    }

    /// <summary>The wheel goes through the options of a closed list.</summary>
    public void OnScroll(PointerEvent e)
    {
        if (IsInteractable() && !IsOpen && e.WheelNotches.Y != 0)
            Value -= Math.Sign(e.WheelNotches.Y);
    }

    public void Open()
    {
        if (IsOpen || m_list is null || m_options.Count == 0 || !IsActiveAndEnabled)
            return;
        // At the top of the canvas nothing cuts the list, and a tap beside it closes it.
        var top = GetCanvas();
        _cover = new SceneObject("DropdownCover", top);
        _cover.Rect.Stretch();
        _cover.AddComponent<TapArea>();
        _cover.AddComponent<Clickable>().Click.AddListener(Close);
        OpenList = m_list.Clone(Owner);
        OpenList.Owner.SetParent(_cover);
        OpenList.Owner.SetActive(true);
        FillList(OpenList.Content!);
        Game.Current.Events.Focus(this);
    }

    public void Close()
    {
        _cover.OrNull()?.DestroyNow();
        _cover = null;
        OpenList = null;
        if (ReferenceEquals(Game.Current.Events.TextTarget, this))
            Game.Current.Events.Focus(null);
    }

    protected override void OnWake() => ShowCaption();

    protected internal override void OnUpdate()
    {
        if (IsOpen && Game.Current.Events.TakeEscape())
            Close();
    }

    protected override void OnDisable()
    {
        Close();
        base.OnDisable();
    }

    /// <summary>The canvas whose place in the order holds for this control, as with the dialog that it stands in.</summary>
    SceneObject GetCanvas()
    {
        var canvas = Owner.GetComponentInParent<Canvas>();
        while (canvas is { OverrideSorting: false, Above: { } above })
            canvas = above;
        if (canvas is not null)
            return canvas.Owner;
        var top = Owner;
        while (top.Parent is not null)
            top = top.Parent;
        return top;
    }

    void FillList(RectTransform content)
    {
        var row = content.Owner.Children[0];
        var height = row.Rect.Height;
        content.SizeDelta = content.SizeDelta with { Y = height * m_options.Count };
        for (var i = 0; i < m_options.Count; i++)
        {
            var index = i;
            var shown = i == 0 ? row : row.Clone(content.Owner);
            shown.Name = m_options[i];
            shown.Rect.AnchorMin = shown.Rect.AnchorMin with { Y = 1 };
            shown.Rect.AnchorMax = shown.Rect.AnchorMax with { Y = 1 };
            shown.Rect.SizeDelta = shown.Rect.SizeDelta with { Y = height };
            shown.Rect.AnchoredPosition = shown.Rect.AnchoredPosition with { Y = -height * (i + 1 - shown.Rect.Pivot.Y) };
            var text = shown.GetComponentInChildren<Text>(true)!;
            text.Content = m_options[i];
            text.Bold = i == m_value;
            shown.GetComponentInChildren<Clickable>(true)!.Click.AddListener(() =>
            {
                Close();
                Value = index;
            });
        }
    }

    void ShowCaption()
    {
        if (m_caption is not null)
            m_caption.Content = SelectedText;
    }
}
