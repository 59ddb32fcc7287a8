using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Dust, seeds or scraps of paper in the air of a venue.</summary>
/// <param name="Size">The distance from a mote's middle to its corners, in metres.</param>
/// <param name="Drift">The speed of the motes, in metres a second.</param>
public sealed record Motes(float Size, Vector3 Drift, params Color[] Colors)
{
    public int Count { get; init; } = 260;
}
