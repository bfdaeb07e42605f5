/*
 * Keeps the club colours in club order and looks them up by a position that starts at 0.
 * ClubEmblems relies on the same order.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>The colours of a club: main cloth, second cloth, accent.</summary>
public sealed record Palette(Ink Main, Ink Second, Ink Accent)
{
    /// <summary>The thirteen clubs that players come from.</summary>
    public static readonly IReadOnlyList<Palette> Clubs =
    [
        new("#1E3F8A", "#F2F0E8", "#F4B41A"), new("#B3262B", "#F4F1EA", "#1C1F26"), new("#0E6B54", "#F4F1E6", "#E8B23A"),
        new("#20232B", "#EDEDEA", "#E0582A"), new("#5A2D82", "#F3F0F4", "#F0C23C"), new("#0F7FA8", "#F1F4F3", "#F2643D"),
        new("#D96A1C", "#FAF4EA", "#23304A"), new("#7A1E3A", "#F3EEE6", "#D9A441"), new("#2C6E2F", "#F5F3E4", "#F5D547"),
        new("#24406B", "#DCE6EE", "#D8343F"), new("#0C8C8C", "#F2F4F0", "#20242C"), new("#8A5A2B", "#F6F0E2", "#1F4E46"),
        new("#3D4A8F", "#F2F2F6", "#7FD6C2"),
    ];

    public static readonly Palette Anonymous = new("#5A6066", "#D5D8DA", "#AEB4B8");

    /// <summary>
    /// The remainder of a negative number is negative in C#, so the count is added and the
    /// remainder taken again: -1 becomes 12, the last club, and 13 becomes 0.
    /// </summary>
    public static Palette Club(int index) => Clubs[((index % Clubs.Count) + Clubs.Count) % Clubs.Count];
}
