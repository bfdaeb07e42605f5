using System.Collections;

namespace Kiv.Client.UI;

/// <summary>Turns a page: what it shows slides out to one side, and the next thing comes in from the other.</summary>
public static class PageTurn
{
    const float Way = 20, Time = 0.12f;

    /// <param name="offset">1 for the next page, -1 for the one before.</param>
    public static IEnumerator Run(IReadOnlyCollection<UIAnimation> parts, int offset, Action showNext)
    {
        foreach (var part in parts)
        {
            part.hide = Movement(TweenStyle.To, -Way * offset);
            part.show = Movement(TweenStyle.From, Way * offset);
            part.Hide();
        }
        yield return new WaitWhile(() => parts.Any(part => part.isTransiting));
        try
        {
            showNext();
        }
        finally
        {
            foreach (var part in parts)
                part.Show();
        }
    }

    static UITweenData Movement(TweenStyle style, float way) => new(
        new TweenData(TweenChannel.Position, style, new(way, 0, 0), Time),
        new TweenData(TweenChannel.Alpha, style, new(-1, 0, 0), Time));
}
