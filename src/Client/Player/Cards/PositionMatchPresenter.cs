/*
 * Shows how well a card suits positions, batting places or pitcher roles by setting toggles to the
 * number of a match code. The position presenter clones a mark when a position first needs one,
 * keeps it by position code and only hides it between cards. The order presenter fills toggles
 * that already stand in its lists, and picks batting places or pitcher roles by the card's field
 * code. Both can be called again for the next card.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The positions that a card can play, on a picture of the field.</summary>
public sealed class PositionMatchPresenter : Component
{
    /// <summary>The places on the field, in the order of the position codes.</summary>
    public List<RectTransform> positionMatchToggleParantList = [];
    public CompositeToggle positionMatchToggleParts = null!;

    readonly Dictionary<ePositionCode, CompositeToggle> _positionMatchDict = [];

    public void SetPositionMatchData(PlayerResponseEntity playerMaster)
    {
        ResetMatchData();
        // A pitcher gets the single mark P at EXPERT, and the match map is not read.
        if (playerMaster.FieldCode == eFieldCode.PITCHER)
        {
            Show(ePositionCode.P, eParameterMatchCode.EXPERT);
            return;
        }
        // DH gets no mark, and a match at BEGINNER or below leaves its position hidden.
        foreach (var (position, match) in playerMaster.PositionMatchMap)
            if (position != ePositionCode.DH && match.ParameterMatchCode > eParameterMatchCode.BEGINNER)
                Show(position, match.ParameterMatchCode);
    }

    public void ResetMatchData()
    {
        foreach (var mark in _positionMatchDict.Values)
            mark.Owner.SetActive(false);
    }

    void Show(ePositionCode position, eParameterMatchCode match)
    {
        if (!_positionMatchDict.TryGetValue(position, out var mark))
        {
            // The position code itself is the index, so the list needs an entry there for a
            // position that is shown.
            mark = positionMatchToggleParts.Clone(positionMatchToggleParantList[(int)position].Owner);
            mark.Rect.FitByParent();
            _positionMatchDict.Add(position, mark);
        }
        mark.Owner.SetActive(true);
        mark.indexValue = (int)match;
    }
}

/// <summary>How well a card suits each place of the batting order, or each role of a pitcher.</summary>
public sealed class OrderMatchPresenter : Component
{
    const string BattingOrder = "打順適性", Roles = "適性";

    public Text goodPositionTitle = null!;
    public SceneObject battingOrderObj = null!, pitcherOrderObj = null!;
    public List<CompositeToggle> battingOrderToggleList = [], pitcherOrderToggleList = [];

    public void Initialize(PlayerResponseEntity master)
    {
        if (master.FieldCode == eFieldCode.PITCHER)
            Initialize(master.PitchMatchMap);
        else
            Initialize(master.BattingOrderMatchMap);
    }

    public void Initialize(Dictionary<eBattingOrderCode, BattingOrderMatchResponseEntity> battingOrderMatchMap)
    {
        ShowGrid(BattingOrder, isBatting: true);
        for (var i = 0; i < battingOrderToggleList.Count; i++)
            Set(battingOrderToggleList[i], battingOrderMatchMap.GetValueOrDefault((eBattingOrderCode)i)?.ParameterMatchCode);
    }

    public void Initialize(Dictionary<eMemberTypeCode, PitchMatchResponseEntity> pitchMatchMap)
    {
        ShowGrid(Roles, isBatting: false);
        // Batting toggles cast their index straight to the order code, but here ConvertToDefine
        // maps the index to a member type.
        for (var i = 0; i < pitcherOrderToggleList.Count; i++)
            Set(pitcherOrderToggleList[i], pitchMatchMap.GetValueOrDefault(ConvertToDefine.GetPitcherTypeCode(i))?.ParameterMatchCode);
    }

    void ShowGrid(string title, bool isBatting)
    {
        goodPositionTitle.Content = title;
        battingOrderObj.SetActive(isBatting);
        pitcherOrderObj.SetActive(!isBatting);
    }

    /// <summary>
    /// A missing entry counts as BEGINNER, and a code below zero is raised to 0, so the toggle gets
    /// no negative index.
    /// </summary>
    static void Set(CompositeToggle toggle, eParameterMatchCode? match) =>
        toggle.indexValue = Math.Max(0, (int)(match ?? eParameterMatchCode.BEGINNER));
}
