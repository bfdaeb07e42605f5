using System.Globalization;

namespace Kiv.Client.Boot;

/// <summary>Adds up what a download brings, from the server's list of "name/kilobytes".</summary>
public static class DownloadSize
{
    /// <summary>With two decimals. None when the list does not tell for every bundle.</summary>
    public static double? InMegabytes(string sizeList, IEnumerable<string> names)
    {
        var sizes = new Dictionary<string, double>();
        foreach (var line in sizeList.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (line.Split('/') is not [var name, var size, ..]
                || !double.TryParse(size, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var kilobytes)
                || !sizes.TryAdd(name, kilobytes))
                return null;
        var sum = 0.0;
        foreach (var name in names)
            if (sizes.TryGetValue(name, out var kilobytes))
                sum += kilobytes;
            else
                return null;
        return Math.Round(sum / 1024, 2, MidpointRounding.ToEven);
    }
}
