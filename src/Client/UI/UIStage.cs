using Kiv.Content.Icons;

namespace Kiv.Client.UI;

/// <summary>Readies a new game for screens and dialogs.</summary>
public static class UIStage
{
    /// <summary>Always there, from the back to the front.</summary>
    static readonly string[] Overlays = ["UIBarrierKiv", "UIToast", "Particle_Tap03", "Particle_Tap01"];

    /// <summary>After this, the templates of the client can be used. A first screen comes up by itself.</summary>
    public static UIManager Open(string startupScene = "")
    {
        var game = Game.Current;
        Text.DefaultIcons = Sprites.BuiltIn;
        game.Templates.Values.Register(Sprites.Get);
        foreach (var rarity in Enum.GetValues<Rarity>())
        {
            game.Templates.Values.NameColor($"rarity{rarity}", rarity.Light());
            game.Templates.Values.NameColor($"rarity{rarity}Lo", rarity.Ground());
        }
        game.Templates.AddAssembly(typeof(UIStage).Assembly);
        game.Scenes.Source = name =>
        {
            var build = game.Templates.PrepareScene(name);
            return () => OnRootCanvas(build());
        };
        var root = UIRootCanvas.Create();
        game.Scenes.Lasting.Add(root.Owner);
        root.Owner.AddComponent<SoundManager>();
        root.Owner.AddComponent<Keyboard>();
        var manager = root.Owner.AddComponent<UIManager>();
        manager.startupScene = startupScene;
        foreach (var overlay in Overlays)
            game.Templates.Instantiate(overlay, root.Owner);
        return manager;
    }

    /// <summary>Dialogs lie beside their screen, not below it, so that they can come and go without it.</summary>
    static IEnumerable<SceneObject> OnRootCanvas(IEnumerable<SceneObject> objects)
    {
        var root = UIRootCanvas.Create();
        foreach (var at in objects)
            at.SetParent(root.Owner, false);
        return [root.Owner];
    }
}
