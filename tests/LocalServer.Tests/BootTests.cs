/*
 * Sends the requests of a starting client through a TestPlayer to a TestServer and checks the
 * answers. One test follows the whole start, from the refused first login to the shop, and limits
 * how long the wrapped answers may take. Another holds up the making of the pictures with a source
 * that blocks, to see that other requests still get through. The last moves the server's clock
 * over a week of logins.
 */
using System.Diagnostics;
using Kiv.Content.Pictures;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

/// <summary>
/// xUnit never runs such a collection beside others, so other tests cannot slow down what is timed
/// below.
/// </summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public class Alone;

[Collection(nameof(Alone))]
public class BootTests
{
    /// <summary>
    /// The trait lets a filter pick this test or leave it out.
    /// </summary>
    [Fact, Trait("Runs", "alone")]
    public void Everything_the_start_of_the_game_asks_for_is_answered()
    {
        using var server = new TestServer();
        var player = new TestPlayer(server, "device-0001");
        // Without a team there is no login, so the registration has to come before everything that
        // follows.
        Assert.Equal((int)eKivApiErrorCode.TEAM_NOT_FOUND, player.Refused(new LoginRequestPacket()));
        player.Send(new RegistRequestPacket("テストナイン", 1990, 4, 1, "", -1));
        var login = player.Send(new LoginRequestPacket());
        Assert.Equal(7, login.seasonLoginBonusResponseEntity.seasonLoginBonusRewardList.Count);
        Assert.Empty(player.Send(new LoginRequestPacket()).seasonLoginBonusResponseEntity.seasonLoginBonusRewardList);

        var slow = new List<string>();
        // Sends up to 21 times and returns the first response that took 20 ms or less. After the
        // last slow try it notes the time instead of failing, so that one run names each slow
        // request. Wrap only what may be sent repeatedly.
        T Timed<T>(Func<T> send)
        {
            // Some tries, as other programs want the processor, too.
            for (var attempt = 0; ; attempt++)
            {
                var watch = Stopwatch.StartNew();
                var response = send();
                if (watch.ElapsedMilliseconds <= 20)
                    return response;
                if (attempt < 20)
                    continue;
                slow.Add($"{typeof(T).Name} {watch.ElapsedMilliseconds} ms");
                return response;
            }
        }
        Assert.False(Timed(() => player.Send(new TermsCheckRequestPacket())).isUpdate);
        var version = Timed(() => player.Send(new MasterVersionRequestPacket(-1)));
        Assert.True(version.modified);
        Assert.False(player.Send(new MasterVersionRequestPacket(version.masterDataVersion)).modified);
        Assert.Equal(version.masterDataVersion, player.Send(new MasterDataRequestPacket()).masterDataVersion);
        Timed(() => player.Send(new MasterSystemDataRequestPacket()));
        var home = Timed(() => player.Send(new HomeRequestPacket()));
        Assert.Equal(36, home.regularSeriesInfoList.Count);
        Assert.Equal(1, home.regularSeriesInfoList.Count(s => s.matchStatus == (int)eMatchStatusCode.AFTER));
        Assert.True(home.nextWeekMatchTime > home.info.serverTime);
        Timed(() => player.Send(new TeamInfoRequestPacket()));
        Timed(() => player.Send(new StockInfoRequestPacket()));
        Timed(() => player.Send(new RecordAllRequestPacket()));
        Timed(() => player.Send(new MissionListRequestPacket()));
        Timed(() => player.Send(new RegularInfoRequestPacket()));
        Timed(() => player.Send(new LeagueRankRequestPacket()));
        Assert.Equal(12, Timed(() => player.Send(new TransferInfoRequestPacket())).marketTransferTeamPlayerList.Count);
        Timed(() => player.Send(new ShopInfoRequestPacket()));
        Timed(() => player.Send(new EcListRequestPacket()));
        Timed(() => player.Send(new ShopFormationListUpRequestPacket()));
        Assert.Empty(slow);
    }

    /// <summary>Pictures that nobody finishes, and for which there is no room at last.</summary>
    sealed class Unfinished : IPictureSource
    {
        /// <summary>
        /// Once set it stays set, so later reads of Pictures fail without waiting.
        /// </summary>
        public ManualResetEventSlim GivesUp { get; } = new();
        public int Tries { get; private set; }

        public IReadOnlyCollection<PictureName> Pictures
        {
            get
            {
                Tries++;
                GivesUp.Wait();
                // The second argument becomes the HResult, by which a full disk can be told from
                // other failures on either platform.
                throw new IOException("No space left on device", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28);
            }
        }

        public byte[] Encode(PictureName picture) => [];
    }

    [Fact]
    public async Task While_the_pictures_are_made_everything_else_is_answered()
    {
        var pictures = new Unfinished();
        using var server = new TestServer(o => o with { Pictures = pictures });
        var player = server.NewPlayer();
        // Needs a task of its own, as the answer does not come before GivesUp is set further down.
        var waiting = Task.Run(() => player.Try(new ResourceUrlRequestPacket()).info);
        await Task.Delay(300, TestContext.Current.CancellationToken);
        player.Send(new HomeRequestPacket());
        Assert.False(waiting.IsCompleted);
        pictures.GivesUp.Set();
        var refusal = await waiting;
        Assert.Equal((int)eKivApiErrorCode.ERROR, refusal.code);
        Assert.Contains("ディスクの空き容量", refusal.msg);

        // The failure is not kept: another request makes a second try, which fails at once.
        player.Refused(new ResourceUrlRequestPacket());
        Assert.Equal(2, pictures.Tries);
    }

    [Fact]
    public void A_week_of_login_bonuses_shows_as_received_only_what_was_given()
    {
        using var server = new TestServer(); // a Monday
        var player = new TestPlayer(server, "device-0001");
        player.Send(new RegistRequestPacket("テストナイン", 1990, 4, 1, "", -1));
        // Waits add up: Monday, Tuesday, Thursday, Sunday, Monday. A login shows the days given
        // before it, so Thursday shows 2 and 3 but not the missed Wednesday. Sunday has code 1 and
        // begins a new, empty week.
        foreach (var (days, received) in new[] { (0, ""), (1, "2"), (2, "23"), (3, ""), (1, "1") })
        {
            server.Wait(TimeSpan.FromDays(days));
            var week = player.Send(new LoginRequestPacket()).seasonLoginBonusResponseEntity.seasonLoginBonusRewardList;
            Assert.Equal(received, string.Concat(week.Where(day => day.isReceived).Select(day => day.dayOfWeekCode)));
        }
    }
}
