using System.Reflection;
using System.Runtime.CompilerServices;
using Kiv.Client.Home;
using Kiv.Client.UI;
using Kiv.Engine;
using Kiv.Engine.Scenes;

namespace Kiv.Desktop;

/// <summary>
/// Compiles the game's code beside it as soon as home stands. Otherwise each dialog would wait for its own, for several frames, when it
/// first opens.
/// </summary>
sealed class HeadStart : Component
{
    const BindingFlags AnyOfItsOwn =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    protected override void OnLateUpdate()
    {
        if (UIManager.isLoadingScene || UIManager.currentScreen is not UIScreenHome)
            return;
        new Thread(CompileAll) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();
        Owner.Destroy();
    }

    internal static void CompileAll()
    {
        // The runtime itself writes the methods of delegates.
        var methods = typeof(UIScreenHome).Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)))
            .SelectMany(type => type.GetMethods(AnyOfItsOwn)).Where(method => !method.IsAbstract && !method.ContainsGenericParameters);
        foreach (var method in methods)
            try
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
            catch (Exception problem)
            {
                // The dialog that needs it will tell more; here it costs nothing but its head start.
                Log.Error(problem);
            }
    }
}
