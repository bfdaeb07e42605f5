using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Kiv.Client.Data;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Core;

public static class KivUtility
{
    public static string GetShortText(string message, int maxLength) =>
        message.Length < maxLength ? message : message[..(maxLength - 1)] + "…";

    public static string GetRelativeTimeText(DateTime time)
    {
        var past = DateTime.UtcNow - time;
        return past.TotalDays >= KivUtilityConstants.RelativeDaysMax ? $"{KivUtilityConstants.RelativeDaysMax}日以上前"
            : past.TotalDays >= 1 ? $"{(int)past.TotalDays}日前"
            : past.TotalHours >= 1 ? $"{(int)past.TotalHours}時間前"
            : $"{Math.Max(0, (int)past.TotalMinutes)}分前";
    }

    /// <summary>Red, green, blue, alpha from the highest byte down; without an alpha byte red and green stand in the middle.</summary>
    public static SKColor GetColor(uint code) => (byte)code != 0
        ? new SKColor((byte)(code >> 24), (byte)(code >> 16), (byte)(code >> 8), (byte)code)
        : new SKColor((byte)(code >> 16), (byte)(code >> 8), 0);

    public static int SetBitFlag(int bitFlag, int setBit) => bitFlag | 1 << setBit;

    /// <summary>True while the bit is still clear: the tabs play their first opening then.</summary>
    public static bool GetBitFlag(int bitFlag, int chkBit) => (bitFlag & 1 << chkBit) == 0;

    public static int AntiBitFlag(int bitFlag, int antiBit) => bitFlag ^ 1 << antiBit;

    /// <summary>What opens a web address or a folder; the program may put another way in its place.</summary>
    public static Action<string> Browser { get; set; } = StartBrowser;

    /// <summary>Tells the player of an address that did not open.</summary>
    public static Action<string> TellAddress { get; set; } = _ => { };

    /// <summary>There are no applications of these packages on a desktop, so the web address is opened.</summary>
    public static void OpenUrlScheme(string package, string scheme, string url) => OpenUrl(url);

    /// <summary>Addresses come from the server: nothing but web pages may reach the system.</summary>
    public static void OpenUrl(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp))
            Browser(uri.AbsoluteUri);
        else
            Debug.LogError("This is no web address:", url);
    }

    static void StartBrowser(string url)
    {
        try
        {
            using var process = Process.Start(OperatingSystem.IsWindows()
                ? new ProcessStartInfo(url) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [url]));
        }
        catch (Win32Exception e)
        {
            Debug.LogError("The browser does not open:", e.Message);
            TellAddress(url);
        }
    }

    /// <summary>An independent copy, field by field: nothing is converted or constructed again.</summary>
    public static T CloneDeep<T>(T target) => (T)Copy(target, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    static object? Copy(object? from, Dictionary<object, object> copies)
    {
        if (from is null or string or Delegate or Type || from.GetType() is { IsPrimitive: true } or { IsEnum: true })
            return from;
        if (copies.TryGetValue(from, out var known))
            return known;

        var type = from.GetType();
        if (from is Array array)
        {
            var items = (Array)array.Clone();
            copies.Add(from, items);
            if (!type.GetElementType()!.IsPrimitive)
                for (var i = 0; i < items.Length; i++)
                    items.SetValue(Copy(items.GetValue(i), copies), i);
            return items;
        }

        var copy = RuntimeHelpers.GetUninitializedObject(type);
        if (!type.IsValueType)
            copies.Add(from, copy);
        for (var owner = type; owner != null; owner = owner.BaseType)
            foreach (var field in owner.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(copy, Copy(field.GetValue(from), copies));
        return copy;
    }
}
