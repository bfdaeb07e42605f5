using Microsoft.Data.Sqlite;

namespace Kiv.LocalServer.Storage;

/// <summary>Opens the game's file: brings an older one up to date and sets a damaged one aside.</summary>
public static class DatabaseFile
{
    /// <summary>Each step leads from the version of its index to the next one. Steps are only ever added.</summary>
    static readonly string[] Steps =
    [
        """
        CREATE TABLE documents (kind TEXT NOT NULL, key TEXT NOT NULL, json BLOB NOT NULL, PRIMARY KEY (kind, key)) WITHOUT ROWID;
        CREATE TABLE answers (id INTEGER PRIMARY KEY AUTOINCREMENT, uid TEXT NOT NULL, key TEXT NOT NULL, type TEXT NOT NULL, body BLOB NOT NULL, UNIQUE (uid, key));
        """,
        // Matches used to be played again from their lineups whenever somebody looked; now the games themselves are kept.
        """
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Current.PlayedWeeks', json_array_length(CAST(json AS TEXT), '$.Current.Lineups')) AS BLOB)
            WHERE kind = 'league' AND json_type(CAST(json AS TEXT), '$.Current') = 'object';
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Last.PlayedWeeks', json_array_length(CAST(json AS TEXT), '$.Last.Lineups')) AS BLOB)
            WHERE kind = 'league' AND json_type(CAST(json AS TEXT), '$.Last') = 'object';
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Series', json('[]')) AS BLOB) WHERE kind = 'practice';
        """,
    ];

    public static SqliteConnection Open(string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        try
        {
            return OpenSound(file);
        }
        catch (Exception error) when (error is InvalidDataException || error is SqliteException { SqliteErrorCode: 11 or 26 }) // corrupt, not a database
        {
            var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
            foreach (var part in (string[])["", "-wal", "-shm"])
                if (File.Exists(file + part)) File.Move(file + part, aside + part);
            Console.Error.WriteLine($"セーブデータを読み込めませんでした。元のファイルは {aside} に残し、新しいデータで始めます。({error.Message})");
            return OpenSound(file);
        }
    }

    static SqliteConnection OpenSound(string file)
    {
        // Without a pool the file is released as soon as the connection is closed.
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            if (Ask<string>(connection, "PRAGMA quick_check(1)") is var state && state != "ok") throw new InvalidDataException(state);
            Ask<string>(connection, "PRAGMA journal_mode = WAL");
            // The death of the program loses nothing even so; only a power cut may cost the last moments, and never the file.
            using (var command = connection.CreateCommand())
            {
                command.CommandText = "PRAGMA synchronous = NORMAL";
                command.ExecuteNonQuery();
            }
            Migrate(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    static void Migrate(SqliteConnection connection)
    {
        var version = (int)Ask<long>(connection, "PRAGMA user_version");
        if (version > Steps.Length) throw new InvalidDataException($"version {version} belongs to a newer game");
        for (; version < Steps.Length; version++)
        {
            using var transaction = connection.BeginTransaction();
            using var command = connection.CreateCommand();
            command.CommandText = $"{Steps[version]} PRAGMA user_version = {version + 1};";
            command.ExecuteNonQuery();
            transaction.Commit();
        }
    }

    static T Ask<T>(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return (T)command.ExecuteScalar()!;
    }
}
