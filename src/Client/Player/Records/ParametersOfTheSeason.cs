namespace Kiv.Client.Player;

/// <summary>A row of the table: what the card can do in one of its seasons.</summary>
public sealed class ParametersOfTheSeason : Component
{
    public Text seasonCountText = null!;
    /// <summary>In the order of the table's heads.</summary>
    public List<Text> m_Values = [];
    public List<CompositeToggle> m_Bands = [];
    public SceneObject m_OwnFrame = null!, m_Arrow = null!, m_FitGround = null!;
    public KivButtonEx m_Button = null!;

    int _season;
    Action<int>? _choose;

    public void Set(int season, int[] abilities, Action<int>? choose)
    {
        (_season, _choose) = (season, choose);
        seasonCountText.Content = $"{season}";
        for (var i = 0; i < m_Values.Count; i++)
        {
            m_Values[i].Content = $"{abilities[i]}";
            m_Bands[i].indexValue = PlayerGaugePresenter.BandOf(abilities[i]);
        }
        m_Button.Interactable = choose != null;
    }

    public void Mark(bool isOwn, bool isChosen, bool isFit)
    {
        m_OwnFrame.SetActive(isOwn);
        m_Arrow.SetActive(isChosen);
        m_FitGround.SetActive(isFit);
    }

    public void OnClickSeasonNumberSelect() => _choose?.Invoke(_season);
}
