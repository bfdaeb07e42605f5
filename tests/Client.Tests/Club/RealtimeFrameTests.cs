/*
 * Checks the bytes in which realtime frames and hub arguments travel. Values and Frame supply one
 * event with many kinds of parameters. It is written and read back, then cut, lengthened and
 * damaged to see that TryRead refuses it or at least does not throw. The serializer for hub
 * arguments is tried apart from that, with a record, a nullable and an enum.
 */
using Kiv.Client.Club;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Club;

public sealed class RealtimeFrameTests
{
    /// <summary>
    /// Several numbers are small enough for any integer type, so a reader that widens or narrows
    /// them is found out. The empty string and the empty array have to stay apart from null.
    /// </summary>
    static readonly object?[] Values =
        [null, true, (byte)7, (short)1, 1, 1L << 40, 1.5f, 2.5, "九回裏 :UI_icon_gold: 🎉",
            new byte[] { 1, 2 }, new[] { 3, -4 }, "", Array.Empty<int>()];

    /// <summary>
    /// Built anew at each use, with the place of each value as its key.
    /// </summary>
    static RealtimeFrame Frame =>
        new(RealtimeFrameKind.Event, 100, Values.Select((value, i) => (value, i)).ToDictionary(v => (byte)v.i, v => v.value));

    [Fact]
    public void Values_keep_their_types_on_the_way()
    {
        Assert.True(RealtimeFrame.TryRead(Frame.Write(), out var read));
        Assert.Equal(Values, read.Parameters.Values);
        // Compares the types on their own, so that a short that comes back as an int is noticed.
        Assert.Equal(Values.Select(v => v?.GetType()), read.Parameters.Values.Select(v => v?.GetType()));
    }

    [Fact]
    public void Records_travel_as_arrays_within_a_call()
    {
        var message = new ClubChatSendRequestPacket("九回裏");
        var bytes = Assert.IsType<byte[]>(HubArgumentSerializer.Serialize(message));
        // A record is packed into a byte array first, which a frame can carry as one of its
        // values.
        Assert.Equal(ObjectParser.SerializeToMsgPack(message), bytes);
        Assert.Equal("九回裏", HubArgumentSerializer.Deserialize<ClubChatSendRequestPacket>(bytes)!.message);
        Assert.True(HubArgumentSerializer.Deserialize<bool?>(HubArgumentSerializer.Serialize<bool?>(true)));
        Assert.Equal(eDeckCode.RESERVE2, HubArgumentSerializer.Deserialize<eDeckCode>(HubArgumentSerializer.Serialize(eDeckCode.RESERVE2)));
    }

    /// <summary>Cut anywhere, followed by anything, or with a length that promises more than there is.</summary>
    [Fact]
    public void A_broken_frame_is_none()
    {
        var whole = Frame.Write();
        // Each shorter piece is refused, from no bytes at all up to all but the last.
        for (var length = 0; length < whole.Length; length++)
            Assert.False(RealtimeFrame.TryRead(whole.AsSpan(0, length), out _));
        // A single byte too many is refused as well: a frame has to fill its bytes exactly.
        Assert.False(RealtimeFrame.TryRead([.. whole, 0], out _));
        Assert.False(RealtimeFrame.TryRead([3, 100, 1, 0, 8, 255, 255, 255, 127], out _));
        Assert.False(RealtimeFrame.TryRead([3, 100, 1, 0, 10, 255, 255, 255, 255], out _));
        Assert.False(RealtimeFrame.TryRead([3, 100, 2, 0, 0, 0, 0], out _));
        var random = new Random(1);
        for (var i = 0; i < 100_000; i++)
        {
            // The frame is copied before a byte is changed, so each damaged one differs from the
            // good frame in one byte at most. Random frames may be empty.
            var noise = i % 2 == 0 ? new byte[random.Next(60)] : [.. whole];
            if (i % 2 == 0)
                random.NextBytes(noise);
            else
                noise[random.Next(noise.Length)] = (byte)random.Next(256);
            // The result is not looked at, since a changed byte can still leave a readable frame.
            // What counts is that no input makes it throw.
            RealtimeFrame.TryRead(noise, out _);
        }
    }
}
