/*
 * Builds the aircraft and buildings of an airfield from lathed, extruded and boxed solids.
 * Airliner hangs two scaled copies of Engine under its wings, Bowser puts a tank on the lorry from
 * Vehicles, and Windsock makes its sock from rings shaped by Sleeve. Parts that lie or tilt are
 * first built upright round y and then turned, so any step that reads a coordinate depends on
 * whether it comes before or after the turn. The coats are shared and only read; each call returns
 * new models.
 */
using System;
using System.Linq;
using System.Numerics;
using FOZ.Content.Models;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Aircraft, and what is left of the field that served them. Their noses point along z.</summary>
internal static class Airfield
{
    private static readonly Coat white = Coat.Painted(0xE8EAEC),
        metal = Coat.Painted(0xA4ACB4),
        dark = Coat.Painted(0x20262C),
        red = Coat.Painted(0xD8402A);

    /// <summary>An airliner, 38 m long. Its belly lies at y = 0, and its wheels hang below that.</summary>
    /// <param name="isWhole">Otherwise, wings and tail are gone, and trucks can drive over the rest.</param>
    public static Prop Airliner(uint paint, bool isWhole)
    {
        Coat livery = Coat.Painted(paint);
        // Pairs of radius and place along the body, 38 m from tail to nose. The warp must follow
        // the turn, as it goes by z: it lifts the body by its radius of 2, so the belly lies at 0,
        // then raises the tail behind z = -8 and lowers the nose beyond 14. The tail's tip ends at
        // 2 + 11 * 0.11 = 3.21, the nose's at 1.4.
        Shape body = Lathe(
                14,
                (0f, -19f),
                (0.6f, -18.6f),
                (1.5f, -13f),
                (2f, -8f),
                (2f, 13f),
                (1.75f, 15.6f),
                (1.1f, 17.8f),
                (0f, 19f)
            )
            .Turn(90f, 0f, 0f)
            .Warp(point =>
                point
                + Vector3.UnitY * (2f + MathF.Max(0f, -point.Z - 8f) * 0.11f - MathF.Max(0f, point.Z - 14f) * 0.12f)
            );
        // The stripe runs from z = -8 to 13, exactly where the body has its full radius, and
        // stands out 0.03 on each side. Further on it would float beside the taper. The windows
        // sit higher, where the round body is only about 3.78 wide, so 3.86 is enough to show.
        var plane = new Prop()
            .Add(white, body)
            .Add(livery, Box(0f, 1.85f, 2.5f, 4.06f, 0.6f, 21f))
            .Add(
                dark,
                Times(17, i => Box(0f, 2.65f, i * 1.15f - 7f, 3.86f, 0.42f, 0.45f))
                    .Append(Box(0f, 2.75f, 15.9f, 2.7f, 0.5f, 1.5f))
            );
        if (!isWhole)
            return plane;
        // Add changes plane itself, so the result can be dropped. Of the three wheel blocks, i = 1
        // is the nose wheel at z = 13, and the others stand at x = -3 and 3. They reach down to
        // -1.3.
        plane
            .Add(livery, Side([(-11f, 3.7f), (-17f, 3.6f), (-19.4f, 10.6f), (-17f, 10.6f)], 0.4f))
            .Add(metal, Wing(-14f, 3f, 7f, 3.6f, 3.4f).BothSides(), Wing(4f, 1f, 17f, 7f, 8f).BothSides())
            .Add(dark, Times(3, i => Block(i * 3f - 3f, -1.3f, i == 1 ? 13f : -1f, 0.8f, 2.2f, 1.2f)));
        // Scaled by 0.62, the engines hang down to about -0.96, so they clear the ground on which
        // the wheels stand.
        foreach (float x in (float[])[-6f, 6f])
            plane.Add(Engine(), new Vector3(x, -0.9f, 2.6f), scale: 0.62f);
        return plane;

        // Drawn upright like a fin, with the span as height, then tipped over by 85 degrees
        // instead of 90, which leaves the wing rising by 5: about 1.5 m at the tip for a span of
        // 17. The tip is a quarter as deep as the root. This gives one side, and the caller
        // mirrors it.
        static Shape Wing(float z, float y, float span, float chord, float sweep) =>
            Side([(z, 0f), (z - chord, 0f), (z - sweep - chord * 0.25f, span), (z - sweep, span)], 0.35f)
                .Turn(0f, 0f, -85f)
                .Move(0f, y, 0f);
    }

    /// <summary>
    /// The dark parts begin on the very rings where the white shell ends, (0.9, -2.6) behind and
    /// (1.3, 2.2) in the intake, so the engine has no gaps. Change such a pair in both places.
    /// </summary>
    public static Prop Engine() =>
        new Prop()
            .Add(
                white,
                Lathe(12, (0.9f, -2.6f), (1.6f, -0.6f), (1.7f, 1.6f), (1.45f, 2.6f), (1.3f, 2.2f))
                    .Turn(90f, 0f, 0f)
                    .Move(0f, 1.6f, 0f)
            )
            .Add(
                dark,
                Lathe(12, (0f, -3.4f), (0.9f, -2.6f))
                    .Join(Lathe(12, (1.3f, 2.2f), (0.4f, 2.1f), (0f, 2.7f)))
                    .Turn(90f, 0f, 0f)
                    .Move(0f, 1.6f, 0f)
            );

    /// <summary>
    /// The disc is a short rod through the fin, 0.76 long against a thickness of 0.7, so it shows
    /// on both sides.
    /// </summary>
    public static Prop Fin(uint paint) =>
        new Prop()
            .Add(Coat.Painted(paint), Side([(3f, -0.3f), (-3f, -0.3f), (-4.4f, 8f), (-2f, 8f)], 0.7f))
            .Add(white, Rod(new(-0.38f, 4f, -1.6f), new(0.38f, 4f, -1.6f), 1.3f, 12));

    /// <summary>
    /// Lorry returns a new prop, so adding to it leaves other lorries alone. The tank's underside
    /// is at 2.4 - 1.2 = 1.2, slightly sunk into the bed at 1.3, and its front at 1.4 stops short
    /// of the cab at 1.8.
    /// </summary>
    public static Prop Bowser() =>
        Vehicles.Lorry(0xE8B420).Add(metal, Rod(new(0f, 2.4f, -5.4f), new(0f, 2.4f, 1.4f), 1.2f, 10));

    /// <summary>
    /// The props are given as functions, to be built when called. Red takes rings 0, 2 and 4, white
    /// 1 and 3, so the colours alternate along the sock.
    /// </summary>
    public static Breakable.Piece[] Windsock() =>
        [
            new("Pole", 40f, () => new Prop().Add(metal, Drum(0.14f, 8f, 5))),
            new("Sock", 5f, () =>
                new Prop().Add(red, Times(3, i => Sleeve(i * 2))).Add(white, Times(2, i => Sleeve(i * 2 + 1)))
            ),
        ];

    /// <summary>A radio telescope, 54 m across, that looks up along z.</summary>
    public static Prop Dish()
    {
        // The bowl and all that is fixed to it are built looking straight up and go through this
        // one tilt, so they stay aligned. The legs and the base do not.
        Shape Aimed(Shape shape) => shape.Turn(52f, 0f, 0f).Move(0f, 30f, 2f);
        // A parabola, 8.6 deep at the rim of 27. Its focus is 85 / 4 = 21.25 above the bottom, and
        // the red receiver is placed there, at 21.
        float Depth(float radius) => radius * radius / 85f;
        Vector3 Rim(float degrees, float radius) =>
            GroundPath.Direction(degrees).MapXZ() * radius + Vector3.UnitY * Depth(radius);
        (float, float)[] inside =
        [
            .. Enumerable.Range(0, 6).Select(i => 27f - i * 5.4f).Select(radius => (radius, Depth(radius))),
        ];
        return new Prop()
            .Add(
                white with
                {
                    Texture = 16f,
                },
                Aimed(Lathe(24, [(0f, -4f), (9f, -2.4f), (27f, Depth(27f) - 0.5f), .. inside]))
            )
            .Add(
                metal,
                Times(12, i =>
                    Aimed(Cable([Rim(i * 30f, 0.5f), Rim(i * 30f, 9f), Rim(i * 30f, 18f), Rim(i * 30f, 27f)], 0.22f))
                )
            )
            .Add(
                metal,
                Times(3, i => Aimed(Rod(Rim(i * 120f, 19f), Vector3.UnitY * 23f, 0.45f, 4)))
                    .Append(Sheds.Legs(20f, 15f, 8f).Move(0f, 8f, 0f))
            )
            .Add(red, Aimed(Drum(1.6f, 3f, 8).Move(0f, 21f, 0f)))
            .Add(Coat.Concrete(0xDCDAD4), Drum(11f, 8f));
    }

    /// <summary>The tower from which the runs are timed.</summary>
    public static Prop Tower() =>
        new Prop()
            .Add(white, Times(3, i => Block(0f, i * 8f, 0f, 6f, 4f, 6f)).Append(Drum(6.4f, 0.6f, 8).Move(0f, 28f, 0f)))
            .Add(
                red,
                Times(3, i => Block(0f, i * 8f + 4f, 0f, 6f, 4f, 6f)).Append(Drum(0.15f, 8f, 4).Move(0f, 28f, 0f))
            )
            .Add(white, Lathe(8, (3f, 22.5f), (5f, 24f), (5f, 25f)))
            .Add(Coat.Painted(0x2C4C64), Lathe(8, (5f, 25f), (5.8f, 28f)));

    /// <summary>
    /// The rod's axis lies on the ground, so only its upper half shows, as a round roof. The dark
    /// block stands out 0.2 at each end to form the doors; at their edge, z = 15, the roof is still
    /// about 16 high, so their 13 fit beneath it.
    /// </summary>
    public static Prop Hangar() =>
        new Prop()
            .Add(Coat.Sheet(0xB8C0C8), Rod(new(-25f, 0f, 0f), new(25f, 0f, 0f), 22f, 20))
            .Add(dark, Block(0f, 0f, 0f, 50.4f, 13f, 30f));

    /// <summary>
    /// Each ring starts where the last one ended, 0.7 further out and 0.1 lower. The taper of 0.88
    /// matches the step in radius: ring 0 narrows from 0.6 to 0.528, and ring 1 starts at 0.53.
    /// Changing one means changing the other.
    /// </summary>
    private static Shape Sleeve(int ring) =>
        Rod(
            new(ring * 0.7f, 7.6f - ring * 0.1f, 0f),
            new(ring * 0.7f + 0.7f, 7.5f - ring * 0.1f, 0f),
            0.6f - ring * 0.07f,
            7,
            0.88f
        );
}
