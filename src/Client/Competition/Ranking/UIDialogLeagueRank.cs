using System.Globalization;
using System.Numerics;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The ladder of league ranks, the highest on top. It opens where the own team stands.</summary>
public sealed class UIDialogLeagueRank : UIDialog
{
    ScrollView m_Scroll = null!;
    UILeagueRankDetailData m_Row = null!;

    protected override void OnStart()
    {
        var content = m_Scroll.Content!;
        foreach (var rank in LeagueRankDataModel.LeagueRankDic.Keys.OrderDescending())
        {
            var row = m_Row.Clone(content.Owner);
            row.Owner.SetActive(true);
            row.Init(rank);
        }
        Game.Current.Layout.RunNow();
        // The own rank below half a row of the next one.
        var column = content.Owner.GetComponent<VerticalGroup>()!;
        var step = m_Row.Rect.Height + column.Spacing;
        var above = eLeagueRankCode.LEGEND - TeamDataModel.TeamInfo.Value.LeagueRankCode.Value - 0.5f;
        var lowest = Math.Max(0, content.Height - m_Scroll.Viewport.Rect.Height);
        content.AnchoredPosition = new Vector2(content.AnchoredPosition.X, Math.Clamp(above * step + column.Padding.Top, 0, lowest));
    }
}

/// <summary>One rank: its ballpark, what it takes to get there, and whether the own team has.</summary>
public sealed class UILeagueRankDetailData : Component
{
    enum Look { Unreached, Reached, Own }

    public Image stadiumImage = null!;
    public Text trophyText = null!;
    Text m_Name = null!;
    AtlasImage m_Medal = null!;
    /// <summary>The way to the next rank and to the one before.</summary>
    SceneObject m_RailAbove = null!, m_RailBelow = null!;

    eLeagueRankCode _rank;

    public void Init(eLeagueRankCode rank)
    {
        _rank = rank;
        LoadAssetFile.LoadStadiumImageAsync(rank, stadiumImage);
        m_Name.Content = ConvertFromDefine.GetLeagueRankName(rank);
        m_Medal.spriteName = ConvertFromDefine.GetLeagueRankImageName(rank);
        trophyText.Content = LeagueRankDataModel.LeagueRankDic[rank].PromoteRequirement.ToString("#,0", CultureInfo.InvariantCulture);
        var team = TeamDataModel.TeamInfo.Value;
        team.LeagueRankCode.Subscribe(own =>
        {
            var look = own == rank ? Look.Own : rank <= team.MaxLeagueRankCode.Value ? Look.Reached : Look.Unreached;
            GetComponent<CompositeToggle>()!.indexValue = (int)look;
            m_RailAbove.SetActive(rank < own);
            m_RailBelow.SetActive(rank <= own && rank > eLeagueRankCode.BEGINNER);
        }).AddTo(this);
    }

    public void OnClickRewardDetailCallback() => UIDialogLeagueRankReward.Open(new() { LeagueRankCode = _rank });
}
