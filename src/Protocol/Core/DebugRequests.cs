namespace Kiv.Protocol;

[ApiPost("debug/mail/send")]
public sealed class DebugMailSendRequestPacket : ApiRequest<DebugMailSendRequestPacket, DebugMailSendResponsePacket>;

public sealed class DebugMailSendResponsePacket : ApiResponsePacket;

[ApiPost("debug/skip/tutorial")]
public sealed class DebugSkipTutorialRequestPacket(eTutorialStepCode tutorialStepCode)
    : ApiRequest<DebugSkipTutorialRequestPacket, DebugSkipTutorialResponsePacket>
{
    [Wire(0)] public int tutorialStep = (int)tutorialStepCode;
}

public sealed class DebugSkipTutorialResponsePacket : ApiResponsePacket;

/// <summary>The server answers with the same text.</summary>
[ApiPost("debug/echo")]
public sealed class EchoRequestPacket : ApiRequest<EchoRequestPacket, EchoResponsePacket>
{
    [Wire(0)] public string message = "";
}

public sealed partial class EchoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public string message = "";
}
