/*
 * Builds a demo scene from a template and feeds a recycling list with generated player rows. Open
 * instantiates the page, OnStart gives the list its source before the reload, and the list gets
 * its count, row height and rows through the IRecyclingSource methods. The slider moves that list,
 * while clicks and name changes share one text.
 */
using Kiv.Engine.Controls;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using Kiv.Engine.Typography;

namespace Kiv.Desktop;

/// <summary>A page that shows the engine at work: controls, Japanese text, and a list of ten thousand players.</summary>
sealed class Showcase : Component, IRecyclingSource
{
    const int Players = 10_000;
    static readonly string[] Families = ["青木", "石田", "上原", "遠藤", "岡本", "川端", "黒田", "小林", "坂口", "清水"];
    static readonly string[] GivenNames = ["一郎", "健太", "翔", "大輔", "直樹", "拓也", "誠"];

    RecyclingList m_list = null!;
    ShowcaseRow m_row = null!;
    Text m_clicks = null!;
    Slider m_slider = null!;
    int _clicks;

    public static void Open(Game game)
    {
        var templates = new TemplateLibrary();
        templates.AddAssembly(typeof(Showcase).Assembly);
        game.Scenes.Create("Showcase").Add(templates.Instantiate("Showcase"));
    }

    protected override void OnStart()
    {
        // The top value is the last index, 9999, because OnSlide casts the slider's value straight
        // to a row index.
        m_slider.Max = Players - 1;
        m_list.Source = this;
        m_list.ReloadData();
    }

    public int GetNumberOfCells(RecyclingList list) => Players;
    public float GetCellViewSize(RecyclingList list, int dataIndex) => 64;

    public RecyclingCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        var row = (ShowcaseRow)list.GetCellView(m_row);
        // Index 25 gives number 26, family 5 (25 % 10) and given name 1 (25 / 3 % 7).
        row.Show(dataIndex + 1, Families[dataIndex % Families.Length] + GivenNames[dataIndex / 3 % GivenNames.Length]);
        return row;
    }

    void OnClick() => m_clicks.Content = $"{++_clicks}球";
    void OnSlide(float value) => m_list.JumpTo((int)value);
    void OnNameChanged(string name) => m_clicks.Content = name;
}

sealed class ShowcaseRow : RecyclingCell
{
    Text m_number = null!, m_player = null!;

    public void Show(int number, string player)
    {
        m_number.Content = $"{number:N0}";
        m_player.Content = player;
    }
}
