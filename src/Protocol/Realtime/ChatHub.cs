namespace Kiv.Protocol;

/// <summary>What the chat server and its clients say to each other in <see cref="RealtimeFrame"/>s.</summary>
public static class ChatHub
{
    public const string Name = "ChatHub";
    /// <summary>Only a number of 16 bits names the hub.</summary>
    public const short Id = 1;

    public const byte SetSubscribe = 1;
    public const byte TextEvent = 100, BytesEvent = 101;

    // Keys of parameters
    public const byte Argument = 0, Result = 253, Hub = 254, MessageId = 255;
}
