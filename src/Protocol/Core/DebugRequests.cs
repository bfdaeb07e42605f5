/*
 * Declares the debug calls for sending mail, skipping the tutorial and echoing a text, each as a
 * request tied by its type arguments to the answer it brings.
 */
using R3;

namespace Kiv.Protocol;

[ApiPost("debug/mail/send")]
public sealed partial class DebugMailSendRequestPacket : ApiRequest<DebugMailSendRequestPacket, DebugMailSendResponsePacket>;

public sealed class DebugMailSendResponsePacket : ApiResponsePacket;

[ApiPost("debug/skip/tutorial")]
public sealed partial class DebugSkipTutorialRequestPacket(eTutorialStepCode tutorialStepCode)
    : ApiRequest<DebugSkipTutorialRequestPacket, DebugSkipTutorialResponsePacket>
{
    /// <summary>
    /// The step travels as the enum's number, so renumbering eTutorialStepCode changes what the
    /// server receives.
    /// </summary>
    [Wire(0)] public int tutorialStep = (int)tutorialStepCode;
}

public sealed class DebugSkipTutorialResponsePacket : ApiResponsePacket;

/// <summary>The server answers with the same text.</summary>
[ApiPost("debug/echo")]
public sealed partial class EchoRequestPacket : ApiRequest<EchoRequestPacket, EchoResponsePacket>
{
    [Wire(0)] public string message = "";

    /// <summary>Asks whenever somebody subscribes.</summary>
    public static Observable<EchoResponsePacket> Request(string message) =>
        new EchoRequestPacket { message = message }.RequestAsObservable();
}

public sealed partial class EchoResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Has place 1 in the array form, while the request carries its text at place 0.
    /// </summary>
    [Wire(1)] public string message = "";
}
