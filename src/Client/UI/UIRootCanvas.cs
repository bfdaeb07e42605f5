namespace Kiv.Client.UI;

public enum RequestProcedure
{
    /// <summary>The old screen is gone before the new one shows.</summary>
    WaitHiddenPrevious,
    /// <summary>The new screen shows over the old one.</summary>
    HidePreviousOnShowNext,
}

/// <summary>Where the UIs of a layer lie: the first one's sorting order, and the step to the next.</summary>
public readonly record struct LayerSetting(UILayer layer, int orderInLayer, int interval);

public sealed class UISettings
{
    public LayerSetting[] layerSettings =
    [
        new(UILayer.Screen, 0, 0),
        new(UILayer.Dialog, 200, 10),
        new(UILayer.Background, -100, 0),
        new(UILayer.Interaction, 100, 10),
        new(UILayer.Foreground, 9999, 10),
    ];
    public RequestProcedure requestProcedure = RequestProcedure.WaitHiddenPrevious;
}

/// <summary>The canvas on which UIs lie side by side: one for the overlays that last, one for each screen with its dialogs.</summary>
[Requires(typeof(Canvas))]
public sealed class UIRootCanvas : Component
{
    static readonly PerGame<List<UIRootCanvas>> CurrentList = new(() => new());

    public UISettings uiSettings { get; } = new();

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
