/*
 * Repaints a Panel, its label and its icons whenever the kind or the on/off state of the button
 * beside it changes. OnWake finds the label and button once, then fits sizes and paints; after
 * that OnUpdate compares kind and state with the pair last painted and leaves early while they
 * match. Setting the kind therefore only stores it, and the next update shows it. Sizes follow
 * OnRectChanged alone.
 */
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>Paints a button as one of the game's kinds, grey while it is off, and fits its label's colour and size to it.</summary>
[Requires(typeof(Panel))]
public sealed class ButtonFace : Component
{
    public enum Kind { Yellow, Red, White, Grey, Tool, Season }

    readonly record struct Look(Fill Fill, SKColor TopLine, SKColor Lip, SKColor Text);

    /// <summary>
    /// Indexed by the number of the Kind, so the order here has to follow the enum: Tool is 4 and
    /// takes the fifth look.
    /// </summary>
    static readonly Look[] Looks =
    [
        Of("#FFDC4D #E6B905", "#FFF0A8", "#9C7400", "#2D2D2D"),
        Of("#F2604A #D8392B", "#FF9C88", "#8A1D14", "#FFFFFF"),
        Of("#FFFFFF #D9DADB", "#FFFFFF", "#96999B", "#2D2D2D"),
        Of("#5A5C5E", "#5A5C5E", "#3F4143", "#B9BBBC"),
        Of("#4B4E51 #37393B", "#75787A", "#1F2122", "#FFFFFF"),
        Of("#4DB6EC #1291D2", "#9BDCFF", "#084F78", "#FFFFFF"),
    ];

    /// <summary>Grey would stand out among dark buttons instead of stepping back.</summary>
    static readonly Look OffTool = Of("#232527", "#2E3032", "#1B1D1E", "#63676A");

    const float OffIcon = 0.3f;

    Kind m_Kind = Kind.White;
    float m_LabelSize;
    Text? _label;
    Selectable? _button;
    (Kind, bool)? _shown;

    public Kind kind { get => m_Kind; set => m_Kind = value; }
    /// <summary>For the events of a template.</summary>
    public void ShowAs(Kind kind) => m_Kind = kind;
    /// <summary>0 leaves it to the button's height.</summary>
    public float labelSize { get => m_LabelSize; set => m_LabelSize = value; }

    protected override void OnWake()
    {
        _button = GetComponent<Selectable>();
        _label = Owner.Find("Label")?.GetComponent<Text>();
        var panel = GetComponent<Panel>()!;
        panel.Shadow = SKColors.Black.WithAlpha(140);
        panel.ShadowDrop = 2;
        // Needs _label, and ShowKind needs _button as well, so both come after the lookups.
        OnRectChanged();
        ShowKind();
    }

    protected override void OnRectChanged()
    {
        var height = Rect.Height;
        // Without a size of its own, a label in a button 70 high gets 26.
        _label?.Size = m_LabelSize > 0 ? m_LabelSize : height switch { >= 84 => 34, >= 64 => 26, >= 50 => 22, _ => 19 };
        var panel = GetComponent<Panel>()!;
        (panel.Corners, panel.LipWidth) = height < 50 ? (8, 4) : (10, 5);
    }

    protected override void OnUpdate() => ShowKind();

    void ShowKind()
    {
        var isOn = _button?.IsInteractable() ?? true;
        if (_shown == (m_Kind, isOn))
            return;
        // Before the first painting _shown is null, which counts as on, so a button that starts on
        // leaves its icons untouched.
        var wasOn = _shown is not (_, false);
        _shown = (m_Kind, isOn);
        var look = isOn ? Looks[(int)m_Kind] : m_Kind == Kind.Tool ? OffTool : Looks[(int)Kind.Grey];
        if (isOn != wasOn)
            foreach (var icon in Owner.Children)
                if (icon.GetComponent<AtlasImage>() is not null)
                    icon.GetOrAddComponent<CanvasGroup>().Alpha = isOn ? 1 : OffIcon;
        var panel = GetComponent<Panel>()!;
        (panel.Fill, panel.TopLine, panel.Lip) = (look.Fill, look.TopLine, look.Lip);
        _label?.Color = look.Text;
    }

    static Look Of(string fill, string topLine, string lip, string text) =>
        new(Fill.Parse(fill), Colors.Parse(topLine), Colors.Parse(lip), Colors.Parse(text));
}
