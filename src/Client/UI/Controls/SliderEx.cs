namespace Kiv.Client.UI;

/// <summary>A slider that moves in steps, counted from 0; the end is always reached.</summary>
public sealed class SliderEx : Slider
{
    bool m_isInterval;
    int m_intervalValue = 1;

    public bool isInterval { get => m_isInterval; set => m_isInterval = value; }

    public int intervalValue
    {
        get => m_intervalValue;
        set => m_intervalValue = Math.Max(1, Math.Min(value, (int)(Max - Min)));
    }

    public override float Value { get => base.Value; set => base.Value = m_isInterval ? Snap(value) : value; }

    float Snap(float value)
    {
        // The limits may have come after the step.
        var step = Math.Max(1, Math.Min(m_intervalValue, (int)(Max - Min)));
        return value >= Max ? Max : step * (int)(value / step);
    }
}
