using System.Globalization;
using System.Numerics;
using System.Text;
using Kiv.Protocol;

namespace Kiv.Client.Tutorial;

/// <summary>
/// An entry of the tutorial from one line of a table: id, step, title, type, "texts", "pictures", "place of the panel", "of the hand", "anchor".
/// </summary>
public static class TutorialMasterParse
{
    const int Columns = 9;

    public static TutorialMaster.TutorialMasterData Parse(string line)
    {
        var columns = Split(line);
        return new(
            (eTutorialId)Number(0), (eTutorialStepCode)Number(1), Text(columns[2].FirstOrDefault("")), (TutorialMaster.eType)Number(3),
            [.. columns[4].Select(Text)], columns[5], Point(6), Point(7), Point(8));

        int Number(int column) => int.Parse(columns[column].FirstOrDefault("0"), CultureInfo.InvariantCulture);
        Vector2 Point(int column) => columns[column] is [var x, var y, ..] ? new(Decimal(x), Decimal(y)) : default;
        static float Decimal(string text) => float.Parse(text, CultureInfo.InvariantCulture);
        static string Text(string text) => text.Replace('@', '\n');
    }

    /// <summary>Quotes hold several parts together. The last column ends with a comma or a quote, too.</summary>
    static string[][] Split(string line)
    {
        var columns = Enumerable.Repeat(Array.Empty<string>(), Columns).ToArray();
        var field = new StringBuilder();
        var (column, isQuoted, before) = (0, false, '\0');
        foreach (var letter in line)
        {
            if (letter == '"' && isQuoted)
                Store(field.ToString().Split(','));
            else if (letter == ',' && !isQuoted && field.Length > 0)
                Store([field.ToString()]);
            else if (letter == ',' && !isQuoted)
                column += before == ',' ? 1 : 0;
            else if (letter != '"')
                field.Append(letter);
            isQuoted ^= letter == '"';
            before = letter;
        }
        return columns;

        void Store(string[] parts)
        {
            if (column < Columns)
                columns[column] = parts;
            column++;
            field.Clear();
        }
    }
}
