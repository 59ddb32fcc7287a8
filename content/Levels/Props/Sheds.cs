using System;
using System.Linq;
using System.Numerics;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Plain buildings of works and yards. They run along z and face -x.</summary>
public static class Sheds
{
    /// <summary>A hall under a gabled roof, with a band of windows and sliding doors.</summary>
    public static Prop Hall(float width, float height, float length, Coat wall, Coat roof, Coat? windows = null)
    {
        float half = width / 2f,
            ridge = height + width * 0.24f;
        int bays = Math.Max(1, (int)(length / 7f));
        float Bay(int i) => ((i + 0.5f) / bays - 0.5f) * length;
        return new Prop()
            .Add(wall, Section([(-half, -2f), (half, -2f), (half, height), (0f, ridge), (-half, height)], length))
            .Add(
                roof,
                Slab((-half, height), (0f, ridge), length + 1.2f, 0.25f, 0.8f),
                Slab((0f, ridge), (half, height), length + 1.2f, 0.25f, 0.8f)
            )
            .Add(
                windows ?? Coat.Painted(0x2A333C),
                Times(bays * 2, i =>
                    Block(0f, height * 0.68f, Bay(i / 2) + i % 2 * 2.8f - 1.4f, width + 0.2f, height * 0.18f, 2f)
                )
            )
            .Add(
                wall.Times(0.55f),
                Times((bays + 1) / 2, i => Block(0f, -1f, Bay(i * 2), width + 0.3f, height * 0.55f + 1f, 4.4f))
                    .Append(Block(0f, -1f, 0f, width * 0.4f, height * 0.7f + 1f, length + 0.3f))
            );
    }

    /// <summary>Four legs with cross braces, narrower at the top.</summary>
    public static Shape Legs(float height, float below, float above) =>
        Truss(-Vector3.UnitY, Vector3.UnitY * height, below, above / below);

    /// <summary>A round tank on legs.</summary>
    public static Prop WaterTower(float height, Coat legs, Coat tank) =>
        new Prop()
            .Add(legs, Legs(height, height * 0.34f, height * 0.22f))
            .Add(
                tank,
                Lathe(12, (0f, 0f), (0.2f, 0.02f), (0.2f, 0.3f), (0.22f, 0.3f), (0f, 0.42f))
                    .Scale(height, height, height)
                    .Move(0f, height - 0.3f, 0f)
            );
}
