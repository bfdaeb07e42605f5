using System.Security.Cryptography;
using System.Text;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>
/// The save file: one enciphered record. Callers change the record and hand it to <see cref="Save"/>; a thread writes it,
/// and the program does not end before the last record is on the disk.
/// </summary>
public static class KivUserDataManager
{
    public const string fileName = ".savedata.json";

    static readonly object Gate = new();
    static UserSaveData? _waiting;
    static Thread? _thread;

    public static string directoryPath { get; private set; } = "";
    public static string filePath { get; private set; } = "";
    public static UserSaveData UserSaveData { get; private set; } = new();

    // The same for every file of this installation; the settings may name those of an earlier one.
    static string AES_Key => KivSettings.Secret("SAVE_KEY", 16);
    static string AES_IV => KivSettings.Secret("SAVE_IV", 16);

    static KivUserDataManager()
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();
        Initialise();
    }

    public static UserSaveData GetUserSaveData() => UserSaveData;

    /// <summary>Reads the file. One that cannot be read is kept beside the new one.</summary>
    public static UserSaveData Initialise()
    {
        Finish();
        UserSaveData = new UserSaveData();
        directoryPath = Path.GetFullPath(KivSettings.DataFolder) + "/";
        filePath = directoryPath + fileName;
        if (!File.Exists(filePath))
        {
            Save(UserSaveData);
            return UserSaveData;
        }
        try
        {
            var record = new UserSaveData();
            ObjectParser.OverwriteFromJson(record, Decrypt(File.ReadAllText(filePath), AES_IV, AES_Key));
            UserSaveData = record;
        }
        catch (Exception e)
        {
            Debug.LogError("UserSaveData初期化に失敗しました。：" + e.Message);
            KeepBroken();
        }
        return UserSaveData;
    }

    public static void Save(UserSaveData userSaveData)
    {
        UserSaveData = userSaveData;
        lock (Gate)
        {
            // A copy: the caller goes on changing the record while it is being written.
            _waiting = userSaveData.Copy();
            if (_thread != null)
                return;
            _thread = new Thread(WriteAll) { Name = "Save file" };
            _thread.Start();
        }
    }

    public static void Change(Action<UserSaveData> change)
    {
        change(UserSaveData);
        Save(UserSaveData);
    }

    public static void DeleteMasterCache() => Change(save => save.DeleteMasterCache());

    /// <summary>Waits until everything is written.</summary>
    public static void Finish()
    {
        Thread? writer;
        lock (Gate)
            writer = _thread;
        writer?.Join();
    }

    public static string Encrypt(string text, string iv, string key)
    {
        using var aes = Cipher(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), Encoding.UTF8.GetBytes(iv)));
    }

    /// <summary>The first line of the text: the record never has a second.</summary>
    public static string Decrypt(string cipher, string iv, string key)
    {
        using var aes = Cipher(key);
        var text = Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipher), Encoding.UTF8.GetBytes(iv)));
        var end = text.AsSpan().IndexOfAny('\r', '\n');
        return end < 0 ? text : text[..end];
    }

    static Aes Cipher(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }

    // Saves made during a write cost one more write, of the last record.
    static void WriteAll()
    {
        while (true)
        {
            UserSaveData record;
            lock (Gate)
            {
                if (_waiting == null)
                {
                    _thread = null;
                    return;
                }
                (record, _waiting) = (_waiting, null);
            }
            DoSave(record);
        }
    }

    static void DoSave(UserSaveData record)
    {
        try
        {
            WholeFile.Write(filePath, Encoding.ASCII.GetBytes(Encrypt(ObjectParser.SerializeToJsonText(record), AES_IV, AES_Key)));
        }
        catch (Exception e)
        {
            Debug.LogError("Saveに失敗しました。：" + e.Message);
        }
    }

    static void KeepBroken()
    {
        try
        {
            File.Copy(filePath, filePath + ".broken", overwrite: true);
        }
        catch (IOException e)
        {
            Debug.LogError("The broken save file cannot be kept:", e.Message);
        }
    }
}
