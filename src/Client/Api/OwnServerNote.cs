using Kiv.Protocol;

namespace Kiv.Client.Api;

/// <summary>Shows its object only where the game server is this machine's own, which nobody else can reach.</summary>
public sealed class OwnServerNote : Component
{
    protected override void OnWake() => Owner.SetActive(KivApiConstants.IsServerOnThisMachine);
}
