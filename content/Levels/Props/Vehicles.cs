using System.Linq;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>What is parked about. All have their nose along z.</summary>
public static class Vehicles
{
    private static readonly Coat rubber = Coat.Painted(0x2B2724);

    /// <summary>Along x, round the origin.</summary>
    public static Prop Wheel(float radius, float width, Color rim, int lugs = 0, int sides = 12)
    {
        float w = width / 2f, hub = radius * 0.55f, lug = radius * 0.085f;
        Shape tyre = Lathe(sides, (hub, -w * 0.7f), (radius * 0.88f, -w), (radius, -w * 0.6f), (radius, w * 0.6f), (radius * 0.88f, w), (hub, w * 0.7f));
        var tread = Times(lugs * 2, i => Box(0f, 0f, 0f, w * 1.05f, lug, lug).Turn(0f, i % 2 * 64f - 32f, 0f).Move((i % 2 - 0.5f) * w, radius, 0f)
            .Turn(i * 180f / lugs, 0f, 0f));
        return new Prop().Add(rubber, tread.Append(tyre.Turn(0f, 0f, 90f)))
            .Add(Lathe(sides, (0f, -w * 0.5f), (hub, -w * 0.7f), (hub, w * 0.7f), (0f, w * 0.5f)).Turn(0f, 0f, 90f), LevelMaterials.Paint, rim, 1f);
    }
}
