using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>
/// Hidden curiosities for players who leave the track and look behind the banks: one in each venue. All stand on y = 0
/// and face along -x.
/// </summary>
internal static class Curios
{
    private static readonly Coat white = Coat.Painted(0xF2EEE4),
        dark = Coat.Painted(0x2A2724),
        straw = new(LevelMaterials.Straw, Color.Hex(0xE8D8A8), 1f);

    /// <summary>A scarecrow has built a monster truck of his own, out of a bath.</summary>
    public static Prop ScarecrowsTruck()
    {
        Prop axle = Vehicles.Axle(0.95f, 0.8f, 2.9f, Color.Hex(0xD8402A));
        (float X, float Y)[] bath =
        [
            (-2.1f, 2.9f),
            (-1.8f, 1.7f),
            (1.5f, 1.7f),
            (2.1f, 3.1f),
            (1.8f, 3.1f),
            (1.3f, 2.1f),
            (-1.5f, 2.1f),
            (-1.9f, 2.9f),
        ];
        return new Prop()
            .Add(axle, new(-1.5f, 0f, 0f), Turned(90f))
            .Add(axle, new(1.5f, 0f, 0f), Turned(90f))
            .Add(
                white,
                Side(bath, 1.5f).Turn(0f, 90f, 0f),
                Block(foot: new(0f, 2f, 0.72f), size: new(3.7f, 0.8f, 0.1f)), // its sides
                Block(foot: new(0f, 2f, -0.72f), size: new(3.7f, 0.8f, 0.1f))
            )
            .Add(
                dark,
                Beam(new(-1.5f, 1f, 0f), new(-1f, 1.8f, 0f), 0.3f), // struts
                Beam(new(1.5f, 1f, 0f), new(1f, 1.8f, 0f), 0.3f),
                Hoop(0.4f, 0.05f, 10).Turn(0f, 90f, 0f).Turn(0f, 0f, 30f).Move(-0.75f, 3f, 0f)
            ) // steering wheel
            .Add(
                Coat.Painted(0x3C5C8C),
                Block(foot: new(0.2f, 2.1f, 0f), size: new(0.5f, 1.6f, 0.8f)), // jacket
                Block(foot: new(0.2f, 3.35f, 0f), size: new(0.3f, 0.3f, 1.9f))
            ) // sleeves
            .Add(
                new Prop().Add(Coat.Timber(0x8A6C4C), Rod(new(0f, 3.5f, -1.2f), new(0f, 3.5f, 1.2f), 0.07f, 4)),
                new(0.2f, 0f, 0f)
            ) // arms
            .Add(
                straw,
                Ball(0.38f).Move(0.1f, 4.1f, 0f), // head
                Ball(0.2f).Move(0.1f, 3.5f, 1.25f), // hands
                Ball(0.2f).Move(0.1f, 3.5f, -1.25f)
            )
            .Add(
                Coat.Painted(0x5C4028),
                Lathe(8, (0.75f, 4.36f), (0.4f, 4.42f), (0.3f, 4.9f), (0f, 4.92f)).Move(0.1f, 0f, 0f)
            ) // hat
            .Add(ShowThings.Flag(Color.Hex(0xE8B23C), 3.4f), new(1.9f, 2.6f, 0f), scale: 0.8f);
    }

    /// <summary>A dinosaur, half dug out: a tail, ribs wide enough to look through, and a grin.</summary>
    public static Prop Dinosaur()
    {
        Coat bone = Coat.Concrete(0xF0E4C4);
        (float Z, float Y)[] skull =
        [
            (-0.9f, 0f),
            (0.8f, -0.1f),
            (2.6f, 0.2f),
            (2.7f, 0.8f),
            (1.2f, 1.5f),
            (-0.2f, 1.6f),
            (-0.9f, 1.1f),
        ];
        (float Z, float Y)[] jaw = [(-0.5f, 0f), (2.5f, -0.9f), (2.5f, -0.55f), (0f, 0.4f)];
        var skeleton = new Prop()
            .Add(bone, Cable(Way.Marks(-5f, 8f, 1f).Select(Spine), 0.26f, 5))
            .Add(bone, Times(7, i => Rib(i * 1.05f - 3f, 1)).Concat(Times(7, i => Rib(i * 1.05f - 3f, -1))))
            .Add(bone, Times(13, i => Beam(Spine(i - 5f), Spine(i - 5f) + Vector3.UnitY * 0.75f, 0.16f, 0.3f))) // spines on its back
            .Add(
                bone,
                Side(skull, 1.3f).Turn(0f, -90f, 0f).Move(-5.6f, 3f, 0.2f),
                Side(jaw, 1.1f).Turn(0f, -90f, 0f).Move(-5.6f, 2.7f, 0.2f)
            )
            .Add(
                white,
                Times(10, i =>
                    Lathe(4, (0.13f, 0f), (0f, -0.42f)) // teeth
                        .Move(-6.3f - i / 2 * 0.4f, 3.05f + i / 2 * 0.03f, (i % 2 - 0.5f) * 1f + 0.2f)
                )
            )
            .Add(
                dark,
                Ball(0.24f).Move(-6.2f, 4.05f, 0.72f), // eyes
                Ball(0.24f).Move(-6.2f, 4.05f, -0.32f)
            )
            .Add(Rocks.Boulder(8, new Vector3(13f, 1.6f, 5f), Color.Hex(0xB47C58)));
        return new Prop().Add(skeleton, default, Turned(90f)); // seen from the side

        Vector3 Spine(float along) =>
            new(along, 2.6f + 1.4f * MathF.Sin((along + 3f) * 0.3f), MathF.Sin(along * 0.35f) * 0.7f);

        Shape Rib(float along, int side)
        {
            float size = 1.7f - MathF.Abs(along) * 0.12f;
            var bend = Enumerable.Range(0, 6).Select(i => GroundPath.Direction(i * 30f));
            return Cable(
                bend.Select(way => Spine(along) + new Vector3(0f, (way.Y - 1f) * size, way.X * side * size)),
                0.11f,
                4
            );
        }
    }

    /// <summary>A giant duck, washed off a ship with thousands of small ones.</summary>
    public static Prop GiantDuck() => new Prop().Add(Trifles.Duck(), scale: 4.6f);

    /// <summary>A giant, cut out of one trunk with a chain saw. Some say that it is not carved.</summary>
    public static Prop ForestGiant()
    {
        Coat fur = Coat.Timber(0x7C5638),
            pale = Coat.Timber(0xC49A6C);
        return new Prop()
            .Add(
                fur,
                Ball(1.3f, 12).Scale(0.85f, 1.25f, 1.1f).Move(0f, 3.3f, 0f), // belly
                Ball(0.75f, 10).Scale(1f, 1.15f, 1f).Move(-0.25f, 5.3f, 0f)
            ) // head
            .Add(
                fur,
                Rod(new(0f, 0f, 0.65f), new(0f, 2.6f, 0.5f), 0.5f, 7), // legs
                Rod(new(0f, 0f, -0.65f), new(0f, 2.6f, -0.5f), 0.5f, 7),
                Rod(new(0f, 4.2f, 1f), new(-0.4f, 2.2f, 1.9f), 0.36f, 6), // an arm that hangs
                Rod(new(0f, 4.2f, -1f), new(-0.3f, 6.2f, -2.1f), 0.36f, 6), // and one that waves
                Ball(0.45f).Move(-0.3f, 6.4f, -2.2f)
            )
            .Add(
                pale,
                Ball(0.5f).Scale(0.6f, 0.9f, 1f).Move(-0.75f, 5.3f, 0f), // face
                Lathe(10, (1.9f, -0.3f), (1.7f, 0.25f), (0f, 0.3f))
            ) // stump
            .Add(
                dark,
                Ball(0.1f, 4).Move(-1.05f, 5.5f, 0.2f), // eyes
                Ball(0.1f, 4).Move(-1.05f, 5.5f, -0.2f),
                Box(at: new(-1.05f, 5.05f, 0f), size: new(0.1f, 0.08f, 0.5f))
            ); // mouth
    }

    /// <summary>A flying saucer that came a long way to see the show, and was parked badly.</summary>
    public static Prop Saucer()
    {
        var ship = new Prop()
            .Add(Coat.Painted(0xC4CCD4), Lathe(18, (0f, -0.7f), (1.6f, -0.7f), (4.4f, 0f), (4.4f, 0.2f), (1.9f, 1f))) // hull
            .Add(Coat.Painted(0x2C5C6C), Lathe(12, (1.9f, 1f), (1.5f, 1.9f), (0f, 2.4f))) // dome
            .Add(Coat.Lamp(0x60F0A0), Times(12, i => Ball(0.2f, 4).Move(4.2f, 0.1f, 0f).Turn(0f, i * 30f, 0f)));
        var visitor = new Prop()
            .Add(
                Coat.Painted(0x6CC85C),
                Lathe(7, (0f, 0f), (0.3f, 0f), (0.2f, 0.8f), (0f, 0.9f)), // body
                Ball(0.36f).Scale(0.9f, 1.1f, 1.1f).Move(0f, 1.2f, 0f)
            ) // head
            .Add(dark, Times(2, i => Ball(0.13f, 4).Move(-0.28f, 1.26f, i * 0.34f - 0.17f))); // eyes
        return new Prop()
            .Add(ship, new(1f, 1.7f, 0f), Rotations.Euler(0f, 0f, 17f))
            .Add(visitor, new(-4.6f, 0f, -1.5f), scale: 1.5f)
            .Add(visitor, new(-4.3f, 0f, 0.4f), scale: 1.2f)
            .Add(ShowThings.Flag(Color.Hex(0x62BCEC), 4f), new(-4.4f, 0f, 1.8f));
    }

    /// <summary>The first prize of a shooting gallery, which nobody has ever won.</summary>
    public static Prop Teddy()
    {
        Coat plush = Coat.Concrete(0xF064A4),
            snout = Coat.Concrete(0xFFE0BC);
        var ears = Times(2, i => Ball(0.45f, 10).Move(0.1f, 5f, i * 1.7f - 0.85f));
        var legs = Times(2, i => Ball(0.55f, 10).Scale(2f, 0.9f, 0.9f).Move(-1.5f, 0.5f, i * 2f - 1f));
        var arms = Times(2, i =>
            Ball(0.45f, 10).Scale(1f, 2f, 1f).Turn(i * 80f - 40f, 0f, 0f).Move(-0.4f, 2.4f, i * 3f - 1.5f)
        );
        return new Prop()
            .Add(
                plush,
                Ball(1.5f, 14).Scale(0.9f, 1.1f, 1f).Move(0f, 1.6f, 0f), // body
                Ball(1.15f, 14).Move(-0.1f, 4f, 0f)
            ) // head
            .Add(plush, ears.Concat(legs).Concat(arms))
            .Add(
                snout,
                Ball(0.5f, 10).Scale(0.8f, 0.8f, 1f).Move(-1.1f, 3.75f, 0f),
                Ball(0.9f, 10).Scale(0.5f, 1.1f, 1f).Move(-1.05f, 1.7f, 0f)
            ) // tummy
            .Add(
                dark,
                Ball(0.17f, 4).Move(-1.5f, 3.9f, 0f), // nose
                Ball(0.13f, 4).Move(-1.05f, 4.4f, 0.4f), // eyes
                Ball(0.13f, 4).Move(-1.05f, 4.4f, -0.4f)
            )
            .Add(Coat.Concrete(0xFFB42C), Block(foot: new(-0.8f, 2.78f, 0f), size: new(0.5f, 0.36f, 1.5f))); // bow tie
    }

    /// <summary>A fossil that lay in the chalk for a hundred million years, and is taller than a truck.</summary>
    public static Prop Ammonite() =>
        new Prop()
            .Add(Rocks.Boulder(3, new Vector3(3.4f, 8.4f, 9f), Color.Hex(0xF4F0E2)))
            .Add(Coat.Concrete(0xB09A78), Times(46, i => // one chamber after the other, each smaller
                {
                    float turn = i * 22f,
                        radius = 2.6f * MathF.Pow(0.962f, i);
                    Vector2 way = GroundPath.Direction(turn);
                    return Ball(radius * 0.3f, 7)
                        .Scale(1f, 1f, 0.62f)
                        .Turn(turn, 0f, 0f)
                        .Move(-1.75f, 3.5f + way.Y * radius, way.X * radius);
                }));

    /// <summary>The water took the barn. The cow took the roof.</summary>
    public static Prop CowOnARoof()
    {
        Coat hide = Coat.Painted(0xB4683A);
        var cow = new Prop()
            .Add(
                hide,
                Box(at: new(0f, 1.25f, 0f), size: new(0.85f, 0.9f, 2f)), // body
                Box(at: new(0f, 1.75f, -1.35f), size: new(0.5f, 0.6f, 0.8f))
            ) // head
            .Add(
                hide,
                Times(4, i =>
                    Block(foot: new(i % 2 * 0.5f - 0.25f, 0f, i / 2 * 1.5f - 0.75f), size: new(0.2f, 0.9f, 0.2f))
                )
            ) // legs
            .Add(
                white,
                Box(at: new(0f, 1.4f, 0.3f), size: new(0.88f, 0.5f, 0.7f)), // patch
                Box(at: new(0f, 1.75f, -1.5f), size: new(0.52f, 0.62f, 0.3f))
            ) // blaze
            .Add(
                dark,
                Ball(0.06f, 4).Move(-0.27f, 1.9f, -1.3f), // eye
                Rod(new(0f, 1.6f, 1f), new(0f, 0.8f, 1.2f), 0.05f, 3)
            ) // tail
            .Add(Coat.Painted(0xE8A090), Box(at: new(0f, 1.6f, -1.78f), size: new(0.46f, 0.34f, 0.14f))) // muzzle
            .Add(Coat.Painted(0xD8C8A0), Rod(new(-0.45f, 2.2f, -1.15f), new(0.45f, 2.2f, -1.15f), 0.07f, 4)); // horns
        return new Prop()
            .Add(Coat.Boarded(0xA8402A), Section([(-3f, -0.3f), (3f, -0.3f), (3f, 0.7f), (0f, 3.4f), (-3f, 0.7f)], 7f)) // what the water left of the barn
            .Add(
                Coat.Sheet(0x8C8A84),
                Slab((3f, 0.7f), (0f, 3.4f), 7.6f, 0.12f),
                Slab((0f, 3.4f), (-3f, 0.7f), 7.6f, 0.12f)
            )
            .Add(cow, new(0f, 3.4f, 0.4f), Turned(0f), 1.25f);
    }
}
