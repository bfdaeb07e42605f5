namespace Kiv.Client.Matches;

/// <summary>The large panel of the player who bats or pitches for a side.</summary>
public sealed class PlayerDataParts : Component
{
    /// <summary>From below, where the next batters wait.</summary>
    static readonly UITweenData StepUp = UITweenData.Parse("position from 0,-320 0.25 OutCubic; alpha from -1 0.15 OutCubic");

    public PlayerParameterPresenter PlayerParameter = null!;
    public UIAnimation SwitchAnimation = null!;

    UITweenData? _show;

    public StagePlayer? Shown { get; private set; }

    /// <summary>At once: whatever is on its way arrives.</summary>
    public void Set(StagePlayer? player, MatchReplay replay, int index)
    {
        if (player is not null)
            PlayerParameter.SetPlayerParameter(player, replay, index);
        Shown = player;
        SwitchAnimation.SetVisible(player is not null, true);
    }

    /// <summary>Comes in from its side, or as the next batter.</summary>
    public void Enter(StagePlayer player, MatchReplay replay, int index, bool isNextBatter, Action? whenThere = null)
    {
        _show ??= SwitchAnimation.show;
        SwitchAnimation.show = isNextBatter ? StepUp : _show;
        PlayerParameter.SetPlayerParameter(player, replay, index);
        Shown = player;
        SwitchAnimation.SetVisible(false, true);
        SwitchAnimation.Show(false, whenThere);
    }

    public void Leave()
    {
        if (Shown is not null)
            SwitchAnimation.Hide(false);
        Shown = null;
    }
}
