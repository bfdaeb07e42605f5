using SkiaSharp;

namespace Kiv.Client.Competition;

/// <summary>The ground of a row with a place: metal for the first three, amber for what belongs to the own team.</summary>
public sealed class TableRow : Component
{
    static readonly SKColor Dark = new(0xFF1D1D1D), Soft = new(0xFFD2D2D2), Off = new(0xFF808080);

    Text m_Place = null!;
    /// <summary>Any other place, first, second, third.</summary>
    List<CompositeToggle> m_Metals = [];
    CompositeToggle m_Own = null!;

    public bool IsOwn => m_Own.booleanValue;
    public SKColor TextColor => IsOwn ? Dark : SKColors.White;

    public void Set(int place, bool isOwn)
    {
        m_Place.Content = place > 0 ? $"{place}" : "―";
        foreach (var metal in m_Metals)
            metal.indexValue = place is 1 or 2 or 3 ? place : 0;
        m_Own.booleanValue = isOwn;
    }

    /// <summary>A team without a club says so.</summary>
    public void SetClubName(Text text, string name)
    {
        text.Content = string.IsNullOrEmpty(name) ? "所属球会なし" : name;
        text.Color = IsOwn ? Dark : string.IsNullOrEmpty(name) ? Off : Soft;
    }
}
