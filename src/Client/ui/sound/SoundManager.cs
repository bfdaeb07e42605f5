namespace Kiv.Client.UI;

/// <summary>Plays music and sound effects.</summary>
public sealed class SoundManager : SceneSingleton<SoundManager>
{
    public void Play(SeType.eSeType type, bool cache) { }
}
