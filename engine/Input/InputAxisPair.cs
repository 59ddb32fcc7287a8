using System.Numerics;

namespace EngineLayer;

/// <summary>Four actions as the four directions of a stick or a drag.</summary>
public sealed class InputAxisPair
{
    public InputAxis X { get; }
    public InputAxis Y { get; }
    public Vector2 Value => new(X.Value, Y.Value);
    public Vector2 LastValue => new(X.LastValue, Y.LastValue);

    internal InputAxisPair(InputAxis x, InputAxis y) => (X, Y) = (x, y);
}
