/*
 * Holds an integer between m_Min and m_Max that changes through the value setter. OnStart wires
 * each button in m_MoveOptions to AddValue, which goes through that setter; the setter wraps or
 * limits the number, notifies subscribers and then refreshes which buttons can be pressed.
 */
namespace Kiv.Client.UI;

/// <summary>A whole number that buttons move up and down.</summary>
public sealed class Stepper : Component
{
    /// <summary>Stands on a button and says by how much it moves.</summary>
    public sealed class MoveInfo : Component
    {
        public int m_Move;

        public Button m_Button => field ??= GetComponent<Button>() ?? throw new InvalidOperationException($"{Owner} is no button");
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
            // With limits 1 to 5 count is 5: looping turns 6 into 1 and 0 into 5. The added count
            // keeps the remainder of a negative distance from being negative.
            m_Value = m_Loop ? m_Min + ((value - m_Min) % count + count) % count
                : value < m_Min ? m_Min
                : value > m_Max ? m_Max
                : value;
            m_OnValueChanged.Invoke(m_Value);
            // Without looping, a button goes dead at the end it moves towards.
            foreach (var option in m_MoveOptions)
                option.m_Button.Interactable = m_Loop || option.m_Move switch
                {
                    0 => false,
                    < 0 => m_Value != m_Min,
                    _ => m_Value != m_Max,
                };
        }
    }

    public void AddValue(int add) => value += add;

    protected override void OnStart()
    {
        foreach (var option in m_MoveOptions)
            option.m_Button.Clicks.Subscribe(_ => AddValue(option.m_Move)).AddTo(this);
    }
}
