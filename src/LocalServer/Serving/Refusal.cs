using Kiv.Protocol;

namespace Kiv.LocalServer.Serving;

/// <summary>
/// Ends a request without any change. The client shows the message to the player as it stands.
/// Mind the codes that the client treats in its own way: 1400 and 1301 stay silent, 1714 and 1717 ask for the team again.
/// </summary>
public sealed class Refusal(int code, string message) : Exception(message)
{
    public Refusal(eKivApiErrorCode code, string message) : this((int)code, message)
    {
    }

    public int Code { get; } = code;

    /// <summary>For the rare case that the refusal itself has to be remembered, such as a wrong password.</summary>
    public bool KeepsChanges { get; init; }

    /// <summary>Refuses unless the condition holds.</summary>
    public static void Unless(bool condition, eKivApiErrorCode code, string message)
    {
        if (!condition)
            throw new Refusal(code, message);
    }
}
