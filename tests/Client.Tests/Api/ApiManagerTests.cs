/*
 * Tests the request pipeline from the packet to the callbacks against a loopback server. The
 * constructor points the client at that server, empties the answer streams and sets a default
 * reply of "pong". Send makes a request and writes its outcome into _events, and RunUntil steps
 * the game until the outcome is there, since answers are delivered while the loop runs. The tests
 * then compare _events, the calls the server saw and the collected errors. ApiManager and the
 * streams are static, so state can pass from one test to the next unless it is reset.
 */
using System.Diagnostics;
using Kiv.Client.Api;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Api;

public sealed class ApiManagerTests : IDisposable
{
    /// <summary>
    /// Both ends share this key: Use gives it to the client, AnswerWith and Packet take it on the
    /// server's side.
    /// </summary>
    const string Key = "0123456789abcdef";

    sealed class PingResponse : ApiResponsePacket
    {
        [Wire(1)] public string text = "";
    }

    [ApiPost("ping")]
    sealed class PingRequest : ApiRequest<PingRequest, PingResponse>
    {
        [Wire(0)] public string text = "";
        /// <summary>
        /// Has no Wire number. It exists to feed the timeout property, so a test can shorten the
        /// wait to one second.
        /// </summary>
        public int seconds = 10;
        public override int timeout => seconds;
    }

    readonly LoopbackServer _server = new();
    readonly Game _game = new();
    readonly List<string> _events = [];
    readonly Errors _errors = Errors.Collect();

    /// <summary>
    /// xUnit creates a new instance for each test case, so this setup comes before every one of
    /// them.
    /// </summary>
    public ApiManagerTests()
    {
        KivApiConstants.ApiServerDomain = _server.Address;
        // PingRequest.response outlives a test and hands its last value to new subscribers.
        // Without clearing it, a test that subscribes early would first see the "pong" of an
        // earlier one.
        ResponseStreams.ClearAll();
        Use(PacketProtocolCode.JSON, PacketEncryptCode.OFF);
        _server.AnswerWith(new PingResponse { text = "pong" }, Key);
    }

    public void Dispose()
    {
        _errors.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// The content type follows the protocol, so the two can't disagree. The session starts as
    /// "old" so that a test can see it replaced.
    /// </summary>
    static void Use(PacketProtocolCode protocol, PacketEncryptCode encrypt) => ApiManager.Initialize(new ApiRequestMeta
    {
        uid = "player", playerId = "7", key = Key, packetProtocolCode = protocol, packetEncryptCode = encrypt, sessionId = "old",
        contentTypeCode = protocol == PacketProtocolCode.JSON ? ContentTypeCode.JSON_UTF8 : ContentTypeCode.OCTET_STREAM,
    });

    /// <summary>
    /// Success is logged as "ping: pong", failure as "ping: 503 resting". Disposing the returned
    /// subscription cancels the request.
    /// </summary>
    IDisposable Send(string name = "ping", int seconds = 10) => new PingRequest { text = name, seconds = seconds }.Request(
        response => _events.Add($"{name}: {response.text}"), error => _events.Add($"{name}: {error.StatusCode} {error.Text}"));

    /// <summary>
    /// Drives the game in frames of 1/30 s and sleeps a millisecond in between, which gives the
    /// server's threads time to answer. The limit of 60 seconds is real time; when it is reached,
    /// the message lists the events and errors so far.
    /// </summary>
    void RunUntil(Func<bool> isDone)
    {
        var watch = Stopwatch.StartNew();
        while (!isDone())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 60, "Nothing more happens. " + string.Join('\n', _events.Concat(_errors)));
            _game.Step(1 / 30.0);
            Thread.Sleep(1);
        }
    }

    /// <summary>
    /// Relies on a request making the manager busy at once. If it became busy a frame later, this
    /// would return before anything was sent.
    /// </summary>
    void RunToTheEnd() => RunUntil(() => !ApiManager.isBusy.Value);

    [Theory]
    [InlineData(PacketProtocolCode.JSON, PacketEncryptCode.OFF)]
    [InlineData(PacketProtocolCode.JSON, PacketEncryptCode.ON)]
    [InlineData(PacketProtocolCode.MSG_PACK, PacketEncryptCode.OFF)]
    [InlineData(PacketProtocolCode.MSG_PACK, PacketEncryptCode.ON)]
    public void Request_and_answer_in_every_form(PacketProtocolCode protocol, PacketEncryptCode encrypt)
    {
        Use(protocol, encrypt);
        // Text outside ASCII goes both ways, so a wrong encoding in either direction shows up.
        _server.AnswerWith(new PingResponse { text = "九回裏、二死満塁" }, Key);
        Send("打者");
        RunToTheEnd();
        Assert.Equal(["打者: 九回裏、二死満塁"], _events);
        var call = Assert.Single(_server.Calls);
        Assert.Equal("/kiv/api/ping", call.Path);
        Assert.Equal("打者", call.Packet<PingRequest>(Key).text);
    }

    [Fact]
    public void The_servers_clock_goes_on_while_no_frame_runs()
    {
        Send();
        RunToTheEnd();
        // 1000 plus 3600 real seconds makes 4600, although the game itself advances by just 0.25
        // s.
        ApiTimeUtil.SetServerTime(1000);
        _game.Step(0.25, realSeconds: 3600);
        Assert.Equal(ApiTimeUtil.ToDateTime(4600), ApiTimeUtil.UtcNow.CurrentValue);
    }

    [Fact]
    public void Stores_see_the_answer_before_the_caller_and_late_ones_at_once()
    {
        // The stream is still empty at this point and hands nothing over, so "store: pong" is the
        // first event.
        using var early = PingRequest.response.Subscribe(response => _events.Add($"store: {response.text}"));
        Send();
        RunToTheEnd();
        // No frame runs after this line, so "late: pong" has to come during Subscribe itself.
        using var late = PingRequest.response.Subscribe(response => _events.Add($"late: {response.text}"));
        Assert.Equal(["store: pong", "ping: pong", "late: pong"], _events);
    }

    [Fact]
    public void A_failing_store_does_not_turn_success_into_failure()
    {
        // Sending twice shows that the throwing subscription stays alive: both answers reach it,
        // which gives two logged errors, and both callers still get their "pong".
        using var store = PingRequest.response.Subscribe(_ => throw new InvalidOperationException("store"));
        Send();
        RunToTheEnd();
        Send("again");
        RunToTheEnd();
        Assert.Equal(["ping: pong", "again: pong"], _events);
        Assert.Equal(2, _errors.Count(error => error.Contains("store")));
    }

    [Fact]
    public void One_request_at_a_time()
    {
        var announced = 0;
        void Count(Type _) => announced++;
        ApiManager.OnFetch += Count;
        // Counts the requests open at the server. The delay of 20 ms keeps each one open long
        // enough for a second one to overlap if the client let it.
        var inFlight = 0;
        var most = 0;
        _server.Answer = async (call, response) =>
        {
            most = Math.Max(most, Interlocked.Increment(ref inFlight));
            await Task.Delay(20);
            Interlocked.Decrement(ref inFlight);
            return "{}"u8.ToArray();
        };
        // The first caller lets go of its subscription as soon as it has its answer, and asks again.
        IDisposable? first = null;
        // The callback runs in a later frame, when first has been assigned. It disposes its own
        // subscription and sends again from inside the delivery, where a queue is easily upset.
        first = new PingRequest().Request(_ =>
        {
            first!.Dispose();
            _events.Add("first");
            Send("fourth");
        });
        Send("second");
        Send("third");
        // No frame has run yet, so requests are announced when they are made and not when their
        // turn comes. The fourth is made later, in the callback.
        Assert.Equal(3, announced);
        RunUntil(() => _events.Count == 4);
        RunToTheEnd();
        // OnFetch is static, so a handler left on it would go on counting in later tests.
        ApiManager.OnFetch -= Count;
        Assert.Equal(1, most);
        Assert.Equal("first", _events[0]);
    }

    [Fact]
    public void Failed_attempts_are_repeated_under_one_key()
    {
        var answer = _server.Answer;
        _server.Answer = (call, response) =>
        {
            // The count includes the current call: the first and second attempts get status 500,
            // the third gets the "pong" saved above.
            if (_server.Calls.Count == 3)
                return answer(call, response);
            response.StatusCode = 500;
            return Task.FromResult<byte[]>([]);
        };
        Send();
        RunToTheEnd();
        Assert.Equal(["ping: pong"], _events);
        Assert.Equal(3, _server.Calls.Count);
        var key = Assert.Single(_server.Calls.Select(call => call.Headers["Idempotency-Key"]).Distinct());

        // The count is past 3 now, so this request is answered with 500 throughout. Just its key
        // is of interest.
        Send();
        RunToTheEnd();
        Assert.NotEqual(key, _server.Calls.Last().Headers["Idempotency-Key"]);
    }

    [Theory]
    [InlineData(PacketEncryptCode.OFF)]
    [InlineData(PacketEncryptCode.ON)]
    public void What_was_asked_without_an_answer_keeps_its_key_until_the_player_has_moved_on(PacketEncryptCode encrypt)
    {
        Use(PacketProtocolCode.JSON, encrypt);
        var answer = _server.Answer;
        // Calls 0 and 1: the first "buy" gets rubbish back, so the second must reuse its key.
        Assert.Equal(KeyOf("buy", isLost: true), KeyOf("buy"));
        Assert.NotEqual(KeyOf("buy", isLost: true), KeyOf("something else"));
        // Call 2 was a lost "buy" and call 3 something else. Arguments are evaluated from left to
        // right, so the key of call 2 is read before KeyOf makes call 4, which must have a new
        // one.
        Assert.NotEqual(_server.Calls.ElementAt(2).Headers["Idempotency-Key"], KeyOf("buy"));

        var lost = KeyOf("post", isLost: true);
        // After 600 seconds of game time the lost wish is no longer continued, and the same text
        // gets a new key.
        _game.Step(600);
        Assert.NotEqual(lost, KeyOf("post"));

        // Runs a whole request and returns the key of the last call. An answer that can't be read
        // counts as none, which is how a wish gets lost.
        string KeyOf(string wish, bool isLost = false)
        {
            _server.Answer = isLost ? (_, _) => Task.FromResult("rubbish"u8.ToArray()) : answer;
            Send(wish);
            RunToTheEnd();
            return _server.Calls.Last().Headers["Idempotency-Key"];
        }
    }

    /// <summary>
    /// Kind, expected status and start of the expected text. A status of -1 marks failures for
    /// which the server gave no code of its own; the rubbish even arrives with HTTP 200.
    /// </summary>
    public static TheoryData<string, int, string> Failures => new()
    {
        { "maintenance", 503, "resting" },
        { "silence", -1, "The server does not answer in time." },
        { "refusal", 1001, "日付が変わりました" },
        { "rubbish", -1, "This is no PingResponse" },
    };

    [Theory, MemberData(nameof(Failures))]
    public void Every_failure_reaches_caller_and_log_once(string kind, int status, string text)
    {
        // A refusal is a well-formed answer with an error code inside. The other kinds differ in
        // delay and HTTP status, and the body "resting" is the rubbish when it comes with 200.
        if (kind == "refusal")
            _server.AnswerWith(
                new PingResponse { info = { code = 1001, msg = text, serverTime = 5000,
                    isNewSession = true, sessionId = "new", token = "t" } }, Key);
        else
            _server.Answer = async (_, response) =>
            {
                // 1.5 s is longer than the timeout of 1 s that this kind is sent with.
                if (kind == "silence")
                    await Task.Delay(1500);
                response.StatusCode = kind == "maintenance" ? 503 : 200;
                return "resting"u8.ToArray();
            };
        var logs = new List<ApiLog?>();
        // A new subscriber first gets the current log entry. Skipping it leaves the entries of
        // this request.
        using var log = ApiManager.apiLog.Skip(1).Subscribe(logs.Add);

        Send(seconds: kind == "silence" ? 1 : 10);
        RunToTheEnd();

        Assert.StartsWith($"ping: {status} {text}", Assert.Single(_events));
        Assert.Contains(nameof(PingRequest), Assert.Single(_errors));
        Assert.Equal(status, Assert.IsType<ApiRequestError>(Assert.Single(logs)!.response).StatusCode);
        // Maintenance and silence are tried three times, while a refusal or an unreadable answer
        // is final after one call.
        Assert.Equal(kind is "maintenance" or "silence" ? 3 : 1, _server.Calls.Count);
        if (kind == "refusal")
        {
            // The session and token of a refused answer are taken over all the same, and so is its
            // server time.
            Assert.Equal(("new", "t"), (ApiManager.instance.requestMeta.sessionId, ApiManager.instance.requestMeta.token));
            _game.Step(0);
            Assert.Equal(5000, ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue));
        }
    }

    [Fact]
    public void A_throwing_callback_is_told_and_the_next_request_works()
    {
        // An exception in the success callback goes to the error callback of the same request,
        // with status -1 and the exception's message as text.
        new PingRequest().Request(_ => throw new InvalidOperationException("oops"),
            error => _events.Add($"{error.StatusCode} {error.Text}"));
        RunToTheEnd();
        Send();
        RunToTheEnd();
        Assert.Equal(["-1 oops", "ping: pong"], _events);
    }

    [Fact]
    public void Disposing_cancels()
    {
        // Completes when the first request has reached the server, so that it is cancelled in
        // flight and not while still queued.
        var arrived = new TaskCompletionSource();
        _server.Answer = async (_, _) =>
        {
            arrived.TrySetResult();
            await Task.Delay(300);
            return "{}"u8.ToArray();
        };
        var inFlight = Send("in flight");
        var waiting = Send("waiting");
        // Cancelled before its turn, so it must not reach the server: one call is expected at the
        // end.
        waiting.Dispose();
        RunUntil(() => arrived.Task.IsCompleted);
        inFlight.Dispose();
        _game.Step(1 / 30.0);
        Assert.False(ApiManager.isBusy.Value);
        // Further frames give a late callback or a second call the chance to show up.
        for (var i = 0; i < 5; i++)
            _game.Step(1 / 30.0);
        Assert.Empty(_events);
        Assert.Single(_server.Calls);
    }

    [Fact]
    public void A_stream_asks_once_per_subscriber_and_ends_in_value_or_error()
    {
        // Creating the stream sends nothing; each Subscribe makes a request of its own.
        var stream = new PingRequest().RequestAsObservable();
        Assert.Empty(_server.Calls);
        stream.Subscribe(response => _events.Add(response.text), result => _events.Add(result.IsSuccess ? "done" : "failed"));
        RunToTheEnd();
        _server.Answer = (_, _) => Task.FromResult("?"u8.ToArray());
        // In R3 a failure ends the stream through the completion result, so the error is read from
        // result.Exception and no value comes before it.
        stream.Subscribe(response => _events.Add(response.text), result => _events.Add(result.Exception!.GetType().Name));
        RunToTheEnd();
        Assert.Equal(["pong", "done", nameof(ApiRequestError)], _events);
    }

    [Fact]
    public void A_request_without_a_body_names_its_form_and_fails_when_nobody_asks()
    {
        _server.AnswerWith(new TeamInfoResponsePacket(), Key);
        ApiManager.instance.requestMeta.playerId = "nobody";
        new TeamInfoRequestPacket().Request(_ => _events.Add("answered"), error => _events.Add($"{error.StatusCode}"));
        RunToTheEnd();
        // The server was asked once, yet the caller gets -1 and the stream stays empty: a failed
        // answer is not published.
        Assert.Equal(["-1"], _events);
        Assert.Null(TeamInfoRequestPacket.response.Value);
        Assert.Equal(ApiConstants.CONTENT_TYPE_JSON, Assert.Single(_server.Calls).Headers["Content-Type"]);
    }

    [Fact]
    public void Another_player_gets_no_answers_of_the_last_one()
    {
        Send();
        RunToTheEnd();
        // The uid stays the same while playerId goes from 7 to 8, and the answer kept for player 7
        // must be gone.
        ApiManager.Initialize(new ApiRequestMeta { uid = "player", playerId = "8" });
        Assert.Null(PingRequest.response.Value);
    }
}
