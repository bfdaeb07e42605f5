using Kiv.Protocol;

namespace Kiv.Client.Api;

/// <summary>Who the player is, remembered between runs.</summary>
public class ApiUserData
{
    [Wire(0)] public string uid = "";
    [Wire(1)] public string playerId = "";
    [Wire(2)] public int tutorialReboot;
    [Wire(3)] public PlatformCode platformCode = PlatformCode.ANDROID;
    [Wire(4)] public string comment = "";

    /// <summary>The time of the latest club message that has been read.</summary>
    public DateTime lastRead = ApiTimeUtil.UNIX_EPOCH_DATE_TIME;

    [Wire(5)] long mLastRead;

    public virtual void Load()
    {
        if (Preferences.HasKey(KivPrefsConstants.ApiUserData))
        {
            var stored = Preferences.GetString(KivPrefsConstants.ApiUserData);
            try
            {
                ReadJson(stored);
            }
            catch (PacketFormatException e)
            {
                // The server also knows this machine; the text is kept, since it may be the only copy of another identity.
                Debug.LogError("The stored identity cannot be read:", e.Message);
                Preferences.SetString(KivPrefsConstants.ApiUserData + ".broken", stored);
                CopyFrom(new ApiUserData());
                UIManager.WhenFree(() => UIToast.instance.ShowToast("保存されたプレイヤー情報を読み込めませんでした。\nこの端末の情報でログインします"));
            }
            return;
        }
        // Where earlier versions kept them.
        uid = Preferences.GetString(KivPrefsConstants.ApiUid);
        playerId = Preferences.GetString(KivPrefsConstants.ApiPlayerId);
        tutorialReboot = Preferences.GetInt(KivPrefsConstants.TutorialReboot);
    }

    public virtual void Save()
    {
        Preferences.SetString(KivPrefsConstants.ApiUserData, WriteJson());
        Preferences.Save();
    }

    public void CopyFrom(ApiUserData? other)
    {
        if (other != null && other != this)
            ReadJson(other.WriteJson());
    }

    string WriteJson()
    {
        mLastRead = ApiTimeUtil.ToUnixTime(lastRead);
        return ObjectParser.SerializeToJsonText(this);
    }

    void ReadJson(string json)
    {
        ObjectParser.OverwriteFromJson(this, json);
        lastRead = ApiTimeUtil.ToDateTime(mLastRead);
    }
}
