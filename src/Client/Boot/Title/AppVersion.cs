using System.Globalization;
using System.Text.Json;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

public enum eAppVerState { None, Review, NeedUpdate }

/// <summary>The version file: which game server this version talks to and how, or that it must be updated.</summary>
public sealed record AppVersion(
    string prodUrl, string expoUrl, string reviewVersion, string minVersion, string comment,
    string androidNoticeUrl, string iosNoticeUrl, int packetProtocolCode, int packetEncryptCode)
{
    /// <exception cref="FormatException">The file lacks what the game needs.</exception>
    public static AppVersion Parse(ReadOnlySpan<byte> json)
    {
        try
        {
            var version = JsonSerializer.Deserialize<AppVersion>(json) ?? throw new FormatException("The version file is empty");
            if (!KivApiConstants.IsSafeAddress(version.prodUrl) || !KivApiConstants.IsSafeAddress(version.expoUrl))
                throw new FormatException("The version file names a server that is not safe");
            _ = Number(version.reviewVersion) + Number(version.minVersion);
            return version;
        }
        catch (JsonException e)
        {
            throw new FormatException("The version file cannot be read", e);
        }
    }

    /// <summary>Versions from the review version on talk to the review server, whatever the lowest allowed version is.</summary>
    public static eAppVerState CheckAppVersion(string appVersion, string reviewVerWord, string minVerWord) =>
        Number(appVersion) is var own && own >= Number(reviewVerWord) ? eAppVerState.Review
        : own < Number(minVerWord) ? eAppVerState.NeedUpdate
        : eAppVerState.None;

    static int Number(string? version) =>
        version?.Split('.') is [var a, var b, var c, ..]
            ? Part(a) * 10000 + Part(b) * 100 + Part(c)
            : throw new FormatException($"\"{version}\" is no version");

    static int Part(string text) =>
        text.Length <= 4 && int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no part of a version");
}
