namespace Kiv.Engine;

/// <summary>The machine lacks something that the game cannot do without. The message says what, in one line.</summary>
public sealed class UnfitMachineException(string message) : Exception(message);
