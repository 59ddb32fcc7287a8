/*
 * Builds a grandstand's body, the boards on its rows, the places of its crowd and the cloth along
 * its front. Walk, RowDepth and RowRise tie these together: Build, Treads and Seats work out the
 * rows from them separately, so they must be given the same length and number of rows to fit each
 * other. Seats comes before Treads, which darkens the boards round the places it is given. Bunting
 * needs only the length and hangs from the height of the walk.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>
/// Grandstands. Their front lies along z at x = 0, and the rows rise towards x, high enough to see over the wall.
/// </summary>
public static class Stands
{
    /// <summary>The height of the walk in front of the first row, in metres.</summary>
    public const float Floor = 3f;

    /// <summary>
    /// All in metres. Row r begins at x = Walk + r * RowDepth, and its tread lies at Floor + (r +
    /// 1) * RowRise, so the first row is already one step above the walk.
    /// </summary>
    private const float Walk = 1.2f,
        RowDepth = 0.95f,
        RowRise = 0.62f,
        AisleEvery = 12f;

    /// <summary>
    /// Ten rows end at x = 10.7 and y = 9.2. With a roof come posts, a name board and flags at the
    /// eaves; without one, flags stand along the back.
    /// </summary>
    public static Prop Build(float length, int rows, Coat coat, Badge badge, bool hasRoof)
    {
        float back = Walk + rows * RowDepth,
            top = Floor + rows * RowRise;
        // Two points for each row, the foot and the top of its riser at the same x. The treads
        // arise between one riser's top and the next one's foot: (1.2, 3.62) to (2.15, 3.62).
        var steps = Enumerable
            .Range(0, rows)
            .SelectMany(row =>
                ((float, float)[])
                    [
                        (Walk + row * RowDepth, Floor + row * RowRise),
                        (Walk + row * RowDepth, Floor + (row + 1) * RowRise),
                    ]
            );
        // Bays are about 9 m long, and their bounds include both ends, so there is one post more
        // than there are bays. A length of 45 gives five bays and six posts, from z = -22.5 to
        // 22.5.
        int bays = Math.Max(2, Numbers.RoundToInt(length / 9f));
        float Post(int i) => length * ((float)i / bays - 0.5f);
        var stand = new Prop()
            .Add(
                Section([(0f, -1f), (0f, Floor), .. steps, (back, top), (back, -1f)], length),
                coat.Material,
                point => coat.Color * (point.X < Walk - 0.1f ? 0.62f : 0.36f),
                coat.Texture
            ) // it is dark between the legs of those who sit
            .Add(
                new Coat(LevelMaterials.Iron, badge.Ground, 6f),
                Block(back, top - 1f, 0f, 0.12f, hasRoof ? 3.4f : 2.6f, length)
            );
        // A board keeps people from falling off.
        stand
            .Add(coat.Times(0.5f), Block(-0.03f, Floor - 0.5f, 0f, 0.06f, 1.2f, length))
            .Add(coat, Block(-0.06f, Floor + 0.7f, 0f, 0.16f, 0.1f, length));
        if (!hasRoof)
        {
            for (int i = 0; i <= bays; i++)
                stand.Add(ShowThings.Flag(badge[i], 6f), new Vector3(back, top, Post(i)), Turned(-50f));
            return stand;
        }
        // The roof climbs towards the front, from 3.8 above the top row at the back to 5.4 at the
        // eaves. The posts are 3.9 high so that they reach into it.
        float eaves = top + 5.4f;
        stand
            .Add(
                new Coat(LevelMaterials.Iron, Color.Hex(0xB8B6B0), 6f),
                Slab((back + 0.3f, top + 3.8f), (-0.8f, eaves), length + 1.4f, 0.14f)
            )
            .Add(new Coat(LevelMaterials.Paint, badge.Ground, 6f), Box(-0.85f, eaves, 0f, 0.1f, 0.9f, length + 1.4f))
            .Add(
                coat,
                Times(bays + 1, i =>
                    Block(back, top, Post(i), 0.3f, 3.9f, 0.3f)
                        .Join(Beam(new(back, top + 1f, Post(i)), new(back * 0.25f, eaves - 0.45f, Post(i)), 0.22f))
                )
            )
            .Add(Signs.Name(MathF.Min(length * 0.4f, 18f)), new Vector3(-0.8f, eaves + 0.45f, 0f));
        foreach (int i in (int[])[0, 1, bays - 1, bays])
            stand.Add(ShowThings.Flag(badge[i], 4f), new Vector3(-0.6f, eaves, Post(i)), Turned(-50f));
        return stand;
    }

    /// <summary>The boards to sit and stand on, which get less light where somebody is.</summary>
    public static Prop Treads(float length, int rows, Coat coat, Fans.Place[] seats)
    {
        // Above lifts the boards off the steps of the body, which would otherwise lie in the same
        // plane. Nose lets them jut out over the riser.
        const float Above = 0.015f,
            Nose = 0.04f,
            Thickness = 0.07f,
            Reach = 0.42f; // metres
        Prop fine = new(),
            coarse = new();
        for (int row = 0; row < rows; row++)
        {
            float front = Walk + row * RowDepth,
                y = Floor + (row + 1) * RowRise + Above;
            // These are vectors in the ground plane, so their Y is the z of the world. That is why
            // the cuts along the row are made from foot.Y.
            Vector2[] feet = [.. seats.Select(FootOn).OfType<Vector2>()];
            // Light is stored at the corners only, so the boards are cut at each foot and 0.42 m
            // to either side of it. Without these cuts the shade would be lost between distant
            // corners.
            fine.Add(
                Tread(
                    [.. feet.SelectMany(foot => (float[])[foot.Y - Reach, foot.Y, foot.Y + Reach])],
                    [0.3f, 0.6f, 0.8f],
                    feet
                ),
                coat.Material
            );
            coarse.Add(Tread([], [], []), coat.Material);

            // Those who sit in the next row have their feet here.
            Vector2? FootOn(Fans.Place seat) =>
                MathF.Abs(seat.Foot.Y + Above - y) < 0.1f ? seat.Foot.XZ()
                : seat.IsSeated && MathF.Abs(seat.Foot.Y + Above - RowRise - y) < 0.1f
                    ? seat.Foot.XZ() - Vector2.UnitX * 0.42f
                : null;

            Mesh Tread(float[] alongCuts, float[] acrossCuts, Vector2[] feet)
            {
                float end = length / 2f;
                // Cuts beyond the ends are dropped and the rest put in order, since each pair of
                // neighbours spans a piece of board. With no cuts, a single piece covers the row.
                float[] along = [-end, .. alongCuts.Where(z => MathF.Abs(z) < end).Order(), end],
                    across = [0f, .. acrossCuts, 1f];
                var boards = new FacetMesh();
                for (int i = 1; i < along.Length; i++)
                {
                    Vector3 Corner(float share, int at) =>
                        new(front + share * RowDepth - (share == 0f ? Nose : 0f), y, along[at]);
                    for (int j = 1; j < across.Length; j++)
                        boards.Quad(
                            Corner(across[j - 1], i),
                            Corner(across[j], i),
                            Corner(across[j], i - 1),
                            Corner(across[j - 1], i - 1),
                            default
                        );
                }
                Vector3 edge = new(front - Nose, y, end),
                    down = Vector3.UnitY * Thickness,
                    other = edge with { Z = -end };
                boards.Quad(edge - down, edge, other, other - down, default);
                Mesh mesh = boards.Build(coat.Texture);
                // The quads were built without a colour of their own, so this has to follow Build,
                // which settles the positions that the colours must match one to one.
                mesh.Colors = Array.ConvertAll(mesh.Positions, point =>
                    (Color32)(coat.Color * (0.8f * LightAt(point.XZ(), feet)))
                );
                return mesh;
            }
        }
        return new Prop { Coarse = coarse }.Add(fine);

        // Falls to 0.4 at a foot and is back to about 0.88 at 0.42 m. The darkest foot counts
        // alone, so a dense crowd does not add up to black.
        static float LightAt(Vector2 place, Vector2[] feet)
        {
            float light = 1f;
            foreach (Vector2 foot in feet)
                light = MathF.Min(light, 1f - 0.6f * MathF.Exp(-Vector2.DistanceSquared(place, foot) * 9f));
            return light;
        }
    }

    /// <summary>Half rounds of pleated cloth, which hang along the front.</summary>
    public static Prop Bunting(float length, Badge badge) =>
        new Prop { Coarse = Bunting(length, badge, pleats: 4) }.Add(Bunting(length, badge, pleats: 10));

    private static Prop Bunting(float length, Badge badge, int pleats)
    {
        const float Radius = 1.15f,
            Apart = 2.9f;
        (float From, float To, Color Color)[] rings =
        [
            (0f, 0.4f, badge.Accent),
            (0.4f, 0.68f, badge.Ink * 0.85f),
            (0.68f, 1f, badge.Ground),
        ];
        var cloth = new FacetMesh();
        // Only whole half rounds are hung, and what is left over is shared between the ends: a
        // length of 45 takes 15. Below 2.9 m there are none.
        int count = (int)(length / Apart);
        for (int i = 0; i < count; i++)
        for (int pleat = 0; pleat < pleats; pleat++)
            foreach (var (from, to, color) in rings)
            {
                Vector3 middle = new(-0.12f, Floor + 0.74f, (i + 0.5f - count / 2f) * Apart),
                    first = Ray(pleat),
                    second = Ray(pleat + 1);
                // Neighbouring pleats get 0.98 and 0.74 of the colour and lean to opposite sides,
                // which shows the folds even where they are shallow.
                float fold = pleat % 2 == 0 ? 1f : -1f;
                cloth.Quad(
                    middle + first * from,
                    middle + second * from,
                    middle + second * to,
                    middle + first * to,
                    color * (0.86f + 0.12f * fold),
                    new Vector3(-1f, 0.45f, fold * 0.5f)
                );
            }
        return new Prop().Add(cloth.Build(texture: 5f), LevelMaterials.Paint);

        // Goes from +z down and round to -z. Odd rays stand forward by about 6 cm; with an even
        // number of pleats both ends stay flat.
        Vector3 Ray(int pleat)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * pleat / pleats);
            return new Vector3(pleat % 2 * -0.05f, -sin, cos) * Radius;
        }
    }

    /// <summary>
    /// Returns the places where people sit or stand. Friends keep together and leave gaps, and the aisles stay free.
    /// </summary>
    public static Fans.Place[] Seats(float length, int rows, float full, SeededRandom random)
    {
        var seats = new List<Fans.Place>();
        float seed = random.Next(0f, 50f);
        for (int row = 0; row < rows; row++)
        for (float z = 0.5f; z < length - 0.4f; z += random.Next(0.62f, 0.85f))
        {
            // The noise changes slowly along a row, so neighbours are about equally likely to
            // come, which makes groups and gaps. Each row further up takes 0.012 off the chance.
            float liking = full + GradientNoise.Sample(z * 0.22f + seed, row * 0.6f) * 1.3f - row * 0.012f;
            // Aisles are 1.1 m wide and the same in all rows, since z is counted from the end of
            // the stand: 6 to 7.1, 18 to 19.1 and so on. In an aisle no chance is drawn, so moving
            // one changes the places drawn after it.
            if ((z + AisleEvery / 2f) % AisleEvery < 1.1f || !random.Chance(liking))
                continue;
            seats.Add(
                new(
                    new Vector3(Walk + (row + 0.3f) * RowDepth, Floor + (row + 1) * RowRise, z - length / 2f),
                    IsSeated: random.Chance(0.35f)
                )
            );
        }
        return [.. seats];
    }
}
