using System.Globalization;
using System.Runtime.CompilerServices;

namespace Kiv.Content.Drawing;

/// <summary>
/// The outline of a shape in path letters ("M0 0H10V10Z"). Written as an interpolated string, its numbers never
/// depend on the user's culture.
/// </summary>
[InterpolatedStringHandler]
public ref struct Outline
{
    readonly string? _text;
    DefaultInterpolatedStringHandler _parts;

    public Outline(int literalLength, int formattedCount) =>
        _parts = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    Outline(string text) => _text = text;

    public static implicit operator Outline(string text) => new(text);

    public void AppendLiteral(string value) => _parts.AppendLiteral(value);
    public void AppendFormatted(double value) => _parts.AppendFormatted(value, "0.##");
    public void AppendFormatted(string value) => _parts.AppendLiteral(value);

    public string Text => _text ?? _parts.ToStringAndClear();
}
