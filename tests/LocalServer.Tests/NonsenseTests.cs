/*
 * Sends a thousand randomly filled requests and demands that none of them ends in the server's
 * message for an unexpected error. Request types are found by reflection, and Anything fills their
 * fields, partly with numbers that Collect has gathered from real answers, so that some requests
 * hit existing things. Every 50 steps time moves on, the player is renewed if need be, the team is
 * checked with the helpers of PlayTests and References, and the numbers are gathered afresh.
 */
using System.Collections;
using System.Reflection;
using System.Text;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

/// <summary>A client that has lost its mind: every request there is, filled with anything.</summary>
public class NonsenseTests
{
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Found by reflection, so a new concrete request with an ApiPathAttribute joins the test by
    /// itself.
    /// </summary>
    static readonly Type[] Requests = [.. typeof(ApiPath).Assembly.GetTypes()
        .Where(t => !t.IsAbstract && typeof(IApiRequest).IsAssignableFrom(t) && t.IsDefined(typeof(ApiPathAttribute)))];

    [Fact]
    public void Whatever_is_asked_the_server_answers_or_says_why_not()
    {
        using var server = new TestServer(options => options with { IsDevelopment = true });
        var player = server.NewPlayer();
        // The fixed seed makes the random choices repeat from run to run, so a crash can be looked
        // into again.
        var random = new Random(3);
        var crashes = new List<string>();
        var numbers = new List<long>();
        string[] texts = ["", "me", "あいう", "12", "999999999999", new string('長', 300)];
        var answered = new HashSet<Type>();
        for (var step = 0; step < 1000; step++)
        {
            // Step 0 enters here too, and must: numbers starts empty, and Anything would fail
            // picking from it.
            if (step % 50 == 0)
            {
                server.Wait(TimeSpan.FromMinutes(random.Next(200)));
                // Whoever deleted his team, or let a day go by, begins again.
                if (player.Try(new LoginRequestPacket()).info.code != 0)
                    player = server.NewPlayer();
                player.Try(new ClubMemberEntryRequestPacket(random.Next(1, 30)));
                // Starts over from limits and small values, so that ids from an earlier team or
                // time do not pile up.
                numbers = [-1, 0, 1, 2, 3, 4, 5, 99, 100, 10_000, int.MaxValue, int.MinValue, long.MaxValue, long.MinValue, player.TeamId];
                var team = player.Send(new TeamInfoRequestPacket());
                PlayTests.CheckPlaces(server.Server.Services.World, team);
                References.Check(server.Server.Services.World, team);
                Collect(team, numbers);
                Collect(player.Try(new MailListRequestPacket()), numbers);
                Collect(player.Try(new ClubChatReadRequestPacket()), numbers);
                Collect(player.Try(new EcListRequestPacket()), numbers);
                Collect(player.Try(new TransferInfoRequestPacket()), numbers);
                Collect(player.Try(new ShopInfoRequestPacket()), numbers);
                Collect(player.Try(new MissionListRequestPacket()), numbers);
            }
            // Created without arguments and filled field by field, private ones included, so
            // nothing is checked before sending.
            var request = (IApiRequest)ObjectParser.Create(Requests[random.Next(Requests.Length)]);
            foreach (var field in request.GetType().GetFields(Fields))
                field.SetValue(request, Anything(field.FieldType));
            // The one field that chooses among several addresses must name one of them.
            if (ApiPath.PathsOf(request.GetType())[0] is { When: { } chooser } path
                && request.GetType().GetField(chooser, Fields) is { } kind)
                kind.SetValue(request, Enum.ToObject(kind.FieldType, path.Is));
            // A refusal is a fair answer here; only the error prefix looked for below makes a
            // crash.
            var info = player.Ask(request).info;
            if (info.code == 0)
                answered.Add(request.GetType());
            // What the server says when it did not expect the request to go wrong.
            if (info.msg.StartsWith("サーバーでエラー", StringComparison.Ordinal))
                crashes.Add($"{ApiPath.Of(request)} {Encoding.UTF8.GetString(ObjectParser.SerializeToJson(request))}");
        }
        Assert.Empty(crashes);
        // Guards against a run that proves nothing because nearly every request was refused at the
        // door.
        Assert.True(answered.Count > 30, $"only {answered.Count} kinds of requests were answered");

        object? Anything(Type type)
        {
            if (type.IsEnum)
                return Enum.ToObject(type, random.Next(-1, 6));
            if (type == typeof(bool))
                return random.Next(2) == 0;
            if (type == typeof(long))
                return numbers[random.Next(numbers.Count)];
            // The cast keeps the low 32 bits: long.MaxValue becomes -1 and long.MinValue becomes
            // 0.
            if (type == typeof(int))
                return (int)numbers[random.Next(numbers.Count)];
            // Reached only by strings and lists, as the value types have returned above.
            if (random.Next(6) == 0)
                return null;
            if (type == typeof(string))
                return random.Next(4) == 0 ? $"{numbers[random.Next(numbers.Count)]}" : texts[random.Next(texts.Length)];
            // What is left must be a generic list; it gets 0 to 4 items, made by the same rules
            // for its item type.
            var list = (IList)Activator.CreateInstance(type)!;
            for (var i = random.Next(5); i > 0; i--)
                list.Add(Anything(type.GetGenericArguments()[0]));
            return list;
        }
    }

    /// <summary>
    /// Adds the int and long fields of a record and, recursively, of the records in its lists. Enum
    /// fields, plain number lists and a record held directly in a field add nothing.
    /// </summary>
    static void Collect(object record, List<long> numbers)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (field.GetValue(record) is var value && value is int or long)
                numbers.Add(Convert.ToInt64(value));
            else if (value is IEnumerable list and not string)
            {
                foreach (var item in list)
                    if (item is IResponsePacket)
                        Collect(item, numbers);
            }
    }
}
