/*
 * Gives the base converter X, Y, Z, W; Split and Join must keep the same order.
 */
using System.Numerics;

namespace JUXFramework.Serialization;

public class Vector4Converter : ComponentsConverter<Vector4>
{
    protected override int Count => 4;

    protected override float[] Split(Vector4 value) => [value.X, value.Y, value.Z, value.W];

    protected override Vector4 Join(float[] parts) => new(parts);
}
