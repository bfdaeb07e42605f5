/*
 * Tests the home screen after login: the order of its greetings, its pages, the keys, and links
 * from web pages. The constructor answers login and home requests, opens the screen and waits for
 * the first bonus, so a test begins with that dialog on top. Step and WaitFor run frames until
 * things settle, since pictures load in real time while the game's clock is driven by the test.
 * Top names the dialog or screen that is uppermost.
 */
using Kiv.Client.Assets;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Rewards;
using Kiv.Client.Tests.Data;
using Kiv.Client.Tutorial;
using Kiv.Client.UI;
using Kiv.Client.Web;
using Kiv.Engine.Input;
using Kiv.Engine.Typography;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

public sealed class HomeScreenTests : Answers
{
    /// <summary>
    /// In the order in which they must appear. The last is the notice of the league page, on which
    /// the screen opens.
    /// </summary>
    static readonly string[] Greetings = ["UIDialogLoginBonus", "UIDialogSpecialLoginBonus1", "UIDialogPlacement"];

    const int League = (int)UIScreenHome.ePageId.League;

    public HomeScreenTests()
    {
        // Marks all guides as seen, so that none comes between the dialogs expected here.
        KivUserDataManager.GetUserSaveData().intGuid = (int)UIDialogGuide.eType.All;
        Answer(new LoginRequestPacket(), new LoginResponsePacket
        {
            seasonLoginBonusResponseEntity = new()
            {
                curDayOfWeekCode = (int)DayOfWeekCode.WEDNESDAY,
                seasonLoginBonusRewardList = [.. Enumerable.Range(1, 7)
                    .Select(day => new SeasonLoginBonusRewardResponseEntity { dayOfWeekCode = day, isReceived = day == 1 })],
            },
            eventLoginBonusResponseEntityList = [new()
            {
                // Leads to the second greeting, the special bonus.
                graphicId = 1, loginDayCount = 1, eventLoginBonusRewardList = [new() { day = 1 }, new() { day = 2 }]
            }],
        });
        Answer(new HomeRequestPacket(), new HomeResponsePacket
        {
            teamTutorial = new() { tutorialStep = (int)eTutorialStepCode.COMPLETE },
            teamInfo = new() { leagueInfo = new() { leagueId = -1 } },
            placementList = [Notice(PlacementTypeCode.LEAGUE), Notice(PlacementTypeCode.TEAM)],
        });
        _ = AssetBundleManager.instance;
        UIStage.Open("UIScreenHome");
        _ = AssetBundleManager.instance;
        WaitFor("UIDialogLoginBonus");
    }

    static PlacementResponseEntity Notice(PlacementTypeCode type) =>
        new() { placementType = (int)type, placementUrl = "Banner/UI_icon_gold" };

    static UIScreenHome Home => (UIScreenHome)UIManager.currentScreen!;
    static string Top => Home.tail.Owner.Name;

    /// <summary>Requests, which nobody answers here, fail in their own time; pictures load in theirs.</summary>
    void Step(double seconds)
    {
        // Runs at least 30 frames a second, then goes on while the barrier blocks or a picture
        // loads: && binds before ||. Sleeping starts in the overtime, where real time has to pass
        // for the loading.
        for (var i = 0; i < seconds * 30 || UIBarrier.exists && UIBarrier.instance.isBlocking
            || AssetBundleManager.m_InProgressOperations.Exists(loading => loading is LoadAssetOperation); i++)
        {
            m_game.Step(1 / 30.0);
            if (i >= seconds * 30)
                Thread.Sleep(1);
        }
    }

    /// <summary>Notices wait for their pictures.</summary>
    void WaitFor(string name)
    {
        // Null is tested first because Top needs a screen. When the tries run out, the check below
        // fails and names what was on top instead.
        for (var tries = 0; tries < 5000 && (UIManager.currentScreen is null || Top != name); tries++)
        {
            Step(0.1);
            Thread.Sleep(1);
        }
        Assert.Equal(name, Top);
        // Lets the dialog finish opening, so that it can take the next key or call.
        Step(1);
    }

    void Close()
    {
        UIManager.BackDialog();
        Step(1);
    }

    void Press(Key key)
    {
        m_game.Events.Input.KeyDown(key, KeyModifiers.None);
        m_game.Events.Input.KeyUp(key);
        Step(1);
    }

    [Fact]
    public void Bonuses_come_one_by_one_then_the_league_s_notice_and_each_page_s_notice_once()
    {
        foreach (var expected in Greetings)
        {
            WaitFor(expected);
            Close();
        }
        // With no dialog open, the tail is the home screen itself.
        Assert.Equal((Home, League), (Home.tail, Home.PageIndex.Value));

        // Visits the team page twice: the first time its notice comes, the second time nothing may
        // cover the screen.
        foreach (var expected in new[] { "UIDialogPlacement", "UIScreenHome" })
        {
            Home.MovePage((int)UIScreenHome.ePageId.Team, false);
            Step(2);
            WaitFor(expected);
            if (expected == "UIDialogPlacement")
                Close();
            Home.MovePage(League, false);
            Step(2);
        }

        Home.MovePage((int)UIScreenHome.ePageId.Shop, false);
        Step(2);
        // Arriving at the shop writes the time of the visit, which serves here as the sign that
        // the page noticed the arrival.
        Assert.NotEqual("", Preferences.GetString(KivPrefsConstants.ShopLastCheckDateTime));

        // Back from a match, to a page of the player's choice: that is an arrival, too.
        Preferences.SetString(KivPrefsConstants.ShopLastCheckDateTime, "");
        UIManager.ReqScreen<UIScreenHome>(new HomePager.Argument { Page = (int)UIScreenHome.ePageId.Shop });
        Step(20);
        Assert.NotEqual("", Preferences.GetString(KivPrefsConstants.ShopLastCheckDateTime));
        UIManager.ReqScreen<UIScreenHome>(new HomePager.Argument { Page = (int)UIScreenHome.ePageId.Team });
        Step(5);
        // The new screen goes to the team page without showing its notice again.
        Assert.Equal(("UIScreenHome", (int)UIScreenHome.ePageId.Team), (Top, Home.PageIndex.Value));
    }

    [Fact]
    public void Escape_closes_what_is_open_and_asks_only_then_whether_to_quit()
    {
        foreach (var expected in Greetings)
        {
            WaitFor(expected);
            Press(Key.Escape);
        }
        Assert.Equal("UIScreenHome", Top);
        Press(Key.Right);
        // Moving and loading take time, and the page reached may bring dialogs of its own, which
        // Enter closes below.
        Step(30);
        Assert.Equal(League + 1, Home.PageIndex.Value);
        while (Top != "UIScreenHome")
            Press(Key.Enter);
        Press(Key.Left);
        Step(30);
        Assert.Equal(League, Home.PageIndex.Value);
        // Nothing is open now, so Escape asks whether to quit. The next Escape closes that
        // question and must not count as a yes.
        Press(Key.Escape);
        Assert.Equal("UIDialogCommon", Top);
        Assert.Contains(Home.tail.Owner.GetComponentsInChildren<Text>(), text => text.Content == "ゲームを終了してよろしいですか？");
        Press(Key.Escape);
        Assert.Equal("UIScreenHome", Top);
        Assert.False(m_game.IsQuitting);
    }

    /// <summary>
    /// Numbers beyond the pages are drawn to an end: 9 gives Tournament, -3 gives Shop, and so does
    /// a text that is no number. Without an expected page, the name must open nothing and the bonus
    /// stays on top.
    /// </summary>
    [Theory]
    [InlineData("pageid", "9", UIScreenHome.ePageId.Tournament)]
    [InlineData("pageid", "-3", UIScreenHome.ePageId.Shop)]
    [InlineData("pageid", "abc", UIScreenHome.ePageId.Shop)]
    [InlineData("dialogname", "../UIScreenTitle", null)]
    [InlineData("dialogname", "DeleteAccount", null)]
    public void A_web_page_leads_to_pages_and_to_nothing_that_it_must_not_open(string key, string value, UIScreenHome.ePageId? page)
    {
        var message = WebViewMessage.Of(new Uri($"kiv://transition/home?{key}={value}"));
        var resolver = new HomeTransitionMessageResolver();
        // The resolver takes on the forbidden names as well; that they lead nowhere shows after
        // Resolve.
        Assert.True(resolver.CanResolve(message));
        resolver.Resolve(message);
        Step(1);
        Assert.Equal((int)(page ?? UIScreenHome.ePageId.League), Home.PageIndex.Value);
        if (page is null)
            Assert.Equal("UIDialogLoginBonus", Top);
    }

    [Fact]
    public void The_days_before_today_are_received_or_lost()
    {
        var bonus = LoginBonusModel.LoginBonusResponseEntityList[0];
        var cell = new CellViewLoginBonus();
        // The login said Wednesday with day 1 received. Days 2 and 3 were missed and are masked,
        // day 4 is today and highlighted, and day 5 is still to come.
        Assert.Equal(
            [RewardItem.eViewType.Received, RewardItem.eViewType.Mask, RewardItem.eViewType.Mask,
                RewardItem.eViewType.HighLightTitleBG, RewardItem.eViewType.Default],
            bonus.LoginBonusRewardEntityList.Take(5).Select(day => cell.GetViewType(bonus.TodayRewardEntity, day)));
    }
}
