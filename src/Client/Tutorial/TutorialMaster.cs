using System.Numerics;
using System.Text.Json;
using Kiv.Protocol;

namespace Kiv.Client.Tutorial;

/// <summary>What the tutorial says and shows, entry by entry.</summary>
public sealed class TutorialMaster(List<TutorialMaster.TutorialMasterData> list)
{
    /// <summary>A banner with the step's number, a text with holes that can be tapped, or pages of pictures.</summary>
    public enum eType { Step, Text, Image }

    /// <param name="TextList">One for each picture.</param>
    /// <param name="BGPosition">Of the text's panel. It and the hands find their places by themselves when nothing is said.</param>
    public sealed record TutorialMasterData(
        eTutorialId TutorialId, eTutorialStepCode Step, string Title, eType Type,
        IReadOnlyList<string> TextList, IReadOnlyList<string> ImageList,
        Vector2? BGPosition = null, Vector2? HandPosition = null, Vector2 Anchor = default);

    public IReadOnlyList<TutorialMasterData> List => list;

    public TutorialMasterData? GetData(eTutorialId id) => list.Find(entry => entry.TutorialId == id);

    /// <summary>The banner with which a step begins.</summary>
    public TutorialMasterData? GetDateStep(eTutorialStepCode step) => list.Find(entry => entry.Step == step);

    /// <summary>For tools that make the entries; see <see cref="TutorialMasterParse"/>.</summary>
    public void ImportCsv(TutorialMasterData entry) => list.Add(entry);

    public static TutorialMaster Parse(ReadOnlySpan<byte> json)
    {
        var rows = JsonSerializer.Deserialize<Row[]>(json, JsonSerializerOptions.Web)
            ?? throw new InvalidDataException("The tutorial's texts are empty");
        return new([.. rows.Select(row => new TutorialMasterData(
            (eTutorialId)row.TutorialId, (eTutorialStepCode)row.Step, row.Title, (eType)row.Type, row.TextList, row.ImageList,
            Point(row.BgPosition), Point(row.HandPosition), Point(row.Anchor) ?? default))]);

        static Vector2? Point(float[]? pair) => pair is [var x, var y] ? new(x, y) : null;
    }

    sealed record Row(
        int TutorialId, int Step, string Title, int Type, string[] TextList, string[] ImageList,
        float[]? BgPosition, float[]? HandPosition, float[]? Anchor);
}
