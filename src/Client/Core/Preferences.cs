using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kiv.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Core;

/// <summary>Small settings that survive a restart: a text key, and an int, a float or a text under it.</summary>
public static class Preferences
{
    static JsonObject _values = [];
    static string? _path;
    static readonly HashSet<string> Changed = [];

    public static string DefaultPath => Path.Combine(KivSettings.DataFolder, "preferences.json");

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Save();

    /// <summary>Reads another file from now on. Without a call it is preferences.json in the data folder.</summary>
    public static void Open(string path)
    {
        Save();
        _path = path;
        Changed.Clear();
        try
        {
            _values = Read(path) ?? [];
        }
        catch (JsonException e)
        {
            // Keep what cannot be read: it may hold the only copy of the player's identity.
            File.Copy(path, path + ".broken", true);
            Debug.LogError($"設定を読み込めませんでした。元のファイルは {path}.broken に残します。", e.Message);
            _values = [];
        }
    }

    public static bool HasKey(string key) => Values.ContainsKey(key);
    public static int GetInt(string key, int defaultValue = 0) => Read(key, defaultValue);
    public static string GetString(string key, string defaultValue = "") => Read(key, defaultValue);

    public static void SetInt(string key, int value) => Write(key, value);
    public static void SetFloat(string key, float value) => Write(key, value);
    public static void SetString(string key, string value) => Write(key, value);

    /// <summary>Ids stand with "_" between them; what is no number counts as none.</summary>
    public static IEnumerable<long> GetIds(string key) =>
        from text in GetString(key).Split('_')
        let id = long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : (long?)null
        where id is not null
        select id.Value;

    /// <summary>On the disk at once.</summary>
    public static void SetIds(string key, IEnumerable<long> ids)
    {
        SetString(key, string.Join('_', ids));
        Save();
    }

    public static void DeleteKey(string key)
    {
        if (Values.Remove(key))
            Changed.Add(key);
    }

    /// <summary>Writes what has changed here. The rest of the file may have been changed by another game that was opened beside this.</summary>
    public static void Save()
    {
        if (Changed.Count == 0 || _path == null)
            return;
        try
        {
            var written = Others(_path) ?? (JsonObject)_values.DeepClone();
            foreach (var key in Changed)
                if (_values.TryGetPropertyValue(key, out var value))
                    written[key] = value?.DeepClone();
                else
                    written.Remove(key);
            WholeFile.Write(_path, Encoding.UTF8.GetBytes(written.ToJsonString()));
            Changed.Clear();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // They stay in memory; the next change tries again.
            Debug.LogError("The preferences cannot be written:", e.Message);
        }
    }

    static JsonObject Values
    {
        get
        {
            if (_path == null)
                Open(DefaultPath);
            return _values;
        }
    }

    static JsonObject? Read(string path) => File.Exists(path) ? JsonNode.Parse(File.ReadAllText(path)) as JsonObject : null;

    static JsonObject? Others(string path)
    {
        try
        {
            return Read(path);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static T Read<T>(string key, T defaultValue) =>
        Values.TryGetPropertyValue(key, out var value) && value is JsonValue stored && stored.TryGetValue<T>(out var found)
            ? found
            : defaultValue;

    static void Write(string key, JsonNode value)
    {
        Values[key] = value;
        Changed.Add(key);
    }
}
