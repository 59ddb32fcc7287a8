namespace EngineLayer;

/// <summary>Distances from the four sides of a rectangle.</summary>
public record struct Edges(float Left, float Right, float Top, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all) { }

    public Edges(float sides, float ends)
        : this(sides, sides, ends, ends) { }

    /// <summary>The sum of both sides along an axis: 0 for left and right, 1 for top and bottom.</summary>
    internal readonly float Along(int axis) => axis == 0 ? Left + Right : Top + Bottom;

    internal readonly float Before(int axis) => axis == 0 ? Left : Top;
}
