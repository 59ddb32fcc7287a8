using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Dust, seeds or scraps of paper in the air of a venue.</summary>
/// <param name="Size">From the middle to a corner, in metres.</param>
/// <param name="Drift">Metres a second.</param>
public sealed record Motes(float Size, Vector3 Drift, params Color[] Colors)
{
    public int Count { get; init; } = 260;
}
