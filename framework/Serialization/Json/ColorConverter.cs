/*
 * Stores a colour as four floats in the order r, g, b, a, which Split and Join must share.
 */
using EngineLayer;

namespace JUXFramework.Serialization;

public class ColorConverter : ComponentsConverter<Color>
{
    protected override int Count => 4;

    protected override float[] Split(Color value) => [value.r, value.g, value.b, value.a];

    protected override Color Join(float[] parts) => new(parts[0], parts[1], parts[2], parts[3]);
}
