namespace Kiv.Client.UI;

/// <summary>Named conditions; each is held until it is removed, or until one of its predicates says that it may go.</summary>
public sealed class ConditionalGuard
{
    readonly Dictionary<string, List<Func<bool>>> m_Conditions = [];
    readonly List<string> m_RemovableKeys = [];

    public int count => m_Conditions.Count;
    public IEnumerable<string> Keys => m_Conditions.Keys;

    public void AddCondition(string? key, Func<bool>? removePredicate = null)
    {
        if (string.IsNullOrEmpty(key))
            return;
        if (!m_Conditions.TryGetValue(key, out var predicates))
            m_Conditions.Add(key, predicates = []);
        // The framework adds the same question again and again.
        if (removePredicate is not null && !predicates.Contains(removePredicate))
            predicates.Add(removePredicate);
    }

    public void RemoveCondition(string? key)
    {
        if (!string.IsNullOrEmpty(key))
            m_Conditions.Remove(key);
    }

    public void RemoveConditionAll() => m_Conditions.Clear();

    public void Update()
    {
        if (m_Conditions.Count == 0)
            return;
        foreach (var (key, predicates) in m_Conditions)
            foreach (var predicate in predicates)
                if (MayGo(predicate))
                {
                    m_RemovableKeys.Add(key);
                    break;
                }
        foreach (var key in m_RemovableKeys)
            m_Conditions.Remove(key);
        m_RemovableKeys.Clear();
    }

    static bool MayGo(Func<bool> predicate)
    {
        try
        {
            return predicate();
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return false;
        }
    }
}

/// <summary>Takes every tap while at least one condition holds.</summary>
[UIPrefab(UILayer.Foreground, 9999)]
[Requires(typeof(TapArea))]
public class UIBarrier : UISingleton<UIBarrier>
{
    readonly ConditionalGuard conditionalGuard = new();

    public override bool isTransitingSelf { get => false; set => base.isTransitingSelf = value; }
    public bool isBlocking => conditionalGuard.count > 0;

    /// <summary>Blocks at once. Without a predicate the condition stays until it is removed by name.</summary>
    public void AddCondition(string name, Func<bool>? removePredicate = null)
    {
        conditionalGuard.AddCondition(name, removePredicate);
        canvas.TakesTaps = true;
    }

    /// <summary>For as long as its owner lives: one that dies cannot leave the game blocked.</summary>
    public void AddCondition(string name, Component owner) => AddCondition(name, () => owner == null);

    public void RemoveCondition(string name) => conditionalGuard.RemoveCondition(name);
    public void RemoveConditionAll() => conditionalGuard.RemoveConditionAll();
    public void ShowForce() => AddCondition("Force");
    public void HideForce() => RemoveCondition("Force");

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        conditionalGuard.Update();
        canvas.TakesTaps = isBlocking;
    }
}
