/*
 * Finds catalogue records by id, with Get doing the work for all types. A miss leads to
 * UpdateMasterData, which deletes the saved and loaded catalogue and asks for a dialog whose
 * button returns to the title screen. One flag covers the time from the first miss to that button,
 * and further misses in between just yield empty records.
 */
using Kiv.Client.Boot;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>
/// Look-ups in the catalogue. One that finds nothing yields an empty record and tells the player once: the catalogue is
/// downloaded anew then.
/// </summary>
public static class MasterDataModelUtility
{
    static readonly PerGame<bool> IsOpenUpdateDialog = new();

    static bool isOpenUpdateDialog { get => IsOpenUpdateDialog.Value; set => IsOpenUpdateDialog.Value = value; }

    public static PlayerResponseEntity GetPlayerMasterById(int masterPlayerId) => Get(MasterDataModel.PlayerDictionary, masterPlayerId);
    public static FormationResponseEntity GetFormationMasterById(int masterFormationId) =>
        Get(MasterDataModel.FormationDictionary, masterFormationId);
    public static SkillResponseEntity GetSkillMasterById(int masterSkillId) => Get(MasterDataModel.SkillDictionary, masterSkillId);
    public static CombinationResponseEntity GetCombinationMasterById(int masterCombinationId) =>
        Get(MasterDataModel.CombinationDictionary, masterCombinationId);
    public static VariationResponseEntity GetVariationMasterById(int masterVariationId) =>
        Get(MasterDataModel.VariationDictionary, masterVariationId);

    /// <summary>
    /// Clears three places: the old preferences, the save file and the maps in memory.
    /// </summary>
    public static void DeleteMasterCache()
    {
        // Where earlier versions kept them.
        Preferences.SetInt(KivPrefsConstants.MasterVersion, -1);
        Preferences.DeleteKey(KivPrefsConstants.MasterPlayerData);
        Preferences.DeleteKey(KivPrefsConstants.MasterFormationData);
        Preferences.DeleteKey(KivPrefsConstants.MasterSkillData);
        Preferences.DeleteKey(KivPrefsConstants.MasterGameDesign);
        Preferences.DeleteKey(KivPrefsConstants.MasterInformation);
        Preferences.Save();

        KivUserDataManager.DeleteMasterCache();
        // From here on look-ups miss until a new catalogue is taken, which is why UpdateMasterData
        // sets its flag before calling this method.
        MasterDataModel.DataClear();
    }

    /// <summary>
    /// The result of a miss is a new record with default members, not null, so a null check does
    /// not reveal it.
    /// </summary>
    static T Get<T>(Dictionary<int, T> map, int id) where T : new()
    {
        if (map.TryGetValue(id, out var found))
            return found;
        // Has to come before UpdateMasterData, which sets the flag and would silence the message.
        if (!isOpenUpdateDialog)
            Debug.LogError($"There is no {typeof(T).Name} {id}.");
        UpdateMasterData();
        return new T();
    }

    /// <summary>Cards are mostly looked up while a screen comes up; the dialog waits for it.</summary>
    public static void UpdateMasterData()
    {
        if (isOpenUpdateDialog)
            return;
        // Set before the wait, not when the dialog opens; otherwise look-ups that miss meanwhile
        // would each queue another dialog.
        isOpenUpdateDialog = true;
        DeleteMasterCache();
        // If Open returns null there is no dialog to reset the flag, so it drops to false here and
        // the next miss tries again.
        UIManager.WhenFree(() => isOpenUpdateDialog = UIDialogCommon.Open(new()
        {
            Title = "データエラー",
            Description = "データの読み込みに失敗しました。\nアプリを再起動します。",
            Buttons = UIDialogCommon.eButtons.Single,
            MaskRaycastTarget = false,
            OnClickOk = () =>
            {
                // Released before the title screen is requested, so that a miss after the reload
                // is reported again.
                isOpenUpdateDialog = false;
                UIInteractionManager.HideIntraction();
                UIManager.ReqScreen<UIScreenTitle>();
            },
        }) != null);
    }
}
