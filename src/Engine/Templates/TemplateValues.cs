/*
 * Converts template text to typed values, with Read as the way in. It looks for a reader
 * registered for the type, then handles enums, arrays and lists, calling itself for each item, and
 * at last tries a static Parse method. Readers and colour names belong to the instance and must be
 * added before a text that needs them is read. Numbers use the invariant culture, so a decimal
 * point reads the same on each machine.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Kiv.Engine.Drawing;
using SkiaSharp;

namespace Kiv.Engine.Templates;

/// <summary>Turns the text of an attribute into the value of a field. The game adds its own kinds, sprites for instance.</summary>
public sealed class TemplateValues
{
    readonly Dictionary<Type, Func<string, object>> _readers = new()
    {
        [typeof(string)] = text => text.Replace("\\n", "\n"),
        [typeof(bool)] = text => bool.Parse(text),
        [typeof(int)] = text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(long)] = text => long.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = text => Number(text),
        [typeof(double)] = text => double.Parse(text, CultureInfo.InvariantCulture),
        [typeof(Vector2)] = text => new Vector2(Numbers(text, 2)),
        [typeof(Vector3)] = text => new Vector3(Numbers(text, 3)),
        [typeof(SKRect)] = text => Numbers(text, 4) is var n ? new SKRect(n[0], n[1], n[2], n[3]) : default,
    };

    readonly Dictionary<string, SKColor> _colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = SKColors.White,
        ["black"] = SKColors.Black,
        ["clear"] = SKColors.Transparent,
    };

    public TemplateValues()
    {
        // These stand here because a field initializer cannot use an instance method such as
        // ReadColor.
        Register(text => SKPath.ParseSvgPathData(text) ?? throw new FormatException($"\"{text}\" is no path"));
        Register(ReadColor);
        Register(text => Fill.Parse(text, ReadColor));
    }

    /// <summary>
    /// The key is T as declared or inferred, not the type of the object returned. A later reader
    /// for the same type replaces the earlier one.
    /// </summary>
    public void Register<T>(Func<string, T> read) where T : notnull => _readers[typeof(T)] = text => read(text);
    public void NameColor(string name, SKColor color) => _colors[name] = color;

    /// <summary>A named colour, "#RRGGBB", "#RRGGBBAA", or either with an opacity: "ink 84%".</summary>
    public SKColor ReadColor(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is 0 or > 2)
            throw new FormatException($"\"{text}\" is no colour");
        var color = _colors.TryGetValue(parts[0], out var named) ? named : Colors.Parse(parts[0]);
        // The opacity multiplies the colour's own alpha: for an opaque ink at 84%, 255 times 0.84
        // is 214.2, so 214.
        return parts.Length == 1 ? color : color.WithAlpha((byte)MathF.Round(color.Alpha * Number(parts[1])));
    }

    public object Read(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Comes first, so a registered reader takes precedence over the enum, array, list and
        // Parse rules below.
        if (_readers.TryGetValue(type, out var read))
            return read(text);
        // Flags may be joined with a bar, which becomes the comma that Enum.Parse expects; case is
        // ignored.
        if (type.IsEnum)
            return Enum.Parse(type, text.Replace('|', ','), true);
        if (type.IsArray)
        {
            // Commas part the items, so numbers within one need spaces: "1 2, 3 4" gives two
            // Vector2 values.
            var items = Items(text);
            var array = Array.CreateInstance(type.GetElementType()!, items.Length);
            for (var i = 0; i < items.Length; i++)
                array.SetValue(Read(items[i], type.GetElementType()!), i);
            return array;
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in Items(text))
                list.Add(Read(item, type.GetGenericArguments()[0]));
            return list;
        }
        if (type.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } parse)
            return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;
        throw new FormatException($"a text cannot stand for a {type.Name}");
    }

    /// <summary>An item may be empty, as the text of a state that has nothing to say.</summary>
    static string[] Items(string text) => string.IsNullOrWhiteSpace(text) ? [] : text.Split(',', StringSplitOptions.TrimEntries);

    static float[] Numbers(string text, int count)
    {
        // A single number stands for all: "4" gives an SKRect of 4, 4, 4, 4. Other counts throw,
        // none at all included.
        var numbers = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number).ToArray();
        return numbers.Length == count ? numbers
            : numbers.Length == 1 ? [.. Enumerable.Repeat(numbers[0], count)]
            : throw new FormatException($"\"{text}\" must have {count} numbers");
    }

    internal static float Number(string text) => text.EndsWith('%')
        ? float.Parse(text[..^1], CultureInfo.InvariantCulture) / 100
        : float.Parse(text, CultureInfo.InvariantCulture);
}
