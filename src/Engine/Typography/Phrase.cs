using System.Runtime.CompilerServices;
using System.Text;

namespace Kiv.Engine.Typography;

/// <summary>
/// A sentence of ours, as a notice takes it. Marks in it count, but what is put in between with {…} is shown as it is:
/// a name somebody has chosen can't change the look of what stands around it.
/// </summary>
[InterpolatedStringHandler]
public readonly struct Phrase(int literalLength, int holes)
{
    readonly StringBuilder? _text = new(literalLength + holes * 8);

    Phrase(string text) : this(text.Length, 0) => _text!.Append(text);

    public static implicit operator Phrase(string? ours) => new(ours ?? "");

    public void AppendLiteral(string ours) => _text!.Append(ours);
    /// <summary>A part that has marks of its own.</summary>
    public void AppendFormatted(Phrase ours) => _text!.Append(ours);
    public void AppendFormatted(string? written) => _text!.Append(written?.AsWritten());
    public void AppendFormatted<T>(T value, string? format = null) =>
        AppendFormatted(value is IFormattable number ? number.ToString(format, null) : value?.ToString());

    public override string ToString() => _text?.ToString() ?? "";
}
