namespace Kiv.Client.UI;

/// <summary>
/// A short list: copies of a template's row beside that row, as many as there is to show. They are kept for the next time.
/// The row itself stands in the template switched off (active="false").
/// </summary>
public sealed class Copies<TRow>(TRow template) where TRow : Component
{
    readonly List<TRow> _rows = [];

    public void Show<T>(IReadOnlyCollection<T> data, Action<TRow, T> fill)
    {
        while (_rows.Count < data.Count)
        {
            var row = template.Clone(template.Owner.Parent);
            _rows.Add(row);
            row.Owner.SiblingIndex = template.Owner.SiblingIndex + _rows.Count;
        }
        foreach (var unused in _rows.Skip(data.Count))
            unused.Owner.SetActive(false);
        foreach (var (row, item) in _rows.Zip(data))
        {
            row.Owner.SetActive(true);
            fill(row, item);
        }
    }
}
