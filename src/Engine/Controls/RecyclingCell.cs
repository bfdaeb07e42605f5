using Kiv.Engine.Scenes;

namespace Kiv.Engine.Controls;

/// <summary>One row of a <see cref="RecyclingList"/>. The list decides which data it shows, and writes all but the identifier.</summary>
public class RecyclingCell : Component
{
    string m_cellIdentifier = "";

    /// <summary>Cells with the same identifier stand in for each other; those without one go by their class.</summary>
    public string CellIdentifier { get => m_cellIdentifier == "" ? GetType().Name : m_cellIdentifier; set => m_cellIdentifier = value; }
    public int DataIndex { get; internal set; }
    public int CellIndex { get; internal set; }
    /// <summary>False while the cell waits in the pool.</summary>
    public bool IsShown { get; internal set; }
}

/// <summary>What a list asks of the one who owns its data.</summary>
public interface IRecyclingSource
{
    int GetNumberOfCells(RecyclingList list);
    /// <summary>Length along the list, spacing not counted. It may be 0.</summary>
    float GetCellViewSize(RecyclingList list, int dataIndex);
    /// <summary>A cell from <see cref="RecyclingList.GetCellView"/>, filled with this data.</summary>
    RecyclingCell? GetCellView(RecyclingList list, int dataIndex, int cellIndex);
}
