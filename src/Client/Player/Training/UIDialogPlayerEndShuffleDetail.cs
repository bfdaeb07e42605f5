/*
 * Plays the return of a card from its shuffle. OnStart finds the card by id, shows its old skills
 * at once and prepares the new ones hidden; the Reveal routine then uncovers them in turn. Each
 * NewSkill goes through Hide, Uncover and Settle, and the rare ones at the head of the list shine
 * at the end. Until Reveal is through, OnCloseCallback ignores the wish to close.
 */
using System.Collections;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>A card comes back from its training: its new skills are uncovered one by one.</summary>
public sealed class UIDialogPlayerEndShuffleDetail : UIDialog<UIDialogPlayerEndShuffleDetail, UIDialogPlayerEndShuffleDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        public long UniquePlayerId;
    }

    /// <summary>
    /// In seconds: the wait before the first skill, for each skill, and after the shine. Two skills
    /// take about 1 + 2 × 0.9 + 0.7 = 3.5 seconds.
    /// </summary>
    const float Silence = 1, PerSkill = 0.9f, Echo = 0.7f;

    PlayerSummaryPresenter m_Summary = null!;
    PlayerGaugeListPresenter m_Gauges = null!;
    SkillList m_OldSkills = null!;
    NewSkill m_NewSkill = null!;
    SceneObject m_NewSkills = null!;

    PlayerResponseEntity _master = new();
    bool _isPlaySkillGetAnimationEnd;

    protected override void OnStart()
    {
        // Without the card Reveal is not started and its end flag stays false, so OnCloseCallback
        // would refuse; the dialog is therefore taken back through UIManager.
        if (StockCards.Find(Said.UniquePlayerId) is not { } card)
        {
            UIManager.BackDialog(this);
            return;
        }
        _master = MasterDataModelUtility.GetPlayerMasterById(card.PlayerId);
        m_Summary.SetPlayerData(_master, card, true);
        m_Gauges.Show(_master, 0);
        m_OldSkills.Show([.. card.SkillIdOldList.Select(MasterDataModelUtility.GetSkillMasterById)]);
        // The list is built in full before Reveal starts, so all lines are there, hidden and in
        // the order of SkillIdList.
        StartRoutine(Reveal([.. card.SkillIdList.Select(id =>
        {
            var line = m_NewSkill.Clone(m_NewSkills);
            line.Owner.SetActive(true);
            line.Hide(MasterDataModelUtility.GetSkillMasterById(id));
            return line;
        })]));
    }

    public override void OnCloseCallback()
    {
        if (_isPlaySkillGetAnimationEnd)
            base.OnCloseCallback();
    }

    public void OnClickSeasons() => UIDialogSeasonData.Open(new() { Master = _master, ShowsFits = true });

    public void OnClickPicture() => UIDialogPlayerBigImage.Show(m_Summary);

    IEnumerator Reveal(List<NewSkill> lines)
    {
        yield return new WaitForSeconds(Silence);
        foreach (var line in lines)
        {
            line.Uncover();
            yield return new WaitForSeconds(PerSkill);
            line.Settle();
        }
        // TakeWhile stops at the first skill that is not rare: with rare, rare, normal, the first
        // two shine together.
        foreach (var line in lines.TakeWhile(line => line.IsRare))
            line.Shine();
        yield return new WaitForSeconds(Echo);
        _isPlaySkillGetAnimationEnd = true;
    }
}

/// <summary>A skill that is uncovered.</summary>
public sealed class NewSkill : Component
{
    /// <summary>
    /// The values are indexes into m_Look, so their order must match its looks.
    /// </summary>
    enum Look { Hidden, JustUncovered, JustUncoveredRare, Normal, Rare }

    public Text m_Name = null!, m_Description = null!;
    public CompositeToggle m_Look = null!;
    public UIAnimation m_Pop = null!, m_Shine = null!;

    public bool IsRare { get; private set; }

    /// <summary>
    /// Has to come before the other steps, since it sets IsRare, from which Uncover and Settle
    /// choose look and sound.
    /// </summary>
    public void Hide(SkillResponseEntity skill)
    {
        IsRare = skill.SkillRarityCode == eSkillRarityCode.RARE;
        (m_Name.Content, m_Description.Content) = (skill.SkillName, skill.Description);
        m_Look.indexValue = (int)Look.Hidden;
    }

    public void Uncover()
    {
        m_Look.indexValue = (int)(IsRare ? Look.JustUncoveredRare : Look.JustUncovered);
        m_Pop.Show();
        SoundManager.Instance?.Play(IsRare ? SeType.eSeType.URCardOpen : SeType.eSeType.NormalCardOpen);
    }

    public void Settle() => m_Look.indexValue = (int)(IsRare ? Look.Rare : Look.Normal);

    public void Shine() => m_Shine.Show();
}
