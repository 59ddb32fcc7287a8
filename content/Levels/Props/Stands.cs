using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Grandstands. Their front lies along z at x = 0, and the rows rise towards x, high enough to see over the wall.</summary>
public static class Stands
{
    /// <summary>The height of the walk in front of the first row, in metres.</summary>
    public const float Floor = 3f;

    private const float Walk = 1.2f, RowDepth = 0.95f, RowRise = 0.62f, AisleEvery = 12f;

    public static Prop Build(float length, int rows, Coat coat, Badge badge, bool hasRoof)
    {
        float back = Walk + rows * RowDepth, top = Floor + rows * RowRise;
        var steps = Enumerable.Range(0, rows).SelectMany(row =>
            ((float, float)[])[(Walk + row * RowDepth, Floor + row * RowRise), (Walk + row * RowDepth, Floor + (row + 1) * RowRise)]);
        int bays = Math.Max(2, Numbers.RoundToInt(length / 9f));
        float Post(int i) => length * ((float)i / bays - 0.5f);
        var stand = new Prop()
            .Add(coat.Times(0.62f), Section([(0f, -1f), (0f, Floor), .. steps, (back, top), (back, -1f)], length))
            .Add(new Coat(LevelMaterials.Iron, badge.Ground, 6f), Block(back, top - 1f, 0f, 0.12f, hasRoof ? 3.4f : 2.6f, length));
        for (int i = 0; i < bays * 2; i++)
            stand.Add(Block(-0.05f, Floor - 0.5f, Post(i) / 2f - length / 4f + length / bays / 4f, 0.06f, 1.3f, length / bays / 2f - 0.1f),
                LevelMaterials.Paint, badge[i], 4f);
        if (!hasRoof)
        {
            for (int i = 0; i <= bays; i++) stand.Add(ShowThings.Flag(badge[i], 6f), new Vector3(back, top, Post(i)), Turned(-50f));
            return stand;
        }
        float eaves = top + 5.4f;
        stand.Add(new Coat(LevelMaterials.Iron, Color.Hex(0xB8B6B0), 6f), Slab((back + 0.3f, top + 3.8f), (-0.8f, eaves), length + 1.4f, 0.14f))
            .Add(new Coat(LevelMaterials.Paint, badge.Ground, 6f), Box(-0.85f, eaves, 0f, 0.1f, 0.9f, length + 1.4f))
            .Add(coat, Times(bays + 1, i => Block(back, top, Post(i), 0.3f, 3.9f, 0.3f)
                .Join(Beam(new(back, top + 1f, Post(i)), new(back * 0.25f, eaves - 0.45f, Post(i)), 0.22f))))
            .Add(Signs.Name(MathF.Min(length * 0.4f, 18f)), new Vector3(-0.8f, eaves + 0.45f, 0f));
        foreach (int i in (int[])[0, 1, bays - 1, bays]) stand.Add(ShowThings.Flag(badge[i], 4f), new Vector3(-0.6f, eaves, Post(i)), Turned(-50f));
        return stand;
    }

    /// <summary>Where people stand. Friends keep together and leave gaps, and the aisles stay free.</summary>
    public static Vector3[] Seats(float length, int rows, float full, SeededRandom random)
    {
        var seats = new List<Vector3>();
        float seed = random.Next(0f, 50f);
        for (int row = 0; row < rows; row++)
            for (float z = 0.5f; z < length - 0.4f; z += random.Next(0.62f, 0.85f))
            {
                float liking = full + GradientNoise.Sample(z * 0.22f + seed, row * 0.6f) * 1.3f - row * 0.012f;
                if ((z + AisleEvery / 2f) % AisleEvery < 1.1f || !random.Chance(liking)) continue;
                seats.Add(new Vector3(Walk + (row + 0.3f) * RowDepth, Floor + (row + 1) * RowRise - (random.Chance(0.7f) ? 0.5f : 0.1f), z - length / 2f));
            }
        return [.. seats];
    }
}
