/*
 * Supplies named colours, draws random ones from one shared generator, and averages colours by
 * summing each channel, alpha included, and dividing by their number.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

public static class Colors
{
    private static readonly SeededRandom random = new();

    public static Color orange { get; } = Color.Hex(0xFFA500);
    public static Color purple { get; } = Color.Hex(0xA020F0);
    public static Color aquamarine { get; } = Color.Hex(0x7FFFD4);
    public static Color brown { get; } = Color.Hex(0xA52A2A);
    public static Color salmon { get; } = Color.Hex(0xFA8072);

    /// <summary>A random colour, solid unless <paramref name="randomAlpha"/> is set.</summary>
    public static Color Random(bool randomAlpha = false)
    {
        float r = Draw(),
            g = Draw(),
            b = Draw();
        // The fourth draw happens just when alpha is random, so a solid colour advances the shared
        // generator by three steps, not four.
        return new Color(r, g, b, randomAlpha ? Draw() : 1f);

        static float Draw() => random.GetFloatInRange(0f, 1f);
    }

    /// <summary>The average colour; its channels are NaN when there are no colours.</summary>
    public static Color Average(IEnumerable<Color> colors)
    {
        Color sum = Color.Clear;
        int count = 0;
        foreach (Color color in colors)
        {
            sum += color;
            count++;
        }
        return new Color(sum.r / count, sum.g / count, sum.b / count, sum.a / count);
    }

    /// <summary>
    /// AsEnumerable picks the overload above; passing the array itself would choose this method
    /// again and recurse without end.
    /// </summary>
    public static Color Average(params Color[] colors) => Average(colors.AsEnumerable());
}
