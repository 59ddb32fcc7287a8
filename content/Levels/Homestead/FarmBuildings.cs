/*
 * Builds farm buildings out of simple solids, each public method returning a new Prop for the
 * caller to scale, turn and place. Barn and house start from an outline in x and y that is
 * extruded along z; silo and cupola are turned round an axis and stood upright. Boxes, slabs and
 * rods add the rest. Door, Window and Cupola make parts at the origin, which are added at an
 * offset, with a turn where they must not face -x. The tower and the wheel of the wind pump are
 * separate props, so that the wheel can spin alone.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>
/// The barn, the house and the other buildings of a farm. All stand on y = 0 round the origin and face along -x.
/// </summary>
public static class FarmBuildings
{
    /// <summary>
    /// The kit and the finish are shared by all the shapes here. The finish carries no look of its
    /// own: material and colour are given when a shape is added to a prop.
    /// </summary>
    private static readonly ModelKit kit = new(1);
    private static readonly Finish any = new("Any");

    private static readonly Color barnRed = Color.Hex(0xA8321F),
        cream = Color.Hex(0xE9DFC8),
        tin = Color.Hex(0xA7A6A2),
        dark = Color.Hex(0x1B1512),
        timber = Color.Hex(0x8F7A62),
        warmPane = Color.Hex(0xFFC670);

    /// <summary>A barn, 24 m along z, 13 m wide and 11 m high.</summary>
    public static Prop Barn()
    {
        // The roof runs from the eaves at +x over the ridge to the eaves at -x. The same five
        // points close the top of the walls' outline and carry the roof slabs, so walls and roof
        // can't drift apart when one is changed.
        const float length = 24f,
            half = 6.5f;
        (float X, float Y)[] roof =
        [
            (half, 5.2f),
            (half - 2.1f, 8.6f),
            (0f, 10.9f),
            (-half + 2.1f, 8.6f),
            (-half, 5.2f),
        ];
        var barn = new Prop();
        // An extrusion starts at z = 0, so it is moved back by half its length to centre the barn
        // on the origin.
        barn.Add(
            kit.Extruded(Outline.Of([(-half, 0f), (half, 0f), .. roof]), length, any).Move(0f, 0f, -length / 2f),
            LevelMaterials.Boards,
            barnRed,
            2.2f
        );
        // Boxes are placed by their middle: 0.6 m high at y = 0.3 stands on the ground. The extra
        // 0.24 m lets the stone show 0.12 m beyond the walls on each side.
        barn.Add(
            Box(0f, 0.3f, 0f, half * 2f + 0.24f, 0.6f, length + 0.24f),
            LevelMaterials.Stone,
            Color.Hex(0x9A9082),
            2.5f
        );
        // Five points make four slabs, hence i + 1 in the condition. The added 1.4 m gives an
        // overhang of 0.7 m at each end.
        for (int i = 0; i + 1 < roof.Length; i++)
            barn.Add(Slab(roof[i], roof[i + 1], length + 1.4f, 0.14f), LevelMaterials.Iron, tin, 4f);

        foreach (int side in (int[])[-1, 1])
        {
            // Boards that cover the corners, from y = 0.3, within the stone base, up to the eaves
            // at 5.2.
            foreach (int end in (int[])[-1, 1])
                barn.Add(
                    Box(side * half, 2.75f, end * length / 2f, 0.32f, 4.9f, 0.32f),
                    LevelMaterials.Boards,
                    cream,
                    2f
                );
            // Even steps alone would put the windows at z = -8.4, -2.8, 2.8 and 8.4. Pushing each
            // half 1.2 m outwards gives -9.6, -4, 4 and 9.6 and keeps the frames clear of the
            // front door, which reaches to 2.2. The windows face -x as built, so those on the +x
            // side are turned by 180 degrees.
            for (int i = 0; i < 4; i++)
                barn.Add(
                    Window(0.9f, 1.1f),
                    new Vector3(side * half, 2.6f, (i - 1.5f) * 5.6f + (i < 2 ? -1.2f : 1.2f)),
                    Turned(side < 0 ? 0f : 180f)
                );
        }
        barn.Add(Door(4.4f, 4.2f), new Vector3(-half, 0.05f, 0f));
        foreach (int end in (int[])[-1, 1])
        {
            // A door faces -x as built; -90 degrees turns it to face -z and 90 degrees to face +z,
            // outwards at either end.
            var turn = Turned(end < 0 ? -90f : 90f);
            barn.Add(Door(4.8f, 4.4f), new Vector3(0f, 0.05f, end * length / 2f), turn);
            barn.Add(Door(1.9f, 2f), new Vector3(0f, 6.2f, end * length / 2f), turn);
            // The beam and the wheel that lift the hay.
            barn.Add(Box(0f, 9.9f, end * (length / 2f + 0.9f), 0.22f, 0.24f, 2f), LevelMaterials.Wood, timber);
            // The rope hangs at 13.6 m from the middle, 0.9 m outside the edge of the roof at
            // 12.7, so it doesn't cut through the slabs.
            barn.Add(
                kit.Rod(
                    new(0f, 9.8f, end * (length / 2f + 1.6f)),
                    new(0f, 8.6f, end * (length / 2f + 1.6f)),
                    0.03f,
                    any
                ),
                LevelMaterials.Wood,
                timber
            );
        }
        // A cupola's box begins 0.1 m below its origin, here at y = 10.4. At the box's edge, 0.75
        // m from the ridge, the roof line has fallen from 10.9 to about 10.5, so the foot is sunk
        // in and no gap shows.
        barn.Add(Cupola(), new Vector3(0f, 10.5f, -4.5f));
        return barn.Add(Cupola(), new Vector3(0f, 10.5f, 4.5f));
    }

    /// <summary>A silo of staves with iron hoops, a ladder and a round cap.</summary>
    public static Prop Silo(float height)
    {
        const float radius = 2.7f;
        // The outline gives pairs of radius and height. Turned lays its axis along z, and Upright
        // brings that axis to y.
        var silo = new Prop().Add(
            Upright(kit.Turned(Outline.Line((0f, 0f), (radius, 0f), (radius, height), (0f, height)), any, 20)),
            LevelMaterials.Stone,
            Color.Hex(0xBDB4A4),
            1.6f
        );
        // Hoops stand 0.05 m proud of the staves, one every 1.1 m from 0.8 m up. A height of 0.8
        // or less gets none, and no rungs either.
        for (float y = 0.8f; y < height; y += 1.1f)
            silo.Add(
                Upright(
                    kit.Turned(
                        Outline.Line((0f, y), (radius + 0.05f, y), (radius + 0.05f, y + 0.07f), (0f, y + 0.07f)),
                        any,
                        20
                    )
                ),
                LevelMaterials.Iron,
                Color.Hex(0x5E4A3C)
            );
        // A quarter of an ellipse in steps of 15 degrees, 2 m high and 0.12 m wider than the wall.
        // The last radius is written as 0, because the cosine of a float quarter turn isn't quite
        // 0 and the tip would miss the axis.
        var cap = Enumerable
            .Range(0, 7)
            .Select(i => new Vector2(
                i == 6 ? 0f : MathF.Cos(i * MathF.PI / 12f) * (radius + 0.12f),
                height + MathF.Sin(i * MathF.PI / 12f) * 2f
            ));
        // The added first point on the axis gives the cap an underside. The outline starts and
        // ends on the axis, so it needs no closing.
        silo.Add(
            Upright(kit.Turned(new Outline([new Vector2(0f, height), .. cap], isClosed: false), any, 20)),
            LevelMaterials.Iron,
            Color.Hex(0xB9BAB8),
            2.5f
        );
        // The ladder stands on the -x side, 0.15 m off the wall, which leaves it clear of the
        // hoops. The rungs below are 0.5 m wide to span the rails at z = -0.25 and 0.25.
        foreach (float z in (float[])[-0.25f, 0.25f])
            silo.Add(
                kit.Rod(new(-radius - 0.15f, 0.4f, z), new(-radius - 0.15f, height, z), 0.03f, any),
                LevelMaterials.Iron,
                tin
            );
        for (float y = 0.8f; y < height; y += 0.5f)
            silo.Add(Box(-radius - 0.15f, y, 0f, 0.03f, 0.03f, 0.5f), LevelMaterials.Iron, tin);
        return silo;
    }

    /// <summary>A house with two storeys, a porch along the front, and lit windows.</summary>
    public static Prop House()
    {
        var white = Color.Hex(0xEFEAE0);
        var shingles = Color.Hex(0x5B4A44);
        var house = new Prop();
        // The walls begin at 0.5, a little below the top of the stone base at 0.6, so that no seam
        // shows between them.
        house.Add(
            kit.Extruded(Outline.Of((-4f, 0.5f), (4f, 0.5f), (4f, 6f), (0f, 9.2f), (-4f, 6f)), 10f, any)
                .Move(0f, 0f, -5f),
            LevelMaterials.Boards,
            white,
            1.6f
        );
        house.Add(Box(0f, 0.3f, 0f, 8.2f, 0.6f, 10.2f), LevelMaterials.Stone, Color.Hex(0x9A9082), 2.5f);
        house.Add(Slab((4f, 6f), (0f, 9.2f), 11f, 0.16f, 0.5f), LevelMaterials.Iron, shingles, 1.5f);
        house.Add(Slab((0f, 9.2f), (-4f, 6f), 11f, 0.16f, 0.5f), LevelMaterials.Iron, shingles, 1.5f);
        // The chimney's foot at y = 7.3 is hidden under the roof, and its top at 10.3 clears the
        // ridge by 1.1 m. Homestead places its smoke by these numbers, so move both together.
        house.Add(Box(1.2f, 8.8f, 2.8f, 0.9f, 3f, 0.9f), LevelMaterials.Stone, Color.Hex(0xA5583F), 1.2f);
        // The porch.
        house.Add(Box(-5.3f, 0.35f, 0f, 2.8f, 0.3f, 10f), LevelMaterials.Wood, timber, 1.5f);
        house.Add(Slab((-3.9f, 3.7f), (-7f, 3f), 10.6f, 0.12f), LevelMaterials.Iron, shingles, 1.5f);
        // Posts at z = -4.8, -2.4, 0, 2.4 and 4.8, from the porch floor at 0.5 up to 3.1, where
        // they meet the sloping roof.
        for (int i = 0; i < 5; i++)
            house.Add(Box(-6.5f, 1.8f, (i - 2f) * 2.4f, 0.16f, 2.6f, 0.16f), LevelMaterials.Boards, white, 1f);
        // The two railings fill only the outer gaps between posts, z = -4.8 to -2.4 and 2.4 to
        // 4.8; the middle stays open towards the door.
        house.Add(Box(-6.5f, 1.25f, -3.6f, 0.08f, 0.1f, 2.4f), LevelMaterials.Boards, white, 1f);
        house.Add(Box(-6.5f, 1.25f, 3.6f, 0.08f, 0.1f, 2.4f), LevelMaterials.Boards, white, 1f);
        house.Add(Box(-4.02f, 1.6f, 0f, 0.1f, 2.1f, 1f), LevelMaterials.Boards, Color.Hex(0x3F6B5C), 1f);
        // The two values of z also choose floor and light: downstairs both front windows are lit,
        // upstairs only the one at -z. Each end wall gets a low window at x = -1.8 and a high one
        // at x = 1.8, lit only on the -z end.
        foreach (float z in (float[])[-3.3f, 3.3f])
        {
            house.Add(Window(1.1f, 1.5f, isLit: true), new Vector3(-4f, 2f, z));
            house.Add(Window(1f, 1.3f, isLit: z < 0f), new Vector3(-4f, 4.1f, z));
            foreach (int end in (int[])[-1, 1])
                house.Add(
                    Window(1f, 1.4f, isLit: end < 0),
                    new Vector3(z * 0.55f, z < 0f ? 2f : 4.9f, end * 5f),
                    Turned(end < 0 ? -90f : 90f)
                );
        }
        house.Add(Window(1f, 1.3f), new Vector3(-4f, 4.1f, 0f));
        return house;
    }

    /// <summary>The tower of a wind pump, without its wheel.</summary>
    public static Prop WindTower(float height)
    {
        // Leg gives the point of leg i at height y. Legs 0 to 3 go round the square in order, so i
        // and i + 1 share a side. Half the width shrinks from 1.6 m at the foot to 0.25 m at the
        // top: with a height of 11 it is 0.925 at y = 5.5. The height must not be 0, as y is
        // divided by it.
        var tower = new Prop();
        Vector3 Leg(int i, float y) =>
            new(
                (i is 0 or 3 ? -1f : 1f) * Numbers.LerpFree(1.6f, 0.25f, y / height),
                y,
                (i < 2 ? -1f : 1f) * Numbers.LerpFree(1.6f, 0.25f, y / height)
            );
        for (int i = 0; i < 4; i++)
        {
            int next = (i + 1) % 4;
            tower.Add(kit.Rod(Leg(i, 0f), Leg(i, height), 0.06f, any), LevelMaterials.Iron, tin);
            // Each bay is 2.4 m high and gets one diagonal and one level bar on this side. The
            // loop stops 2 m below the top: a height of 11 gives bays from 0, 2.4, 4.8 and 7.2.
            for (float y = 0f; y < height - 2f; y += 2.4f)
            {
                tower.Add(kit.Rod(Leg(i, y), Leg(next, y + 2.4f), 0.025f, any), LevelMaterials.Iron, tin);
                tower.Add(kit.Rod(Leg(i, y + 2.4f), Leg(next, y + 2.4f), 0.035f, any), LevelMaterials.Iron, tin);
            }
        }
        tower.Add(kit.Rod(new(0f, height, -0.5f), new(0f, height, 2.8f), 0.06f, any), LevelMaterials.Iron, tin);
        // The vane is drawn in x and y; the turn points its x along +z, so the wide edge trails.
        // It sits on the +z end of the shaft and leaves the -z end to the wheel.
        tower.Add(
            kit.Extruded(Outline.Of((-0.5f, -0.7f), (0.9f, -1f), (0.9f, 1f), (-0.5f, 0.7f)), 0.04f, any)
                .Turn(0f, -90f, 0f)
                .Move(0f, height, 3f),
            LevelMaterials.Boards,
            barnRed,
            1.5f
        );
        return tower;
    }

    /// <summary>The wheel of a wind pump, which turns about z.</summary>
    public static Prop WindWheel()
    {
        // The hub is centred on the origin, so that a spin about z turns the wheel in place.
        var wheel = new Prop().Add(kit.Drum(0.16f, 0.3f, any).Move(0f, 0f, -0.15f), LevelMaterials.Iron, tin);
        var blades = new Shape();
        for (int i = 0; i < 16; i++)
        {
            // The blade is pitched about its own long axis while it still stands upright, and only
            // then turned to its place round the hub. In the other order the pitch would differ
            // from blade to blade. Sixteen steps of 22.5 degrees fill the circle.
            var blade = kit.Extruded(
                    Outline.Of((-0.13f, 0.55f), (0.13f, 0.55f), (0.3f, 1.9f), (-0.3f, 1.9f)),
                    0.02f,
                    any
                )
                .Turn(0f, 28f, 0f);
            blades.Join(blade.Turn(0f, 0f, i * 22.5f));
        }
        // The rims cross the blades, which reach from 0.55 to 1.9 m. The route is closed, so its
        // 24 points don't repeat the first.
        var rims = new Shape();
        foreach (float radius in (float[])[0.75f, 1.6f])
            rims.Join(
                kit.Tube(
                    new Route(
                        Enumerable
                            .Range(0, 24)
                            .Select(i => new Vector3(
                                MathF.Cos(i * MathF.Tau / 24f) * radius,
                                MathF.Sin(i * MathF.Tau / 24f) * radius,
                                0f
                            )),
                        isClosed: true
                    ),
                    0.02f,
                    any
                )
            );
        return wheel.Add(blades, LevelMaterials.Iron, Color.Hex(0xCFCFC9), 2f).Add(rims, LevelMaterials.Iron, tin);
    }

    /// <summary>
    /// The roof is turned with four sides, which makes a pyramid. The turn of 45 degrees sets its
    /// edges parallel to the box; they then lie 0.92 m from the middle and overhang the box's 0.75.
    /// </summary>
    private static Prop Cupola() =>
        new Prop()
            .Add(Box(0f, 0.8f, 0f, 1.5f, 1.8f, 1.5f), LevelMaterials.Boards, cream, 1.5f)
            .Add(
                Upright(kit.Turned(Outline.Line((0f, 1.6f), (1.3f, 1.6f), (0f, 2.7f)), any, 4)).Turn(0f, 45f, 0f),
                LevelMaterials.Iron,
                tin,
                1.5f
            )
            .Add(kit.Rod(new(0f, 2.6f, 0f), new(0f, 3.7f, 0f), 0.03f, any), LevelMaterials.Iron, dark);

    // A door that faces -x, with the middle of its foot at the origin.
    private static Prop Door(float width, float height)
    {
        var door = new Prop().Add(
            Box(-0.05f, height / 2f, 0f, 0.1f, height, width),
            LevelMaterials.Boards,
            barnRed * 0.85f,
            2f
        );
        float w = width / 2f;
        // Each entry is a beam from one (y, z) to another: three uprights, a bottom and a top
        // rail, and a cross in each half. They lie at x = -0.12, just in front of the panel's face
        // at -0.1.
        foreach (
            var (fromY, fromZ, toY, toZ) in ((float, float, float, float)[])
                [
                    (0.1f, -w, height, -w),
                    (0.1f, w, height, w),
                    (0.1f, 0f, height, 0f),
                    (0.1f, -w, 0.1f, w),
                    (height, -w, height, w),
                    (0.1f, -w, height, 0f),
                    (height, -w, 0.1f, 0f),
                    (0.1f, 0f, height, w),
                    (height, 0f, 0.1f, w),
                ]
        )
            door.Add(Beam(new(-0.12f, fromY, fromZ), new(-0.12f, toY, toZ), 0.15f), LevelMaterials.Boards, cream, 2f);
        return door;
    }

    /// <summary>
    /// Faces -x with the middle of its foot at the origin, as Door does, so the y of a window is
    /// that of its sill. A lit pane differs only in material and colour.
    /// </summary>
    private static Prop Window(float width, float height, bool isLit = false)
    {
        var window = new Prop().Add(
            Box(-0.03f, height / 2f, 0f, 0.06f, height, width),
            isLit ? LevelMaterials.Glow : LevelMaterials.Paint,
            isLit ? warmPane : Color.Hex(0x2A2E33),
            1f
        );
        // The middle bar is thinner than the frame. The exact comparison holds because both sides
        // compute the same height / 2f.
        foreach (float y in (float[])[0f, height / 2f, height])
            window.Add(
                Box(-0.07f, y, 0f, 0.08f, y == height / 2f ? 0.05f : 0.12f, width + 0.2f),
                LevelMaterials.Boards,
                cream,
                1f
            );
        foreach (float z in (float[])[-width / 2f, 0f, width / 2f])
            window.Add(
                Box(-0.07f, height / 2f, z, 0.08f, height, z == 0f ? 0.05f : 0.12f),
                LevelMaterials.Boards,
                cream,
                1f
            );
        return window;
    }
}
