namespace Kiv.Client.Matches;

/// <summary>The next batters of a side, the first above.</summary>
public sealed class NextPlayerColumn : Component
{
    const float StepTime = 0.25f, Apart = 0.1f;

    public List<NextPlayerDataParts> m_Players = [];

    /// <summary>From one panel to the next.</summary>
    float Step => m_Players[0].Rect.LocalPosition.Y - m_Players[1].Rect.LocalPosition.Y;

    public void Set(StagePlayer[] next, MatchReplay replay, int index)
    {
        for (var i = 0; i < m_Players.Count; i++)
        {
            m_Players[i].Rest();
            m_Players[i].Owner.SetActive(i < next.Length);
            if (i < next.Length)
                m_Players[i].PlayerParameter.SetPlayerParameter(next[i], replay, index);
        }
    }

    /// <summary>They come up one after the other.</summary>
    public void Enter(StagePlayer[] next, MatchReplay replay, int index)
    {
        Set(next, replay, index);
        for (var i = 0; i < next.Length; i++)
            m_Players[i].Enter(-40, 0, StepTime, i * Apart);
    }

    /// <summary>The first has gone to bat: each takes the place above his, and one joins at the end.</summary>
    public void MoveUp(StagePlayer[] next, MatchReplay replay, int index)
    {
        Set(next, replay, index);
        for (var i = 0; i < next.Length; i++)
            m_Players[i].Enter(-Step, i == next.Length - 1 ? 0 : 1, StepTime, 0);
    }

    public void Leave()
    {
        foreach (var player in m_Players)
            player.Leave(StepTime);
    }
}

/// <summary>One of the next batters.</summary>
public sealed class NextPlayerDataParts : Component
{
    public PlayerParameterPresenter PlayerParameter = null!;
    CanvasGroup PartsCanvasGroup => field ??= Owner.GetOrAddComponent<CanvasGroup>();

    readonly List<Tween> _moves = [];

    /// <summary>At once where he belongs.</summary>
    public void Rest()
    {
        foreach (var move in _moves)
            move.Kill();
        _moves.Clear();
        (PartsCanvasGroup.Alpha, Rect.Shift) = (1, default);
    }

    public void Enter(float fromY, float fromAlpha, float time, float delay)
    {
        (PartsCanvasGroup.Alpha, Rect.Shift) = (fromAlpha, new(0, fromY));
        Move(0, 1, time, delay);
    }

    public void Leave(float time) => Move(0, 0, time, 0);

    void Move(float y, float alpha, float time, float delay)
    {
        var tweens = Game.Current.Tweens;
        _moves.Add(tweens.To(Owner, () => Rect.Shift.Y, to => Rect.Shift = new(0, to), y, time).SetEase(Ease.OutExpo).SetDelay(delay));
        _moves.Add(tweens.To(Owner, () => PartsCanvasGroup.Alpha, to => PartsCanvasGroup.Alpha = to, alpha, time).SetDelay(delay));
    }
}
