using System.Reflection;

namespace Kiv.Client.UI;

public enum UILayer { Auto = -1, Background, Screen, Interaction, Dialog, Important, Foreground }

/// <summary>What a screen or dialog is opened with. A dialog that takes parameters declares a nested Argument derived from this.</summary>
public class UIArgument
{
    public UILayer layer = UILayer.Auto;
    public int sortingOrder;
    /// <summary>Scene of a screen, template of a dialog.</summary>
    public string path = "";
    /// <summary>The UI itself, while its screen rests in the history.</summary>
    public UIBase? suspendedObject;
    public bool isBacked;
    /// <summary>Made from a template, and so destroyed when it closes.</summary>
    public bool isPrefab;

    public override string ToString() =>
        $"[UIArgument: layer={layer}, sortingOrder={sortingOrder}, path={path}, suspendedObject={suspendedObject?.Owner}, isBacked={isBacked}, isPrefab={isPrefab}]";
}

/// <summary>Says from which template an overlay is made, and on which layer it lies. Without a path it needs no template.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UIPrefabAttribute(string? path, UILayer layer, int orderInLayer = 0) : Attribute
{
    public readonly string? path = path;
    public readonly UILayer layer = layer;
    public readonly int orderInLayer = orderInLayer;

    public UIPrefabAttribute(UILayer layer, int orderInLayer) : this(null, layer, orderInLayer) { }

    public static UIPrefabAttribute? Get(Type type) => type.GetCustomAttribute<UIPrefabAttribute>(true);
    public static UIPrefabAttribute? Get<T>() => Get(typeof(T));

    public static UIArgument? GetArgument<T>() => Get<T>() is { } said
        ? new() { path = said.path ?? "", layer = said.layer, sortingOrder = said.orderInLayer, isPrefab = true }
        : null;
}
