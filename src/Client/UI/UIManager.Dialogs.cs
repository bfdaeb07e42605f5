namespace Kiv.Client.UI;

public sealed partial class UIManager
{
    static readonly Func<bool> IsIdle = () => !isBusy;

    /// <summary>Any UI is on its way in or out, or initialising.</summary>
    public static bool isBusy
    {
        get
        {
            // Those that rest with their screen keep nobody waiting.
            foreach (var ui in activeUIList)
                if (ui.Owner.ActiveInHierarchy && (ui.isTransiting || !ui.isInitialized))
                    return true;
            return false;
        }
    }

    /// <summary>In the next frame, or as soon as a screen is there and none is loading: for what must not be refused.</summary>
    public static void WhenFree(Action action) => Game.Current.Post(() =>
    {
        if (isLoadingScene || currentScreen is null)
            WhenFree(action);
        else
            action();
    });

    public static UIDialog? ReqDialog(string path) => ReqDialog<UIDialog>(path);

    /// <summary>Opens the dialog of this class. None while a screen is loading.</summary>
    public static T? ReqDialog<T>(UIArgument? arg = null) where T : UIDialog, new() => ReqDialog<T>("UI/" + typeof(T).Name, arg);

    /// <summary>For templates whose class is not known here, or that share one.</summary>
    public static T? ReqDialog<T>(string path, UIArgument? arg = null) where T : UIDialog, new()
    {
        if (IsRefused())
            return null;
        if (!Game.Current.Templates.Contains(path))
        {
            Debug.LogError($"There is no dialog {path}");
            return null;
        }
        arg ??= new UIArgument();
        arg.path = path;
        arg.isPrefab = true;
        return ReqDialog<T>(Game.Current.Templates.PrototypeOf(path), arg);
    }

    public static T? ReqDialog<T>(T component, UIArgument? arg = null) where T : UIDialog, new() => ReqDialog<T>(component.Owner, arg);

    /// <summary>Opens a dialog that the scene holds, or a copy of a template's object.</summary>
    public static T? ReqDialog<T>(SceneObject go, UIArgument? arg = null) where T : UIDialog, new()
    {
        if (IsRefused())
            return null;
        arg ??= new UIArgument();
        if (arg.layer == UILayer.Auto)
            arg.layer = UILayer.Dialog;
        var dialog = InstantiateUI<T>(go);
        Register(dialog, currentScreen, arg);
        return dialog;
    }

    /// <summary>Makes a live UI: of a copy when the object belongs to no scene, else of the object itself.</summary>
    public static T InstantiateUI<T>(SceneObject go) where T : UIBase
    {
        var owner = go;
        if (go.Scene is null)
        {
            owner = go.Clone();
            Place(owner, typeof(T).IsSubclassOf(typeof(UIDialog)) || typeof(T) == typeof(UIDialog));
        }
        var ui = owner.GetComponent<T>() ?? (T)owner.AddComponent(typeof(T));
        owner.SetActive(true);
        ui.Enabled = true;
        return ui;
    }

    /// <summary>Takes a UI into the framework: it initialises, unseen, and then shows itself.</summary>
    public static void Register(UIBase ui, UIBase? parent, UIArgument? arg)
    {
        ui.Append(parent);
        ui.argument = arg;
        if (arg is { isPrefab: true })
            Place(ui.Owner, ui is UIDialog);
        if (!activeUIList.Contains(ui))
            activeUIList.Add(ui);
        UpdateOrder();
        ui.Hide(true);
        ui.StartInit();
        if (isReady)
            BlockWhileBusy();
    }

    /// <summary>The lowest dialog of this class that is open and not about to leave.</summary>
    public static T? FirstOpen<T>() where T : UIDialog => activeUIList.OfType<T>().FirstOrDefault(ui => ui != null && !ui.isClosed);

    public static void BackDialog()
    {
        if (currentScreen?.tail is UIDialog last)
            BackDialog(last);
    }

    public static void BackDialog(UIDialog dialog)
    {
        // Those above go with it, also the one that has just been asked for.
        for (UIBase? at = dialog; at is not null; at = at.child)
            at.isClosed = true;
        dialog.Hide(false);
        BlockWhileBusy();
        dialog.TellClosed();
        dialog.OrNull()?.Append(null);
    }

    /// <summary>Each layer's UIs lie over each other in the order in which they came.</summary>
    public static void UpdateOrder()
    {
        activeUIList.RemoveAll(ui => ui == null);
        foreach (var setting in UIRootCanvas.main?.uiSettings.layerSettings ?? [])
        {
            var order = setting.orderInLayer;
            foreach (var ui in activeUIList)
                if (ui.argument?.layer == setting.layer)
                {
                    Reorder(ui, order);
                    order += setting.interval;
                }
        }
    }

    /// <summary>Canvases inside the UI keep their distance to the UI's own.</summary>
    public static void Reorder(UIBase ui, int targetOrder)
    {
        var shift = targetOrder - ui.canvas.SortingOrder;
        ui.canvas.OverrideSorting = true;
        if (shift == 0)
            return;
        foreach (var canvas in ui.Owner.GetComponentsInChildren<Canvas>(true))
            if (canvas.OverrideSorting)
                canvas.SortingOrder += shift;
    }

    static void BlockWhileBusy() => UIBarrier.instance.AddCondition("UIManager.isBusy", IsIdle);

    /// <summary>Dialogs lie beside their screen and go with it; all else lasts.</summary>
    static void Place(SceneObject owner, bool isDialog)
    {
        var root = isDialog ? currentScreen?.Owner.GetComponentInParent<UIRootCanvas>(true) : null;
        if ((root ?? UIRootCanvas.main)?.Owner is { } parent)
            owner.Rect.FitByParent(parent);
        else if (owner.Scene is null)
            Game.Current.Scenes.Lasting.Add(owner);
    }

    static bool IsRefused()
    {
        if (isLoadingScene)
            Debug.LogError("!!!!! is Requesting Screen!!!!!!");
        return isLoadingScene;
    }
}
