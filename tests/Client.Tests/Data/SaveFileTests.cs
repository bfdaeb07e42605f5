/*
 * Checks the save file from outside: one line of Base64 around JSON enciphered with AES in CBC
 * mode. ReadPlain and WritePlain do the ciphering on their own, so the manager is not measured by
 * itself alone. The tests share the one path in KivUserDataManager, and so each begins with
 * Delete. Finish has to come before a test touches the file by hand, and Initialise reads it
 * again.
 */
using System.Security.Cryptography;
using System.Text;
using Kiv.Client.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Data;

public sealed class SaveFileTests
{
    /// <summary>
    /// Must come to 16 bytes, the block length of AES, so the 16 characters have to be ones that
    /// take a single byte in UTF-8.
    /// </summary>
    static readonly byte[] Iv = Encoding.UTF8.GetBytes(KivSettings.Secret("SAVE_IV", 16));

    /// <summary>
    /// The 16 bytes of the key select AES-128. The caller disposes of the cipher.
    /// </summary>
    static Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(KivSettings.Secret("SAVE_KEY", 16));
        return aes;
    }

    static string ReadPlain()
    {
        using var aes = Cipher();
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(File.ReadAllText(KivUserDataManager.filePath)), Iv));
    }

    static void WritePlain(string json)
    {
        using var aes = Cipher();
        File.WriteAllText(KivUserDataManager.filePath, Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(json), Iv)));
    }

    static void Delete()
    {
        // The manager is stopped before its file goes and started after, so it finds no file and
        // begins with its defaults.
        KivUserDataManager.Finish();
        File.Delete(KivUserDataManager.filePath);
        KivUserDataManager.Initialise();
    }

    [Fact]
    public void The_file_is_one_enciphered_line_in_the_order_of_old()
    {
        Delete();
        // The text is read after Finish, by which time the defaults have to be on the disk.
        KivUserDataManager.Finish();
        var text = ReadPlain();
        Assert.StartsWith("""{"strLastCheckInfoDateTime":"0","intMasterDataVersion":-1,"intAlbumPlayerListSorting":0,""", text);
        Assert.EndsWith("""
            "strMasterVariation":"{}","strNewStockIDList":"","intOrderListSorting":0,"strNewOrderCardIDList":"","intInitializeLocalNotification":-1,"intDebugTutorialSkip":0}
            """.Trim(), text);

        var (key, iv) = (KivSettings.Secret("SAVE_KEY", 16), KivSettings.Secret("SAVE_IV", 16));
        // The same text, key and vector give the same cipher text, so the whole file can be
        // compared. Encrypt and Decrypt take the vector before the key.
        Assert.Equal(File.ReadAllText(KivUserDataManager.filePath), KivUserDataManager.Encrypt(text, iv, key));
        // Decrypt hands back the first line and drops what follows the line break.
        Assert.Equal("一行目", KivUserDataManager.Decrypt(KivUserDataManager.Encrypt("一行目\n二行目", iv, key), iv, key));
    }

    [Fact]
    public void The_last_of_many_saves_is_the_one_on_the_disk()
    {
        Delete();
        var data = KivUserDataManager.GetUserSaveData();
        // The saved field is itself the counter: the last Save sees 49, and the loop ends with 50
        // in memory.
        for (data.intGuid = 1; data.intGuid < 50; data.intGuid++)
        {
            data.strMatchResultReadRegular = $"第{data.intGuid}戦\n";
            KivUserDataManager.Save(data);
        }
        // Changed without a Save, so neither 50 nor 1000 may reach the disk, even if a write is
        // still under way.
        data.intGuid = 1000;

        Assert.Equal((49, "第49戦\n"),
            (KivUserDataManager.Initialise().intGuid, KivUserDataManager.GetUserSaveData().strMatchResultReadRegular));
    }

    [Fact]
    public void A_long_text_comes_back_whole()
    {
        Delete();
        // Quotes, backslashes and line breaks need escaping, and the emoji takes two chars and
        // four bytes, so a character torn at a buffer's edge would show.
        var text = string.Concat(Enumerable.Range(0, 30_000).Select(i => $"{i}\"\\球😀\n"));
        KivUserDataManager.Change(save => save.strMasterPlayerData = text);
        Assert.Equal(text, KivUserDataManager.Initialise().strMasterPlayerData);
    }

    [Fact]
    public void A_file_of_another_version_keeps_what_is_known()
    {
        Delete();
        KivUserDataManager.Finish();
        // The unknown field is nested, so it must be skipped as a whole. Fields that the file
        // lacks get their defaults, here 1 and "{}".
        WritePlain("""{"intGuid":5,"unknown":[1,{"a":2}]}""");
        var data = KivUserDataManager.Initialise();
        Assert.Equal((5, 1, "{}"), (data.intGuid, data.intBgmMuteFlg, data.strMasterPlayerData));
    }

    [Fact]
    public void A_broken_file_is_kept_aside_and_replaced_by_the_next_save()
    {
        Delete();
        KivUserDataManager.Finish();
        var path = KivUserDataManager.filePath;
        // Base64 comes in groups of four, and 101 characters leave one over, so the text can't be
        // decoded.
        File.WriteAllText(path, File.ReadAllText(path)[..101]);

        Assert.Equal(-1, KivUserDataManager.Initialise().intMasterDataVersion);
        Assert.Equal(101, new FileInfo(path + ".broken").Length);
        KivUserDataManager.GetUserSaveData().intGuid = 2;
        KivUserDataManager.Save(KivUserDataManager.GetUserSaveData());
        Assert.Equal(2, KivUserDataManager.Initialise().intGuid);
    }
}
