using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

public sealed class LayoutPass
{
    internal void Run(SceneManager scenes) { }
}
