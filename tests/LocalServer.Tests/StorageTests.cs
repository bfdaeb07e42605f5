/*
 * Checks what happens to a saved game that is damaged, locked, too new, from an earlier version or
 * written under a wrong clock. The plain cases open Documents on a file in the folder of this
 * class. The others play on a TestServer, restart it on a copy of its file and use the step in
 * between to damage the copy or rewrite it with SQL into the older form. What the player then sees
 * is compared with what he saw before.
 */
using Kiv.LocalServer.Storage;
using Kiv.Protocol;
using Microsoft.Data.Sqlite;

namespace Kiv.LocalServer.Tests;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each has an empty folder, which Dispose
    /// removes.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("kiv-storage-").FullName;
    string DataFile => Path.Combine(_folder, "server.db");

    [Fact]
    public void A_damaged_file_is_kept_aside_and_the_next_start_begins_anew()
    {
        Damage(DataFile);
        // The failing start must also move the file out of the way. Only then does the second
        // start find the path free and succeed.
        Assert.Throws<SaveException>(() => new Documents(DataFile));
        Assert.Single(Directory.GetFiles(_folder, "server.db.damaged-*"));
        new Documents(DataFile).Dispose();
    }

    [Fact]
    public void A_damaged_game_goes_on_from_where_it_was_last_closed()
    {
        using var server = new TestServer();
        var team = server.NewPlayer().TeamId;
        // Closing the server leaves the backup beside the data file. It must happen before the
        // restart, which copies the backup to the name that belongs to the new file and then
        // damages that file.
        server.Server.Dispose();
        server.Restart(file =>
        {
            File.Copy(server.DataFile + ".backup", file + ".backup");
            Damage(file);
        });
        // A fresh player knows nothing but the uid, so the team can only come from the restored
        // file. The newest mail must tell him of the restoration.
        var player = new TestPlayer(server, "device-0001");
        Assert.Equal(team, player.Send(new LoginRequestPacket()).teamId);
        Assert.Contains("復元", player.Send(new MailListRequestPacket()).mailList[0].title);
    }

    /// <summary>
    /// Overwrites the whole file with text, which lacks the header by which SQLite recognises a
    /// database.
    /// </summary>
    static void Damage(string file) => File.WriteAllText(file, "This was a saved game once. " + new string('x', 5000));

    [Fact]
    public void A_file_of_a_running_or_a_newer_game_is_left_alone()
    {
        // The first instance is still open when the second one tries. It is closed before the
        // version is changed below.
        using (new Documents(DataFile))
            Assert.Throws<SaveException>(() => new Documents(DataFile));
        Change(DataFile, "PRAGMA user_version = 99");
        Assert.Throws<SaveException>(() => new Documents(DataFile));
        // Both refusals throw the same exception as a damaged file does, so the absence of a copy
        // set aside is what tells them apart.
        Assert.Empty(Directory.GetFiles(_folder, "server.db.damaged-*"));
    }

    /// <summary>The first version kept the lineups of all weeks and played the matches again.</summary>
    [Fact]
    public void The_season_of_a_file_from_the_first_version_goes_on()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        server.WaitWeeks(3);
        var before = Played(player);
        // Three weeks of waiting give four played matches, and the four empty lineups below stand
        // for just these.
        Assert.Equal(4, before);
        // Brings the file into the form of version 1: the lineups tell how many weeks were played,
        // the counter and the stored series are gone. The column holds bytes, so the JSON is cast
        // to text for the change and back again.
        server.Restart(file => Change(file, """
            UPDATE documents SET json = CAST(json_remove(json_set(CAST(json AS TEXT), '$.Current.Lineups', json('[{}, {}, {}, {}]')), '$.Current.PlayedWeeks') AS BLOB) WHERE kind = 'league';
            DELETE FROM documents WHERE kind = 'series';
            PRAGMA user_version = 1;
            """));
        Assert.Equal(before, Played(player));
        server.WaitWeeks(1);
        // One more week must add exactly one match, so the converted season neither stands still
        // nor starts over.
        Assert.Equal(before + 1, Played(player));
    }

    [Fact]
    public void Entries_of_tournaments_keep_their_results_when_their_ids_change()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var cup = player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList
            .Find(s => s.sectionStatus == (int)eEcSectionStatusCode.OPEN)!;
        player.Send(new EcEntryRequestPacket(cup.sectionId, 0));
        server.Wait(TimeSpan.FromHours(1));
        var leagueId = player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList.Find(s => s.sectionId == cup.sectionId)!.leagueId;
        var before = player.Send(new EcLeagueInfoRequestPacket(leagueId)).regularInfo.regularTeamRankTableList;

        // Keeps the part from the hundred millions up, counts the tens in steps of two and adds
        // the parity of the last digit. 300,000,127 becomes 300,000,000 + 12 * 2 + 1 =
        // 300,000,025.
        static long Old(long id) => id / 100_000_000 * 100_000_000 + id % 100_000_000 / 10 * 2 + id % 2;
        // Writes the old ids into the cups and into the keys of the series, then marks the file as
        // version 2. The table is asked for under the new id, so the start has to convert both
        // places alike.
        server.Restart(file => Change(file, $"""
            UPDATE documents SET json = CAST(replace(CAST(json AS TEXT), '{cup.sectionId}', '{Old(cup.sectionId)}') AS BLOB) WHERE kind = 'cups';
            UPDATE documents SET key = replace(key, '{leagueId}', '{Old(leagueId)}') WHERE kind = 'series' AND key LIKE '{leagueId}%';
            PRAGMA user_version = 2;
            """));
        Assert.Equivalent(before, player.Send(new EcLeagueInfoRequestPacket(leagueId)).regularInfo.regularTeamRankTableList, strict: true);
    }

    [Fact]
    public void What_a_team_has_won_in_tournaments_is_not_forgotten()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        // Replaces the present cup record by the separate fields of version 3. The places count
        // first, second and third ranks in this order, so [1, 2, 3] must come back as one win, two
        // second and three third places.
        server.Restart(file => Change(file, """
            UPDATE documents SET json = CAST(json_set(json_remove(CAST(json AS TEXT), '$.Career.Cups'), '$.Career.CupEntries', 9,
                '$.Career.CupPlaces', json('[1, 2, 3]'), '$.Career.CupWin', 40, '$.Career.CupLose', 30, '$.Career.CupDraw', 2) AS BLOB)
                WHERE kind = 'team';
            PRAGMA user_version = 3;
            """));
        var record = player.Send(new RecordAllRequestPacket()).ecTeamResult;
        Assert.Equal((9, 1, 2, 3), (record.entryCount, record.winnerCount, record.secondCount, record.thirdCount));
        Assert.Equal((40, 30, 2), (record.win, record.lose, record.draw));
    }

    [Fact]
    public void A_clock_that_was_ahead_freezes_nothing_when_it_is_put_right()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        server.Wait(TimeSpan.FromDays(40));
        player.Send(new LoginRequestPacket());
        player.Send(new HomeRequestPacket());
        // Makes sure that a time far ahead has really been stored before the clock goes back.
        Assert.True(player.Send(new TransferInfoRequestPacket()).refreshListTime > server.Now.ToUnixTimeSeconds());

        // Leaves the clock one day after the start, with stored times about 39 days ahead. If they
        // were kept, the login bonus, the market and the next match would wait for weeks; they
        // must be due today, within an hour and within ten minutes.
        server.Wait(TimeSpan.FromDays(-39));
        Assert.NotNull(player.Send(new LoginRequestPacket()).seasonLoginBonusResponseEntity);
        var market = player.Send(new TransferInfoRequestPacket());
        Assert.InRange(market.refreshListTime - server.Now.ToUnixTimeSeconds(), 0, 3600);
        Assert.InRange(player.Send(new HomeRequestPacket()).nextWeekMatchTime - server.Now.ToUnixTimeSeconds(), 0, 600);
    }

    [Fact]
    public void Only_the_owner_may_read_the_saved_game()
    {
        using var server = new TestServer();
        server.NewPlayer();
        // The server is still running, so files that SQLite keeps beside the database are checked
        // as well. Windows has no such file modes, and reading them there would throw.
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(server.DataFile)!, "server.db*"))
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    /// <summary>
    /// Counts the matches of the current series that the home screen reports as over.
    /// </summary>
    static int Played(TestPlayer player) =>
        player.Send(new HomeRequestPacket()).regularSeriesInfoList.Count(s => s.matchStatus == (int)eMatchStatusCode.AFTER);

    static void Change(string file, string sql)
    {
        // Without pooling the file is released as soon as the connection is disposed, so the
        // server can open it next. Call this only while no server has the file open.
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    public void Dispose() => Directory.Delete(_folder, true);
}
