/*
 * Tests the request console in two halves: RequestForm, which turns request types into editable
 * text and back, and the screen that sends such text. The screen test starts a local server,
 * points the client at it, and works the console through a Driver as a user would. Answers are
 * read from the log file that the console writes.
 */
using Kiv.Client.DevTools;
using Kiv.Engine.Controls;
using Kiv.GameDriver;
using Kiv.LocalServer;
using Kiv.Protocol;
using Kiv.Tests;
using Xunit;

namespace Kiv.Client.Tests.DevTools;

public class RequestConsoleTests
{
    [Fact]
    public void Every_request_can_be_written_as_text_and_read_back()
    {
        // Starts from the default text of a type, reads it into a request and writes that again; a
        // field lost on the way makes the texts differ.
        foreach (var type in RequestForm.Requests)
            Assert.Equal(RequestForm.Write(type), RequestForm.Write(RequestForm.Read(type, RequestForm.Write(type))));

        // The id ends up in the address, so reading must set it before url is asked for.
        var read = (ClubChatReadRequestPacket)RequestForm.Read(typeof(ClubChatReadRequestPacket), """{ "messageId": 12 }""");
        Assert.EndsWith("club/chat/read/12", read.url);
    }

    [Fact]
    public void A_request_goes_out_as_it_is_written()
    {
        using var errors = Errors.Collect();
        var folder = Path.Combine(OwnDataFolder.Path, "console-server");
        using var server = LocalGameServer.Start(new()
        {
            DataFile = Path.Combine(folder, "server.db"),
            CacheFolder = folder, PrepareBundles = false, IsDevelopment = true,
        });
        // The address is known once the server has started, and it must be in place before the
        // first request.
        KivApiConstants.AppVerDomain = server.Address;
        var driver = new Driver();
        UIScreenApiTest.Open(Task.CompletedTask);
        driver.WaitFor("Send");
        driver.WaitForRest();

        Assert.Contains("\"message\": \"こんにちは\"", Send("""{ "message": "こんにちは" }"""));
        driver.Find<InputField>("debug-error-code").Text = "1506";
        Assert.Contains("\"StatusCode\": 1506", Send("""{ "message": "" }"""));
        driver.Find<InputField>("debug-error-code").Text = "0";
        // The cut-off text can't be read as a request. The log still shows 1506 from the answer
        // before, though the code is back at 0.
        Assert.Contains("\"StatusCode\": 1506", Send("""{ "message": """));

        var isOn = true;
        // The switch has no state of its own here: it reads isOn through the first function and
        // writes it through the second.
        driver.Find<ApiTestHeaderPresenter>("Headers").RegisterBool("flag", () => isOn, on => isOn = on);
        driver.StepSeconds(0.2);
        Assert.True(isOn);
        driver.TapIn("flag", "Switch");
        driver.StepSeconds(0.2);
        Assert.False(isOn);

        string Send(string body)
        {
            // Waits until loading is over before it reads the file, which would otherwise hold the
            // previous answer.
            driver.Find<InputField>("Body").Text = body;
            driver.Tap("Send");
            driver.WaitForLoading();
            return File.ReadAllText(Path.Combine(KivSettings.DataFolder, "console", "ApiLog_ResponsePacket.txt"));
        }
    }
}
