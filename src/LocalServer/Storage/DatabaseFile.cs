using Kiv.Assets;
using Microsoft.Data.Sqlite;

namespace Kiv.LocalServer.Storage;

/// <summary>The saved game cannot be opened; the message is for the player.</summary>
public sealed class SaveException(string message, Exception? inner = null) : IOException(message, inner);

/// <summary>Opens the game's file: brings an older one up to date and sets a damaged one aside.</summary>
public static class DatabaseFile
{
    /// <summary>Each step leads from the version of its index to the next one. Steps are only ever added.</summary>
    static readonly string[] Steps =
    [
        """
        CREATE TABLE documents (kind TEXT NOT NULL, key TEXT NOT NULL, json BLOB NOT NULL, PRIMARY KEY (kind, key)) WITHOUT ROWID;
        CREATE TABLE answers (id INTEGER PRIMARY KEY AUTOINCREMENT, uid TEXT NOT NULL, key TEXT NOT NULL, type TEXT NOT NULL,
            body BLOB NOT NULL, UNIQUE (uid, key));
        """,
        // Matches used to be played again from their lineups whenever somebody looked; now the games themselves are kept.
        """
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Current.PlayedWeeks',
            json_array_length(CAST(json AS TEXT), '$.Current.Lineups')) AS BLOB)
            WHERE kind = 'league' AND json_type(CAST(json AS TEXT), '$.Current') = 'object';
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Last.PlayedWeeks',
            json_array_length(CAST(json AS TEXT), '$.Last.Lineups')) AS BLOB)
            WHERE kind = 'league' AND json_type(CAST(json AS TEXT), '$.Last') = 'object';
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Series', json('[]')) AS BLOB) WHERE kind = 'practice';
        """,
        // The id of a tournament was its cycle times two, plus its kind.
        // Its league id has the team before that, its series ids the week behind.
        """
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Entries', (
            SELECT json_group_array(json_set(value, '$.CupId', (value ->> 'CupId') / 2 * 10 + (value ->> 'CupId') % 2))
            FROM json_each(CAST(documents.json AS TEXT), '$.Entries'))) AS BLOB) WHERE kind = 'cups';
        CREATE TEMP TABLE moved AS SELECT key, key / 100000000000 * 100000000000
            + (key / 1000 % 100000000 / 2 * 10 + key / 1000 % 2) * 1000 + key % 1000 AS id
            FROM documents WHERE kind = 'series' AND key + 0 < 10000000000000;
        UPDATE documents SET key = CAST(id AS TEXT), json = CAST(json_set(CAST(json AS TEXT), '$.Id', id) AS BLOB)
            FROM moved WHERE kind = 'series' AND documents.key = moved.key;
        DROP TABLE moved;
        """,
        // Since the clubs have a tournament too, a team's records of both lie side by side.
        """
        UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.Career.Cups', json_object(
            'Entries', json_array(CAST(json AS TEXT) ->> '$.Career.CupEntries', 0, 0), 'Places', CAST(json AS TEXT) -> '$.Career.CupPlaces',
            'Win', CAST(json AS TEXT) ->> '$.Career.CupWin', 'Lose', CAST(json AS TEXT) ->> '$.Career.CupLose',
            'Draw', CAST(json AS TEXT) ->> '$.Career.CupDraw')) AS BLOB)
            WHERE kind = 'team' AND json_type(CAST(json AS TEXT), '$.Career.CupEntries') IS NOT NULL;
        """,
        // Given answers used to be kept as they were sent. Who was waiting for one of them has been closed since.
        """
        DROP TABLE answers;
        CREATE TABLE answers (id INTEGER PRIMARY KEY AUTOINCREMENT, uid TEXT NOT NULL, key TEXT NOT NULL, json BLOB NOT NULL, UNIQUE (uid, key));
        """,
    ];

    static string BackupOf(string file) => file + ".backup";

    /// <param name="isRestored">The file was damaged, and the one from the last proper end of the game took its place.</param>
    public static SqliteConnection Open(string file, out bool isRestored)
    {
        try
        {
            if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
                Directory.CreateDirectory(folder);
            return OpenOrRestore(file, out isRestored);
        }
        catch (Exception error) when (error is SqliteException or UnauthorizedAccessException or IOException and not SaveException)
        {
            throw new SaveException($"{Explain(error)}\n{file}", error);
        }
    }

    /// <summary>What the player can do about a file that cannot be written.</summary>
    public static string Explain(Exception error) => (error as SqliteException)?.SqliteErrorCode switch
    {
        5 or 6 => "ゲームがすでに起動しています。先に終了してください。", // busy, locked
        13 => "ディスクの空き容量が足りないため、セーブできません。空きを増やしてください。", // full
        _ => "セーブデータに書き込めません。フォルダーの権限とディスクの状態を確認してください。",
    };

    /// <summary>Keeps a copy of a file that is closed and was sound.</summary>
    public static void Backup(string file)
    {
        try
        {
            using var sound = File.OpenRead(file);
            WholeFile.Write(BackupOf(file), sound.CopyTo);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"セーブデータの控えを作れませんでした。({error.Message})");
        }
    }

    static SqliteConnection OpenOrRestore(string file, out bool isRestored)
    {
        isRestored = false;
        try
        {
            return OpenSound(file);
        }
        catch (Exception error) when (IsDamage(error))
        {
            var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
            foreach (var part in (string[])["", "-wal", "-shm"])
                if (File.Exists(file + part))
                    File.Move(file + part, aside + part);
            Console.Error.WriteLine($"セーブデータを読み込めませんでした。元のファイルは {aside} に残します。({error.Message})");
            if (!File.Exists(BackupOf(file)))
                throw new SaveException($"セーブデータが壊れていて、読み込めませんでした。元のファイルは残してあります。\nもう一度起動すると、新しいデータで始まります。\n{aside}", error);
            File.Move(BackupOf(file), file);
            var connection = OpenOrRestore(file, out _);
            isRestored = true;
            return connection;
        }
    }

    // 11: corrupt, 26: not a database
    static bool IsDamage(Exception error) => error is InvalidDataException or SqliteException { SqliteErrorCode: 11 or 26 };

    static SqliteConnection OpenSound(string file)
    {
        // Without a pool the file is released as soon as the connection is closed.
        var connection =
            new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 2 }.ToString());
        try
        {
            KeepPrivate(file);
            connection.Open();
            if (Ask<string>(connection, "PRAGMA quick_check(1)") is var state && state != "ok")
                throw new InvalidDataException(state);
            // One game at a time: each keeps in memory what it has read.
            Ask<string>(connection, "PRAGMA locking_mode = EXCLUSIVE");
            Ask<string>(connection, "PRAGMA journal_mode = WAL");
            // The death of the program loses nothing even so; only a power cut may cost the last moments, and never the file.
            Execute(connection, "PRAGMA synchronous = NORMAL");
            // A file that cannot be written shows it here, and not in the middle of a game.
            Execute(connection, "BEGIN IMMEDIATE; COMMIT");
            Migrate(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Who reads the file can play in the owner's name. The files that SQLite puts beside it take over its rights.</summary>
    static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (File.Exists(file))
            File.SetUnixFileMode(file, owner);
        else
            new FileStream(file, new FileStreamOptions
            {
                Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = owner,
            }).Dispose();
    }

    static void Migrate(SqliteConnection connection)
    {
        var version = (int)Ask<long>(connection, "PRAGMA user_version");
        if (version > Steps.Length)
            throw new SaveException("このセーブデータは、新しいバージョンのゲームで作られています。ゲームを更新してください。");
        for (; version < Steps.Length; version++)
        {
            using var transaction = connection.BeginTransaction();
            Execute(connection, $"{Steps[version]} PRAGMA user_version = {version + 1};");
            transaction.Commit();
        }
    }

    static void Execute(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    static T Ask<T>(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return (T)command.ExecuteScalar()!;
    }
}
