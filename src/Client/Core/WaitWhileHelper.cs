using System.Collections;

namespace Kiv.Client.Core;

/// <summary>Starts a routine and waits until it calls the action that it was given.</summary>
public sealed class WaitWhileHelper : IWait
{
    bool _waitingFlag = true;

    /// <summary>Waits for ever: until its routine is stopped.</summary>
    public WaitWhileHelper()
    {
    }

    public WaitWhileHelper(Component targetClass, Func<Action, IEnumerator> method) =>
        targetClass.StartRoutine(method(() => _waitingFlag = false));

    bool IWait.KeepWaiting => _waitingFlag;
}
