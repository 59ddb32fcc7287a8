/*
 * Builds the shapes that protect a truck's ends: bumpers in three styles with their fittings, mud
 * flaps, and a bull bar. Front and Rear choose a body by style and join hooks and extras to it
 * unless the kit's level is 2. All rear pieces are placed with positive z pointing away from the
 * truck, and a half turn at the end of Rear takes them to the back. Bullbar stands apart: it
 * returns a Part measured from its own mount instead of from the truck.
 */
using System;
using System.Linq;
using System.Numerics;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Bumpers, mud flaps and bull bars. All are built for the front; those of the rear are then turned round.
/// </summary>
public static class BumperModels
{
    /// <summary>
    /// The distances from the truck's middle at which bumpers are built; each body moves them to its own ends.
    /// </summary>
    public const float FrontZ = 2.78f,
        RearZ = 2.72f;

    /// <summary>
    /// The middle line of the plated bumper, from which the tubes, overriders and winch are also
    /// measured. Hooks, hoop, step and painted apron carry heights of their own, so they do not
    /// follow a change made here.
    /// </summary>
    private const float Height = 1.8f;

    /// <param name="style">Plated, painted with a winch, or bent from tubes over a skid plate.</param>
    public static Shape Front(ModelKit kit, int style)
    {
        // Whatever is not 0 or 1 becomes tubes, and the fittings below fall back in the same way,
        // whereas the skid plate asks for exactly 2.
        var shape = style switch
        {
            0 => Plated(kit, FrontZ, 1f),
            1 => Painted(kit, FrontZ, 1f),
            _ => Tubes(kit, FrontZ),
        };
        // The plate is made standing, so the turn of 48 degrees makes it face down and forward. It
        // is joined before the level is looked at, so it is there at a distance too.
        if (style == 2)
            shape.Join(SkidPlate(kit).Turn(48f, 0f, 0f).Move(0f, 1.6f, FrontZ - 0.16f));
        return kit.Level == 2
            ? shape
            : shape.Join(
                Hooks(kit, FrontZ),
                style switch
                {
                    0 => Overriders(kit),
                    1 => Winch(kit),
                    _ => Hoop(kit),
                }
            );
    }

    /// <param name="style">Plated, painted with a step, or bent from tubes.</param>
    public static Shape Rear(ModelKit kit, int style)
    {
        // The rear is a little narrower than the front at 0.97; Tubes has its widths built in and
        // takes none.
        var shape = style switch
        {
            0 => Plated(kit, RearZ, 0.97f),
            1 => Painted(kit, RearZ, 0.97f),
            _ => Tubes(kit, RearZ),
        };
        // At level 2 only the bare bumper is left.
        if (kit.Level < 2)
        {
            // The lamp is joined once at x 0.8 and mirrored, which gives one on each side.
            shape.Join(
                MudFlaps(kit),
                Hooks(kit, RearZ),
                kit.Box(0.16f, 0.06f, 0.05f, Metals.RedLamp, 0.008f).Move(0.8f, Height, RearZ + 0.005f).BothSides()
            );
            // The step's tube is drawn for one half and ends at x 0, where its mirror image meets
            // it. It runs at RearZ + 0.17, just outside the mesh, which ends at RearZ + 0.16.
            if (style == 1)
                shape.Join(
                    kit.Box(0.7f, 0.025f, 0.2f, Metals.Mesh).Move(0f, 1.58f, RearZ + 0.06f),
                    kit.Tube(
                            Route.Bent(
                                0.05f,
                                kit.Count(3),
                                new(0.36f, 1.75f, RearZ),
                                new(0.36f, 1.58f, RearZ),
                                new(0.36f, 1.58f, RearZ + 0.17f),
                                new(0f, 1.58f, RearZ + 0.17f)
                            ),
                            0.02f,
                            Metals.Chrome
                        )
                        .BothSides()
                );
        }
        // This has to come last, since every piece above is placed for the front: a point at z
        // 2.72 goes to -2.72 and x changes sign. Being a turn and not a mirroring, it leaves the
        // lettering on the flaps readable.
        return shape.Turn(0f, 180f, 0f);
    }

    /// <summary>Rubber that hangs behind the wheels, with a strip of metal against the wind.</summary>
    private static Shape MudFlaps(ModelKit kit)
    {
        const float x = 0.77f,
            width = 0.5f,
            length = 0.52f;
        // The rubber is moved down by half its length so that its upper edge lies at the origin.
        // The later tilt then swings the flap about the edge from which it hangs.
        Shape flap = kit.Extruded(Outline.Box(width, length).Rounded(0.05f, kit.Count(2)), 0.012f, Metals.Rubber)
            .Move(0f, -length / 2f, 0f)
            .Join(
                kit.Box(width + 0.02f, 0.035f, 0.03f, Metals.Black, 0f).Move(0f, -0.015f, 0f),
                kit.Box(width - 0.06f, 0.03f, 0.02f, Metals.Chrome, 0.004f).Move(0f, 0.05f - length, 0.006f),
                kit.Rod(default, new(-0.28f, 0.05f, -0.42f), 0.018f, Metals.Black)
            );
        // The direction in which the label faces. A rise of 0.1 to 1 is about 6 degrees, the tilt
        // given to the flap on the next line, so change both or the label will not lie flat.
        Vector3 way = Vector3.Normalize(new(0f, 0.1f, 1f));
        var flaps = flap.Turn(-6f, 0f, 0f).Move(x, 1.73f, RearZ - 0.02f).BothSides();
        // The labels are added after BothSides, one for each side, because a mirrored label would
        // read backwards.
        foreach (int side in (int[])[1, -1])
            flaps.Join(kit.Plate(Label.Mudlark, width - 0.08f, new(x * side, 1.5f, RearZ + 0.02f), way, Vector3.UnitY));
        return flaps;
    }

    /// <summary>
    /// A bull bar, which stands on its mount in front of the bumper. Its feet reach back to the frame, since a truck may
    /// have no bumper.
    /// </summary>
    /// <param name="isForArena">Whether it is plated, with a pair of lamps.</param>
    public static Part Bullbar(ModelKit kit, bool isForArena)
    {
        Finish finish = isForArena ? Metals.Chrome : Metals.Black;
        // Only the right half is bent, from the foot at the frame up to x 0, where the mirrored
        // half closes the bar.
        var half = kit.Tube(
            Route.Bent(
                0.12f,
                kit.Count(5),
                new(0.45f, -0.24f, -0.36f),
                new(0.42f, -0.12f, 0.02f),
                new(0.42f, 0.3f, 0.1f),
                new(0.32f, 0.5f, 0.06f),
                new(0f, 0.5f, 0.06f)
            ),
            isForArena ? 0.042f : 0.03f,
            finish
        );
        // The outer loop has to begin and end on the main tube. At y 0.04 that tube has come 0.16
        // of 0.42 up its upright, so its z is 0.02 + 0.08 * 0.38, or about 0.05, as given for the
        // first point.
        half.Join(
            kit.Tube(
                Route.Bent(
                    0.1f,
                    kit.Count(4),
                    new(0.42f, 0.04f, 0.05f),
                    new(0.94f, 0.06f, 0f),
                    new(0.96f, 0.5f, -0.06f),
                    new(0.36f, 0.46f, 0.06f)
                ),
                0.024f,
                finish
            )
        );
        // Joined to the half, so that the mirroring makes the pair.
        if (isForArena)
            half.Join(Sheets.RoundLamp(kit, 0.1f, Metals.Black).Move(0.18f, 0.31f, 0.1f));
        // The crossbar already spans both sides, so it is joined after BothSides and not to the
        // half.
        return new Part(
            "Bullbar",
            shape: half.BothSides().Join(kit.Rod(new(-0.42f, 0.2f, 0.08f), new(0.42f, 0.2f, 0.08f), 0.026f, finish))
        );
    }

    /// <summary>The line of a bumper, which wraps round the corners.</summary>
    private static Route Line(ModelKit kit, float y, float z, float width) =>
        Route.Bent(
            0.16f,
            kit.Count(5),
            new(-1.05f * width, y, z - 0.3f),
            new(-1.02f * width, y, z - 0.03f),
            new(-0.5f, y, z),
            new(0.5f, y, z),
            new(1.02f * width, y, z - 0.03f),
            new(1.05f * width, y, z - 0.3f)
        );

    /// <summary>
    /// Width acts through Line, which scales only the outer points and leaves the straight piece
    /// between -0.5 and 0.5 alone. At 0.97 the ends come in from 1.05 to about 1.02.
    /// </summary>
    private static Shape Plated(ModelKit kit, float z, float width) =>
        kit.Swept(
            Outline.Of(
                (0.03f, 0.1f),
                (-0.005f, 0.095f),
                (-0.04f, 0.04f),
                (-0.055f, -0.025f),
                (-0.04f, -0.075f),
                (0.03f, -0.1f)
            ),
            Line(kit, Height, z, width),
            Metals.Chrome
        );

    /// <summary>
    /// The struts join the rails at x 0.4 and 0.34, inside the straight piece of both lines, so
    /// their ends can simply repeat each rail's y and z. Beyond 0.5 the rails curve back and the
    /// struts would miss them.
    /// </summary>
    private static Shape Tubes(ModelKit kit, float z) =>
        kit.Tube(Line(kit, Height + 0.05f, z, 0.97f), 0.042f, Metals.Black)
            .Join(
                kit.Tube(Line(kit, Height - 0.09f, z - 0.03f, 0.85f), 0.034f, Metals.Black),
                kit.Rod(new(0.4f, Height + 0.05f, z), new(0.34f, Height - 0.09f, z - 0.03f), 0.024f, Metals.Black)
                    .BothSides()
            );

    /// <summary>
    /// Taller than the plated profile: they reach from 1.675 to 1.945, the bumper only from 1.7 to
    /// 1.9, so they show above and below it.
    /// </summary>
    private static Shape Overriders(ModelKit kit) =>
        kit.Box(0.07f, 0.27f, 0.08f, Metals.Chrome, 0.02f).Move(0.4f, Height + 0.01f, FrontZ + 0.03f).BothSides();

    /// <summary>A deep apron that bulges in the middle and tucks under.</summary>
    private static Shape Painted(ModelKit kit, float z, float width)
    {
        // Here u runs from side to side and v from the lower edge to the upper, and the function
        // gives the point for each pair.
        var surface = ModelKit.Surface(
            kit.Count(20, 8),
            kit.Count(6, 2),
            (u, v) =>
            {
                // More of the columns lie in the corners than between them.
                float across = MathF.Sin((0.5f - u) * MathF.PI),
                    tuck = MathF.Pow(MathF.Abs(v * 2f - 1.15f), 3f);
                // The tuck is zero at v 0.575, where the apron bulges most. At the lower edge it
                // is 1.15 cubed, about 1.52, which draws the edge back by 0.14; at the upper edge
                // it is 0.61, or 0.055 back. The fourth power keeps the middle nearly flat and
                // bends the ends: 0.02 back at u 0.25, but 0.34 at u 0.
                return new Vector3(
                    across * (1.06f * width - 0.03f * tuck),
                    1.66f + 0.25f * v,
                    z + 0.045f - 0.09f * tuck - 0.34f * MathF.Pow(MathF.Abs(u * 2f - 1f), 4f)
                );
            },
            Finish.Paint
        );
        return surface.Pressed(kit);
    }

    /// <summary>The tow hooks, with the arms that reach back to the frame.</summary>
    private static Shape Hooks(ModelKit kit, float z) =>
        kit.Tube(
                Route.Bent(
                    0.03f,
                    3,
                    new(0.585f, 1.76f, z - 0.02f),
                    new(0.585f, 1.76f, z + 0.11f),
                    new(0.655f, 1.76f, z + 0.11f),
                    new(0.655f, 1.76f, z - 0.02f)
                ),
                0.012f,
                Metals.Red
            )
            .Join(kit.Box(0.07f, 0.12f, 0.36f, Metals.Black).Move(0.46f, 1.72f, z - 0.24f))
            .BothSides();

    /// <summary>A plate that is stiffened by ribs, lightened by holes, and bolted on at its edges.</summary>
    private static Shape SkidPlate(ModelKit kit)
    {
        // Moved back by half its thickness, so the outer face lies at z 0.008, from which ribs and
        // rings are set.
        Shape plate = kit.Extruded(
                Outline
                    .Of((-0.34f, -0.21f), (0.34f, -0.21f), (0.42f, 0.21f), (-0.42f, 0.21f))
                    .Rounded(0.05f, kit.Count(2)),
                0.016f,
                Metals.Black,
                0.005f
            )
            .Move(0f, 0f, -0.008f);
        if (kit.Level == 2)
            return plate;
        // Five ribs, at x 0, 0.145 and 0.29 to either side.
        for (int rib = -2; rib <= 2; rib++)
            plate.Join(kit.Box(0.035f, 0.34f, 0.03f, Metals.Loud, 0.008f).Move(rib * 0.145f, 0f, 0.008f));
        // Two rows of four rings, each midway between ribs. Dividing whole numbers picks the row:
        // hole 6 gives column 2, so x 0.0725, and row 1, so y 0.1. Without trinkets the loop does
        // not start.
        for (int hole = 0; kit.HasTrinkets && hole < 8; hole++)
            plate.Join(
                kit.Turned(
                        Outline.Of((0.026f, 0f), (0.036f, 0f), (0.036f, 0.006f), (0.026f, 0.006f)),
                        Metals.Chrome,
                        10
                    )
                    .Move((hole % 4 - 1.5f) * 0.145f, hole / 4 * 0.2f - 0.1f, 0.006f)
            );
        return plate;
    }

    /// <summary>
    /// Its ends lie within the upper tube, whose middle is at y 1.85, so that no open end shows.
    /// </summary>
    private static Shape Hoop(ModelKit kit) =>
        kit.Tube(
            Route.Bent(
                0.12f,
                kit.Count(6),
                new(-0.52f, 1.84f, FrontZ - 0.02f),
                new(-0.46f, 2.04f, FrontZ + 0.04f),
                new(0.46f, 2.04f, FrontZ + 0.04f),
                new(0.52f, 1.84f, FrontZ - 0.02f)
            ),
            0.028f,
            Metals.Black
        );

    /// <summary>
    /// Measured from FrontZ, and thus for the front only. The housings reach down to 1.89, a little
    /// below the painted apron's upper edge at 1.91, so the winch does not float.
    /// </summary>
    private static Shape Winch(ModelKit kit)
    {
        // At the finest level 21 points alternate between radius 0.05 and 0.057, which gives the
        // ridges of a wound rope. Otherwise two points do, at -0.15 and 1 * 0.3 - 0.15 = 0.15, so
        // the drum is equally long either way.
        var drum = kit.Turned(
            Outline.Line([
                (0f, -0.15f),
                .. Enumerable
                    .Range(0, kit.IsFinest ? 21 : 2)
                    .Select(turn =>
                        (0.05f + turn % 2 * 0.007f, kit.IsFinest ? turn * 0.015f - 0.15f : turn * 0.3f - 0.15f)
                    ),
                (0f, 0.15f),
            ]),
            Metals.Steel,
            10
        );
        // The drum is turned about z and must be laid across the truck before it is joined to its
        // housings, which are turned by themselves.
        var shape = drum.Turn(0f, 90f, 0f)
            .Join(kit.Drum(0.07f, 0.13f, Metals.Black, 0.012f).Turn(0f, 90f, 0f).Move(0.145f, 0f, 0f).BothSides())
            .Move(0f, 1.96f, FrontZ + 0.02f);
        shape.Join(kit.Box(0.32f, 0.08f, 0.03f, Metals.Chrome, 0.012f).Move(0f, Height, FrontZ + 0.05f));
        // The rope begins at the middle of the chrome plate and curls at its end into an open
        // hook.
        return shape.Join(
            kit.Tube(
                Route.Smooth(
                    kit.Count(3),
                    new(0f, Height, FrontZ + 0.05f),
                    new(0f, 1.76f, FrontZ + 0.1f),
                    new(0.035f, 1.68f, FrontZ + 0.1f),
                    new(0f, 1.64f, FrontZ + 0.1f),
                    new(-0.035f, 1.69f, FrontZ + 0.1f)
                ),
                0.013f,
                Metals.Red
            )
        );
    }
}
