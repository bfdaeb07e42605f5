/*
 * Declares the debug requests and their answers, with the path in an attribute and the POST method
 * chosen by an override.
 */
using R3;

namespace Kiv.Protocol;

[ApiPath("debug/mail/send")]
public sealed class DebugMailSendRequestPacket : ApiRequest<DebugMailSendRequestPacket, DebugMailSendResponsePacket>
{

    public override bool usePostMethod => true;
}

public sealed class DebugMailSendResponsePacket : ApiResponsePacket;

[ApiPath("debug/skip/tutorial")]
public sealed class DebugSkipTutorialRequestPacket : ApiRequest<DebugSkipTutorialRequestPacket, DebugSkipTutorialResponsePacket>
{
    [Wire(0)] public int tutorialStep;

    /// <summary>
    /// The constructor with a parameter takes away the implicit one, so without this line a packet
    /// could not be created empty. The step is then 0.
    /// </summary>
    public DebugSkipTutorialRequestPacket()
    {
    }

    public DebugSkipTutorialRequestPacket(eTutorialStepCode tutorialStepCode) => tutorialStep = (int)tutorialStepCode;

    public override bool usePostMethod => true;
}

public sealed class DebugSkipTutorialResponsePacket : ApiResponsePacket;

/// <summary>The server answers with the same text.</summary>
[ApiPath("debug/echo")]
public sealed class EchoRequestPacket : ApiRequest<EchoRequestPacket, EchoResponsePacket>
{
    [Wire(0)] public string message = "";

    public override bool usePostMethod => true;
}

public sealed class EchoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public string message = "";

    /// <summary>
    /// Reads the wire field each time and so needs no conversion step.
    /// </summary>
    public string Message => message;
}
