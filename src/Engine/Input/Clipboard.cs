namespace Kiv.Engine.Input;

public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>Stands in where no system clipboard is connected.</summary>
public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
