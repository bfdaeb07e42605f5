using System.Numerics;

namespace Kiv.Protocol;

/// <summary>Numbers and texts of the game that client and server, or several features, compare with.</summary>
public static class KivUtilityConstants
{
    public const int TeamNameLength = 12, ClubNameLength = 12, CommentLength = 100;
    public const int ClubMemberMax = 30;
    public const int ShopCardNumMax = 4;
    public const int PackAgentCardNumMax = 5;
    public const int RegularSeasonLastWeek = 36;
    public const int RegularSeasonResultWeek = 99;
    public const int TutorialEndTrophyNum = 300;
    public const int MaxTeamTrophyCount = 999999;
    public const int MaxClubScoreCount = 999999;
    public const int LegendAgentId = 2;
    public const int TutorialAgentId = 10000;
    public const int PackAgentId = 100000;
    public const int RelativeDaysMax = 14;
    public const float BgmPlayCrossFadeTime = 1f;
    public const int NoLicenePlayerBaseId = 99900;
    public const int FieldTypeDiffNum = 10;
    public const int NeedAbilityMaxScore = 20;
    public const int PlayerMaxSeasonCount = 10;
    public const int PackAgentBuyAmountMax = 10;
    public const int LumpFireListCountMax = 12;
    public const string TwitterPackageName = "com.twitter.android";
    public const string LinePackageName = "jp.naver.line.android";
    public const string FacebookPackageName = "com.facebook.katana";
    public const string GoogleStorePakageName = "com.android.vending";
    public static readonly string GoogleStoreUrl = KivSettings.Get("GOOGLE_STORE_URL");
    public static readonly string GoogleStoreUrlScheme = KivSettings.Get("GOOGLE_STORE_URL_SCHEME");
    public static readonly string AppStoreUrl = KivSettings.Get("APP_STORE_URL");
    public static readonly string AppStoreUrlScheme = KivSettings.Get("APP_STORE_URL_SCHEME");
    public const float BarrierLoadingIconShowDelay = 1f;
    public const float BarrierLoadingIconHideDelay = 0f;
    public const float ShopBannerWidth = 610f;
    public const float ShopBannerHeight = 140f;
    public static readonly Vector2 ShopBannerDefaultSize = new(610, 140);
    public const float PackAgentBannerWidth = 696f;
    public const float PackAgentBannerHeight = 146f;
    public static readonly Vector2 PackAgentBannerDefaultSize = new(696, 146);
    public const float TournamentBannerWidth = 610f;
    public const float TournamentBannerHeight = 220f;
    public static readonly Vector2 TournamentBannerDefaultSize = new(610, 220);
    public const float PlacementBannerWidth = 580f;
    public const float PlacementBannerHeight = 896f;
    public static readonly Vector2 PlacementBannerDefaultSize = new(580, 896);
    public const int ClubEntryRequestLimitTime = 86400;
    public const int ClubEntryRequestTextLength = 30;
    public const int ClubChatRequestTextLength = 100;
    public const int TransferReleasePlayerCount = 4;
    public const int TransferMarketPlayerCount = 12;
    public const int TrainingPlayerCount = 2;
    public const float SKILL_ANIMATION_INTERVAL = 0.3f;
    public const string LocalNotificationChannelID = "KivLocalNotification";
    public const string LocalNotificationChannelName = "エール＆トレーニング";
    public const string LocalNotificationDescription = "エール再開＆トレーニング完了を通知します";
}
