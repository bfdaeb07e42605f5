namespace Kiv.Client.UI;

/// <summary>A whole number that buttons move up and down.</summary>
public sealed class Stepper : Component
{
    /// <summary>Stands on a button and says by how much it moves.</summary>
    public sealed class MoveInfo : Component
    {
        public int m_Move;

        public Clickable m_Button => field ??= GetComponent<Clickable>() ?? throw new InvalidOperationException($"{Owner} is no button");
    }

    List<MoveInfo> m_MoveOptions = [];
    int m_Value;
    TemplateEvent<int> m_OnValueChanged = new();
    /// <summary>From the last value on to the first.</summary>
    public bool m_Loop;
    public int m_Min, m_Max;

    public TemplateEvent<int> onValueChanged => m_OnValueChanged;

    public int value
    {
        get => m_Value;
        set
        {
            if (value == m_Value)
                return;
            var count = Math.Abs(m_Max - m_Min) + 1;
            m_Value = m_Loop ? m_Min + ((value - m_Min) % count + count) % count
                : value < m_Min ? m_Min
                : value > m_Max ? m_Max
                : value;
            m_OnValueChanged.Invoke(m_Value);
            ShowEnds();
        }
    }

    public void AddValue(int add) => value += add;

    protected override void OnStart()
    {
        foreach (var option in m_MoveOptions)
            option.m_Button.Clicks.Subscribe(_ => AddValue(option.m_Move)).AddTo(this);
        ShowEnds();
    }

    /// <summary>At an end, nothing leads further.</summary>
    void ShowEnds()
    {
        foreach (var option in m_MoveOptions)
            option.m_Button.Interactable = m_Loop || option.m_Move switch
            {
                0 => false,
                < 0 => m_Value != m_Min,
                _ => m_Value != m_Max,
            };
    }
}

/// <summary>Shows the value of the stepper around it: in a form that the template gives, or one of several texts.</summary>
[Requires(typeof(Text))]
public sealed class StepperText : Component
{
    string m_Format = "{0:#,0}";
    string[] m_Texts = [];

    protected override void OnStart()
    {
        var stepper = Owner.GetComponentInParent<Stepper>(true)!;
        stepper.onValueChanged.AddListener(Show);
        Show(stepper.value);
    }

    void Show(int value) =>
        GetComponent<Text>()!.Content = m_Texts.ElementAtOrDefault(value - FirstValue) ?? string.Format(m_Format, value);

    int FirstValue => Owner.GetComponentInParent<Stepper>(true)!.m_Min;
}
