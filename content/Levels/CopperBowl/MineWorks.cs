/*
 * Builds the mine's machines as props, by joining simple shapes under a few shared coats. The
 * excavator and its wheel are separate props because the wheel spins, and WheelHub is the point at
 * which they meet. Both haul trucks stand on Carrier, which fits its axles and cab to the height
 * of the deck. The numbers are metres in each machine's own axes, with the ground at y = 0.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>The machines of the mine. All have their front along z.</summary>
internal static class MineWorks
{
    /// <summary>
    /// HaulTruckJump gives its slope this same width, so the drivable part ends where the floor of
    /// the body does.
    /// </summary>
    public const float BodyWidth = 9.5f;

    /// <summary>The place where the excavator holds its wheel.</summary>
    public static readonly Vector3 WheelHub = new(-2.6f, 17f, 46f);

    private static readonly Coat yellow = Coat.Painted(0xE8AE22),
        rust = Coat.Painted(0x8E5030),
        dark = Coat.Painted(0x2B2826),
        teal = Coat.Sheet(0x2A9490);

    /// <summary>An excavator, ninety metres long from its wheel to its counterweight.</summary>
    public static Prop Excavator()
    {
        // Mast tops, counterweight and tip of the boom; trusses and cables share these points, so
        // moving one keeps the frame joined. The boom stays in the middle plane, with X set to 0,
        // while the wheel's hub lies 2.6 m to one side.
        Vector3 front = new(0f, 46f, 12f),
            back = new(0f, 40f, -12f),
            tail = new(0f, 22f, -38f),
            nose = WheelHub with { X = 0f };
        // Four crawler tracks in a two by two grid: i % 2 picks the side and the integer i / 2
        // picks the row. For i = 1 that gives x = 5.5 and z = -8, for i = 2 it gives x = -5.5 and
        // z = 8. The dark block added last is the cab's window band, a little wider than the cab
        // and set forward so that it shows.
        return new Prop()
            .Add(
                dark,
                Times(4, i =>
                        Side([(-6f, 0f), (6f, 0f), (7.4f, 1.6f), (6f, 3.2f), (-6f, 3.2f), (-7.4f, 1.6f)], 3.4f)
                            .Move(i % 2 * 11f - 5.5f, 0f, i / 2 * 16f - 8f)
                    )
                    .Append(Drum(6f, 4f).Move(0f, 3f, 0f))
            )
            .Add(teal, Block(0f, 7f, -4f, 11f, 7f, 20f), Block(0f, 17f, -35f, 8f, 8f, 11f))
            .Add(
                yellow,
                Truss(new(0f, 11f, 5f), nose, 4.6f, 0.75f),
                Truss(new(0f, 14f, 3f), front, 4.4f, 0.5f),
                Truss(new(0f, 14f, -6f), back, 4f, 0.5f),
                Truss(new(0f, 15f, -10f), tail, 4f),
                Block(-4.6f, 15f, 24f, 3.4f, 3.2f, 4.4f)
            )
            .Add(dark, (
                    (Vector3[][])
                        [
                            [nose, front],
                            [new(0f, 16f, 28f), front],
                            [front, back],
                            [back, tail],
                        ]
                ).Select(ends => Cable(ends, 0.2f)).Append(Block(-4.6f, 16.4f, 24.2f, 3.5f, 1.2f, 4.2f)));
    }

    /// <summary>The excavator's wheel, which turns about z.</summary>
    public static Prop BucketWheel() =>
        new Prop()
            .Add(
                rust,
                Times(8, i => Box(0f, 0f, 0f, 0.7f, 21f, 0.7f).Turn(0f, 0f, i * 22.5f))
                    .Append(Hoop(10.5f, 1f, 24))
                    .Append(Hoop(6f, 0.45f, 16))
            )
            .Add(
                yellow,
                Times(14, i =>
                        Section([(-1.8f, 11f), (1.6f, 11f), (2.3f, 14f), (-0.2f, 13.6f), (-1.5f, 12.6f)], 3f)
                            .Turn(0f, 0f, i * 360f / 14f)
                    )
                    .Append(Ball(2.2f, 10))
            );

    /// <summary>
    /// The body is an outline of z and height, drawn out to a width of 7.4. Its front lip runs over
    /// the cab, whose roof is at 4.4 + 2.3 = 6.7, below the lip's 7.2. The ribs are 7.7 wide and so
    /// stand out 0.15 on each side.
    /// </summary>
    public static Prop HaulTruck() =>
        new Prop()
            .Add(Carrier(cab: 4.4f))
            .Add(
                yellow,
                Side([(-7f, 5.6f), (-3f, 4f), (3f, 4f), (3.4f, 7.2f), (7f, 7.3f), (7f, 7.7f), (-6.4f, 7.2f)], 7.4f)
            )
            .Add(yellow.Times(0.8f), Times(4, i => Block(0f, 4.6f, i * 2f - 4f, 7.7f, 2.5f, 0.4f)))
            .Add(Rocks.Boulder(5, new Vector3(6f, 2.6f, 8f), Color.Hex(0xB4683E)), new Vector3(0f, 6.6f, -1.4f));

    /// <summary>A haul truck whose tipped body has a floor that rises along z from the origin.</summary>
    public static Prop TippedHaulTruck(float length, float foot, float lip)
    {
        // Height of the floor at z, in a straight line from foot to lip. With the jump's 13, 1.2
        // and 5.8, Floor(4) is about 2.6.
        float Floor(float z) => foot + (lip - foot) * z / length;
        // Side is 0 or 1 and puts a wall 5 m left or right of the middle. Being 0.5 thick, its
        // inner face is at 4.75, exactly half of BodyWidth, so it doesn't narrow the floor.
        Shape Wall(int side) =>
            Side([(0f, foot - 0.4f), (length, lip - 0.5f), (length - 0.5f, lip + 0.7f), (4f, Floor(4f) + 1.3f)], 0.5f)
                .Move((side - 0.5f) * (BodyWidth + 0.5f), 0f, 0f);
        // The carrier is shrunk, has a low deck and sits towards the lip, so that its cab fits
        // under the raised body. The beams run along the floor from foot to lip as thin rails 1.8
        // m apart.
        return new Prop()
            .Add(Carrier(cab: 2.2f), new Vector3(0f, 0f, length - 6.4f), scale: 0.82f)
            .Add(
                rust.Times(0.8f),
                Side([(0f, foot - 0.4f), (length, lip - 0.5f), (length, lip), (0f, foot)], BodyWidth)
            )
            .Add(yellow, Times(2, Wall))
            .Add(
                yellow,
                Times(5, i => Beam(new(i * 1.8f - 3.6f, foot, 0f), new(i * 1.8f - 3.6f, lip, length), 0.25f, 0.06f))
            );
    }

    /// <summary>
    /// The platform rests at 28, the height of the legs. Each sheave is a hoop with two crossed
    /// bars, made flat in x and y, then turned by 90 degrees so that it stands in line with the
    /// slanting strut. Its centre at 32 keeps the 3.4 m radius above the platform.
    /// </summary>
    public static Prop Headframe() =>
        new Prop()
            .Add(
                rust,
                Sheds.Legs(28f, 8f, 5f),
                Truss(new(0f, -1f, 20f), new(0f, 26f, 2f), 3f),
                Block(0f, 28f, 0f, 7f, 0.5f, 8f)
            )
            .Add(
                dark,
                Times(2, i =>
                    Hoop(3.4f, 0.3f, 14)
                        .Join(Box(0f, 0f, 0f, 6.6f, 0.3f, 0.3f), Box(0f, 0f, 0f, 0.3f, 6.6f, 0.3f))
                        .Turn(0f, 90f, 0f)
                        .Move(i * 3f - 1.5f, 32f, 0f)
                )
            )
            .Add(Sheds.Hall(10f, 7f, 12f, teal, Coat.Sheet(0x8A8680)), new Vector3(0f, 0f, 24f));

    /// <summary>
    /// One cart prop is placed three times. They are 2.8 m apart and 2.4 m long, which leaves gaps
    /// of 0.4 m.
    /// </summary>
    public static Prop OreCarts()
    {
        var cart = new Prop()
            .Add(rust, Section([(-0.6f, 0.5f), (0.6f, 0.5f), (1f, 1.8f), (-1f, 1.8f)], 2.4f))
            .Add(Rocks.Boulder(7, new Vector3(1.7f, 0.9f, 2.1f), Color.Hex(0x6FB0A0)), Vector3.UnitY * 1.6f)
            .Add(
                dark,
                Times(2, i => Rod(new(-0.75f, 0.35f, i * 1.4f - 0.7f), new(0.75f, 0.35f, i * 1.4f - 0.7f), 0.35f, 8))
            );
        return new Prop().Add(cart, -Vector3.UnitZ * 2.8f).Add(cart).Add(cart, Vector3.UnitZ * 2.8f);
    }

    /// <param name="cab">The height of the deck on which the cab stands.</param>
    private static Prop Carrier(float cab)
    {
        // A lower deck gets a longer axle: 5.6 for the deck at 4.4, and 7.8 for the one at 2.2.
        Prop axle = Vehicles.Axle(2f, 1.7f, 10f - cab, yellow.Color, sides: 14);
        // Below a deck height of 3 the rear axle moves forward, away from the low end of a tipped
        // body. The dark front panel is cab - 1.8 high, so the deck must lie above 1.8; at 2.2 it
        // is 0.4 high.
        return new Prop()
            .Add(axle, Vector3.UnitZ * 4f)
            .Add(axle, Vector3.UnitZ * (cab < 3f ? -0.6f : -3f))
            .Add(
                yellow,
                Block(0f, 1.2f, 4.4f, 4f, cab - 1f, 5f),
                Block(0f, cab, 5f, 7.4f, 0.3f, 4f),
                Block(-2.2f, cab, 5.2f, 2.4f, 2.3f, 2.4f)
            )
            .Add(
                dark,
                Block(0f, 1.2f, 1f, 3f, 1.4f, 6f),
                Block(0f, 1.5f, 6.9f, 3f, cab - 1.8f, 0.2f),
                Block(-2.2f, cab + 1.1f, 5.3f, 2.5f, 0.9f, 2.3f)
            );
    }
}
