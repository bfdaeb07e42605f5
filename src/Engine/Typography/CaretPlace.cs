namespace Kiv.Engine.Typography;

/// <summary>Where a caret stands before a character: the upper end, from the text's upper left corner with y downwards.</summary>
readonly record struct CaretPlace(float X, float Y, float Height);
