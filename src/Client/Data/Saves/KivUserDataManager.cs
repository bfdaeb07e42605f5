using System.Security.Cryptography;
using System.Text;
using Kiv.Assets;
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
            using (var file = File.OpenRead(filePath))
                ObjectParser.OverwriteFromJson(record, Decrypt(file, AES_IV, AES_Key));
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

    /// <summary>A text as the file would hold it.</summary>
    public static string Encrypt(string text, string iv, string key)
    {
        using var file = new MemoryStream();
        using (var enciphered = Encrypt(file, iv, key))
            enciphered.Write(Encoding.UTF8.GetBytes(text));
        return Encoding.ASCII.GetString(file.ToArray());
    }

    public static string Decrypt(string cipher, string iv, string key) =>
        Encoding.UTF8.GetString(Decrypt(new MemoryStream(Encoding.ASCII.GetBytes(cipher)), iv, key).Span);

    /// <summary>What is written into it arrives in the file enciphered, as Base64.</summary>
    static CryptoStream Encrypt(Stream file, string iv, string key) =>
        new(new CryptoStream(file, new ToBase64Transform(), CryptoStreamMode.Write, leaveOpen: true), Cipher(iv, key).CreateEncryptor(),
            CryptoStreamMode.Write);

    /// <summary>The first line of the text: the record never has a second.</summary>
    static ReadOnlyMemory<byte> Decrypt(Stream file, string iv, string key)
    {
        using var plain = new CryptoStream(new CryptoStream(file, new FromBase64Transform(), CryptoStreamMode.Read),
            Cipher(iv, key).CreateDecryptor(), CryptoStreamMode.Read);
        var text = new MemoryStream((int)(file.Length / 4 * 3));
        plain.CopyTo(text);
        var bytes = text.GetBuffer().AsMemory(0, (int)text.Length);
        var end = bytes.Span.IndexOfAny((byte)'\r', (byte)'\n');
        return end < 0 ? bytes : bytes[..end];
    }

    static Aes Cipher(string iv, string key)
    {
        var aes = Aes.Create();
        (aes.Key, aes.IV) = (Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(iv));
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
            WholeFile.Write(filePath, file =>
            {
                using var enciphered = Encrypt(file, AES_IV, AES_Key);
                ObjectParser.WriteJson(enciphered, record);
            });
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
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogError("The broken save file cannot be kept:", e.Message);
        }
    }
}
