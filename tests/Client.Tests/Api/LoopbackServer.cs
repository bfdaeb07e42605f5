/*
 * Runs a small web server inside the test process, so that client code can be tried over real
 * HTTP. The handler reads each request into a Call, queues it in Calls, and writes back the bytes
 * that Answer returns. A test must set Answer, directly or through AnswerWith, before the client
 * calls, since the first delegate only throws. A Call can also unpack its own body, with the form
 * and Iv taken from its headers.
 */
using System.Collections.Concurrent;
using Kiv.Protocol;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Kiv.Client.Tests.Api;

sealed record Call(string Path, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    public T Packet<T>(string key) => ObjectParser.Deserialize<T>(Body, Form, key, Iv);

    /// <summary>
    /// Made anew from the uid header; a call without that header counts as having an empty uid.
    /// </summary>
    public string Iv => ApiRequestMeta.DeriveIv(Headers.GetValueOrDefault("uid", ""));

    public ApiResponseMeta Form
    {
        get
        {
            var form = new ApiResponseMeta();
            form.FromDictionary(Headers);
            return form;
        }
    }
}

/// <summary>Answers with the game's own packets over real HTTP, or with whatever a test wants to see survived.</summary>
sealed class LoopbackServer : IDisposable
{
    readonly WebApplication _app;

    /// <summary>The answer to each call; its status is 200 unless the test sets it.</summary>
    public Func<Call, HttpResponse, Task<byte[]>> Answer { get; set; } = (_, _) => throw new InvalidOperationException("No answer is set.");

    public ConcurrentQueue<Call> Calls { get; } = new();

    public string Address { get; }

    public LoopbackServer()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system pick a free port, so several servers can run side by side. The
        // real port is known only once the server has started.
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        _app = builder.Build();
        _app.Run(async context =>
        {
            using var body = new MemoryStream();
            await context.Request.Body.CopyToAsync(body);
            var headers = context.Request.Headers.ToDictionary(header => header.Key,
                header => header.Value.ToString(), StringComparer.OrdinalIgnoreCase);
            var call = new Call(context.Request.Path, headers, body.ToArray());
            // Queued before the answer is made, so a call is on record even when Answer throws.
            Calls.Enqueue(call);
            await context.Response.Body.WriteAsync(await Answer(call, context.Response));
        });
        _app.StartAsync().Wait();
        Address = _app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
    }

    /// <summary>Answers every call with this packet, in the form that the call came in.</summary>
    public void AnswerWith(ApiResponsePacket packet, string key) => Answer = (call, response) =>
    {
        // The body below is written in the call's form, so the headers must name that same form. A
        // call that lacks either header fails here, because the indexer throws on a missing key.
        response.Headers["packet-protocol"] = call.Headers["packet-protocol"];
        response.Headers["packet-encrypt"] = call.Headers["packet-encrypt"];
        response.Headers["time-zone-code"] = "JST";
        return Task.FromResult(ObjectParser.Serialize(packet, call.Form, key, call.Iv));
    };

    public void Dispose() => _app.DisposeAsync().AsTask().Wait();
}
