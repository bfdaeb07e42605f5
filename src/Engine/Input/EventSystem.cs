namespace Kiv.Engine.Input;

public sealed class EventSystem
{
    internal void Process() { }
}
