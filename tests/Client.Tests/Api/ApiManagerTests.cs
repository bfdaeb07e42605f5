using System.Diagnostics;
using Kiv.Client.Api;
using Kiv.Engine.Loop;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Api;

public sealed class ApiManagerTests : IDisposable
{
    const string Key = "0123456789abcdef";

    sealed class PingResponse : ApiResponsePacket
    {
        [Wire(1)] public string text = "";
    }

    [ApiPost("ping")]
    sealed class PingRequest : ApiRequest<PingRequest, PingResponse>
    {
        [Wire(0)] public string text = "";
        public int seconds = 10;
        public override int timeout => seconds;
    }

    readonly LoopbackServer m_server = new();
    readonly Game m_game = new();
    readonly List<string> m_events = [];
    readonly List<string> m_errors = [];
    readonly Action<string> m_errorSink = Kiv.Engine.Log.ErrorSink;

    public ApiManagerTests()
    {
        Kiv.Engine.Log.ErrorSink = m_errors.Add;
        KivApiConstants.ApiServerDomain = m_server.Address;
        ResponseStreams.ClearAll();
        Use(PacketProtocolCode.JSON, PacketEncryptCode.OFF);
        m_server.AnswerWith(new PingResponse { text = "pong" }, Key);
    }

    public void Dispose()
    {
        Kiv.Engine.Log.ErrorSink = m_errorSink;
        m_server.Dispose();
    }

    static void Use(PacketProtocolCode protocol, PacketEncryptCode encrypt) => ApiManager.Initialize(new ApiRequestMeta
    {
        uid = "player", playerId = "7", key = Key, packetProtocolCode = protocol, packetEncryptCode = encrypt, sessionId = "old",
        contentTypeCode = protocol == PacketProtocolCode.JSON ? ContentTypeCode.JSON_UTF8 : ContentTypeCode.OCTET_STREAM,
    });

    IDisposable Send(string name = "ping", int seconds = 10) => new PingRequest { text = name, seconds = seconds }.Request(
        response => m_events.Add($"{name}: {response.text}"), error => m_events.Add($"{name}: {error.StatusCode} {error.Text}"));

    void RunUntil(Func<bool> isDone)
    {
        var watch = Stopwatch.StartNew();
        while (!isDone())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, "Nothing more happens. " + string.Join('\n', m_events.Concat(m_errors)));
            m_game.Step(1 / 30.0);
            Thread.Sleep(1);
        }
    }

    void RunToTheEnd() => RunUntil(() => !ApiManager.isBusy.Value);

    [Theory]
    [InlineData(PacketProtocolCode.JSON, PacketEncryptCode.OFF)]
    [InlineData(PacketProtocolCode.JSON, PacketEncryptCode.ON)]
    [InlineData(PacketProtocolCode.MSG_PACK, PacketEncryptCode.OFF)]
    [InlineData(PacketProtocolCode.MSG_PACK, PacketEncryptCode.ON)]
    public void RequestAndAnswerInEveryForm(PacketProtocolCode protocol, PacketEncryptCode encrypt)
    {
        Use(protocol, encrypt);
        m_server.AnswerWith(new PingResponse { text = "九回裏、二死満塁" }, Key);
        Send("打者");
        RunToTheEnd();
        Assert.Equal(["打者: 九回裏、二死満塁"], m_events);
        var call = Assert.Single(m_server.Calls);
        Assert.Equal("/kiv/api/ping", call.Path);
        Assert.Equal("打者", call.Packet<PingRequest>(Key).text);
    }

    [Fact]
    public void StoresSeeTheAnswerBeforeTheCallerAndLateOnesAtOnce()
    {
        using var early = PingRequest.response.Subscribe(response => m_events.Add($"store: {response.text}"));
        Send();
        RunToTheEnd();
        using var late = PingRequest.response.Subscribe(response => m_events.Add($"late: {response.text}"));
        Assert.Equal(["store: pong", "ping: pong", "late: pong"], m_events);
    }

    [Fact]
    public void AFailingStoreDoesNotTurnSuccessIntoFailure()
    {
        using var store = PingRequest.response.Subscribe(_ => throw new InvalidOperationException("store"));
        Send();
        RunToTheEnd();
        Send("again");
        RunToTheEnd();
        Assert.Equal(["ping: pong", "again: pong"], m_events);
        Assert.Equal(2, m_errors.Count(error => error.Contains("store")));
    }

    [Fact]
    public void OneRequestAtATime()
    {
        var announced = 0;
        void Count(Type _) => announced++;
        ApiManager.OnFetch += Count;
        var inFlight = 0;
        var most = 0;
        m_server.Answer = async (call, response) =>
        {
            most = Math.Max(most, Interlocked.Increment(ref inFlight));
            await Task.Delay(20);
            Interlocked.Decrement(ref inFlight);
            return "{}"u8.ToArray();
        };
        // The first caller lets go of its subscription as soon as it has its answer, and asks again.
        IDisposable? first = null;
        first = new PingRequest().Request(_ =>
        {
            first!.Dispose();
            m_events.Add("first");
            Send("fourth");
        });
        Send("second");
        Send("third");
        Assert.Equal(3, announced);
        RunUntil(() => m_events.Count == 4);
        RunToTheEnd();
        ApiManager.OnFetch -= Count;
        Assert.Equal(1, most);
        Assert.Equal("first", m_events[0]);
    }

    [Fact]
    public void FailedAttemptsAreRepeatedUnderOneKey()
    {
        var answer = m_server.Answer;
        m_server.Answer = (call, response) =>
        {
            if (m_server.Calls.Count == 3)
                return answer(call, response);
            response.StatusCode = 500;
            return Task.FromResult<byte[]>([]);
        };
        Send();
        RunToTheEnd();
        Assert.Equal(["ping: pong"], m_events);
        Assert.Equal(3, m_server.Calls.Count);
        var key = Assert.Single(m_server.Calls.Select(call => call.Headers["Idempotency-Key"]).Distinct());

        Send();
        RunToTheEnd();
        Assert.NotEqual(key, m_server.Calls.Last().Headers["Idempotency-Key"]);
    }

    public static TheoryData<string, int, string> Failures => new()
    {
        { "maintenance", 503, "resting" },
        { "silence", -1, "The server does not answer in time." },
        { "refusal", 1001, "日付が変わりました" },
        { "rubbish", -1, "This is no PingResponse" },
    };

    [Theory, MemberData(nameof(Failures))]
    public void EveryFailureReachesCallerAndLogOnce(string kind, int status, string text)
    {
        if (kind == "refusal")
            m_server.AnswerWith(new PingResponse { info = { code = 1001, msg = text, serverTime = 5000, isNewSession = true, sessionId = "new", token = "t" } }, Key);
        else
            m_server.Answer = async (_, response) =>
            {
                if (kind == "silence")
                    await Task.Delay(1500);
                response.StatusCode = kind == "maintenance" ? 503 : 200;
                return "resting"u8.ToArray();
            };
        var logs = new List<ApiLog?>();
        using var log = ApiManager.apiLog.Skip(1).Subscribe(logs.Add);

        Send(seconds: kind == "silence" ? 1 : 10);
        RunToTheEnd();

        Assert.StartsWith($"ping: {status} {text}", Assert.Single(m_events));
        Assert.Equal(status, Assert.IsType<ApiRequestError>(Assert.Single(logs)!.response).StatusCode);
        Assert.Equal(kind is "maintenance" or "silence" ? 3 : 1, m_server.Calls.Count);
        if (kind == "refusal")
        {
            Assert.Equal(("new", "t"), (ApiManager.instance.requestMeta.sessionId, ApiManager.instance.requestMeta.token));
            m_game.Step(0);
            Assert.Equal(5000, ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue));
        }
    }

    [Fact]
    public void AThrowingCallbackIsToldAndTheNextRequestWorks()
    {
        new PingRequest().Request(_ => throw new InvalidOperationException("oops"), error => m_events.Add($"{error.StatusCode} {error.Text}"));
        RunToTheEnd();
        Send();
        RunToTheEnd();
        Assert.Equal(["-1 oops", "ping: pong"], m_events);
    }

    [Fact]
    public void DisposingCancels()
    {
        var arrived = new TaskCompletionSource();
        m_server.Answer = async (_, _) =>
        {
            arrived.TrySetResult();
            await Task.Delay(300);
            return "{}"u8.ToArray();
        };
        var inFlight = Send("in flight");
        var waiting = Send("waiting");
        waiting.Dispose();
        RunUntil(() => arrived.Task.IsCompleted);
        inFlight.Dispose();
        m_game.Step(1 / 30.0);
        Assert.False(ApiManager.isBusy.Value);
        for (var i = 0; i < 5; i++)
            m_game.Step(1 / 30.0);
        Assert.Empty(m_events);
        Assert.Single(m_server.Calls);
    }

    [Fact]
    public void AStreamAsksOncePerSubscriberAndEndsInValueOrError()
    {
        var stream = new PingRequest().RequestAsObservable();
        Assert.Empty(m_server.Calls);
        stream.Subscribe(response => m_events.Add(response.text), result => m_events.Add(result.IsSuccess ? "done" : "failed"));
        RunToTheEnd();
        m_server.Answer = (_, _) => Task.FromResult("?"u8.ToArray());
        stream.Subscribe(response => m_events.Add(response.text), result => m_events.Add(result.Exception!.GetType().Name));
        RunToTheEnd();
        Assert.Equal(["pong", "done", nameof(ApiRequestError)], m_events);
    }

    [Fact]
    public void AnotherPlayerGetsNoAnswersOfTheLastOne()
    {
        Send();
        RunToTheEnd();
        ApiManager.Initialize(new ApiRequestMeta { uid = "player", playerId = "8" });
        Assert.Null(PingRequest.response.Value);
    }
}
