/*
 * Splits a Vector3 into X, Y, Z and joins three parts in that order.
 */
using System.Numerics;

namespace JUXFramework.Serialization;

public class Vector3Converter : ComponentsConverter<Vector3>
{
    protected override int Count => 3;

    protected override float[] Split(Vector3 value) => [value.X, value.Y, value.Z];

    protected override Vector3 Join(float[] parts) => new(parts);
}
