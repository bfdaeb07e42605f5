namespace Kiv.Client.Assets;

/// <summary>A step of the asset bundle manager that takes more than a frame. A routine can wait for it.</summary>
public abstract class AssetBundleLoadOperation : IWait
{
    protected const string Canceled = "operation has been canceled";

    /// <summary>Once a frame. False when it has ended.</summary>
    public abstract bool Update();
    public abstract bool IsDone();
    /// <summary>Once, after the last update.</summary>
    public virtual void OnComplete() { }
    /// <summary>Instead of the completion, when the manager drops everything.</summary>
    public virtual void OnCancel() { }

    bool IWait.KeepWaiting => !IsDone();

    /// <summary>Callbacks belong to different screens: one that fails must not rob the others.</summary>
    protected static void CallEach<T>(List<Action<T>> callbacks, T value)
    {
        foreach (var callback in callbacks.ToArray())
            try
            {
                callback(value);
            }
            catch (Exception e)
            {
                Debug.LogException(e);
            }
        callbacks.Clear();
    }
}
