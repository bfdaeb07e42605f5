/*
 * Checks the text a player enters as a team name or comment, and returns it trimmed, in the form
 * that was checked.
 */
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features;

/// <summary>What players may write. Lengths count as the text fields of the game do.</summary>
public static class TextRules
{
    static readonly string[] Banned = ["死ね", "しね", "殺す", "ころす", "くそ", "クソ",
        "糞", "ちんこ", "チンコ", "まんこ", "マンコ", "うんこ", "ウンコ", "運営", "公式", "管理人"];

    /// <summary>
    /// Matches anywhere in the text, so a longer word that merely contains a listed one counts too.
    /// </summary>
    public static bool IsBanned(string text) => Banned.Any(text.Contains);

    public static string TeamName(string? text)
    {
        // Null becomes empty and fails the first check, as blanks do. Lengths are taken after
        // trimming.
        var name = (text ?? "").Trim();
        Refusal.Unless(name.Length > 0, eKivApiErrorCode.INVALID_TEAM_NAME, "チーム名を入力してください。");
        Refusal.Unless(name.Length <= KivUtilityConstants.TeamNameLength, eKivApiErrorCode.TEAM_NAME_OVERFLOW,
            $"チーム名は{KivUtilityConstants.TeamNameLength}文字以内で入力してください。");
        Refusal.Unless(!IsBanned(name), eKivApiErrorCode.INVALID_TEAM_NAME, "チーム名に使えない言葉が含まれています。");
        return name;
    }

    public static string Comment(string? text)
    {
        // Unlike a team name, a comment may be empty; both failures share one error code.
        var comment = (text ?? "").Trim();
        Refusal.Unless(comment.Length <= KivUtilityConstants.CommentLength && !IsBanned(comment), eKivApiErrorCode.INVALID_COMMENT,
            $"コメントは{KivUtilityConstants.CommentLength}文字以内で、使えない言葉を含まないようにしてください。");
        return comment;
    }
}
