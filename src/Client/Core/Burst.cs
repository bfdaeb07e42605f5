namespace Kiv.Client.Core;

/// <summary>Acts once for many triggers: as soon as a whole frame has gone by without another.</summary>
public sealed class Burst(Action action)
{
    Game? _game;
    int _lastFrame;

    public void Trigger()
    {
        var game = Game.Current;
        _lastFrame = game.Clock.FrameCount;
        if (_game == game)
            return;
        _game = game;
        game.Post(Wait);
    }

    void Wait()
    {
        var game = Game.Current;
        if (game.Clock.FrameCount <= _lastFrame + 1)
        {
            game.Post(Wait);
            return;
        }
        _game = null;
        action();
    }
}
