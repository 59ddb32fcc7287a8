/*
 * Models a giant wooden lumberjack in two props, so that the arm can move while the rest stands
 * still. Body is built round the y axis from the stump up, in metres, facing -x with his right
 * side towards -z. ArmWithAxe has its own origin at the shoulder, and whoever places it must put
 * that origin at Shoulder, taken in the body's frame. The chest outline is shared by the shirt,
 * its stripes and its bands, so they follow one another when it changes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>
/// Big Jack, whom the camp built of planks and paint: as tall as the firs, on a stump of his size. He looks along -x.
/// </summary>
internal static class Lumberjack
{
    /// <summary>The point on which the right arm turns.</summary>
    public static readonly Vector3 Shoulder = new(-0.4f, 28.2f, -4.5f);

    /// <summary>
    /// The blade in ArmWithAxe borrows the colour of steel but not its material, so that it too
    /// looks made of boards.
    /// </summary>
    private static readonly Coat shirt = Planks(0xC63A26),
        check = Planks(0x3E1A18),
        jeans = Planks(0x37506E),
        skin = Planks(0xE0B088),
        hair = Planks(0x6E3A1C),
        leather = Planks(0x4A3222),
        cap = Planks(0xE8862A),
        bark = Coat.Timber(0x7A6048),
        wood = Coat.Timber(0xE8C088),
        steel = Coat.Painted(0xC8CED0);

    // Half his width at a height, from his belt to his neck.
    private static readonly (float Radius, float Y)[] chest =
    [
        (3.5f, 17.6f),
        (3.9f, 20f),
        (4.6f, 24f),
        (4.5f, 26.8f),
        (3.3f, 29f),
        (1.5f, 30f),
    ];

    /// <summary>
    /// His left arm is part of the body, bent with the hand at the belt. On the right there is just
    /// a ball at the shoulder, of radius 1.75, and the turning point of the arm lies about 0.9 from
    /// its centre, so the joint stays covered while the arm swings.
    /// </summary>
    public static Prop Body()
    {
        // Scales about the y axis, so it suits parts centred there. Whatever lies on the shirt has
        // to go through it as well, or it would stand off at front and back.
        Shape Flat(Shape shape) => shape.Scale(0.74f, 1f, 1f); // he is broader than deep
        // Five hoops, 0.6 high, start at 19.2, 21.2 and so on to 27.2. They stand 0.07 outside the
        // shirt so that the surfaces don't coincide. None spans a height listed in chest, so two
        // rings are enough to follow the cloth; keep that in mind when moving either.
        IEnumerable<Shape> bands =
        [
            .. Enumerable
                .Range(0, 5)
                .Select(i => 19.2f + i * 2f)
                .Select(y => Flat(Lathe(12, (WidthAt(y) + 0.07f, y), (WidthAt(y + 0.6f) + 0.07f, y + 0.6f)))),
        ];
        // Twelve upright stripes, 30 degrees apart. The cable's middle is sunk 0.16 into the
        // shirt, half its radius. Turning comes before flattening: the other way round, stripes at
        // his sides would be squeezed along their own reach and sink into the shirt.
        IEnumerable<Shape> stripes = Times(12, i =>
            Flat(
                Cable(chest.Select(at => new Vector3(at.Radius - 0.16f, at.Y, 0f)), 0.32f, 4)
                    .Turn(0f, i * 30f + 15f, 0f)
            )
        );
        // The stump starts 1.5 metres below the origin, which hides its foot in uneven ground. Its
        // rim is at 6 and the boots stand at 6.1, so the legs and all above depend on that height.
        return new Prop()
            .Add(bark, Lathe(14, (10.5f, -1.5f), (8.4f, 1.5f), (8f, 6f)))
            .Add(wood, Lathe(14, (8f, 6f), (0f, 6.2f)))
            .Add(
                leather,
                Times(2, i =>
                    Side([(-2f, 0f), (2f, 0f), (2f, 3f), (-2f, 3f)], 4f)
                        .Join(Ball(1.7f, 8).Scale(1.5f, 1f, 1.1f).Move(-2.2f, 0.6f, 0f))
                        .Move(0f, 6.1f, i * 5f - 2.5f)
                )
            )
            .Add(jeans, Times(2, i => Rod(new(0f, 8.6f, i * 5f - 2.5f), new(0f, 18f, i * 3.4f - 1.7f), 1.75f, 9, 1.2f)))
            .Add(jeans, Flat(Lathe(12, (3.2f, 15.6f), (3.7f, 17.6f))))
            .Add(
                shirt,
                Flat(Lathe(12, chest)),
                Rod(new(0f, 28f, 3.4f), new(-0.4f, 23f, 7.6f), 1.55f, 8, 0.85f),
                Rod(new(-0.4f, 23f, 7.6f), new(-2.2f, 19.6f, 4.6f), 1.35f, 8, 0.8f),
                Ball(1.75f, 8).Move(0f, 27.9f, 3.8f),
                Ball(1.4f, 8).Move(-0.4f, 23f, 7.6f),
                Ball(1.75f, 8).Move(0f, 27.9f, -3.8f)
            )
            .Add(check, bands.Concat(stripes))
            .Add(leather, Flat(Lathe(12, (3.75f, 17.2f), (3.8f, 18.1f))))
            .Add(cap, Block(-2.9f, 17f, 0f, 0.4f, 1.3f, 1.6f))
            .Add(
                skin,
                Ball(1f, 7).Move(-2.5f, 19.2f, 4.2f),
                Ball(2.5f, 10).Scale(0.95f, 1.15f, 1f).Move(-0.3f, 32.2f, 0f),
                Ball(0.6f, 6).Move(-2.9f, 32.2f, 0f)
            )
            .Add(
                hair,
                Ball(2.5f, 10).Scale(0.85f, 1.05f, 1.05f).Move(-0.9f, 30.5f, 0f),
                Box(-2.6f, 33.4f, 1f, 0.4f, 0.35f, 1.2f),
                Box(-2.6f, 33.4f, -1f, 0.4f, 0.35f, 1.2f),
                Rod(new(-2.7f, 31.5f, 0.1f), new(-2.4f, 31f, 1.7f), 0.42f, 5, 0.5f),
                Rod(new(-2.7f, 31.5f, -0.1f), new(-2.4f, 31f, -1.7f), 0.42f, 5, 0.5f)
            )
            .Add(check, Ball(0.3f, 5).Move(-2.65f, 32.8f, 0.95f), Ball(0.3f, 5).Move(-2.65f, 32.8f, -0.95f))
            .Add(
                cap,
                Lathe(12, (2.75f, 33.7f), (2.75f, 34.7f), (2.3f, 36f), (1.2f, 37f), (0f, 37.2f)).Move(-0.2f, 0f, 0f)
            )
            .Add(wood, Ball(0.8f, 7).Move(-0.2f, 37.7f, 0f));

        // Half the shirt's width at a height, by a straight line between two entries of chest. For
        // 19.2 the entries are those at 17.6 and 20, two thirds of the way up: 3.5 + 0.4 * 0.67 =
        // 3.77.
        static float WidthAt(float y)
        {
            // Needs chest sorted upwards and y between 17.6 and 30. The lowest height finds entry
            // 0, which Max raises to 1 so that there is one below it. Above 30 nothing is found,
            // and the -1 becomes 1 too, which picks the lowest pair.
            int above = Math.Max(1, Array.FindIndex(chest, at => at.Y >= y));
            return Numbers.Lerp(
                chest[above - 1].Radius,
                chest[above].Radius,
                Numbers.InverseLerp(chest[above - 1].Y, chest[above].Y, y)
            );
        }
    }

    /// <summary>The right arm with its axe, which turns about z round the shoulder.</summary>
    public static Prop ArmWithAxe()
    {
        // Points are measured from the shoulder. Foot and head lie on opposite sides of the hand
        // in nearly the same proportion, 1.2 to 3.4 and 3.4 to 9.6, so the handle passes through
        // the fist. Both keep the hand's z.
        Vector3 elbow = new(-3.6f, -2.6f, -1.6f),
            hand = new(-7.6f, 0.6f, -1f),
            foot = hand + new Vector3(1.2f, -3.4f, 0f),
            head = hand + new Vector3(-3.4f, 9.6f, 0f);
        // The edge direction is the handle's direction turned by a quarter in the xy plane,
        // pointing away from him. It has length 1 because foot and head share their z; give them
        // different ones and the blade shrinks and tilts.
        Vector3 along = Vectors.Normalise(head - foot),
            edge = new(-along.Y, along.X, 0f);
        Vector3 Corner(float up, float reach) => head + along * up + edge * reach;
        return new Prop()
            .Add(
                shirt,
                Rod(default, elbow, 1.6f, 8, 0.85f),
                Ball(1.4f, 8).Move(elbow),
                Rod(elbow, Vector3.Lerp(elbow, hand, 0.8f), 1.35f, 8, 0.85f)
            )
            .Add(skin, Ball(1.1f, 7).Move(hand))
            .Add(Planks(0xE8C088), Rod(foot, head + along, 0.42f, 6))
            .Add(new Coat(LevelMaterials.Boards, steel.Color, 20f), Blade());

        // The outline is given along the handle and out from it, and Corner turns it into place.
        // The tip (0, 4.2) lands at about (-14.96, 8.8). Section works in x and y, so the depth is
        // added by the move at the end.
        Shape Blade()
        {
            (float Up, float Out)[] outline =
            [
                (-1f, -1.2f),
                (1f, -1.2f),
                (1.1f, 1f),
                (2.3f, 3.6f),
                (0f, 4.2f),
                (-2.5f, 3.4f),
                (-1.1f, 1f),
            ];
            return Section([.. outline.Select(at => Corner(at.Up, at.Out)).Select(at => (at.X, at.Y))], 0.9f)
                .Move(0f, 0f, head.Z);
        }
    }

    private static Coat Planks(uint color) => new(LevelMaterials.Boards, Color.Hex(color), 6f);
}
