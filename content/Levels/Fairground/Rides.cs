/*
 * Models fairground rides and booths in code, by adding coats paired with shapes to a new Prop, in
 * metres. What breaks apart is returned as an array of pieces instead, each holding a function
 * that builds its own Prop, and Booth joins such pieces into one Prop over a plinth. The wheel,
 * the swings and the rings are built round z about their own middle, so the caller has to lift and
 * turn them. The coats and the bulb colours are shared, and the colours must be set before the
 * coats that read them.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>The rides and booths of the fair. At night most of them are recognised by their bulbs.</summary>
internal static class Rides
{
    /// <summary>
    /// Height at which the legs of WheelStand meet, and so where BigWheel, built round its own
    /// middle, has to be placed. Its lowest cabin then hangs at 36 - 32 = 4 m, and its underside at
    /// 2.4 m.
    /// </summary>
    public const float WheelHub = 36f;

    /// <summary>
    /// Must stay above the lamp coats, since static fields are set in the order of the text and
    /// those read it. BigWheel picks with i % 4, so fewer than four colours would run past the end.
    /// </summary>
    public static readonly uint[] Bulbs = [0xFFB440, 0xFF3CA8, 0x40D8F0, 0xFFE8B8];

    private static readonly Coat steel = Coat.Painted(0x9C9CC0),
        cream = Coat.Painted(0xF0E4CC),
        amber = Coat.Lamp(Bulbs[0]),
        pink = Coat.Lamp(Bulbs[1]),
        blue = Coat.Lamp(Bulbs[2]);

    public static Shape Bulb(Vector3 place, float radius) => Ball(radius).Move(place);

    /// <summary>
    /// Bit-like counting places four legs: i % 2 picks the side, i / 2 the front or back pair. Leg
    /// 3 runs from (17, -1, 6) to (0, 36, 2.5). The feet start a metre below zero, so they still
    /// reach the ground where it dips a little.
    /// </summary>
    public static Prop WheelStand() =>
        new Prop().Add(
            steel,
            Times(4, i =>
                Beam(new(i % 2 * 34f - 17f, -1f, i / 2 * 12f - 6f), new(0f, WheelHub, i / 2 * 5f - 2.5f), 1.1f)
            )
        );

    /// <summary>A big wheel, sixty metres across, which turns about z.</summary>
    public static Prop BigWheel()
    {
        // Has to be even, because long and short spokes alternate and the zigzag of blue rods
        // closes only then.
        const int Spokes = 20;
        const float Radius = 30f;
        // A point in the plane of the lights, 18 degrees further per spoke. Spoke 20 comes out at
        // 360 degrees, which lets the last rod join up with spoke 0.
        Vector3 Out(float spoke, float radius) => new(GroundPath.Direction(spoke * 360f / Spokes) * radius, -1.4f);
        // Even spokes reach the rim at 30, odd ones end at 18. The blue rods link their ends: rod
        // 0 goes from 29 on spoke 0 in to 18 on spoke 1, and rod 1 from there out to 29 on spoke
        // 2.
        var wheel = new Prop()
            .Add(steel, Hoop(Radius - 2f, 0.35f, Spokes * 2))
            .Add(amber, Hoop(Radius, 0.34f, Spokes * 2, 3).Move(0f, 0f, -1.4f), Ball(2.2f, 8))
            .Add(pink, Times(Spokes, i => Rod(Out(i, 3f), Out(i, i % 2 == 0 ? Radius : 18f), 0.24f, 3)))
            .Add(
                blue,
                Times(Spokes, i =>
                    Rod(Out(i, i % 2 == 0 ? Radius - 1f : 18f), Out(i + 1, i % 2 == 0 ? 18f : Radius - 1f), 0.22f, 3)
                )
            );
        // The cabins' middles lie 2 m outside the rim, so the turning wheel needs 32 + 1.6 = 33.6
        // m of room, more than its radius of 30. The rim of 1.65 is a little wider than the ball,
        // or it would vanish inside.
        for (int i = 0; i < Spokes; i++) // round cabins with a bright rim
            wheel
                .Add(Coat.Painted(Bulbs[i % 4]), Ball(1.6f, 10).Move(Out(i, Radius + 2f)))
                .Add(Coat.Lamp(Bulbs[i % 4]).Times(0.8f), Hoop(1.65f, 0.2f, 12, 3).Move(Out(i, Radius + 2f)));
        return wheel;
    }

    /// <summary>A circus tent, 46 m across and lit from within.</summary>
    public static Prop BigTop(uint paint)
    {
        // The turns of 36 and 9 degrees below are written for 20: 10 ropes and 40 bulbs just fill
        // the circle. Change them along with this number, and keep it even so that the two colours
        // alternate all the way round.
        const int Gores = 20;
        (float Radius, float Y)[] cloth =
        [
            (22f, 0f),
            (22f, 7f),
            (23f, 7f),
            (23f, 8.4f),
            (12f, 13f),
            (4.5f, 19f),
            (0f, 26f),
        ];
        // The ropes of light follow the roof only, from the eaves at cloth[3] up to the tip,
        // raised by 0.2 so that the cloth doesn't swallow them. The bulbs sit at 23.2, just
        // outside the valance at 23.
        var tent = new Prop()
            .Add(
                amber,
                Times(Gores / 2, i =>
                    Cable(cloth[3..].Select(point => new Vector3(0f, point.Y + 0.2f, point.Radius)), 0.14f)
                        .Turn(0f, i * 36f, 0f)
                )
            )
            .Add(
                amber,
                Times(Gores * 2, i => Bulb(GroundPath.Direction(i * 9f).MapXZ() * 23.2f + Vector3.UnitY * 7f, 0.22f))
            )
            .Add(pink, Ball(1f).Move(0f, 27f, 0f));
        foreach (int half in (int[])[0, 1])
        {
            // Built afresh for both colours, because the next step takes faces out of it.
            Shape gores = Lathe(Gores, cloth);
            // Drops the gores of the other colour: pass 0 removes the even ones and keeps the odd
            // for the paint, pass 1 keeps the even for the cream. Together they cover the tent
            // once, without overlap.
            gores.Faces.RemoveAll(face => Sector(gores.Middle(face), Gores) % 2 == half);
            tent.Add(Coat.Lamp(half == 0 ? paint : 0xF0D8B0).Times(0.36f), gores);
        }
        return tent;
    }

    public static Prop HelterSkelter()
    {
        // Twelve points make a turn, so 50 give a little over four, climbing from 1 m to 25.5 m.
        // The radius shrinks from 7.4 to about 4.3 and stays outside the tapering tower, which
        // measures about 5.9 and 3.3 at those heights.
        var slide = Enumerable
            .Range(0, 50)
            .Select(i => GroundPath.Direction(i * 30f).MapXZ() * (7.4f - i * 0.064f) + Vector3.UnitY * (1f + i * 0.5f))
            .ToArray();
        // The bulbs reuse the slide's points, pushed outwards by 16% but not upwards by that
        // factor, so they line its outer edge 0.8 m higher.
        return new Prop()
            .Add(cream, Lathe(8, (6f, 0f), (3f, 28f)))
            .Add(Coat.Painted(0xC82838), Cable(slide, 0.9f, 4), Lathe(8, (0f, 28f), (4.6f, 28f), (0f, 35f)))
            .Add(
                amber,
                slide.Select(point => Bulb(point * new Vector3(1.16f, 1f, 1.16f) + Vector3.UnitY * 0.8f, 0.24f))
            )
            .Add(pink, Ball(0.9f).Move(0f, 35.6f, 0f));
    }

    /// <summary>The hills of a wooden roller coaster, along z.</summary>
    public static Prop Coaster(float length)
    {
        // Posts, braces and both cables all derive from these points, so they keep together when
        // the hills change. A brace climbs from 30% of one post to 85% of the next; pairing with
        // rail[1..] leaves the last post without one.
        Vector3[] rail = CoasterRail(length);
        return new Prop()
            .Add(cream, rail.Select(top => Rod(top with { Y = -1f }, top, 0.22f, 3)))
            .Add(
                cream,
                rail.Zip(rail[1..], (one, next) =>
                    Rod(one with { Y = one.Y * 0.3f }, next with { Y = next.Y * 0.85f }, 0.14f, 3)
                )
            )
            .Add(blue, Cable(rail, 0.26f))
            .Add(pink, Cable(rail.Select(point => point - Vector3.UnitY * 1.3f), 0.16f));
    }

    /// <summary>
    /// 9.42 is about three times pi, so the squared sine makes three hills, with dips to 5 m at
    /// both ends and at each third. The factor falls from 30 to 14 along the way: the tops come to
    /// about 32, 27 and 22 m. The length must be above 0, as it divides; z is shifted to put the
    /// middle at 0.
    /// </summary>
    public static Vector3[] CoasterRail(float length) =>
        [
            .. Way.Marks(0f, length, 3.5f)
                .Select(z => new Vector3(
                    0f,
                    5f + (30f - z * 16f / length) * MathF.Pow(MathF.Sin(z * 9.42f / length), 2f),
                    z - length / 2f
                )),
        ];

    /// <summary>One car of the coaster. It looks the same from both ends.</summary>
    public static Prop CoasterCar(uint paint) =>
        new Prop()
            .Add(
                Coat.Lamp(paint).Times(0.5f),
                Side([(-1.5f, 0.3f), (1.5f, 0.3f), (1.7f, 1f), (1.2f, 1.7f), (-1.2f, 1.7f), (-1.7f, 1f)], 2f)
            )
            .Add(amber, Bulb(new(0f, 2f, 0f), 0.35f));

    /// <summary>The crown of a swing ride with its seats flying; it turns about z, which points up.</summary>
    public static Prop Swings() =>
        new Prop()
            .Add(pink.Times(0.5f), Lathe(12, (0f, -1f), (7f, -1f), (7f, 0.4f), (0f, 4f)).Turn(90f, 0f, 0f))
            .Add(
                amber,
                Times(12, i =>
                        Rod(new(7f, 0f, -1f), new(12.5f, 0f, -7f), 0.07f, 3)
                            .Join(Ball(0.4f, 8).Move(12.5f, 0f, -7f))
                            .Turn(0f, 0f, i * 30f)
                    )
                    .Append(Hoop(7.1f, 0.25f, 12, 3))
            );

    /// <summary>A booth that faces -x.</summary>
    public static Prop Booth(uint paint) =>
        Breakable.Join(BoothPieces(paint)).Add(Coat.Boarded(paint), Block(0f, -0.3f, 0f, 3f, 0.3f, 4.6f)); // the land may fall away below it

    /// <summary>
    /// The pieces stack without gaps: boards up to 1.1, the counter to 1.2, posts and lit inside to
    /// 3, then the roof. A new height for one means moving those above it.
    /// </summary>
    public static Breakable.Piece[] BoothPieces(uint paint)
    {
        // The sides are -1 and 1, so the names made from side + 1 end in 0 and 2.
        return
        [
            new("Counter", 30f, () => new Prop().Add(Coat.Boarded(paint), Block(0f, 1.1f, 0f, 3f, 0.1f, 4.6f))),
            .. ((int[])[-1, 1]).SelectMany(side =>
                (Breakable.Piece[])
                    [
                        new($"Long side {side + 1}", 25f, () => Board(side * 1.44f, 0f, 0.12f, 4.6f)),
                        new($"Short side {side + 1}", 15f, () => Board(0f, side * 2.24f, 2.76f, 0.12f)),
                    ]
            ),
            new(
                "Inside",
                0f,
                () => new Prop().Add(amber.Times(0.55f), Block(0f, 1.2f, 0f, 2.6f, 1.8f, 4.2f)),
                LevelMaterials.Glow
            ),
            .. ((int[])[-1, 1]).Select(side => new Breakable.Piece($"Posts {side + 1}", 15f, () =>
                new Prop().Add(
                    Coat.Boarded(0xF0E4CC),
                    Times(3, i => Block(side * 1.4f, 1.2f, i * 2.2f - 2.2f, 0.22f, 1.8f, 0.22f))
                )
            )),
            new("Roof", 50f, () =>
                new Prop().Add(
                    Coat.Boarded(paint),
                    Lathe(4, (0f, 3f), (3.4f, 3f), (0f, 5f)).Turn(0f, 45f, 0f).Scale(0.8f, 1f, 1.15f)
                )
            ),
            new(
                "Bulbs",
                0f,
                () =>
                    new Prop().Add(
                        Coat.Lamp(0xFFE8B8),
                        Times(10, i => Bulb(new(i % 2 * 3.8f - 1.9f, 3f, i / 2 * 1.3f - 2.6f), 0.13f))
                    ),
                LevelMaterials.Glow
            ),
        ];

        // The long boards' outer faces lie at 1.44 + 0.06 = 1.5, flush with the counter. The short
        // ones are 2.76 wide, which is 3 less two thicknesses of 0.12, and fit between them.
        Prop Board(float x, float z, float width, float length) =>
            new Prop().Add(Coat.Boarded(paint), Block(x, 0f, z, width, 1.1f, length));
    }

    /// <summary>
    /// The outer lamps sit above the ends of the arms, at 1.3 to both sides; the middle one is
    /// raised to 8.3 to crown the post, which is 8 m high.
    /// </summary>
    public static Breakable.Piece[] LampPost() =>
        [
            new("Post", 60f, () => new Prop().Add(steel, Drum(0.18f, 8f, 5))),
            new("Arms", 10f, () => new Prop().Add(steel, Box(0f, 7f, 0f, 2.6f, 0.1f, 0.1f))),
            new(
                "Lamps",
                0f,
                () =>
                    new Prop().Add(
                        Coat.Lamp(0xFFD898),
                        Times(3, i => Ball(0.45f).Move(i * 1.3f - 1.3f, i == 1 ? 8.3f : 7.4f, 0f))
                    ),
                LevelMaterials.Glow
            ),
        ];

    /// <summary>A high striker: the tower with a bell at its top.</summary>
    public static Breakable.Piece[] Striker() =>
        [
            new("Base", 60f, () => new Prop().Add(Coat.Boarded(0xC82838), Block(0f, 0f, 0f, 2.4f, 0.6f, 2.4f))),
            new("Tower", 80f, () => new Prop().Add(Coat.Boarded(0xC82838), Block(0f, 0.6f, 0f, 0.5f, 9.4f, 1f))),
            new(
                "Lights",
                0f,
                () =>
                    new Prop()
                        .Add(blue, Times(8, i => Box(0f, 1.6f + i * 1.1f, 0f, 0.7f, 0.3f, 0.5f)))
                        .Add(amber, Ball(0.8f, 8).Move(0f, 10.6f, 0f)),
                LevelMaterials.Glow
            ),
        ];

    /// <summary>
    /// The bumper is stretched along z only after Upright has laid it down; before that, z is the
    /// hoop's own axis, and the ring would grow thicker instead of longer.
    /// </summary>
    public static Prop Dodgem(uint paint) =>
        new Prop()
            .Add(Coat.Painted(0x26242A), Hoop(0.8f, 0.18f, 10).Upright().Scale(1f, 1f, 1.4f).Move(0f, 0.2f, 0f))
            .Add(
                Coat.Painted(paint),
                Side([(-1f, 0.1f), (1.1f, 0.1f), (0.9f, 0.6f), (0.2f, 0.75f), (-0.4f, 0.45f), (-0.9f, 0.95f)], 1.3f)
            );

    /// <summary>An iron ring round z.</summary>
    public static Prop IronRing(float radius) => new Prop().Add(Coat.Painted(0x3A3034), Hoop(radius, 0.3f, 28));

    /// <summary>A ring of flames round z. Two of them, turning against each other, flicker.</summary>
    public static Prop Flames(float radius, int seed)
    {
        // The same seed gives the same flames. Heights and leaning tips draw from this one
        // sequence, so an extra draw changes the tongues that follow.
        var random = new SeededRandom(seed);
        // Moved out to the ring first and turned afterwards, so that it swings round the middle;
        // the other way round, the tongues would pile up in one place. 36 of them at 10 degrees
        // fill the circle.
        Shape Tongue(int i, float height) =>
            Section(
                    [
                        (-0.75f, 0f),
                        (0.75f, 0f),
                        (0.6f, height * 0.45f),
                        (random.Next(-0.7f, 0.7f), height),
                        (-0.5f, height * 0.4f),
                    ],
                    0.5f / height
                )
                .Move(0f, radius, 0f)
                .Turn(0f, 0f, i * 10f);
        // The yellow tongues reach 1.2 at most and the orange ones at least 1.4, so the hot core
        // stays lower than the flames about it.
        return new Prop()
            .Add(Coat.Lamp(0xFF5410), Times(36, i => Tongue(i, random.Next(1.4f, 3f))))
            .Add(Coat.Lamp(0xFFC040), Times(36, i => Tongue(i, random.Next(0.6f, 1.2f))));
    }
}
