/*
 * Gives the base converter X, then Y; Split and Join must keep the same order.
 */
using System.Numerics;

namespace JUXFramework.Serialization;

public class Vector2Converter : ComponentsConverter<Vector2>
{
    protected override int Count => 2;

    protected override float[] Split(Vector2 value) => [value.X, value.Y];

    protected override Vector2 Join(float[] parts) => new(parts);
}
