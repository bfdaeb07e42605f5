/*
 * Copies the sorting order of a reference canvas, plus a fixed step, onto its own canvas in each
 * late update, so later changes of the reference are followed.
 */
namespace Kiv.Client.UI;

/// <summary>Keeps a canvas some steps above another one, wherever that is drawn.</summary>
[Requires(typeof(Canvas))]
public sealed class CanvasOrder : Component
{
    public enum Target { ParentCanvas, Custom, None }

    int m_AddOrderInLayer;
    Target m_Target;
    Canvas? m_TargetCanvas;

    Canvas canvas => field ??= GetComponent<Canvas>()!;

    public int addOrderInLayer { get => m_AddOrderInLayer; set => m_AddOrderInLayer = value; }
    public Target target { get => m_Target; set => m_Target = value; }
    public Canvas? targetCanvas { get => m_TargetCanvas; set => m_TargetCanvas = value; }

    /// <summary>
    /// Null leaves the canvas without an order of its own: that is so for None, for a missing
    /// custom canvas, and for the parent with a step of 0.
    /// </summary>
    public Canvas? GetTargetCanvas() => m_Target switch
    {
        Target.Custom => m_TargetCanvas.OrNull(),
        Target.ParentCanvas when m_AddOrderInLayer != 0 => canvas.Above,
        _ => null,
    };

    protected override void OnLateUpdate()
    {
        var reference = GetTargetCanvas();
        canvas.OverrideSorting = reference is not null;
        if (reference is not null)
            canvas.SortingOrder = reference.SortingOrder + m_AddOrderInLayer;
    }
}
