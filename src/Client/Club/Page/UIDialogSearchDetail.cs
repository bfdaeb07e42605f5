/*
 * Collects the bounds of a detailed search and sends them. The answer only closes the dialog here;
 * ClanSearchView hears the same response and lists the clubs.
 */
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>A search by size, trophies and the way in. What it finds shows on the club page.</summary>
public sealed class UIDialogSearchDetail : UIDialog<UIDialogSearchDetail, UIArgument>
{
    const int MaxTrophy = 10_000_000;

    InputField m_InputSearchText = null!;
    Stepper m_StepMemberMin = null!, m_StepMemberMax = null!;
    Stepper m_StepRequiredTrophyMin = null!, m_StepRequiredTrophyMax = null!, m_StepJoinType = null!;

    protected override void OnStart() => m_InputSearchText.RefuseEmoji();

    public void OnClickSearch()
    {
        // A stepper value from 0 to ANYONE searches for that one condition. Any value outside that
        // range, such as -1, searches for all three.
        List<eClubEntryConditionCode> conditions = m_StepJoinType.value is >= 0 and <= (int)eClubEntryConditionCode.ANYONE and var chosen
            ? [(eClubEntryConditionCode)chosen]
            : [eClubEntryConditionCode.STOP, eClubEntryConditionCode.APPLICATION, eClubEntryConditionCode.ANYONE];
        // The clubs' own trophies are left open from 0 to MaxTrophy; the steppers bound the
        // trophies required to enter.
        ClubSearchRequestPacket.Request(eClubSerachTypeCode.DETAIL, m_InputSearchText.Text,
            m_StepMemberMin.value, m_StepMemberMax.value, conditions,
            0, MaxTrophy, m_StepRequiredTrophyMin.value, m_StepRequiredTrophyMax.value, _ => Close()).AddTo(this);
    }
}
