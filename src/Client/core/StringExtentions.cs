/*
 * Lets callers test a string as a method call, even on null.
 */
namespace Kiv.Client.Core;

public static class StringExtentions
{
    public static bool IsNullOrEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);
}
