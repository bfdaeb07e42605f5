namespace Kiv.Engine.Loop;

/// <summary>What would be a static value if there were never a second game: each game begins with a new one.</summary>
public sealed class PerGame<T>(Func<T>? begin = null)
{
    Game? _game;
    T _value = default!;

    public T Value
    {
        get
        {
            Renew();
            return _value;
        }
        set
        {
            Renew();
            _value = value;
        }
    }

    void Renew()
    {
        if (ReferenceEquals(_game, Game.Current))
            return;
        _game = Game.Current;
        _value = begin is null ? default! : begin();
    }
}
