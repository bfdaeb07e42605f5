/*
 * Writes a club into whatever texts, toggle and emblem the template has; parts that are null are
 * skipped. Setup with no club falls back to Clean, so a reused view keeps nothing of the club
 * before.
 */
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>A club in short, with as much of it as the template has room for.</summary>
public class ClanSummaryPresenter : Component
{
    const int Emblems = 13;

    Text? m_TextId = null, m_TextName = null, m_TextComment = null;
    Text? m_TextRequiredTorophyCount = null, m_TextTorophyCount = null, m_TextMemberCount = null;
    CompositeToggle? m_ToggleJoinCondition = null;
    AtlasImage? m_Emblem = null;

    public virtual void Setup(ClubInfoResponseEntity? entity)
    {
        // Number 0 counts as no club only together with an empty name. A club being founded has -1
        // and is drawn.
        if (entity is null or { ClubId: 0, ClubName: "" })
        {
            Clean();
            return;
        }
        // A club that is being founded has no number yet.
        m_TextId?.Content = entity.ClubId > 0 ? $"ID: {entity.ClubId}" : "";
        m_TextName?.Content = entity.ClubName;
        m_TextComment?.Content = entity.ClubComment;
        // The score goes through SecretNumbers with the club's id and is not written as it stands.
        m_TextTorophyCount?.Content = SecretNumbers.OfClub(entity.ClubId, entity.Score);
        m_TextMemberCount?.Content = $"{entity.Member}/{KivUtilityConstants.ClubMemberMax}";
        m_ToggleJoinCondition?.indexValue = (int)entity.ClubEntryConditionCode;
        m_TextRequiredTorophyCount?.Content = $"{entity.TrophyLimit}";
        // The emblem follows from the id: 27 % 13 + 1 gives 02, and 13 gives 01. Ids below 0 are
        // raised to 0 and give 01 as well.
        m_Emblem?.spriteName = $"UI_icon_ModelTeamCode_team_{Math.Max(0, entity.ClubId) % Emblems + 1:D2}";
    }

    public virtual void Clean()
    {
        foreach (var text in new[] { m_TextId, m_TextName, m_TextComment, m_TextRequiredTorophyCount,
            m_TextTorophyCount, m_TextMemberCount })
            text?.Content = "";
        m_ToggleJoinCondition?.indexValue = 0;
        m_Emblem?.spriteName = "";
    }
}
