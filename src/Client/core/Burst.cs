using Kiv.Engine.Loop;

namespace Kiv.Client.Core;

/// <summary>Acts once for many triggers: as soon as a whole frame has gone by without another.</summary>
public sealed class Burst(Action action)
{
    Game? m_game;
    int m_lastFrame;

    public void Trigger()
    {
        var game = Game.Current;
        m_lastFrame = game.Clock.FrameCount;
        if (m_game == game)
            return;
        m_game = game;
        game.Post(Wait);
    }

    void Wait()
    {
        var game = Game.Current;
        if (game.Clock.FrameCount <= m_lastFrame + 1)
        {
            game.Post(Wait);
            return;
        }
        m_game = null;
        action();
    }
}
