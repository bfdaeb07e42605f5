/*
 * Tests how failed requests are shown to the player. Fail writes a failure straight into
 * ApiManager.apiLog, without a server, and the GameErrorManager added in the constructor reacts to
 * it during the next frames. Seen waits until the interface is at rest and renders screen, dialog
 * and toast as one string, which the tests compare. The log, the fetch event and the reachability
 * check are static, so the constructor sets them up for each test and Dispose puts the last two
 * back.
 */
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Client.UI;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Api;

public sealed class GameErrorManagerTests : IDisposable
{
    readonly Driver _driver = new();
    /// <summary>
    /// Field initializers run before the constructor body, so this keeps the check that was in
    /// place before the test's own replaces it.
    /// </summary>
    readonly Func<bool> _reachable = GameErrorManager.IsNetworkReachable;
    readonly List<Type> _sent = [];
    readonly SceneObject _errors = new("Errors");

    public GameErrorManagerTests()
    {
        // Cleared before the manager is added, so that it doesn't react to a failure from an
        // earlier test.
        ApiManager.apiLog.Value = null;
        ApiManager.OnFetch += _sent.Add;
        GameErrorManager.IsNetworkReachable = () => true;
        UIStage.Open("Shop");
        _driver.Game.Templates.AddAssembly(typeof(GameErrorManagerTests).Assembly);
        _driver.Game.Templates.Add("ScreenA.xml", "<ScreenA/>");
        // Every screen is an empty one here: the real ones would go on to the next.
        var scenes = _driver.Game.Scenes;
        // Kept in a local because the replacement calls it. Reading scenes.Source inside the
        // lambda would make it call itself without end.
        var source = scenes.Source!;
        scenes.Source = _ => source("ScreenA");
        _driver.Game.Scenes.Lasting.Add(_errors);
        _errors.AddComponent<GameErrorManager>();
    }

    public void Dispose()
    {
        GameErrorManager.IsNetworkReachable = _reachable;
        ApiManager.OnFetch -= _sent.Add;
    }

    /// <summary>
    /// All four conditions are needed, as a screen can be loaded while a barrier still blocks or a
    /// dialog is still moving.
    /// </summary>
    void Rest() => _driver.WaitUntil(() => UIManager.isReady && !UIManager.isLoadingScene
        && !UIBarrier.instance.isBlocking && !UIManager.isBusy, "rest", 300);

    void Fail(int code, string text)
    {
        var exchange = new ApiExchange { statusCode = code };
        ApiManager.apiLog.Value = new ApiLog(exchange, new ApiRequestError(exchange, code, text));
    }

    /// <summary>Screen, dialog and toast, as far as there is one.</summary>
    string Seen()
    {
        Rest();
        var seen = new List<string> { UIManager.currentScreen!.argument!.path };
        if (UIManager.currentScreen.tail is UIDialog dialog)
            seen.AddRange([dialog.GetType().Name, .. Texts(dialog.Owner)]);
        seen.AddRange(Texts(UIToast.instance.Owner));
        return string.Join("|", seen);

        static IEnumerable<string> Texts(SceneObject owner) =>
            owner.GetComponentsInChildren<Text>()
                .Where(text => text.Owner.ActiveInHierarchy && text.Content != "").Select(text => text.Content);
    }

    /// <summary>
    /// The cases at -1 show that the text counts as well as the code: a readable message stands
    /// alone, a technical one gets the general line in front. A code known as an HTTP status is
    /// written by name, as NotFound for 404. For 1301 and 1400 nothing is shown.
    /// </summary>
    [Theory]
    [InlineData(-1, "壊れた", "Shop|壊れた(-1)")]
    [InlineData(0, "Connection refused", "Shop|通信に失敗しました\nConnection refused(0)")]
    [InlineData(404, "HTTP 404", "Shop|通信に失敗しました\nHTTP 404(NotFound)")]
    [InlineData(-1, "This is no TeamInfo", "Shop|通信に失敗しました\nThis is no TeamInfo(-1)")]
    [InlineData(1000, "ゴールドが足りません", "Shop|ゴールドが足りません")]
    [InlineData(1301, "x", "Shop")]
    [InlineData(1400, "x", "Shop")]
    [InlineData(1744, "x", "Shop|同時にトレードへ出品できる数は3枚までです\n（1744）")]
    [InlineData(1001, "日付が変わりました", "Shop|UIDialogCommon|日付変更|日付が変わりました|OK")]
    [InlineData(1002, "x", "Shop|UIDialogCommon|再起動|x|OK")]
    [InlineData(1413, "x", "Shop|UIDialogCommon|アカウント停止|x|終了")]
    [InlineData(503, "", "Shop|UIDialogMaintenance|メンテナンス|メンテナンス中です|OK")]
    [InlineData(503, """{"title":"","message":"五時まで","androidNoticeUrl":"http://localhost/notice"}""",
        "Shop|UIDialogMaintenance|メンテナンス|五時まで|:UI_icon_info: お知らせ|OK")]
    [InlineData(90105, "x", "UIScreenSplash")]
    public void Each_failure_tells_the_player_what_he_needs_to_know(int code, string text, string seen)
    {
        // The 3 in the expected text for 1744 comes from this tradeEntryLimit.
        MasterDataRequestPacket.response.Publish(new() { gameDesign = new() { clubGameDesign = new() { tradeEntryLimit = 3 } } });
        Rest();
        Fail(code, text);
        _driver.Step(2);
        Assert.Equal(seen, Seen());
    }

    [Fact]
    public void What_fails_while_a_screen_comes_up_is_told_afterwards()
    {
        // There is no Rest before this, so the first screen is still loading. The assertion after
        // the step makes sure of that, as the test would prove nothing otherwise.
        Fail(1001, "日付が変わりました");
        _driver.Step(1);
        Assert.True(UIManager.isLoadingScene);
        Assert.StartsWith("Shop|UIDialogCommon|日付変更", Seen());
        // Nobody is there to answer, and the game goes on asking.
        Fail(1001, "日付が変わりました");
        _driver.Step(2);
        Rest();
        // The same failure a second time must not put another dialog on top of the open one.
        Assert.Single(UIManager.currentScreen!.Owner.GetComponentInParent<UIRootCanvas>(true)!.Owner
            .GetComponentsInChildren<UIDialogCommon>());
        _driver.Tap("OkButton");
        Assert.Equal("UIScreenSplash", Seen());
    }

    [Fact]
    public void A_club_that_is_not_ours_any_more_is_asked_for_again()
    {
        Rest();
        Fail(1717, "すでに球会に入っています");
        _driver.Step(2);
        // _sent is filled when a request is announced, so no server has to answer here.
        Assert.Equal([typeof(TeamInfoRequestPacket)], _sent);
    }

    [Fact]
    public void Without_a_network_every_toast_says_so()
    {
        GameErrorManager.IsNetworkReachable = () => false;
        Rest();
        Fail(0, "x");
        _driver.Step(2);
        // With the network reachable, code 0 would add a second line with the text and the code.
        Assert.Equal("Shop|通信に失敗しました", Seen());
    }

    [Fact]
    public void Cards_that_the_catalogue_does_not_know_lead_to_one_download()
    {
        // The catalogue knows player 1 and not player 2. Looking up 2 first is what sets off the
        // error; after that even 1 gives an empty entry.
        MasterDataRequestPacket.response.Publish(new() { masterDataVersion = 3, playerList = [new() { playerId = 1 }] });
        // The cards of a screen are looked up while it loads.
        _driver.Step(1);
        Assert.True(UIManager.isLoadingScene);
        Assert.Equal(0, MasterDataModelUtility.GetPlayerMasterById(2).PlayerId);
        Assert.Equal(0, MasterDataModelUtility.GetPlayerMasterById(1).PlayerId);

        Assert.StartsWith("Shop|UIDialogCommon|データエラー", Seen());
        // The dialog hangs directly on the screen, so two failed lookups have led to one dialog.
        Assert.Same(UIManager.currentScreen, UIManager.currentScreen!.tail.parent);
        // The saved version is -1 now and not the published 3, so the catalogue no longer counts
        // as up to date.
        Assert.Equal(-1, KivUserDataManager.GetUserSaveData().intMasterDataVersion);
        _driver.Tap("OkButton");
        Assert.Equal("UIScreenTitle", Seen());
    }
}
