/*
 * Builds the loose things of a farm as props that the level places, scales and turns. The parts of
 * the wagon are separate methods which share one space, with the ground at y = 0 and the length
 * along z, so HayWagon can join them without offsets and then stack bales on the floor. The seeded
 * methods draw from a SeededRandom of their own; the order and number of the draws decide the
 * result, so a draw added in between changes what a given seed yields. Most shapes come from the
 * shared kit or the helpers of Shapes.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Things that lie and stand about on a farm: bales, wagons, a tractor, fences.</summary>
public static class FarmThings
{
    private static readonly ModelKit kit = new(1);
    private static readonly Finish any = new("Any");
    private static readonly Color timber = Color.Hex(0x9A8770),
        rubber = Color.Hex(0x2B2724),
        rust = Color.Hex(0x6B3A2A);

    /// <summary>A round bale, 1.5 m high, which lies along x.</summary>
    public static Prop RoundBale()
    {
        // Pairs of radius and distance along the axis; the slanted steps from 0.66 to 0.75 round
        // off the rims. The middle of the bale is at the origin, so half of it lies below y = 0
        // and whoever places it must lift it.
        var outline = Outline.Line(
            (0f, -0.62f),
            (0.66f, -0.62f),
            (0.75f, -0.54f),
            (0.75f, 0.54f),
            (0.66f, 0.62f),
            (0f, 0.62f)
        );
        return new Prop().Add(
            kit.Turned(outline, any, 12).Turn(0f, 90f, 0f),
            LevelMaterials.Straw,
            Color.Hex(0xE8DCBC),
            1.3f
        );
    }

    /// <summary>
    /// Raised by half its height to stand on y = 0, which lets HayWagon stack by the height of the
    /// foot.
    /// </summary>
    public static Prop SmallBale() =>
        new Prop().Add(kit.Box(0.5f, 0.4f, 1f, any).Move(0f, 0.2f, 0f), LevelMaterials.Straw, Color.Hex(0xE6D9B6), 1f);

    /// <summary>The floor of a wagon, 7 m along z.</summary>
    public static Prop WagonFloor() =>
        new Prop().Add(Box(0f, 1f, 0f, 2.4f, 0.14f, 7f), LevelMaterials.Wood, timber, 1.5f);

    /// <summary>An axle of a wagon, and its wheels.</summary>
    /// <param name="end">-1 for its back, 1 for its front.</param>
    public static Prop WagonAxle(int end)
    {
        // The wheels' middle is as high as their radius, 0.45 m, so they touch the ground.
        float z = end * 2.2f;
        var axle = new Prop().Add(Beam(new(-1.1f, 0.45f, z), new(1.1f, 0.45f, z), 0.12f), LevelMaterials.Iron, rust);
        foreach (float x in (float[])[-1.1f, 1.1f])
            axle.Add(Vehicles.Wheel(0.45f, 0.2f, Color.Hex(0xB23A24)), new Vector3(x, 0.45f, z));
        return axle;
    }

    /// <summary>
    /// Leads from the -z edge of the floor, at -3.5, slightly downwards and out to -5.4.
    /// </summary>
    public static Prop TowBar() =>
        new Prop().Add(Beam(new(0f, 0.6f, -3.5f), new(0f, 0.35f, -5.4f), 0.1f), LevelMaterials.Iron, rust);

    /// <summary>The posts that hold a wagon's load.</summary>
    /// <param name="end">-1 for its back, 1 for its front.</param>
    public static Prop Rack(int end)
    {
        var rack = new Prop();
        // Posts at x = -1.05, 0 and 1.05, set 0.1 m in from the end of the floor.
        for (int i = -1; i <= 1; i++)
            rack.Add(Box(i * 1.05f, 1.99f, end * 3.4f, 0.09f, 1.8f, 0.09f), LevelMaterials.Wood, timber);
        return rack;
    }

    /// <summary>A wagon that is loaded high.</summary>
    public static Prop HayWagon(int seed)
    {
        var random = new SeededRandom(seed);
        Prop wagon = WagonFloor().Add(WagonAxle(-1)).Add(WagonAxle(1)).Add(TowBar()).Add(Rack(-1)).Add(Rack(1));
        // The division is in whole numbers: layers 0 and 1 have six rows, layers 2 and 3 have
        // five. The same layer / 2 shifts the upper two by half a row, which centres them: their
        // rows run from -2 to 2 instead of -2.5 to 2.5. The first three layers are full with 51
        // bales, and the top one keeps each of its 15 with a chance of 0.6. Bales start at 1.07,
        // the top of the floor, and rise by 0.41, just over a bale's height.
        for (int layer = 0; layer < 4; layer++)
        for (int row = 0; row < 6 - layer / 2; row++)
        for (int column = -1; column <= 1; column++)
            if (layer < 3 || random.Chance(0.6f))
                wagon.Add(
                    SmallBale(),
                    new Vector3(
                        column * 0.75f + random.Next(-0.05f, 0.05f),
                        1.07f + layer * 0.41f,
                        (row - 2.5f + layer / 2 * 0.5f) * 1.06f
                    ),
                    Rotations.Euler(0f, random.Next(-5f, 5f), 0f)
                );
        return wagon;
    }

    /// <summary>A hot-air balloon, 22 m high, with its basket at the origin.</summary>
    public static Prop Balloon(Color one, Color other)
    {
        const int Gores = 16;
        // The four ropes take their corners from i: i % 2 picks the side in x, i / 2 the one in z.
        // They spread from 0.7 m at the basket to 1.5 m, which is 2.12 m from the axis and so
        // meets the mouth of the envelope.
        var balloon = new Prop()
            .Add(Coat.Timber(0xA07848), Box(0f, 0f, 0f, 1.5f, 1.1f, 1.5f))
            .Add(
                Coat.Painted(0x3A342E),
                Times(4, i =>
                    Rod(
                        new(i % 2 * 1.4f - 0.7f, 0.5f, i / 2 * 1.4f - 0.7f),
                        new(i % 2 * 3f - 1.5f, 4.6f, i / 2 * 3f - 1.5f),
                        0.05f,
                        3
                    )
                )
            )
            .Add(Coat.Lamp(0xFF9030), Ball(0.4f).Move(0f, 2.8f, 0f));
        // The envelope is built twice and each pass drops the gores of the other colour: the first
        // removes the even ones and paints the odd with one, the second does the reverse. Together
        // they leave no gap. Gores must stay even, or two neighbours of the same colour would meet
        // where the count starts again.
        foreach (int half in (int[])[0, 1])
        {
            Shape gores = Lathe(
                Gores,
                (2f, 4.4f),
                (4.6f, 7.6f),
                (7.4f, 11.6f),
                (8.6f, 15.4f),
                (8f, 19f),
                (5.4f, 21.6f),
                (0f, 22.8f)
            );
            gores.Faces.RemoveAll(face => Sector(gores.Middle(face), Gores) % 2 == half);
            balloon.Add(gores, LevelMaterials.Paint, half == 0 ? one : other, 9f);
        }
        return balloon;
    }

    /// <summary>An old red row-crop tractor, its nose along z.</summary>
    public static Prop Tractor()
    {
        Color red = Color.Hex(0xA82C1C),
            iron = Color.Hex(0x45403B);
        var tractor = new Prop();
        // Side takes pairs of z and y and then the width in x. This is the bonnet; the next two
        // are the narrower nose and the frame beneath.
        tractor.Add(
            Side(
                [
                    (-0.5f, 1.05f),
                    (2.2f, 1.05f),
                    (2.36f, 1.2f),
                    (2.3f, 1.72f),
                    (2.1f, 1.86f),
                    (0.4f, 1.9f),
                    (-0.5f, 1.78f),
                ],
                0.66f,
                0.07f
            ),
            LevelMaterials.Paint,
            red,
            2f
        );
        tractor.Add(
            Side([(2.1f, 1.12f), (2.42f, 1.16f), (2.36f, 1.7f), (2.1f, 1.74f)], 0.5f, 0.03f),
            LevelMaterials.Paint,
            iron,
            0.7f
        );
        tractor.Add(
            Side([(-1.5f, 0.62f), (2f, 0.7f), (2f, 1.06f), (-0.4f, 1.1f), (-1.5f, 1.05f)], 0.42f, 0.04f),
            LevelMaterials.Paint,
            iron,
            2f
        );
        // The axles, at the same z as the wheels below: -0.9 at the back and 1.9 at the front.
        tractor.Add(Box(0f, 0.82f, -0.9f, 1.5f, 0.26f, 0.3f), LevelMaterials.Paint, iron, 1f);
        tractor.Add(Box(0f, 0.5f, 1.9f, 1.3f, 0.12f, 0.14f), LevelMaterials.Paint, iron, 1f);
        foreach (int side in (int[])[-1, 1])
        {
            // As on the wagon, the height of a wheel's middle equals its radius, so large and
            // small wheels stand on the same ground.
            tractor.Add(Vehicles.Wheel(0.84f, 0.44f, red, lugs: 18), new Vector3(side * 0.94f, 0.84f, -0.9f));
            tractor.Add(Vehicles.Wheel(0.44f, 0.22f, red), new Vector3(side * 0.72f, 0.44f, 1.9f));
            // A band 0.07 m thick: out along the larger arc from 12 to 152 degrees and back along
            // the smaller. Without Reverse the outline would cross itself. The inner arc clears
            // the wheel's 0.84 m by 0.11.
            var fender = new Outline([
                .. Enumerable.Range(0, 8).Select(i => Arc(1.02f, 12f + i * 20f)),
                .. Enumerable.Range(0, 8).Reverse().Select(i => Arc(0.95f, 12f + i * 20f)),
            ]);
            // The fender is centred in its depth before the turn, because afterwards the depth
            // lies along x. The turn points 0 degrees of the arc forwards, so the band covers the
            // top and the back of the wheel.
            tractor.Add(
                kit.Extruded(fender, 0.36f, any)
                    .Move(0f, 0f, -0.18f)
                    .Turn(0f, -90f, 0f)
                    .Move(side * 0.9f, 0.84f, -0.9f),
                LevelMaterials.Paint,
                red,
                2f
            );
            tractor.Add(Lamp(), new Vector3(side * 0.43f, 1.6f, 2.05f));
            tractor.Add(Box(side * 0.36f, 1.6f, 2.06f, 0.1f, 0.04f, 0.04f), LevelMaterials.Paint, iron);
        }
        tractor.Add(
            kit.Rod(new(0.16f, 1.8f, 1.3f), new(0.16f, 2.75f, 1.3f), 0.045f, any),
            LevelMaterials.Paint,
            Color.Hex(0x6B4A36)
        );
        tractor.Add(kit.Rod(new(0f, 1.6f, -0.2f), new(0f, 2f, -0.62f), 0.025f, any), LevelMaterials.Paint, iron);
        // The steering wheel sits on the end of the column. Adding 0.7 of p.Y to both y and z
        // tilts the ring by 45 degrees, about square to the column, and keeps it round, since 0.7
        // times the root of 2 is nearly 1.
        tractor.Add(
            kit.Tube(
                new Route(
                    Enumerable
                        .Range(0, 14)
                        .Select(i => Arc(0.22f, i * 360f / 14f))
                        .Select(p => new Vector3(p.X, 2f + p.Y * 0.7f, -0.62f + p.Y * 0.7f)),
                    isClosed: true
                ),
                0.018f,
                any
            ),
            LevelMaterials.Paint,
            rubber
        );
        // The seat: a pan with a low back, drawn as one bent strip.
        return tractor.Add(
            Side(
                [(-1.45f, 1.35f), (-1f, 1.32f), (-1f, 1.38f), (-1.38f, 1.42f), (-1.5f, 1.72f), (-1.56f, 1.7f)],
                0.46f,
                0.02f
            ),
            LevelMaterials.Paint,
            rubber,
            1f
        );

        // A point on a circle, from +x towards +y.
        static Vector2 Arc(float radius, float degrees) =>
            new Vector2(MathF.Cos(degrees * Numbers.DegreesToRadians), MathF.Sin(degrees * Numbers.DegreesToRadians))
            * radius;
    }

    /// <summary>A post and three rails that lead 3 m along z; no two alike.</summary>
    public static Prop Fence(int seed)
    {
        // Tint, lean of the post, gaps and slopes of the rails all come from this one generator.
        var random = new SeededRandom(seed);
        var color = timber * random.Next(0.85f, 1.15f);
        var fence = new Prop().Add(
            Box(0f, 0.72f, 0f, 0.15f, 1.5f, 0.15f)
                .Turn(random.Next(-3f, 3f), random.Next(-9f, 9f), random.Next(-3f, 3f)),
            LevelMaterials.Wood,
            color
        );
        // Each rail is left out with a chance of 0.06. Its ends get separate heights, so it slopes
        // a little. It runs from -0.1 to 3.1, which overlaps the next piece by 0.2 m in a row
        // spaced at 3 m; the far end has no post of its own and relies on that piece.
        for (int rail = 0; rail < 3; rail++)
            if (random.Chance(0.94f))
                fence.Add(
                    Beam(
                        new(0.09f, 0.4f + rail * 0.42f + random.Next(-0.05f, 0.05f), -0.1f),
                        new(0.09f, 0.4f + rail * 0.42f + random.Next(-0.05f, 0.05f), 3.1f),
                        0.1f
                    ),
                    LevelMaterials.Wood,
                    color * random.Next(0.9f, 1.1f)
                );
        return fence;
    }

    /// <summary>A pole with two arms; its wires lead along z to the next one.</summary>
    public static Prop PowerPole(float distance)
    {
        return new Prop { Coarse = Pole(0.045f, 4) }.Add(Pole(0.014f, 8)); // from afar, a wire of its true thickness would break up into dots

        Prop Pole(float wire, int pieces)
        {
            var pole = new Prop().Add(
                kit.Rod(default, new(0f, 9f, 0f), 0.14f, any),
                LevelMaterials.Wood,
                timber * 0.75f
            );
            pole.Add(Box(0f, 8.3f, 0f, 2.2f, 0.12f, 0.12f), LevelMaterials.Wood, timber * 0.75f);
            // Each wire hangs as a parabola: 4t(1 - t) is 0 at both ends and 1 in the middle, so
            // it starts and ends at 8.45 and sags to 7.35. It ends at z = distance, where the next
            // pole's wire begins. If the pole is scaled, the spacing must be scaled too.
            foreach (float x in (float[])[-0.95f, 0.1f, 0.95f])
                pole.Add(
                    kit.Swept(
                        Outline.Circle(wire, 3),
                        new Route(
                            Enumerable
                                .Range(0, pieces + 1)
                                .Select(i => (float)i / pieces)
                                .Select(t => new Vector3(x, 8.45f - 4f * t * (1f - t) * 1.1f, t * distance))
                        ),
                        any
                    ),
                    LevelMaterials.Paint,
                    rubber
                );
            return pole;
        }
    }

    /// <summary>
    /// The drum's axis is z, so the lamp looks forwards without a turn.
    /// </summary>
    private static Prop Lamp() =>
        new Prop().Add(kit.Drum(0.11f, 0.08f, any), LevelMaterials.Paint, Color.Hex(0xF2EBD8), 1f);
}
