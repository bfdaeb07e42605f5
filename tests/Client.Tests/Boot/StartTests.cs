using Kiv.Client.Assets;
using Kiv.Client.Boot;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.UI;
using Kiv.Content.Pictures;
using Kiv.GameDriver;
using Kiv.LocalServer;
using Kiv.Protocol;
using SkiaSharp;
using Xunit;

namespace Kiv.Client.Tests.Boot;

/// <summary>The way from the splash to home as a player goes it, against the game's own server.</summary>
public sealed class StartTests : IDisposable
{
    /// <summary>One small picture for each bundle that the start asks for.</summary>
    sealed class FewPictures : IPictureSource
    {
        public IReadOnlyCollection<PictureName> Pictures { get; } = [new("bg_home", "BG_home_league01"), new("btn_stadium", "Stadium_01")];

        public byte[] Encode(PictureName picture)
        {
            using var dot = new SKBitmap(4, 4);
            return dot.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        }
    }

    sealed class Calendar : TimeProvider
    {
        public TimeSpan Ahead { get; set; }
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }

    readonly Calendar m_calendar = new();
    readonly string m_folder = Directory.CreateTempSubdirectory("kiv-start-").FullName;
    readonly LocalGameServer m_server;
    Driver m_driver = null!;

    public StartTests()
    {
        Preferences.Open(Path.Combine(m_folder, "preferences.json"));
        BundleCache.Folder = Path.Combine(m_folder, "bundles");
        MasterDataModelUtility.DeleteMasterCache();
        TeamDataModel.apiUserData.uid = TeamDataModel.apiUserData.playerId = "";
        m_server = LocalGameServer.Start(new LocalServerOptions
        {
            DataFile = Path.Combine(m_folder, "server.db"), CacheFolder = Path.Combine(Path.GetTempPath(), "kiv-start-cache"), Pictures = new FewPictures(), RandomSeed = 3, Time = m_calendar,
        });
        KivApiConstants.AppVerDomain = m_server.Address;
    }

    public void Dispose()
    {
        m_server.Dispose();
        Directory.Delete(m_folder, true);
    }

    void Start()
    {
        m_driver = new Driver();
        StartScene.Open();
        m_driver.WaitFor("UIScreenTitle");
    }

    void WaitFor(string name)
    {
        m_driver.WaitFor(name);
        m_driver.WaitUntil(() => !UIManager.isBusy && !UIBarrier.instance.isBlocking, $"{name} stands");
        m_driver.StepSeconds(0.5);
    }

    void WaitForHome() => m_driver.WaitUntil(() => TeamDataModel.IsLoggedin, "home");

    void Register()
    {
        WaitFor("AgreeButton");
        m_driver.Tap("AgreeButton");
        m_driver.StepSeconds(0.5);
        m_driver.Tap("TeamName");
        m_driver.Type(" 汐見ランタンズ ");
        foreach (var (list, year) in new[] { ("Year", "1985"), ("Month", "4"), ("Day", "1") })
        {
            m_driver.Tap(list);
            m_driver.StepSeconds(0.5);
            m_driver.Tap($"Rows/{year}");
            m_driver.StepSeconds(0.5);
        }
        m_driver.Tap("ConfirmButton");
        m_driver.StepSeconds(0.5);
        m_driver.Tap("RegisterButton");
    }

    [Fact]
    public void A_new_player_registers_downloads_and_is_home_and_the_second_start_asks_nothing()
    {
        Start();
        Register();
        WaitFor("UIDialogDownloadSizeCheck");
        m_driver.Tap("UIDialogDownloadSizeCheck/Frame/Window/Content/Buttons/OkButton");
        WaitForHome();
        Assert.Equal("汐見ランタンズ", TeamDataModel.TeamInfo.Value.TeamName.Value);
        Assert.Empty(AssetBundleManager.NotCached());
        Assert.Equal(Device.UniqueIdentifier, TeamDataModel.apiUserData.uid);

        Start();
        WaitForHome();
        Assert.Null(m_driver.TryFind("UIDialogDownloadSizeCheck"));
        Assert.Equal("汐見ランタンズ", TeamDataModel.TeamInfo.Value.TeamName.Value);
    }

    [Fact]
    public void An_owner_who_was_long_away_is_offered_stronger_players_once()
    {
        Start();
        Register();
        WaitFor("UIDialogDownloadSizeCheck");
        m_driver.Tap("UIDialogDownloadSizeCheck/Frame/Window/Content/Buttons/OkButton");
        WaitForHome();
        Assert.NotEqual(0, WeakPlayers());

        m_calendar.Ahead = TimeSpan.FromDays(20);
        Start();
        WaitFor("UIDialogReturnUser");
        m_driver.Tap("QuitButton");
        WaitFor("UIDialogCommon");
        m_driver.Tap("UIDialogCommon/Frame/Window/Content/Buttons/CloseButton");
        m_driver.StepSeconds(1);
        m_driver.Tap("ChangeButton");
        WaitForHome();
        Assert.Equal(0, WeakPlayers());

        Start();
        WaitForHome();
        Assert.Equal(eRestStatusCode.ACTIVE, LoginRequestPacket.response.Value!.RestStatus);

        static int WeakPlayers() => TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
            .Count(card => MasterDataModel.PlayerDictionary.GetValueOrDefault(card.PlayerId)?.CardRarityCode == eCardRarityCode.NORMAL);
    }

    [Fact]
    public void A_team_moves_to_another_installation()
    {
        Start();
        Register();
        WaitFor("UIDialogDownloadSizeCheck");
        m_driver.Tap("UIDialogDownloadSizeCheck/Frame/Window/Content/Buttons/OkButton");
        WaitForHome();
        var team = TeamDataModel.TeamId;
        var isSet = false;
        new TeamConfigureDataMigrationRequestPacket(eSnsAccountTypeCode.PASSWORD, "secret1", $"{team}", Device.Model, "").Request(_ => isSet = true);
        m_driver.WaitUntil(() => isSet, "the password is set");

        Environment.SetEnvironmentVariable("KIV_DEVICE_ID", new string('b', 32));
        try
        {
            Preferences.Open(Path.Combine(m_folder, "other.json"));
            Start();
            WaitFor("MigrationButton");
            m_driver.Tap("MigrationButton");
            WaitFor("UIDialogRegisterDataMigration");
            m_driver.Tap("PasswordButton");
            WaitFor("UIDialogInputUserIdPasswordMigration");
            m_driver.Tap("UserId/TextField");
            m_driver.Type($"{team}");
            m_driver.Tap("UIDialogInputUserIdPasswordMigration/Frame/Window/Content/Buttons/OkButton");
            m_driver.StepSeconds(0.5);
            Assert.NotNull(m_driver.TryFind("Caution"));
            m_driver.Tap("Password/TextField");
            m_driver.Type("secret1-lost");
            m_driver.Tap("UIDialogInputUserIdPasswordMigration/Frame/Window/Content/Buttons/OkButton");
            WaitFor("UIDialogCommon");
            m_driver.Tap("UIDialogCommon/Frame/Window/Content/Buttons/OkButton");
            WaitForHome();
            Assert.Equal((team, "汐見ランタンズ"), (TeamDataModel.TeamId, TeamDataModel.TeamInfo.Value.TeamName.Value));
        }
        finally
        {
            Environment.SetEnvironmentVariable("KIV_DEVICE_ID", null);
        }
    }

    [Fact]
    public void A_server_that_is_away_is_told_and_tried_again()
    {
        KivApiConstants.AppVerDomain = "http://127.0.0.1:9/";
        Start();
        WaitFor("UIDialogCommon");
        KivApiConstants.AppVerDomain = m_server.Address;
        m_driver.Tap("UIDialogCommon/Frame/Window/Content/Buttons/OkButton");
        WaitFor("AgreeButton");
    }
}
