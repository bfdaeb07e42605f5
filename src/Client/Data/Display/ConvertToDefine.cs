/*
 * Turns a zero-based place in a list into an enum code by adding it to the first code of a range.
 * The public methods name the range and Code checks the bounds.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Places in a list as codes.</summary>
public static class ConvertToDefine
{
    public static eBattingOrderCode GetFielderBattingOrderCode(int battingOrder) =>
        Code(battingOrder, eBattingOrderCode.REGULAR_1ST, eBattingOrderCode.RESERVE_4);

    public static eBattingOrderCode GetPitcherBattingOrderCode(int battingOrder) =>
        Code(battingOrder, eBattingOrderCode.STARTER_1, eBattingOrderCode.CLOSER);

    public static eMemberTypeCode GetPitcherTypeCode(int pitcherOrder) =>
        Code(pitcherOrder, eMemberTypeCode.STARTER, eMemberTypeCode.CLOSER);

    static TCode Code<TCode>(int index, TCode first, TCode last) where TCode : struct, Enum
    {
        // Needs consecutive codes from first to last: index 2 gives the code two above first.
        var code = Convert.ToInt32(first) + index;
        // The cast unboxes an int, so TCode must have int as its underlying type.
        if (index >= 0 && code <= Convert.ToInt32(last))
            return (TCode)(object)code;
        Debug.LogError("不正な値です");
        return (TCode)(object)-1;
    }
}
