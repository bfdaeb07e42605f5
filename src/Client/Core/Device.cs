using System.Runtime.InteropServices;
using Kiv.Protocol;

namespace Kiv.Client.Core;

/// <summary>What the game tells servers about itself and the computer that it runs on.</summary>
public static class Device
{
    /// <summary>Three numbers with points between them.</summary>
    public static string ApplicationVersion { get; } = typeof(Device).Assembly.GetName().Version!.ToString(3);

    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static string Model => "Desktop " + RuntimeInformation.OSArchitecture;

    /// <summary>Stands for this installation. Made by chance: it tells nothing about the computer.</summary>
    public static string UniqueIdentifier => KivSettings.Secret("DEVICE_ID", 32);
}
