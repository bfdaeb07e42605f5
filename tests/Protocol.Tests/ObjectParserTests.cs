/*
 * Checks how ObjectParser turns objects into MessagePack arrays or JSON objects and back, with and
 * without encryption. Small private types carry Wire ids with a gap, inheritance, recursion and a
 * duplicate, and serve as subjects for the tests. Packed builds MessagePack bodies from JSON text,
 * so that malformed or unusual layouts can be written by hand, and Refuses states that a bad body
 * ends in PacketFormatException.
 */
using System.Text;
using MessagePack;
using Xunit;

namespace Kiv.Protocol.Tests;

public class ObjectParserTests
{
    class Profile
    {
        [Wire(0)] public int teamId = 5;
        [Wire(1)] public string teamName = "";
    }

    /// <summary>
    /// Id 2 is left unused on purpose for the gap tests. The private field with id 4 must travel,
    /// and the public field without an id must not.
    /// </summary>
    sealed class Member : Profile
    {
        [Wire(3)] public List<Profile>? friends = [];
        [Wire(4)] long secret = 9;
        public int NotSent = 1;
        public long Secret => secret;
    }

    /// <summary>
    /// A type that contains itself lets a body nest as deeply as its sender likes.
    /// </summary>
    sealed class Nest
    {
        [Wire(0)] public Nest? inner = null;
    }

    sealed class Twice
    {
        [Wire(0)] public int a = 1;
        [Wire(0)] public int b = 2;
    }

    static readonly Member _member = new() { teamId = 7, teamName = "東", friends = [new Profile()] };

    static byte[] Packed(string json) => MessagePackSerializer.ConvertFromJson(json, null, TestContext.Current.CancellationToken);

    /// <summary>
    /// Ids 0, 1, 3 and 4 give an array of five, with nil at place 2. The nested friend keeps its
    /// own default of 5.
    /// </summary>
    [Fact]
    public void Array_form_puts_members_at_their_ids_and_nil_into_gaps() =>
        Assert.Equal("""[7,"東",null,[[5,""]],9]""",
            MessagePackSerializer.ConvertToJson(ObjectParser.SerializeToMsgPack(_member), null, TestContext.Current.CancellationToken));

    [Fact]
    public void Object_form_names_inherited_members_too() =>
        Assert.Equal("""{"teamId":7,"teamName":"東","friends":[{"teamId":5,"teamName":""}],"secret":9}""",
            Encoding.UTF8.GetString(ObjectParser.SerializeToJson(_member)));

    /// <summary>
    /// In the second row null leaves the int at 5 but does overwrite the string and the list. In
    /// the third, the value at unused id 2 and the two entries past id 4 are skipped, as is the
    /// unknown JSON name.
    /// </summary>
    [Theory]
    [InlineData("[]", "{}", 5, "", true)]
    [InlineData("[null,null,3,null]", """{"teamId":null,"teamName":null,"friends":null}""", 5, null, false)]
    [InlineData("""[1,"x",0,[],2,[1,[2]],"later"]""",
        """{"later":[1,{}],"secret":2,"friends":[],"teamName":"x","teamId":1}""", 1, "x", true)]
    public void Missing_members_keep_the_constructors_value(string array, string json, int teamId, string? teamName, bool hasFriends)
    {
        foreach (var member in new[] { ObjectParser.DeserializeFromMsgPack<Member>(
            Packed(array)), ObjectParser.DeserializeFromJson<Member>(json) })
        {
            Assert.Equal(teamId, member.teamId);
            Assert.Equal(teamName, member.teamName);
            Assert.Equal(hasFriends, member.friends != null);
        }
    }

    [Fact]
    public void Refuses_bodies_that_are_cut_deep_long_or_of_another_type()
    {
        var packed = ObjectParser.SerializeToMsgPack(_member);
        // Each shorter prefix of a valid body must be refused, the empty one included, so a cut
        // transfer can't pass as an object with missing members.
        for (var length = 0; length < packed.Length; length++)
            Refuses<Member>(packed[..length], PacketProtocolCode.MSG_PACK);
        var json = ObjectParser.SerializeToJson(_member);
        for (var length = 0; length < json.Length; length++)
            Refuses<Member>(json[..length], PacketProtocolCode.JSON);

        // 0x91 opens an array of one element, so this is a million levels of nesting. It must end
        // in an ordinary exception, because a stack overflow would kill the process.
        Refuses<Nest>(Enumerable.Repeat((byte)0x91, 1_000_000).ToArray(), PacketProtocolCode.MSG_PACK);
        Refuses<Nest>(Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("""{"inner":""", 100_000))), PacketProtocolCode.JSON);
        // The header announces 2,147,483,647 elements and nothing follows, so the count must not
        // be believed before the data is there.
        Refuses<Member>([0xdd, 0x7f, 0xff, 0xff, 0xff], PacketProtocolCode.MSG_PACK);
        Refuses<Member>(new byte[ObjectParser.MaxBodyLength + 1], PacketProtocolCode.MSG_PACK);
        Refuses<Member>(Packed("""["seven"]"""), PacketProtocolCode.MSG_PACK);
        // 9999999999 does not fit an int, and a quoted "7" is not accepted as a number.
        foreach (var text in new[]
        {
            "", "null", "[]", "7", """{"teamId":"7"}""", """{"teamId":9999999999}""", """{"friends":{}}""", """{"friends":[1]}"""
        })
            Refuses<Member>(Encoding.UTF8.GetBytes(text), PacketProtocolCode.JSON);
    }

    static void Refuses<T>(byte[] body, PacketProtocolCode protocol) =>
        Assert.Throws<PacketFormatException>(
            () => ObjectParser.Deserialize<T>(body, new ApiResponseMeta { packetProtocolCode = protocol }, "", ""));

    /// <summary>
    /// The clash shows up when the type is first serialized, and ThrowsAny leaves the kind of
    /// exception open.
    /// </summary>
    [Fact]
    public void Two_members_with_one_id_are_an_error() =>
        Assert.ThrowsAny<Exception>(() => ObjectParser.SerializeToMsgPack(new Twice()));

    [Theory]
    [InlineData(PacketProtocolCode.JSON, PacketEncryptCode.OFF)]
    [InlineData(PacketProtocolCode.JSON, PacketEncryptCode.ON)]
    [InlineData(PacketProtocolCode.MSG_PACK, PacketEncryptCode.OFF)]
    [InlineData(PacketProtocolCode.MSG_PACK, PacketEncryptCode.ON)]
    public void All_four_pairs_of_form_and_encryption(PacketProtocolCode protocol, PacketEncryptCode encrypt)
    {
        var form = new ApiResponseMeta { packetProtocolCode = protocol, packetEncryptCode = encrypt };
        var iv = ApiRequestMeta.DeriveIv("abc");
        // Every length of the last block, a full one included.
        for (var length = 0; length < 17; length++)
        {
            // Each step adds one byte to the body, so 17 lengths cover every remainder modulo the
            // 16-byte block.
            var sent = new Member { teamName = new string('x', length) };
            var body = ObjectParser.Serialize(sent, form, "0123456789abcdef", iv);
            Assert.Equal(WireValues.Text(sent), WireValues.Text(ObjectParser.Deserialize<Member>(body, form, "0123456789abcdef", iv)));
        }
    }

    /// <summary>
    /// A plain text that already fills a block gets another whole block, so 16 bytes become 32.
    /// </summary>
    [Theory]
    [InlineData(5, 16)]
    [InlineData(16, 32)]
    public void Ciphertext_always_holds_padding(int plain, int ciphertext)
    {
        var iv = ApiRequestMeta.DeriveIv("");
        var body = ObjectParser.Encrypt(Enumerable.Repeat((byte)1, plain).ToArray(), "0123456789abcdef", iv);
        Assert.Equal(ciphertext, body.Length);
        var buffer = ObjectParser.Decrypt(body, "0123456789abcdef", iv);
        // Decrypt returns the whole buffer with the padding as zeros: five ones are followed by
        // eleven zeros. Its length is therefore not the length of the plain text.
        Assert.Equal(Enumerable.Repeat((byte)1, plain).Concat(new byte[ciphertext - plain]), buffer);
    }

    [Fact]
    public void A_wrong_key_is_refused()
    {
        var form = new ApiResponseMeta { packetEncryptCode = PacketEncryptCode.ON };
        var body = ObjectParser.Serialize(_member, form, "0123456789abcdef", "0000000000000000");
        // Key length and IV are both valid, so the key's content alone causes the failure, which
        // surfaces as the same exception as a malformed body.
        Assert.Throws<PacketFormatException>(() => ObjectParser.Deserialize<Member>(body, form, "fedcba9876543210", "0000000000000000"));
    }
}
