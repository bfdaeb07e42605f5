using Kiv.Content.Pictures;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer;

/// <summary>The server cannot run as it was told to; the message names the setting.</summary>
public sealed class SettingsException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>How the game server of this machine runs. The defaults are made for playing.</summary>
public sealed record LocalServerOptions
{
    /// <summary>From the environment ("KIV_SERVER_WeekLength") and the command line ("--WeekLength").</summary>
    /// <exception cref="SettingsException">One of them cannot be used.</exception>
    public static LocalServerOptions FromSettings(params string[] args)
    {
        LocalServerOptions options;
        try
        {
            options = new ConfigurationBuilder().AddEnvironmentVariables("KIV_SERVER_").AddCommandLine(args).Build()
                .Get<LocalServerOptions>() ?? new();
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException)
        {
            throw new SettingsException($"サーバーの設定を読み取れません: {error.Message}", error);
        }
        return options switch
        {
            { WeekLength.TotalSeconds: < 5 or > 7 * 86400 } => throw Unusable(nameof(WeekLength), "00:00:05 から 7.00:00:00 まで"),
            { Port: < 0 or > 65535 } => throw Unusable(nameof(Port), "0 から 65535 まで"),
            { Speed: not (>= .01 and <= 10_000) } => throw Unusable(nameof(Speed), "0.01 から 10000 まで"),
            { CatchUpWeeks: < 0 } => throw Unusable(nameof(CatchUpWeeks), "0 以上"),
            { DataFile: "" } => throw Unusable(nameof(DataFile), "ファイル名"),
            { CacheFolder: "" } => throw Unusable(nameof(CacheFolder), "フォルダー名"),
            _ => options,
        };
    }

    static SettingsException Unusable(string name, string allowed) => new($"サーバーの設定 {name} に使えるのは、{allowed}です。");

    /// <summary>The one file that holds everything; by default in the user's data folder.</summary>
    public string DataFile { get; init; } = Path.Combine(KivSettings.DataFolder, "server.db");

    /// <summary>Pictures and sounds that were made once. Nothing is lost when it is deleted.</summary>
    public string CacheFolder { get; init; } = Path.Combine(KivSettings.DataFolder, "cache");

    /// <summary>What is drawn for the downloads; everything in the world when nothing is said.</summary>
    public IPictureSource? Pictures { get; init; }

    /// <summary>Makes the downloads at the start, and not only when they are asked for.</summary>
    public bool PrepareBundles { get; init; } = true;

    /// <summary>0 takes a free port.</summary>
    public int Port { get; init; }

    public int WorldSeed { get; init; } = GameWorld.DefaultSeed;

    /// <summary>New teams start behind the first lessons: for developers.</summary>
    public bool SkipTutorial { get; init; }

    /// <summary>How long a week of the league lasts. Its three rounds are played at the start, a fifth of it apart.</summary>
    public TimeSpan WeekLength { get; init; } = TimeSpan.FromMinutes(5);
    public TimeSpan RoundLength => WeekLength / 5;

    /// <summary>After a longer absence the league has waited: no more weeks than these are made up for.</summary>
    public int CatchUpWeeks { get; init; } = 6;

    /// <summary>Divides the times of trainings, listings and market refreshes.</summary>
    public double Speed { get; init; } = 1;

    public PacketProtocolCode PacketProtocol { get; init; } = PacketProtocolCode.JSON;
    public PacketEncryptCode PacketEncrypt { get; init; } = PacketEncryptCode.OFF;

    /// <summary>Opens the debug requests and the debug headers.</summary>
    public bool IsDevelopment { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Makes chance repeatable for tests.</summary>
    public ulong? RandomSeed { get; init; }
}
