using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>What the save file holds. Fields that nobody reads any more are kept, so that the file keeps its form.</summary>
public sealed class UserSaveData
{
    const string NoMaster = "{}";

    [Wire(0)] public string strLastCheckInfoDateTime = "0";

    /// <summary>Of the cached catalogue; -1 when there is none.</summary>
    [Wire(1)] public int intMasterDataVersion = -1;
    [Wire(2)] public int intAlbumPlayerListSorting;
    [Wire(3)] public int intRarityPlayerListSorting;
    [Wire(4)] public int intStockPlayerListSorting;
    [Wire(5)] public string strTournamentResultRead = "";

    /// <summary>Bits of the guides already shown: 1 club, 2 transfers, 4 tournaments.</summary>
    [Wire(6)] public int intGuid;
    [Wire(7)] public string strShopLastCheckDateTime = "0";
    [Wire(8)] public int intTrainingStockPlayerListSorting;

    /// <summary>Unix seconds of the newest club competition that the player has seen.</summary>
    [Wire(9)] public string strCcLastCheckDateTime = "0";
    [Wire(10)] public int intBgmMuteFlg = 1; // 1: music plays
    [Wire(11)] public int intSeMuteFlg = 1; // 1: sounds play
    [Wire(12)] public int intLocalNotificationYell = 1;
    [Wire(13)] public int intLocalNotificationTraining = 1;
    [Wire(14)] public int intMatchResultImmediately;
    [Wire(15)] public string strMatchResultReadRegular = "";
    [Wire(16)] public string strMatchResultReadPractice = "";
    [Wire(17)] public string strMatchResultLatestReadGameRegular = "";
    [Wire(18)] public string strApiUserData = "";
    [Wire(19)] public string strApiUid = "";
    [Wire(20)] public string strApiPlayerId = "";
    [Wire(21)] public int intTutorialReboot;
    [Wire(22)] public string strMasterPlayerData = NoMaster;
    [Wire(23)] public string strMasterFormationData = NoMaster;
    [Wire(24)] public string strMasterSkillData = NoMaster;
    [Wire(25)] public string strMasterCombinationData = NoMaster;
    [Wire(26)] public string strMasterGameDesign = NoMaster;
    [Wire(27)] public string strMasterInformation = NoMaster;
    [Wire(28)] public string strMasterVariation = NoMaster;
    [Wire(29)] public string strNewStockIDList = "";
    [Wire(30)] public int intOrderListSorting;
    [Wire(31)] public string strNewOrderCardIDList = "";
    [Wire(32)] public int intInitializeLocalNotification = -1;
    [Wire(33)] public int intDebugTutorialSkip;

    public void DeleteMasterCache()
    {
        intMasterDataVersion = -1;
        strMasterPlayerData = strMasterFormationData = strMasterSkillData = strMasterCombinationData =
            strMasterGameDesign = strMasterInformation = strMasterVariation = NoMaster;
    }

    internal UserSaveData Copy() => (UserSaveData)MemberwiseClone();
}
