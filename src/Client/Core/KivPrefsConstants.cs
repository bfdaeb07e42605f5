/*
 * Holds the keys under which values are stored, as constants so that reading and writing code
 * agree on the spelling. A constant may be renamed freely, but a changed text no longer finds what
 * was stored under the old one. The texts are all different, and a new one must be too, or two
 * values would share an entry.
 */
namespace Kiv.Client.Core;

/// <summary>Names of what is remembered between runs.</summary>
public static class KivPrefsConstants
{
    public const string BgmMuteFlg = "BgmMuteFlg";
    public const string SeMuteFlg = "SeMuteFlg";
    /// <summary>
    /// The text starts with a small letter, unlike the constant; the sorting keys below do so too
    /// and also leave out the word List.
    /// </summary>
    public const string OrderListSorting = "orderListSorting";
    public const string StockPlayerListSorting = "stockPlayerSorting";
    public const string RarityPlayerListSorting = "rarityPlayerSorting";
    public const string AlbumPlayerListSorting = "albumPlayerSorting";
    public const string TrainingStockPlayerListSorting = "trainingStockPlayerSorting";
    public const string ApiUid = "kiv_uid";
    public const string ApiPlayerId = "kiv_pid";
    public const string ApiUserData = "kiv_userdata";
    public const string LastCheckInfoDateTime = "LastCheckInfoDateTime";
    public const string NewStockIDList = "NewStockIDList";
    public const string NewOrderCardIDList = "NewOrderCardIDList";
    public const string TutorialReboot = "TutorialReboot";
    /// <summary>
    /// Inside this class the bare name Guid means this text and not System.Guid.
    /// </summary>
    public const string Guid = "Guid";
    public const string MatchResultImmediately = "MatchResultImmediately";
    /// <summary>
    /// The text says Check where the constant says Read, here and in the next one.
    /// </summary>
    public const string MatchResultReadRegular = "MatchResultCheckRegular";
    public const string MatchResultReadPractice = "MatchResultCheckPractice";
    public const string MatchResultLatestReadGameRegular = "MatchResultReadLatestWeekRoundIdRegular";
    /// <summary>
    /// From here to the end constant and text are the same.
    /// </summary>
    public const string TournamentResultRead = "TournamentResultRead";
    public const string CcLastCheckDateTime = "CcLastCheckDateTime";
    public const string ShopLastCheckDateTime = "ShopLastCheckDateTime";
    public const string MasterVersion = "MasterVersion";
    public const string MasterPlayerData = "MasterPlayerData";
    public const string MasterFormationData = "MasterFormationData";
    public const string MasterSkillData = "MasterSkillData";
    public const string MasterCombinationData = "MasterCombinationData";
    public const string MasterGameDesign = "MasterGameDesign";
    public const string MasterInformation = "MasterInformation";
    public const string MasterVariationData = "MasterVariationData";
    public const string InitializeLocalNotification = "InitializeLocalNotification";
    public const string LocalNotificationYell = "LocalNotificationYell";
    public const string LocalNotificationTraining = "LocalNotificationTraining";
}
