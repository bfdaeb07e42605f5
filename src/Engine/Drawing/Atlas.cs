/*
 * Keeps sprites in a dictionary under their own names, so that a later one replaces an earlier one
 * and lookups answer null for unknown names.
 */
using System.Diagnostics.CodeAnalysis;

namespace Kiv.Engine.Drawing;

/// <summary>Sprites by name.</summary>
public class Atlas
{
    readonly Dictionary<string, Sprite> _sprites = [];

    public Atlas(params IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites)
            Add(sprite);
    }

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;

    /// <summary>A sprite of the same name gives way.</summary>
    public void Add(Sprite sprite) => _sprites[sprite.Name] = sprite;

    public bool Contains([NotNullWhen(true)] string? name) => GetSprite(name) is not null;
    /// <summary>
    /// A dictionary throws on a null key, so missing names are answered before the lookup.
    /// </summary>
    public Sprite? GetSprite(string? name) => string.IsNullOrEmpty(name) ? null : _sprites.GetValueOrDefault(name);
}
