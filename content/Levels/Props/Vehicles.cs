/*
 * Builds vehicle models out of simple solids, each stage using the one before: Wheel makes one
 * wheel, Axle places two of them, and Lorry sets three axles under its body. Digger stands alone
 * and shares only the rubber coat. Solids are grouped by coat, because one Add call gives one coat
 * to all the shapes passed to it. Add changes the prop it is called on and also returns it, so
 * calls can be chained or their result ignored.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Parked vehicles. All have their nose along z.</summary>
public static class Vehicles
{
    private static readonly Coat rubber = Coat.Painted(0x2B2724);

    /// <summary>A wheel round the origin, with its axle along x.</summary>
    public static Prop Wheel(float radius, float width, Color rim, int lugs = 0, int sides = 12)
    {
        // From here on w is half the width, so profiles run from -w to w. The other sizes are
        // shares of the radius, which keeps a wheel's proportions at any size.
        float w = width / 2f,
            hub = radius * 0.55f,
            lug = radius * 0.085f;
        // The pairs are (distance from the axis, place along it), spun round y. The tyre is open
        // at the hub; the rim's profile below uses the same two hub points, so a change to hub or
        // to 0.7 must be made in both.
        Shape tyre = Lathe(
            sides,
            (hub, -w * 0.7f),
            (radius * 0.88f, -w),
            (radius, -w * 0.6f),
            (radius, w * 0.6f),
            (radius * 0.88f, w),
            (hub, w * 0.7f)
        );
        // Two staggered rows of slanted bars. Even ones sit at x = -w / 2 and lean -32 degrees,
        // odd ones at w / 2 and lean 32. With lugs = 6 there are 12 bars, 180 / 6 = 30 degrees
        // apart. With lugs = 0 the count is 0, so the division by lugs is not reached.
        var tread = Times(lugs * 2, i =>
            Box(0f, 0f, 0f, w * 1.05f, lug, lug)
                .Turn(0f, i % 2 * 64f - 32f, 0f)
                .Move((i % 2 - 0.5f) * w, radius, 0f)
                .Turn(i * 180f / lugs, 0f, 0f)
        );
        // The 90 degree turn about z lays the lathed parts from y onto x. The tread is not turned
        // with them, since its bars were already placed round x.
        return new Prop()
            .Add(rubber, tread.Append(tyre.Turn(0f, 0f, 90f)))
            .Add(
                Lathe(sides, (0f, -w * 0.5f), (hub, -w * 0.7f), (hub, w * 0.7f), (0f, w * 0.5f)).Turn(0f, 0f, 90f),
                LevelMaterials.Paint,
                rim,
                1f
            );
    }

    /// <summary>Two wheels on a common axle.</summary>
    public static Prop Axle(float radius, float width, float track, Color rim, int sides = 10)
    {
        // One wheel serves both ends. Raising it by its radius makes the axle stand on y = 0, so
        // callers need only choose z.
        Prop wheel = Wheel(radius, width, rim, sides: sides);
        return new Prop()
            .Add(wheel, new Vector3(-track / 2f, radius, 0f))
            .Add(wheel, new Vector3(track / 2f, radius, 0f));
    }

    /// <summary>A lorry with a long bonnet, 11 m in all. Its bed begins behind z = 1.5, at a height of 1.3 m.</summary>
    public static Prop Lorry(uint paint)
    {
        // Wheel centres lie at x = -1.05 and 1.05, and half the width of 0.5 brings the outer
        // faces to 1.3, just outside the body's 1.1.
        Prop axle = Axle(0.55f, 0.5f, 2.1f, Color.Hex(0xC9C4B8));
        // Side takes (z, y) pairs and a width along x. The dark glass is 2.24 wide against the
        // cab's 2.2 and lies slightly ahead of its sloping front, so it shows instead of sinking
        // into the paint. The frame block starts at 0.8 and is 0.5 high, which gives the bed its
        // height of 1.3.
        var lorry = new Prop()
            .Add(
                Coat.Painted(paint),
                Side([(1.8f, 0.9f), (5.5f, 0.9f), (5.5f, 1.9f), (4f, 2.1f), (3.6f, 3.1f), (1.8f, 3.1f)], 2.2f)
            )
            .Add(
                Coat.Painted(0x20262C),
                Side([(2.5f, 2.2f), (4.02f, 2.2f), (3.72f, 2.95f), (2.5f, 2.95f)], 2.24f),
                Block(0f, 0.8f, -1f, 2.2f, 0.5f, 9f)
            )
            .Add(
                Coat.Painted(0xC9C9C4),
                Block(0f, 0.6f, 5.55f, 1.5f, 1.2f, 0.12f),
                Drum(0.1f, 2.8f, 5).Move(1.15f, 1f, 1.7f)
            );
        // One axle in front and a pair behind. The rear two are 1.3 apart and their wheels 1.1
        // across, so 0.2 is left between them.
        foreach (float z in (float[])[4.5f, -3f, -4.3f])
            lorry.Add(axle, Vector3.UnitZ * z);
        return lorry;
    }

    /// <summary>A digger on tracks, its arm half raised.</summary>
    public static Prop Digger(uint paint)
    {
        Coat body = Coat.Painted(paint),
            dark = Coat.Painted(0x20262C),
            chrome = Coat.Painted(0xD4D8DC);
        // The elbow is where the two beams of the arm meet. The pin is half a bolt's length: elbow
        // - pin to elbow + pin gives a rod 0.6 long across the joint.
        Vector3 elbow = new(0.5f, 5.2f, 2.95f),
            pin = new(0.3f, 0f, 0f);
        // The tracks sit at x = -1.2 and 1.2 on y = 0. The cab, at x = -0.8, is three stacked
        // blocks: a base up to 2.6, dark glass from 2.58 to 3.38 and a roof from 3.36. The small
        // overlaps hide the seams, so move all three together. The arm keeps to x = 0.5, beside
        // the cab.
        return new Prop()
            .Add(
                rubber,
                Times(2, i =>
                    Side([(-2f, 0f), (2f, 0f), (2.4f, 0.5f), (2f, 1f), (-2f, 1f), (-2.4f, 0.5f)], 0.8f)
                        .Move(i * 2.4f - 1.2f, 0f, 0f)
                )
            )
            .Add(
                rubber.Times(1.8f),
                Times(5, i => Rod(new(-1.59f, 0.42f, i * 0.85f - 1.7f), new(1.59f, 0.42f, i * 0.85f - 1.7f), 0.28f, 8))
            )
            // The body's back is a round weight, and its nose slopes away under the arm.
            .Add(
                body,
                Side(
                    [
                        (-2.5f, 1.5f),
                        (-2.2f, 1.1f),
                        (1.3f, 1.1f),
                        (1.3f, 1.7f),
                        (0.5f, 2.4f),
                        (-2.1f, 2.4f),
                        (-2.5f, 2f),
                    ],
                    3f
                ),
                Block(-0.8f, 2.35f, 0.5f, 1.3f, 0.25f, 1.5f),
                Block(-0.8f, 3.36f, 0.5f, 1.36f, 0.14f, 1.56f),
                Beam(new(0.5f, 2f, 0.8f), new(0.5f, 5.4f, 3f), 0.5f, 0.7f),
                Beam(new(0.5f, 5.5f, 2.8f), new(0.5f, 1.6f, 4.6f), 0.4f, 0.5f)
            )
            .Add(
                dark,
                Block(0f, 1f, 0f, 1.8f, 0.2f, 1.8f),
                Block(0f, 1.5f, -1.2f, 3.04f, 0.55f, 1.7f),
                Block(0.75f, 2.4f, -1.2f, 1f, 0.1f, 1.6f),
                Block(-0.8f, 2.58f, 0.55f, 1.26f, 0.8f, 1.44f),
                Drum(0.09f, 0.9f, 5).Move(1.1f, 2.4f, -1.7f),
                Rod(elbow - pin, elbow + pin, 0.18f, 8),
                Rod(new Vector3(0.5f, 3.4f, 1.72f) - pin, new Vector3(0.5f, 3.4f, 1.72f) + pin, 0.16f, 8),
                Side([(4.9f, 1.8f), (5.1f, 0.7f), (4.4f, 0f), (3.2f, 0.1f), (4.2f, 1.6f)], 1.3f).Move(0.5f, 0f, 0f)
            )
            .Add(
                chrome,
                Rod(new(0.2f, 1.9f, 1.35f), new(0.2f, 3.4f, 1.72f), 0.08f, 5),
                Rod(new(0.8f, 1.9f, 1.35f), new(0.8f, 3.4f, 1.72f), 0.08f, 5),
                Rod(new(0.5f, 3.9f, 2.5f), new(0.5f, 4.1f, 3.4f), 0.08f, 5)
            )
            .Add(Coat.Painted(0xE8E4D8), Times(2, i => Block(i * 2.2f - 1.1f, 1.95f, 0.98f, 0.3f, 0.2f, 0.2f)));
    }
}
