using System.Buffers;

namespace Kiv.Engine.Typography;

/// <summary>Where a Japanese line may end.</summary>
static class LineBreaks
{
    static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "、。，．・：；？！‐–—―〜～ー’”）〕］｝〉》」』】〙〗々〻ゝゞヽヾ…‥゛゜ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ％℃,.:;?!)]}%｡､･ｰﾞﾟ｣");
    static readonly SearchValues<char> NeverLast = SearchValues.Create("‘“（〔［｛〈《「『【〘〖￥＄£([{¥$｢#＃");
    const string Inseparable = "…‥―—";

    /// <summary>Whether the line may end between two neighbours.</summary>
    public static bool IsAllowed(int before, int after)
    {
        if (after is ' ' or '\u3000')
            return false;
        if (before is ' ' or '\u3000')
            return true;
        if (Is(NeverFirst, after) || Is(NeverLast, before) || before == 0xA0 || after == 0xA0)
            return false;
        if (before == after && before <= char.MaxValue && Inseparable.Contains((char)before))
            return false;
        return !(IsWord(before) && IsWord(after));
    }

    /// <summary>Foreign words read badly in two pieces: a line ends there only when it has no better place.</summary>
    public static bool IsInWord(int before, int after) => IsKatakana(before) && IsKatakana(after);

    /// <summary>How much a break between two neighbours disturbs the reader, in characters of unevenness that would be as bad.</summary>
    /// <remarks>Kana after a word are its ending or a particle of its own.</remarks>
    public static int Harm(int before, int after) =>
        before is ' ' or '\u3000' or '、' or '。' or '！' or '？' ? 0
        : IsBetweenWords(before, after) ? 3
        : IsInWord(before, after) || before is 'っ' || !IsHiragana(before) && IsHiragana(after) ? 10
        : 6;

    /// <summary>A guess that is mostly right: phrases end with kana, and words begin with something else.</summary>
    static bool IsBetweenWords(int before, int after) =>
        before is 'を' or 'て' || IsHiragana(before) && before is not ('お' or 'ご') && !IsHiragana(after);

    static bool IsKatakana(int character) => character is >= 'ァ' and <= 'ヺ' or 'ー';
    static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ん';

    static bool Is(SearchValues<char> set, int character) => character <= char.MaxValue && set.Contains((char)character);

    /// <summary>Letters, digits and what stands inside numbers and addresses: broken only when nothing else helps.</summary>
    static bool IsWord(int character) => character is > 0x20 and < 0x2E80 or >= 0xAC00 and < 0xD7A4;
}
