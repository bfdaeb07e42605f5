/*
 * Fills one key position of an order card with a short label, a title and the reason. Pitchers are
 * told apart by having an entry in PitcherTexts; any other code is treated as a batter, whose
 * number comes from the code itself.
 */
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>A place of the lineup that matters most under an order card, and why.</summary>
public sealed class UIKeyPosition : Component
{
    static readonly Dictionary<eBattingOrderCode, (string Title, string Short)> PitcherTexts = new()
    {
        [eBattingOrderCode.STARTER_1] = ("先発1", "先1"), [eBattingOrderCode.STARTER_2] = ("先発2", "先2"),
        [eBattingOrderCode.STARTER_3] = ("先発3", "先3"),
        [eBattingOrderCode.SET_UPPER_1] = ("中継ぎ1", "中1"), [eBattingOrderCode.SET_UPPER_2] = ("中継ぎ2", "中2"),
        [eBattingOrderCode.SET_UPPER_3] = ("中継ぎ3", "中3"), [eBattingOrderCode.CLOSER] = ("抑え", "抑"),
    };

    public Text batterNumber = null!, pitcherNumber = null!, title = null!, discription = null!;

    public void SetData(KeyPositionResponseEntity data, Dictionary<eBattingOrderCode, FormationPositionResponseEntity> positionDic)
    {
        var code = data.BattingOrderCode;
        var isPitcher = PitcherTexts.TryGetValue(code, out var texts);
        // Both labels are written each time, one of them empty, so a widget reused for another
        // card keeps no old number.
        pitcherNumber.Content = isPitcher ? texts.Short : "";
        batterNumber.Content = isPitcher ? "" : $"{(int)code + 1}";
        // A batter with code 3 who plays centre field becomes 4番センター. Without an entry in
        // positionDic the position name is empty and 4番 remains.
        title.Content = isPitcher ? texts.Title : $"{(int)code + 1}番{PositionName(positionDic.GetValueOrDefault(code)?.PositionCode)}";
        discription.Content = data.Description;
    }

    static string PositionName(ePositionCode? position) => position switch
    {
        ePositionCode.C => "キャッチャー",
        ePositionCode.FB => "ファースト",
        ePositionCode.SB => "セカンド",
        ePositionCode.TB => "サード",
        ePositionCode.SS => "ショート",
        ePositionCode.LF => "レフト",
        ePositionCode.CF => "センター",
        ePositionCode.RF => "ライト",
        ePositionCode.DH => "DH",
        _ => "",
    };
}
