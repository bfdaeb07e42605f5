using System.Buffers;

namespace Kiv.Engine.Typography;

/// <summary>
/// What disturbs the reader of a broken paragraph, beside uneven lines:
/// those cost the square of the characters for which there is room left.
/// </summary>
static class LineBreaks
{
    /// <summary>Between two neighbours.</summary>
    public const double AfterPhrase = 10, AfterParticle = 30, InPhrase = 500, InForeignWord = 1e5, Forbidden = 1e9;

    /// <summary>Worth it for a whole phrase. Where there is no room for one, a text takes as few lines as it can.</summary>
    public const double AnotherLine = 20, LineWithoutRoom = 1e4;

    /// <summary>A last line of less than three characters looks forgotten.</summary>
    public const double ForgottenEnd = 1e3, ShortestEnd = 3;

    static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "、。，．・：；？！‐–—―〜～ー’”）〕］｝〉》」』】〙〗々〻ゝゞヽヾ…‥゛゜ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ％℃,.:;?!)]}%｡､･ｰﾞﾟ｣");
    static readonly SearchValues<char> NeverLast = SearchValues.Create("‘“（〔［｛〈《「『【〘〖￥＄£([{¥$｢#＃");
    /// <summary>No word begins with these, or hardly any.</summary>
    static readonly SearchValues<char> NeverInitial = SearchValues.Create("うとらりるれろをん");
    /// <summary>So ends the first half of many a verb: 入れ替える, 取り消す, 積み上げる.</summary>
    static readonly SearchValues<char> Stems = SearchValues.Create("きぎしちびみりえけげせべめれ");
    static readonly SearchValues<char> Inseparable = SearchValues.Create("…‥―—");

    /// <summary>A guess that is mostly right: phrases end with kana, and words begin with something else.</summary>
    public static double Harm(int before, int after) =>
        IsBlank(after) ? Forbidden
        : IsBlank(before) ? 0
        : Is(NeverFirst, after) || Is(NeverLast, before) || before == 0xA0 || after == 0xA0 ? Forbidden
        : before == after && Is(Inseparable, before) || IsWord(before) && IsWord(after) ? Forbidden
        : IsKatakana(before) && IsKatakana(after) ? InForeignWord
        : before is '、' or '。' or '！' or '？' ? 0
        : before is 'を' ? AfterPhrase
        : IsHiragana(after) ? before is 'は' or 'が' or 'に' or 'と' or 'て' && !Is(NeverInitial, after) ? AfterParticle : InPhrase
        : Is(Stems, before) && IsHan(after) ? AfterParticle
        : IsHiragana(before) && before is not ('お' or 'ご') || before is '・' or '」' or '』' or '）' or '】' ? AfterPhrase
        : InPhrase;

    /// <summary>Hangs over the line's end.</summary>
    public static bool IsBlank(int character) => character is ' ' or '\u3000';

    static bool IsKatakana(int character) => character is >= 'ァ' and <= 'ヺ' or 'ー';
    static bool IsHan(int character) => character is >= '一' and <= '龠';
    static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ん';

    static bool Is(SearchValues<char> set, int character) => character <= char.MaxValue && set.Contains((char)character);

    /// <summary>Letters, digits and what stands inside numbers and addresses: broken only when nothing else helps.</summary>
    static bool IsWord(int character) => character is > 0x20 and < 0x2E80 or >= 0xAC00 and < 0xD7A4;
}
