namespace Kiv.Client.Matches;

/// <summary>Replays the match that the store holds.</summary>
public sealed class UIScreenInGame : UIScreen
{
    protected override void OnStart()
    {
        base.OnStart();
        UIInteractionManager.HideIntraction();
    }
}
