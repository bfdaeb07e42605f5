namespace Kiv.Client.UI;

/// <summary>
/// For templates that ask for pictures to lie in their canvas, as all do here: clipped by its masks and faded by its groups.
/// Only the order can be another.
/// </summary>
public class RenderInCanvas : Component
{
    public bool useCanvasOrder = true;
    /// <summary>Steps above the canvas.</summary>
    public int orderInLayer;

    /// <summary>What the groups above leave of the picture.</summary>
    public float finalAlpha
    {
        get
        {
            var alpha = 1f;
            for (var at = Owner; at is not null; at = at.Parent)
                if (at.GetComponent<CanvasGroup>() is { Enabled: true } group)
                    alpha *= group.Alpha;
            return alpha;
        }
    }

    protected override void OnStart()
    {
        if (!useCanvasOrder || orderInLayer == 0)
            return;
        var order = Owner.GetOrAddComponent<CanvasOrder>();
        (order.target, order.addOrderInLayer) = (CanvasOrder.Target.ParentCanvas, orderInLayer);
    }
}

/// <summary>The same for particles.</summary>
public sealed class ParticleInCanvas : RenderInCanvas;
