namespace Kiv.Client.UI;

/// <summary>Hands drags that begin on a control with a use of its own for them to the scroll view around it.</summary>
public sealed class ScrollHelper : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
{
    ScrollView? _scrollRect;

    protected override void OnStart() => _scrollRect = Owner.Parent?.GetComponentInParent<ScrollView>(true);

    public void OnPotentialDrag(PointerEvent e) => _scrollRect?.OnPotentialDrag(e);
    public void OnBeginDrag(PointerEvent e) => _scrollRect?.OnBeginDrag(e);
    public void OnDrag(PointerEvent e) => _scrollRect?.OnDrag(e);
    public void OnEndDrag(PointerEvent e) => _scrollRect?.OnEndDrag(e);
}
