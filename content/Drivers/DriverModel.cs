/*
 * Builds the driver as a tree of parts, whose names and nesting DriverContent relies on for its
 * bones and its finger animation. Make starts with the hips, hangs the spine and the legs on them,
 * and the head and the arms on the spine. Along a limb each part points down its own z axis, and
 * the next joint sits at the end of that length. The kit decides how fine the shapes are and
 * whether the fingers can move.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Trucks;

namespace FOZ.Content.Drivers;

/// <summary>
/// The driver in racing suit and helmet, seated, with the hips at the origin. Every bone is a separate solid, except
/// for the fingers of the plainer form; balls at the joints hide the gaps.
/// </summary>
internal static class DriverModel
{
    public const string Spine = "Spine",
        Head = "Head",
        Eyes = "Eyes";
    /// <summary>
    /// Endings that follow "Left" or "Right", as in "LeftArm". DriverContent puts the names
    /// together in the same way, so both places have to agree on the two prefixes.
    /// </summary>
    public const string Arm = "Arm",
        Forearm = "Forearm",
        Hand = "Hand",
        Fingers = "Fingers",
        Thigh = "Thigh",
        Shin = "Shin",
        Foot = "Foot";

    private static readonly Finish suit = Metals.Cloth,
        lacquer = Metals.Red,
        trim = Metals.Frame,
        dark = Metals.Leather;

    public static Part Make(ModelKit kit)
    {
        var driver = new Part("Driver", shape: Egg(kit, 0.19f, 0.11f, 0.14f, suit).Move(0f, 0.07f, 0.03f));
        Part spine = driver.Add(Spine, new Vector3(0f, 0.1f, 0.02f), Rotations.Euler(-3f, 0f, 0f), Chest(kit));
        // The camera in the cab looks from above the helmet, or the tallest engine would hide the road. The truck's
        // roof isn't drawn for it.
        var head = new Part(Head, new Vector3(0f, 0.53f, 0.01f), shape: Helmet(kit))
        {
            Layer = LayerTable.ThirdPersonOnly,
        };
        // A joint without a shape. It lies 0.53 above the head's origin, while the helmet's shell
        // ends at 0.11 + 0.135 = 0.245, so the view starts about 0.285 above the helmet.
        head.Add(Eyes, new Vector3(0f, 0.53f, -0.15f), Rotations.Euler(13f, 0f, 0f));
        spine.Children.Add(head);
        // The side is the sign of x. It also mirrors the turns of the hands and thighs, so one set
        // of numbers serves both sides.
        foreach (var (name, side) in ((string, float)[])[("Left", -1f), ("Right", 1f)])
        {
            // Arms hang on the spine and lean with it; legs hang on the hips and don't.
            AddArm(kit, spine, name, side);
            AddLeg(kit, driver, name, side);
        }
        return driver;
    }

    private static Shape Chest(ModelKit kit)
    {
        // Pairs of radius and height. Both ends have radius 0, which closes the solid.
        var outline = Outline.Line(
            (0f, -0.04f),
            (0.165f, -0.02f),
            (0.17f, 0.04f),
            (0.17f, 0.08f),
            (0.185f, 0.2f),
            (0.2f, 0.27f),
            (0.205f, 0.32f),
            (0.21f, 0.39f),
            (0.18f, 0.45f),
            (0.08f, 0.49f),
            (0f, 0.49f)
        );
        // Made upright before it is painted, because the bands are chosen by y. Their limits are
        // heights from the outline: the faces between 0.04 and 0.08 have their middles near 0.06
        // and become the belt. Move the outline's points and the limits together.
        Shape chest = kit.Turned(outline, suit, kit.Count(20))
            .Upright()
            .Scale(1f, 1f, 0.62f)
            .Paint(dark, (middle, _) => middle.Y is > 0.04f and < 0.08f)
            .Paint(trim, (middle, _) => middle.Y is > 0.27f and < 0.32f);
        // Runs just outside the flattened chest. At height 0.03 and x = 0.02 the chest reaches z ≈
        // 0.104 and the strap lies at 0.108; a wider or deeper chest would swallow it.
        var strap = Route.Smooth(
            4,
            new(0.02f, 0.03f, 0.108f),
            new(0.06f, 0.22f, 0.117f),
            new(0.085f, 0.39f, 0.122f),
            new(0.095f, 0.47f, 0.06f),
            new(0.095f, 0.485f, -0.02f),
            new(0.09f, 0.46f, -0.16f)
        );
        return chest.Join(
            kit.Swept(Outline.Box(0.008f, 0.05f), strap, Metals.Black, up: Vector3.UnitX).BothSides(),
            kit.Drum(0.035f, 0.02f, Metals.Aluminium).Move(0f, 0.05f, 0.102f),
            Egg(kit, 0.105f, 0.04f, 0.1f, dark).Move(0f, 0.5f, 0.005f)
        );
    }

    private static Shape Helmet(ModelKit kit)
    {
        // Painted while it is still a ball of radius 1, so the limits are shares of the radius.
        // The visor's ±0.26 becomes ±0.035 once y is scaled by 0.135.
        Shape shell = kit.Ball(1f, trim, kit.IsFinest ? 24 : 16)
            .Upright()
            .Paint(lacquer, (middle, _) => middle.Y > 0.8f)
            .Paint(dark, (middle, _) => middle.Y < -0.7f)
            .Paint(Metals.Glass, (middle, _) => middle.Z > 0.25f && middle.Y is > -0.26f and < 0.26f)
            .Scale(0.125f, 0.135f, 0.145f);
        return shell
            .Join(
                Egg(kit, 0.105f, 0.05f, 0.115f, trim).Move(0f, -0.078f, 0.04f),
                Egg(kit, 0.105f, 0.01f, 0.11f, lacquer).Turn(-10f, 0f, 0f).Move(0f, 0.06f, 0.095f)
            )
            .Move(0f, 0.11f, 0.015f);
    }

    // A hand's origin lies inside the rim that it holds: x points along the column to the driver, y away from the hub.
    private static void AddArm(ModelKit kit, Part spine, string name, float side)
    {
        // Distances from joint to joint. The arm's sleeve is as long as the first; the forearm's
        // ends 0.1 early, and the glove's cuff, which starts at 0.39 - 0.125 = 0.265, covers its
        // end.
        const float upper = 0.35f,
            lower = 0.39f;
        Part arm = spine.Add(
            name + Arm,
            new Vector3(side * 0.2f, 0.39f, 0.01f),
            Rotations.Euler(35f, 0f, 0f),
            Bone(kit, upper, 0.068f, 0.052f)
        );
        Part forearm = arm.Add(
            name + Forearm,
            Vector3.UnitZ * upper,
            Rotations.Euler(-40f, 0f, 0f),
            Bone(kit, lower - 0.1f, 0.053f, 0.038f)
                .Join(
                    kit.Turned(Outline.Line((0f, 0f), (0.048f, 0f), (0.033f, 0.09f), (0f, 0.1f)), dark)
                        .Move(0f, 0f, lower - 0.125f)
                )
        );
        Shape palm = Egg(kit, 0.05f, 0.034f, 0.046f, dark).Move(0.022f, 0.012f, 0f);
        Part hand = forearm.Add(
            name + Hand,
            Vector3.UnitZ * lower,
            Rotations.Euler(0f, 90f, 0f) * Rotations.Euler(side * 90f, 0f, 0f),
            palm
        );
        // Starts at the origin, which is the knuckle, so that turning the part opens the finger
        // from there.
        Shape finger = kit.Tube(
            Route.Smooth(3, default, new(-0.028f, -0.008f, 0f), new(-0.034f, -0.035f, 0f), new(-0.012f, -0.056f, 0f)),
            0.011f,
            dark
        );
        var fingers = new Shape();
        // Each finger is a copy, so that the moves don't add up. They lie at z = -0.0315, -0.0105,
        // 0.0105 and 0.0315, evenly about the middle of the hand.
        for (int i = 0; i < 4; i++)
            fingers.Join(finger.Clone().Move(0f, 0f, (i - 1.5f) * 0.021f));
        var knuckles = new Vector3(0.005f, 0.03f, 0f);
        // The hand already holds this palm, so the fingers have to be joined to that very shape;
        // the result of Join isn't used.
        if (!kit.IsFinest)
            palm.Join(fingers.Move(knuckles)); // always closed
        // The part is added in both forms, if need be without a shape, so that the path of the
        // grip animation leads to a bone in either.
        hand.Add(name + Fingers, knuckles, shape: kit.IsFinest ? fingers : null);
    }

    // A foot's origin is its ball, which rests on the pedal.
    private static void AddLeg(ModelKit kit, Part hips, string name, float side)
    {
        const float upper = 0.55f,
            lower = 0.6f;
        // The turns about x down the leg cancel out: -10 + 45 - 35 = 0. Changing one of them tips
        // the foot unless another makes up for it.
        Part thigh = hips.Add(
            name + Thigh,
            new Vector3(side * 0.1f, 0.08f, 0.06f),
            Rotations.Euler(-10f, side * 10f, 0f),
            Bone(kit, upper, 0.092f, 0.066f)
        );
        Part shin = thigh.Add(
            name + Shin,
            Vector3.UnitZ * upper,
            Rotations.Euler(45f, 0f, 0f),
            Bone(kit, lower - 0.06f, 0.067f, 0.045f)
        );
        shin.Add(
            name + Foot,
            Vector3.UnitZ * lower,
            Rotations.Euler(-35f, 0f, 0f),
            Egg(kit, 0.052f, 0.135f, 0.05f, dark).Turn(20f, 0f, 0f).Move(0f, 0.04f, -0.02f)
        );
    }

    /// <summary>A sleeve or a trouser leg along z, round at both ends.</summary>
    private static Shape Bone(ModelKit kit, float length, float from, float to) =>
        kit.Turned(
                Outline.Line(
                    (0f, -from),
                    (from * 0.5f, -from * 0.87f),
                    (from * 0.87f, -from * 0.5f),
                    (from, 0f),
                    (from * 0.98f, length * 0.35f),
                    (to, length),
                    (to * 0.7f, length + to * 0.7f),
                    (0f, length + to)
                ),
                suit,
                kit.Count(12)
            )
            .Paint(trim, (middle, normal) => middle.Z > 0f && middle.Z < length && normal.Y > 0.9f);

    private static Shape Egg(ModelKit kit, float x, float y, float z, Finish finish) =>
        kit.Ball(1f, finish, kit.IsFinest ? 14 : 8).Upright().Scale(x, y, z);
}
