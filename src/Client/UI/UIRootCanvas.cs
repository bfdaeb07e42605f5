namespace Kiv.Client.UI;

public enum RequestProcedure
{
    /// <summary>The old screen is gone before the new one shows.</summary>
    WaitHiddenPrevious,
    /// <summary>The new screen shows over the old one.</summary>
    HidePreviousOnShowNext,
}

/// <summary>Where the UIs of a layer lie: the first one's sorting order, and the step to the next.</summary>
[OwnedData]
public sealed class LayerSetting
{
    public UILayer layer;
    public int orderInLayer, interval;
}

/// <summary>How screens follow each other and what lies over what; the values are in UISettings.xml.</summary>
public sealed class UISettings : Component
{
    public List<LayerSetting> layerSettings = [];
    public RequestProcedure requestProcedure = RequestProcedure.WaitHiddenPrevious;
}

/// <summary>The canvas on which UIs lie side by side: one for the overlays that last, one for each screen with its dialogs.</summary>
[Requires(typeof(Canvas))]
public sealed class UIRootCanvas : Component
{
    static readonly PerGame<List<UIRootCanvas>> CurrentList = new(() => new());

    /// <summary>Those of the main canvas count.</summary>
    public UISettings uiSettings => field ??= Game.Current.Templates.Instantiate("UISettings", Owner).GetComponent<UISettings>()!;

    public bool isCurrent => main == this;

    /// <summary>The first of those that are enabled.</summary>
    public static UIRootCanvas? main => CurrentList.Value.FirstOrDefault();

    /// <summary>An empty root canvas over the whole window.</summary>
    public static UIRootCanvas Create()
    {
        var owner = new SceneObject("UIRootCanvas");
        owner.Rect.Stretch();
        return owner.AddComponent<UIRootCanvas>();
    }

    protected override void OnEnable() => CurrentList.Value.Add(this);
    protected override void OnDisable() => CurrentList.Value.Remove(this);
}
