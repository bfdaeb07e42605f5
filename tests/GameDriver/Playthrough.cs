using System.Text.RegularExpressions;
using Kiv.Client.Boot;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.DevTools;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.LocalServer;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.GameDriver;

/// <summary>
/// The whole game with a server of its own, from the splash on. Its data stay in a folder, so that the next run begins at home.
/// </summary>
public sealed class Playthrough : IDisposable
{
    /// <summary>Where the way home ends or asks the player.</summary>
    static readonly string[] Stations = ["UIScreenHome", "AgreeButton", "UIDialogDownloadSizeCheck"];

    /// <summary>Said to be false, a new team begins with the lessons.</summary>
    const string SkipTutorial = "KIV_SERVER_SkipTutorial";

    static readonly string[] Pages = ["shop", "team", "league", "club", "transfer", "tournament"];

    readonly LocalServerOptions _options;
    LocalGameServer _server;

    /// <param name="isConsole">Opens the request console in place of the game.</param>
    public Playthrough(string folder, int height = 1136, LocalServerOptions? options = null, bool isConsole = false)
    {
        // The settings are read where they are needed first.
        Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", folder);
        if (Environment.GetEnvironmentVariable(SkipTutorial) is null)
            Environment.SetEnvironmentVariable(SkipTutorial, "true");
        _options = options ?? LocalServerOptions.FromSettings();
        if (isConsole)
            _options = _options with { IsDevelopment = true };
        _server = LocalGameServer.Start(_options);
        KivApiConstants.AppVerDomain = _server.Address;
        Driver = new Driver(640, height);
        if (isConsole)
            UIScreenApiTest.Open(Task.CompletedTask);
        else
            StartScene.Open();
    }

    public Driver Driver { get; }

    /// <summary>The player has to agree anew with the next login.</summary>
    public void ChangeTerms() => _server.Endpoint.Between(session => session.Account.AgreedTerms = 0, TeamDataModel.apiUserData.uid);

    /// <summary>As if the team had once reached this league, with all that it opens.</summary>
    public void Reach(eLeagueRankCode rank)
    {
        _server.Endpoint.Between(session => session.Team.MaxRank = rank, TeamDataModel.apiUserData.uid);
        new TeamInfoRequestPacket().Request();
    }

    public void SendMail(params Reward[] rewards) => _server.Endpoint.Between(
        session => Mailbox.Of(session, session.Team.Id).Send(session, "運営事務局", "プレゼント", "お受け取りください。", rewards),
        TeamDataModel.apiUserData.uid);

    /// <summary>Puts something into the team's hands; the game learns of it with its next requests.</summary>
    public void Give(params Reward[] rewards)
    {
        _server.Endpoint.Between(session => new RewardDelivery(session, session.Team).Give(rewards), TeamDataModel.apiUserData.uid);
        new HomeRequestPacket().Request();
        new StockInfoRequestPacket().Request();
    }

    public void MakeRich() => Give(Reward.Gold(20_000_000), Reward.Crystal(100_000), Reward.AgentPoint(100_000), Reward.Training(100_000),
        Reward.OpenPack(Packs.SuperRare, 5), Reward.BoxedPack(Packs.Premium, 5));

    /// <summary>Through the registration, if there is no team yet, and past the question before a download.</summary>
    public void GoHome(string teamName = "汐見ランタンズ")
    {
        while (Driver.TryFind("UIScreenHome") is null)
        {
            Driver.WaitUntil(() => Array.Exists(Stations, name => Driver.TryFind(name) is not null), "home", 9000);
            Driver.StepSeconds(0.5);
            if (Driver.TryFind("AgreeButton") is not null)
                Register(teamName);
            else if (Driver.TryFind("UIDialogDownloadSizeCheck") is not null)
                Driver.TapIn("UIDialogDownloadSizeCheck", "OkButton");
            Driver.StepSeconds(1);
        }
        Driver.StepSeconds(1);
    }

    public void Register(string teamName)
    {
        Driver.Tap("AgreeButton");
        Driver.Tap("TeamName");
        Driver.Type(teamName);
        foreach (var (list, choice) in new[] { ("Year", 95), ("Month", 4), ("Day", 1) })
            Driver.Find<Dropdown>(list).Value = choice;
        Driver.StepSeconds(0.5);
        Driver.Tap("ConfirmButton");
        Driver.StepSeconds(0.5);
        Driver.Tap("RegisterButton");
    }

    /// <summary>A practice series against a team of the own league; the match viewer opens on one of its rounds.</summary>
    public void WatchMatch(eRoundCode round = eRoundCode.ROUND_1)
    {
        PlayPractice();
        PracticeMatchDataModel.FeedbackMatchDataModel(round);
        UIManager.ReqScreen<UIScreenInGame>();
    }

    /// <summary>Enters the next tournament that can be entered.</summary>
    public void EnterTournament()
    {
        TurnTo("tournament");
        // The next one, if too little time is left for this.
        LetPass(() => OpenCell() != null && TournamentDataModel.EcSectionSimpleInfoList.Any(
            section => TournamentState.At(section, Now() + 60) == TournamentState.eType.Open), 7200);
        Driver.StepSeconds(1);
        // The page's notice waits for its picture.
        CloseDialogs();
        Driver.Tap(OpenCell()!);
        Driver.TapThrough("EntryButton", "OkButton", "OkButton");

        static long Now() => ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);

        SceneObject? OpenCell() =>
            Driver.Game.Scenes.AllObjects().FirstOrDefault(o => o.ActiveInHierarchy && o.GetComponent<TournamentEntryCellView>() != null
                && o.SelfAndDescendants().Any(part => part.GetComponent<Text>()?.Content == "エントリー受付中"));
    }

    /// <summary>A second in one frame: nothing is to be seen meanwhile.</summary>
    public void LetPass(Func<bool> until, int seconds)
    {
        for (; !until(); seconds--)
        {
            if (seconds <= 0)
                throw new DriverException("Time passes in vain");
            Driver.Game.Step(1);
            Driver.WaitForLoading();
            // The page's notice opens when its picture is there, and results wait until it is closed.
            if (UIManager.currentScreen?.tail is UIDialogPlacement)
                UIManager.BackDialog();
        }
    }

    /// <summary>To a page of the home screen, by its button below. Its notices are closed.</summary>
    public void TurnTo(string page)
    {
        var pager = UIManager.currentScreen as HomePager ?? throw new DriverException($"{page} is a page of the home screen");
        // News from the server may take a tap away.
        for (var tries = 0; tries < 5 && pager.PageIndex.Value != Array.IndexOf(Pages, page); tries++)
        {
            CloseDialogs();
            Driver.TapThrough(page);
        }
        Driver.StepSeconds(1);
        CloseDialogs();
        // A notice comes with its picture, which is drawn when it is asked for.
        for (var frame = 0; frame < 60 && page != "league" && IsNoticeDue(page); frame++)
        {
            Driver.Step();
            Thread.Sleep(10);
        }
        CloseDialogs();
    }

    static bool IsNoticeDue(string page) =>
        TeamDataModel.GetPlacement((PlacementTypeCode)Array.IndexOf(Pages, page)) is { IsShowed: false, PlacementUrl: not "" };

    public void CloseDialogs() => Driver.CloseDialogs();

    /// <summary>Jumps to an event of this kind, told by the begin of its code: Change, StolenBases, HR_, FLY_CF.</summary>
    public void WatchEvent(string kind)
    {
        var viewer = Driver.Find<InGameController>("Game");
        var index = viewer.Replay!.Events.ToList().FindIndex(IsMeant);
        for (var series = 0; index < 0 && series < 100; series++)
        {
            PlayPractice();
            for (var round = eRoundCode.ROUND_1; index < 0 && round <= eRoundCode.ROUND_3; round++)
            {
                PracticeMatchDataModel.FeedbackMatchDataModel(round);
                viewer.Replay = MatchReplay.OfStore();
                index = viewer.Replay.Events.ToList().FindIndex(IsMeant);
            }
        }
        viewer.EventUpdate(index);

        bool IsMeant(MatchDetailEventResponseEntity played) => $"{MatchReplay.ConvertEvent(played)}".StartsWith(kind)
            || $"{played.HitTypeCode}".StartsWith(kind) || $"{played.OutTypeCode}".StartsWith(kind);
    }

    public void PlayPractice()
    {
        var series = RegularSeriesDataModel.RegularSeriesCollection[0];
        var opponent = series.HomeTeamId == TeamDataModel.TeamId ? series.AwayTeamId : series.HomeTeamId;
        var isPlayed = false;
        PracticeMatchRequestPacket.Request(eMatchTypeCode.PRACTICE, opponent, _ => isPlayed = true);
        Driver.WaitUntil(() => isPlayed, "the practice match is played");
    }

    /// <summary>Plays what each word says, see <see cref="Driver.Play"/>; "home" goes there, "team" or another of its pages turns to it,
    /// "rich" gives all that can be spent and some cards, "match" opens the match viewer, "event=HR" jumps to a home run,
    /// "name=X" does so as the owner of a team X, @X opens a dialog,
    /// "close" closes all dialogs, "lessons" follows the tutorial to its end and takes a picture of each lesson,
    /// "offline" and "online" stop
    /// and start the server, "?" tells what can be tapped, and "-" goes on with the lines that are typed.</summary>
    public void Play(IEnumerable<string> words)
    {
        foreach (var word in words)
            if (word == "home")
                GoHome();
            else if (Pages.Contains(word))
                TurnTo(word);
            else if (word == "lessons")
                new Pupil(Driver) { BeforeTap = lesson => Driver.Play($"{lesson}.png") }.Learn();
            else if (word == "close")
                CloseDialogs();
            else if (word == "?")
                Console.WriteLine(string.Join("  ", Driver.Tappable()));
            else if (word == "-")
                PlayTyped();
            else if (word == "rich")
                MakeRich();
            else if (word == "match")
                WatchMatch();
            else if (word.StartsWith("event="))
                WatchEvent(word["event=".Length..]);
            else if (word == "offline")
                _server.Dispose();
            else if (word == "online")
                _server = LocalGameServer.Start(_options with { Port = new Uri(_server.Address).Port });
            else if (word.StartsWith("name="))
                GoHome(word[5..]);
            else if (word.StartsWith('@'))
                Driver.OpenDialog(word[1..]);
            else
                Driver.Play(word);
    }

    /// <summary>A word that cannot be played is told, and the game goes on. Names with spaces stand in quotes.</summary>
    void PlayTyped()
    {
        while (Console.ReadLine() is { } line)
            try
            {
                Play(Regex.Matches(line, "\"[^\"]+\"|[^ ]+").Select(word => word.Value.Trim('"')));
                Console.WriteLine("done");
            }
            catch (DriverException e)
            {
                Console.WriteLine(e.Message);
            }
    }

    public void Dispose()
    {
        Driver.Game.Audio.Dispose();
        _server.Dispose();
    }
}
