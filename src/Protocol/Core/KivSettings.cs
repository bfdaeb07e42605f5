using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Kiv.Assets;

namespace Kiv.Protocol;

/// <summary>
/// What differs between installations: addresses, keys, tokens. Client and server read the same places:
/// the environment ("KIV_" and the name), then settings.json beside the program.
/// Secrets that stand in neither are made once and kept in the data folder, readable by this user only.
/// </summary>
public static class KivSettings
{
    static readonly Lazy<Dictionary<string, string>> Written = new(ReadFile);

    /// <summary>Where this installation keeps what it must remember.</summary>
    public static string DataFolder => Get("DATA_FOLDER") is { Length: > 0 } folder
        ? folder
        : Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "kiv");

    public static string Get(string name, string otherwise = "") =>
        Environment.GetEnvironmentVariable("KIV_" + name) ?? Written.Value.GetValueOrDefault(name, otherwise);

    /// <summary>A text of letters and digits.</summary>
    public static string Secret(string name, int length)
    {
        if (Get(name) is { Length: > 0 } given)
            return given.Length == length ? given : throw new InvalidDataException($"The setting {name} must have {length} characters.");

        var path = Path.Combine(DataFolder, name.ToLowerInvariant() + ".key");
        if (!File.Exists(path))
            // Client and server may both be the first: whoever comes second takes what the other wrote.
            WholeFile.Create(path, Encoding.ASCII.GetBytes(
                RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", length)));
        return File.ReadAllText(path);
    }

    static Dictionary<string, string> ReadFile()
    {
        var path = Path.Combine(AppContext.BaseDirectory, "settings.json");
        return File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [] : [];
    }
}
