namespace Kiv.Client.UI;

/// <summary>A scroll view inside another one: drags across its own direction belong to those above it.</summary>
public sealed class NestableScrollRect : ScrollView
{
    bool _routeToParent;

    public override void OnPotentialDrag(PointerEvent e)
    {
        // Which way it goes shows only when the drag begins.
        Owner.SendToAncestors<IPotentialDrag>(e);
        base.OnPotentialDrag(e);
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        var way = e.Position - e.PressPosition;
        var (across, along) = (Math.Abs(way.X), Math.Abs(way.Y));
        _routeToParent = !Horizontal && across > along || !Vertical && across < along;
        if (_routeToParent)
            Owner.SendToAncestors<IBeginDrag>(e);
        else
            base.OnBeginDrag(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        if (_routeToParent)
            Owner.SendToAncestors<IDrag>(e);
        else
            base.OnDrag(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        if (_routeToParent)
            Owner.SendToAncestors<IEndDrag>(e);
        else
            base.OnEndDrag(e);
        _routeToParent = false;
    }
}
