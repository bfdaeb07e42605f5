using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Kiv.LocalServer.Serving;
using Microsoft.Data.Sqlite;

namespace Kiv.LocalServer.Storage;

/// <summary>Something that is kept: a plain class with public properties.</summary>
public interface IDocument
{
    /// <summary>Names the class in the file, so that it may be renamed in the code.</summary>
    static abstract string Kind { get; }

    string Key { get; }
}

/// <summary>What one feature keeps for one team.</summary>
public abstract class TeamDocument
{
    public int TeamId { get; set; }
    [JsonIgnore] public string Key => TeamId.ToString(CultureInfo.InvariantCulture);
}

/// <summary>An answer that has been given, for a client that did not receive it and asks again.</summary>
public sealed record GivenAnswer(string Uid, string IdempotencyKey, byte[] Json);

/// <summary>
/// The game's state as documents in one SQLite file. Handlers change the objects they get here as they like;
/// <see cref="Commit"/> writes whatever changed in one transaction, <see cref="Forget"/> takes it all back.
/// </summary>
public sealed class Documents : IDisposable
{
    sealed class Entry(IDocument value, byte[]? saved)
    {
        public IDocument Value { get; } = value;
        public byte[]? Saved { get; set; } = saved;
        public bool IsRemoved { get; set; }

        public byte[]? ToJson() => IsRemoved ? null : JsonSerializer.SerializeToUtf8Bytes(Value, Value.GetType(), Form);
        public bool IsSaved(byte[]? json) => json == null ? Saved == null : json.AsSpan().SequenceEqual(Saved);
    }

    /// <summary>How far ahead of its time anything is planned, in seconds.</summary>
    const long LongestPlan = 366 * 86400;

    const int AnswersKept = 100;

    static readonly JsonSerializerOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly SqliteConnection _connection;
    readonly Dictionary<(string Kind, string Key), Entry> _cache = [];
    readonly HashSet<(string Kind, string Key)> _touched = [];

    readonly string _file;

    /// <summary>The saved game was damaged, and an earlier state of it goes on.</summary>
    public bool IsRestored { get; }

    public Documents(string file)
    {
        _file = file;
        _connection = DatabaseFile.Open(file, out var isRestored);
        IsRestored = isRestored;
    }

    public T? Find<T>(string key) where T : class, IDocument
    {
        var id = (T.Kind, key);
        _touched.Add(id);
        if (_cache.TryGetValue(id, out var entry))
            return entry.IsRemoved ? null : (T)entry.Value;
        using var command = Command("SELECT json FROM documents WHERE kind = $kind AND key = $key", ("$kind", T.Kind), ("$key", key));
        if (command.ExecuteScalar() is not byte[] json)
            return null;
        var value = JsonSerializer.Deserialize<T>(json, Form)!;
        _cache[id] = new Entry(value, json);
        return value;
    }

    public T? Find<T>(long key) where T : class, IDocument => Find<T>(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>Only to read it: whether it was changed is not looked at, which takes its time with a large one.</summary>
    public T? Look<T>(long key) where T : class, IDocument
    {
        var id = (T.Kind, key.ToString(CultureInfo.InvariantCulture));
        var isInUse = _touched.Contains(id);
        var document = Find<T>(id.Item2);
        if (!isInUse)
            _touched.Remove(id);
        return document;
    }

    /// <summary>The document, or a new one when there is none yet.</summary>
    public T Get<T>(long key, Func<T> create) where T : class, IDocument => Find<T>(key) ?? Add(create());

    public T OfTeam<T>(int teamId) where T : TeamDocument, IDocument, new() => Find<T>(teamId) ?? Add(new T { TeamId = teamId });

    public T Add<T>(T document) where T : class, IDocument
    {
        var id = (T.Kind, document.Key);
        _touched.Add(id);
        // A removed one may be replaced within the same request.
        _cache[id] = new Entry(document, _cache.GetValueOrDefault(id)?.Saved);
        return document;
    }

    public void Remove<T>(T document) where T : class, IDocument
    {
        var id = (T.Kind, document.Key);
        _touched.Add(id);
        if (_cache.TryGetValue(id, out var entry))
            entry.IsRemoved = true;
    }

    /// <summary>All documents of a class, those of this request included.</summary>
    public IEnumerable<T> All<T>() where T : class, IDocument
    {
        var keys = new HashSet<string>(_cache.Where(e => e.Key.Kind == T.Kind && !e.Value.IsRemoved).Select(e => e.Key.Key));
        using (var command = Command("SELECT key FROM documents WHERE kind = $kind", ("$kind", T.Kind)))
        using (var reader = command.ExecuteReader())
            while (reader.Read())
                keys.Add(reader.GetString(0));
        return [.. keys.Order(StringComparer.Ordinal).Select(Find<T>).OfType<T>()];
    }

    public void Commit(GivenAnswer? answer = null)
    {
        using var transaction = _connection.BeginTransaction();
        var written = new List<(Entry Entry, byte[]? Json)>();
        foreach (var id in _touched)
        {
            if (!_cache.TryGetValue(id, out var entry))
                continue;
            var json = entry.ToJson();
            if (entry.IsSaved(json))
                continue;
            if (json == null)
                Execute("DELETE FROM documents WHERE kind = $kind AND key = $key", ("$kind", id.Kind), ("$key", id.Key));
            else
                Execute("INSERT OR REPLACE INTO documents (kind, key, json) VALUES ($kind, $key, $json)", ("$kind", id.Kind),
                    ("$key", id.Key), ("$json", json));
            written.Add((entry, json));
        }
        if (answer != null)
        {
            Execute("INSERT OR REPLACE INTO answers (uid, key, json) VALUES ($uid, $key, $json)",
                ("$uid", answer.Uid), ("$key", answer.IdempotencyKey), ("$json", answer.Json));
            Execute("DELETE FROM answers WHERE id <= (SELECT MAX(id) FROM answers) - $kept", ("$kept", AnswersKept));
        }
        transaction.Commit();

        foreach (var (entry, json) in written)
            entry.Saved = json;
        foreach (var id in _touched)
            if (_cache.TryGetValue(id, out var entry) && entry.IsRemoved)
                _cache.Remove(id);
        _touched.Clear();
    }

    /// <summary>The next look at anything this request has changed reads the file again.</summary>
    public void Forget()
    {
        foreach (var id in _touched)
            if (_cache.TryGetValue(id, out var entry) && !entry.IsSaved(entry.ToJson()))
                _cache.Remove(id);
        _touched.Clear();
    }

    /// <summary>
    /// Brings back what was written while the clock was ahead: unix times after now, and day numbers after today.
    /// Nothing else that is kept is of that size.
    /// </summary>
    public void BringBack(long now, long seconds)
    {
        _cache.Clear();
        _touched.Clear();
        using var transaction = _connection.BeginTransaction();
        var all = new List<(string Kind, string Key, byte[] Json)>();
        using (var command = Command("SELECT kind, key, json FROM documents WHERE kind <> $series", ("$series", League.PlayedSeries.Kind)))
        using (var reader = command.ExecuteReader())
            while (reader.Read())
                all.Add((reader.GetString(0), reader.GetString(1), reader.GetFieldValue<byte[]>(2)));
        foreach (var (kind, key, json) in all)
        {
            var document = JsonNode.Parse(json)!;
            if (BringBack(document, now, seconds))
                Execute("UPDATE documents SET json = $json WHERE kind = $kind AND key = $key",
                    ("$json", JsonSerializer.SerializeToUtf8Bytes(document, Form)), ("$kind", kind), ("$key", key));
        }
        transaction.Commit();
    }

    static bool BringBack(JsonNode node, long now, long seconds)
    {
        var changed = false;
        if (node is JsonArray list)
            foreach (var item in list.OfType<JsonNode>())
                changed |= item is not JsonValue && BringBack(item, now, seconds);
        else if (node is JsonObject properties)
            foreach (var (name, value) in properties.ToArray())
            {
                if (value is not JsonValue number)
                    changed |= value != null && BringBack(value, now, seconds);
                else if (number.GetValueKind() == JsonValueKind.Number && number.TryGetValue<long>(out var time))
                {
                    var isDay = name.EndsWith("Day", StringComparison.Ordinal) && time > JapaneseTime.DayOf(now);
                    if (!isDay && (time <= now || time > now + seconds + LongestPlan))
                        continue;
                    properties[name] = isDay ? JapaneseTime.DayOf(now) - 1 : time - seconds;
                    changed = true;
                }
            }
        return changed;
    }

    public GivenAnswer? FindAnswer(string uid, string idempotencyKey)
    {
        using var command = Command("SELECT json FROM answers WHERE uid = $uid AND key = $key", ("$uid", uid), ("$key", idempotencyKey));
        return command.ExecuteScalar() is byte[] json ? new GivenAnswer(uid, idempotencyKey, json) : null;
    }

    void Execute(string sql, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string sql, params ReadOnlySpan<(string Name, object Value)> values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    public void Dispose()
    {
        _connection.Dispose();
        DatabaseFile.Backup(_file);
    }
}
