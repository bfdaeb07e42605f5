namespace Kiv.Client.UI;

/// <summary>Named conditions; each is held until it is removed, or until one of its predicates says that it may go.</summary>
public sealed class ConditionalGuard
{
    readonly Dictionary<string, List<Func<bool>>> _conditions = [];
    readonly List<string> _removableKeys = [];

    public int count => _conditions.Count;
    public IEnumerable<string> Keys => _conditions.Keys;

    public void AddCondition(string? key, Func<bool>? removePredicate = null)
    {
        if (string.IsNullOrEmpty(key))
            return;
        if (!_conditions.TryGetValue(key, out var predicates))
            _conditions.Add(key, predicates = []);
        // The framework adds the same question again and again.
        if (removePredicate is not null && !predicates.Contains(removePredicate))
            predicates.Add(removePredicate);
    }

    public void RemoveCondition(string? key)
    {
        if (!string.IsNullOrEmpty(key))
            _conditions.Remove(key);
    }

    public void RemoveConditionAll() => _conditions.Clear();

    public void Update()
    {
        if (_conditions.Count == 0)
            return;
        // A predicate may itself add or remove conditions.
        foreach (var (key, predicates) in _conditions.ToArray())
            foreach (var predicate in predicates.ToArray())
                if (MayGo(predicate))
                {
                    _removableKeys.Add(key);
                    break;
                }
        foreach (var key in _removableKeys)
            _conditions.Remove(key);
        _removableKeys.Clear();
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
