using Kiv.Assets;

namespace Kiv.Client.Assets;

/// <summary>A bundle that is being read from. Assets already taken from it outlive it.</summary>
public sealed class LoadedAssetBundle(Bundle bundle)
{
    public Bundle m_AssetBundle { get; } = bundle;

    public event Action? unload;

    public void OnUnload() => unload?.Invoke();
}
