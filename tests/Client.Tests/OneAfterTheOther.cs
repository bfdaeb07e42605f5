using System.Reflection;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Engine.Loop;
using Kiv.Protocol;
using Xunit.v3;

// One game at a time, and its stores live as long as the process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
[assembly: Kiv.Client.Tests.NothingIsLeft]

namespace Kiv.Client.Tests;

/// <summary>Each test finds the program as if it had just been installed, whichever ran before.</summary>
sealed class NothingIsLeftAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        // What the last game's screens watch must not see their stores emptied.
        _ = new Game();
        Store.Reset();
        KivUserDataManager.Save(new UserSaveData());
        var preferences = Path.Combine(KivSettings.DataFolder, "preferences.json");
        Preferences.Open(preferences);
        File.Delete(preferences);
        Preferences.Open(preferences);
    }
}
