namespace Kiv.LocalServer.Features.Clubs.Talk;

/// <summary>
/// Exchanges are written as in a play. The letter before a line tells who speaks, each one somebody else; a blank line ends an exchange.
/// No line stands twice, so that nobody repeats what another has said.
/// </summary>
public static class Script
{
    public const string Voices = "ＡＢＣＤ";

    public static string[][] Read(string text) =>
        [.. text.ReplaceLineEndings("\n").Split("\n\n").Select(talk => talk.Split('\n', StringSplitOptions.RemoveEmptyEntries))];
}
