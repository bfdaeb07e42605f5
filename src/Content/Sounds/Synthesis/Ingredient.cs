namespace Kiv.Content.Sounds.Synthesis;

/// <summary>What many sounds are made of: made when the first one needs it, and kept until all are done.</summary>
sealed class Ingredient<T> where T : class
{
    Lazy<T> _made;

    public Ingredient(Func<T> make)
    {
        _made = new(make);
        Ingredients.Forgotten += () => _made = new(make);
    }

    public T Value => _made.Value;
}

static class Ingredients
{
    public static event Action? Forgotten;

    public static void Forget() => Forgotten?.Invoke();
}
