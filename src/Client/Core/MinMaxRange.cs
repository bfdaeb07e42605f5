/*
 * Holds two float limits and draws a random value evenly between them.
 */
namespace Kiv.Client.Core;

/// <summary>Two limits, both included.</summary>
[OwnedData]
public sealed class MinMaxRange
{
    public float rangeStart, rangeEnd;

    public float GetRandomValue() => rangeStart + (rangeEnd - rangeStart) * Random.Shared.NextSingle();
}
