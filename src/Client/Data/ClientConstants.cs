/*
 * Adds client values to the shared KivUtilityConstants type through an extension block, so callers
 * read them under that one name, like the constants of the protocol. The store addresses come from
 * KivSettings, while the others are fixed here or put together from their neighbours.
 */
using System.Numerics;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>What only the game itself needs to know beside the numbers that it shares with the server.</summary>
public static class ClientConstants
{
    extension(KivUtilityConstants)
    {
        public static int MaxClubScoreCount => 999999;
        // Used by GetRelativeTimeText as both limit and text: an age of 13.9 days reads "13日前",
        // and from 14 days on it stays "14日以上前".
        public static int RelativeDaysMax => 14;
        public static float BgmPlayCrossFadeTime => 1;
        public static int NoLicenePlayerBaseId => 99900;
        public static int FieldTypeDiffNum => 10;
        public static int NeedAbilityMaxScore => 20;
        public static string TwitterPackageName => "com.twitter.android";
        public static string LinePackageName => "jp.naver.line.android";
        public static string FacebookPackageName => "com.facebook.katana";
        public static string GoogleStorePakageName => "com.android.vending";
        // Asked from the settings on each read, not kept here; the same goes for the three
        // addresses below.
        public static string GoogleStoreUrl => KivSettings.Get("GOOGLE_STORE_URL");
        public static string GoogleStoreUrlScheme => KivSettings.Get("GOOGLE_STORE_URL_SCHEME");
        public static string AppStoreUrl => KivSettings.Get("APP_STORE_URL");
        public static string AppStoreUrlScheme => KivSettings.Get("APP_STORE_URL_SCHEME");
        public static float BarrierLoadingIconShowDelay => 1;
        public static float BarrierLoadingIconHideDelay => 0;
        public static float ShopBannerWidth => 610;
        public static float ShopBannerHeight => 140;
        // Built from the width and height above, here 610 by 140, so a change to either reaches
        // the size as well. The other banner sizes work alike.
        public static Vector2 ShopBannerDefaultSize =>
            new(KivUtilityConstants.ShopBannerWidth, KivUtilityConstants.ShopBannerHeight);
        public static float PackAgentBannerWidth => 696;
        public static float PackAgentBannerHeight => 146;
        public static Vector2 PackAgentBannerDefaultSize =>
            new(KivUtilityConstants.PackAgentBannerWidth, KivUtilityConstants.PackAgentBannerHeight);
        public static float TournamentBannerWidth => 610;
        public static float TournamentBannerHeight => 220;
        public static Vector2 TournamentBannerDefaultSize =>
            new(KivUtilityConstants.TournamentBannerWidth, KivUtilityConstants.TournamentBannerHeight);
        public static float PlacementBannerWidth => 580;
        public static float PlacementBannerHeight => 896;
        // The one upright banner, 580 wide and 896 high.
        public static Vector2 PlacementBannerDefaultSize =>
            new(KivUtilityConstants.PlacementBannerWidth, KivUtilityConstants.PlacementBannerHeight);
        public static float SKILL_ANIMATION_INTERVAL => 0.3f;
        public static string LocalNotificationChannelID => "KivLocalNotification";
        public static string LocalNotificationChannelName => "エール＆トレーニング";
        public static string LocalNotificationDescription => "エール再開＆トレーニング完了を通知します";
    }
}
