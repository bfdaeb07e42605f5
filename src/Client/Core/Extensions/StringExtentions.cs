/*
 * Offers string.IsNullOrEmpty as an extension, callable on null too.
 */
using System.Diagnostics.CodeAnalysis;

namespace Kiv.Client.Core;

public static class StringExtentions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);
}
