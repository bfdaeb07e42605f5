namespace Kiv.Client.UI;

/// <summary>Takes every tap while at least one condition holds.</summary>
[UIPrefab(UILayer.Foreground, 9999)]
[Requires(typeof(TapArea))]
public class UIBarrier : UISingleton<UIBarrier>
{
    readonly ConditionalGuard _conditionalGuard = new();

    public override bool isTransitingSelf { get => false; set => base.isTransitingSelf = value; }
    public bool isBlocking => _conditionalGuard.count > 0;
    /// <summary>What it blocks for.</summary>
    public IEnumerable<string> conditions => _conditionalGuard.Keys;

    /// <summary>Blocks at once. Without a predicate the condition stays until it is removed by name.</summary>
    public void AddCondition(string name, Func<bool>? removePredicate = null)
    {
        _conditionalGuard.AddCondition(name, removePredicate);
        canvas.TakesTaps = true;
    }

    /// <summary>For as long as its owner lives: one that dies cannot leave the game blocked.</summary>
    public void AddCondition(string name, Component owner) => AddCondition(name, () => owner == null);

    public void RemoveCondition(string name) => _conditionalGuard.RemoveCondition(name);
    public void RemoveConditionAll() => _conditionalGuard.RemoveConditionAll();
    public void ShowForce() => AddCondition("Force");
    public void HideForce() => RemoveCondition("Force");

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        _conditionalGuard.Update();
        canvas.TakesTaps = isBlocking;
    }
}
