namespace Kiv.Tests;

/// <summary>Pictures and sounds that stay from one run to the next. Each user of the machine has his own.</summary>
static class MadeOnce
{
    public static string Folder(string name) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "kiv-tests", name);
}
