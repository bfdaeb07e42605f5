/*
 * Checks that the server turns away odd requests with the right HTTP status, and that useless
 * settings are reported by name. The requests are written by hand to a socket, which leaves the
 * Host header and the length free to contradict what follows.
 */
using System.Net.Sockets;
using System.Text;

namespace Kiv.LocalServer.Tests;

/// <summary>Requests that do not come from the game, and settings that nobody can mean.</summary>
public class StrangerTests
{
    [Theory]
    [InlineData("GET /web", "127.0.0.1", 0, 404)]
    [InlineData("GET /web/notice", "127.0.0.1", 0, 200)]
    [InlineData("GET /web/notice", "somebody.example", 0, 421)]
    [InlineData("POST /kiv/api/login", "127.0.0.1", 28_000_000, 413)]
    public void Strange_requests_are_turned_away_before_they_are_read(string request, string host, int length, int status)
    {
        using var server = new TestServer();
        var address = new Uri(server.Server.Address);
        using var client = new TcpClient(address.Host, address.Port);
        var stream = client.GetStream();
        // No body is ever sent. For the announced 28,000,000 bytes the 413 must therefore come
        // from the header alone; a server that waited for the body would leave ReadLine hanging.
        stream.Write(Encoding.ASCII.GetBytes($"{request} HTTP/1.1\r\nHost: {host}:{address.Port}\r\nContent-Length: {length}\r\n\r\n"));
        using var reader = new StreamReader(stream);
        Assert.StartsWith($"HTTP/1.1 {status} ", reader.ReadLine());
    }

    /// <summary>
    /// Covers text that is no time span as well as values that can be read but lie out of range,
    /// such as a port above 65535.
    /// </summary>
    [Theory]
    [InlineData("WeekLength", "soon")]
    [InlineData("WeekLength", "00:00:00")]
    [InlineData("Port", "70000")]
    [InlineData("Speed", "0")]
    public void A_setting_that_cannot_be_used_is_named(string name, string value)
    {
        var problem = Assert.Throws<SettingsException>(() => LocalServerOptions.FromSettings($"--{name}", value));
        Assert.Contains(name, problem.Message);
        Assert.DoesNotContain('\n', problem.Message);
    }
}
