namespace Kiv.Content.Pictures;

/// <summary>
/// The field as seen from behind home plate, in true perspective: turns metres on the grass (x towards first base,
/// y towards centre field, home plate at 0, 0) into points of the picture.
/// </summary>
public sealed class FieldView
{
    const double DeepestGrass = 115;

    readonly double _middle, _vanishing, _home, _distance, _spread;

    /// <param name="width">Width of the picture.</param>
    /// <param name="height">Height of the picture.</param>
    /// <param name="horizon">Where the wall meets the grass.</param>
    /// <param name="home">The height at which home plate lies, from above.</param>
    /// <param name="spread">How wide the field opens.</param>
    public FieldView(double width, double height, double horizon, double? home = null, double spread = .62)
    {
        _middle = width / 2;
        _home = home ?? height * .86;
        _spread = width * spread;
        _vanishing = horizon - 8 - height * .05;
        _distance = DeepestGrass / ((_home - _vanishing) / (horizon + 6 - _vanishing) - 1);
    }

    /// <summary>How far the eye stands behind home plate.</summary>
    internal double Distance => _distance;

    public (double X, double Y) At(double x, double y) =>
        (_middle + x * _spread / (y + _distance), _vanishing + (_home - _vanishing) * _distance / (y + _distance));
}
