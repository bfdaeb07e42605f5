/*
 * Packs a series of games between the same two sides into one Brotli-compressed byte array, and
 * rebuilds them from it. Writing and reading go through the same fields in the same order with no
 * markers between them, so a change to one must be matched in the other. The number of stats and
 * the size of a play come first, then both lineups once, then the sheets and plays of each game.
 * Unpacked plays pass through a last step that brings older ones to the present form.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>
/// Games as they are kept: whatever becomes of the simulator and the rivals' cards, this is what was told about them.
/// <see cref="Stat"/>, <see cref="PlayKind"/> and <see cref="Play"/> may grow at their ends; rows carry their length.
/// </summary>
public static class GamePack
{
    static readonly BrotliCompressionOptions Squeeze = new() { Quality = 5 };

    /// <param name="series">Games of the same two sides.</param>
    public static byte[] Pack(Game[] series)
    {
        using var plain = new MemoryStream();
        using var writer = new BinaryWriter(plain);
        // These two lengths, now 36 stats and 14 bytes, let a later build with longer rows still
        // read the pack.
        writer.Write((byte)Stat.Count);
        writer.Write((byte)Unsafe.SizeOf<Play>());
        // The lineups come from the first game alone, so an empty series throws here.
        Write(writer, series[0].Home.Lineup);
        Write(writer, series[0].Away.Lineup);
        writer.Write((byte)series.Length);
        foreach (var game in series)
        {
            Write(writer, game.HomeSheet);
            Write(writer, game.AwaySheet);
            writer.Write((short)game.Plays.Count);
            // Every field of a play is one byte wide, so its memory has no padding or byte order
            // and can be copied as it is.
            writer.Write(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(game.Plays)));
        }
        using var pack = new MemoryStream();
        // Brotli writes its last block when disposed, so this must close before the array is
        // taken.
        using (var brotli = new BrotliStream(pack, Squeeze))
            plain.WriteTo(brotli);
        return pack.ToArray();
    }

    public static Game[] Unpack(GameWorld world, byte[] pack)
    {
        using var plain = new MemoryStream();
        using (var brotli = new BrotliStream(new MemoryStream(pack), CompressionMode.Decompress))
            brotli.CopyTo(plain);
        plain.Position = 0;
        using var reader = new BinaryReader(plain);
        int stats = reader.ReadByte(), playSize = reader.ReadByte();
        // All games of the series share these two sides, so their players are prepared at most
        // once.
        Side home = new(world, ReadLineup(reader)), away = new(world, ReadLineup(reader));
        return Many(reader.ReadByte(), () =>
        {
            var game = new Game(home, away);
            Read(reader, game.HomeSheet, stats);
            Read(reader, game.AwaySheet, stats);
            CollectionsMarshal.SetCount(game.Plays, reader.ReadInt16());
            // A shorter play from an older pack fills only its first bytes; the fields added since
            // keep their defaults.
            foreach (ref var play in CollectionsMarshal.AsSpan(game.Plays))
                reader.ReadExactly(MemoryMarshal.AsBytes(new Span<Play>(ref play))[..playSize]);
            Renew(CollectionsMarshal.AsSpan(game.Plays));
            return game;
        });
    }

    /// <summary>
    /// Older games kept a pitch with the count after it and without its kind of strike, bunts to all infielders, and fouls to outfielders.
    /// </summary>
    static void Renew(Span<Play> plays)
    {
        for (var i = 0; i < plays.Length - 1; i++)
        {
            ref var play = ref plays[i];
            // A pitch now carries the count before it, so an equal count in the next play marks an
            // old one. An old ball kept as 3-2 before a play at 3-2 becomes 2-2. A foul with two
            // strikes also leaves the count alone, but its out type keeps it out of here.
            if (play is { Kind: PlayKind.Pitch, OutType: < 0 } && (play.Balls, play.Strikes) == (plays[i + 1].Balls, plays[i + 1].Strikes))
            {
                if (play.Special)
                    play.Balls--;
                else
                    (play.Strikes, play.OutType) = ((sbyte)(play.Strikes - 1), (sbyte)eOutTypeCode.CALLED_STRIKE);
            }
            else if (play.Kind is PlayKind.Out or PlayKind.Pitch)
                play.OutType = (sbyte)((eOutTypeCode)play.OutType switch
                {
                    eOutTypeCode.FOUL_FLY_LF => eOutTypeCode.FOUL_FLY_TB,
                    eOutTypeCode.FOUL_FLY_RF => eOutTypeCode.FOUL_FLY_FB,
                    var type => Simulator.BuntTo(type),
                });
        }
    }

    /// <summary>
    /// The reads run at once and in order; a lazy sequence would reach the reader after it was
    /// disposed.
    /// </summary>
    static T[] Many<T>(int count, Func<T> read) => [.. Enumerable.Range(0, count).Select(_ => read())];

    static void Write(BinaryWriter writer, Lineup lineup)
    {
        writer.Write(lineup.TeamId);
        writer.Write(lineup.OrderCardId);
        // No card count is written: the reader expects exactly Lineup.Size cards.
        foreach (var card in lineup.Cards)
        {
            writer.Write(card.UniqueId);
            writer.Write(card.CardId);
            writer.Write((byte)card.Season);
            writer.Write((byte)card.Condition);
            writer.Write((byte)card.SkillIds.Length);
            foreach (var skill in card.SkillIds)
                writer.Write(skill);
        }
    }

    static Lineup ReadLineup(BinaryReader reader) => new(reader.ReadInt32(), reader.ReadInt32(), Many(Lineup.Size, () =>
        new LineupCard(reader.ReadInt64(), reader.ReadInt32(), reader.ReadByte(), reader.ReadByte(),
            Many(reader.ReadByte(), reader.ReadInt32))));

    static void Write(BinaryWriter writer, TeamSheet sheet)
    {
        foreach (var runs in sheet.Innings)
            writer.Write((byte)runs);
        // Signed, because -1 stands for no credited pitcher.
        foreach (var slot in (int[])[sheet.StartingPitcher, sheet.Winner, sheet.Loser, sheet.Saver])
            writer.Write((sbyte)slot);
        writer.Write((byte)sheet.Holders.Count);
        foreach (var slot in sheet.Holders)
            writer.Write((byte)slot);
        foreach (var player in sheet.Players)
        {
            writer.Write(player != null);
            if (player == null)
                continue;
            // Nothing happens more than 255 times in a match.
            foreach (var value in player.Values)
                writer.Write((byte)value);
        }
    }

    static void Read(BinaryReader reader, TeamSheet sheet, int stats)
    {
        // The total is not stored but summed from the innings, so the sheet must be new, with Runs
        // at 0.
        for (var i = 0; i < sheet.Innings.Length; i++)
            sheet.Runs += sheet.Innings[i] = reader.ReadByte();
        (sheet.StartingPitcher, sheet.Winner, sheet.Loser, sheet.Saver) =
            (reader.ReadSByte(), reader.ReadSByte(), reader.ReadSByte(), reader.ReadSByte());
        sheet.Holders.AddRange(Many(reader.ReadByte(), () => (int)reader.ReadByte()));
        for (var slot = 0; slot < sheet.Players.Length; slot++)
        {
            if (!reader.ReadBoolean())
                continue;
            // Stats that the pack doesn't know stay 0; a slot without figures stays null.
            var values = sheet.Of(slot).Values;
            for (var stat = 0; stat < stats; stat++)
                values[stat] = reader.ReadByte();
        }
    }
}
