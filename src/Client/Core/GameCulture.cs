using System.Globalization;

namespace Kiv.Client.Core;

/// <summary>Numbers and dates are written the Japanese way on every computer. The program calls this first of all.</summary>
public static class GameCulture
{
    public static void Fix()
    {
        var culture = CultureInfo.GetCultureInfo("ja-JP");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
    }
}
