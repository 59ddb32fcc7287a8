/*
 * Builds engine and gearbox parts out of primitives that a ModelKit supplies and joins into one
 * shape per part. The block is left to BlockModel; the other parts are made here. Sizes come from
 * EngineForm, so a rocker cover or sump follows the cylinder count and mount, while the gearbox
 * has fixed sizes and its own origin. Nothing is kept between calls: kit and form go in, a new
 * Part comes out. The kit's level thins the work, since plates and flanges need a level below 2
 * and bolts or plugs often need HasTrinkets.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.EngineForm;

namespace FOZ.Content.Trucks;

/// <summary>The block, its rocker covers, its sump and its gearbox. Grades count from 0, the cheapest.</summary>
public static class EngineModels
{
    public static Part Block(ModelKit kit, EngineForm form, int grade) => new BlockModel(kit, form, grade).Make();

    /// <param name="grade">
    /// Pressed from sheet, cast, cast with fins, milled and dyed, or milled and bolted all round.
    /// </param>
    public static Part Rocker(ModelKit kit, EngineForm form, int grade)
    {
        // The cover is built upright round the origin, running from -end to end, and is moved onto
        // the engine only near the end of the method. A V8 is 0.62 long, so its cover is 0.58 and
        // end is 0.29. The top rises by 0.007 per grade, from 0.055 to 0.083 at grade 4.
        float half = form.HeadWidth / 2f - 0.008f,
            length = form.Length - 0.04f,
            top = 0.055f + 0.007f * grade,
            end = length / 2f;
        Finish finish = Metals.OfStage(grade);
        // The section runs anticlockwise from the left foot and narrows towards the top, by 0.024
        // on each side. The X values follow half, so the wide heads of mount B get a broader cover
        // with the same shoulders.
        var section = Outline.Of(
            (-half, 0f),
            (half, 0f),
            (half - 0.008f, top * 0.7f),
            (half - 0.024f, top),
            (0.024f - half, top),
            (0.008f - half, top * 0.7f)
        );
        // Sheet and cast covers, grades 0 to 2, get rounded corners, while milled ones keep their
        // edges with a slightly larger bevel. The extrusion starts at z 0, so moving it back by
        // end centres it.
        var cover = kit.Extruded(
                grade < 3 ? section.Rounded(0.02f, 3) : section,
                length,
                finish,
                grade > 2 ? 0.01f : 0.008f
            )
            .Move(0f, 0f, -end);
        if (kit.Level < 2)
        {
            // The flange stands out 0.01 beyond the cover on either side, and its top at 0.0085 is
            // about the height at which the bolts below are set.
            cover.Join(
                kit.Box(half * 2f + 0.02f, 0.009f, length + 0.012f, grade == 0 ? Metals.Steel : Metals.Chrome, 0f)
                    .Move(0f, 0.004f, 0f)
            );
            cover.Join(
                kit.Turned(
                        Outline.Line(
                            (0f, 0f),
                            (0.017f, 0f),
                            (0.017f, 0.02f),
                            (0.026f, 0.022f),
                            (0.026f, 0.04f),
                            (0.02f, 0.046f),
                            (0f, 0.046f)
                        ),
                        grade > 2 ? Metals.Red : Metals.Chrome
                    )
                    .Upright()
                    .Move(0f, top - 0.004f, 0.035f - end)
            ); // where the oil goes in
            // The raised panel leaves the rear 0.1 of the cover free for the oil cap, which
            // reaches only to 0.061 from that end. This is why it is 0.14 shorter than the cover
            // and shifted 0.03 forward.
            if (grade == 0)
                cover.Join(kit.Box(half, 0.01f, length - 0.14f, finish, 0.005f).Move(0f, top, 0.03f));
            // The grade is tested in the loop's condition, so other grades run it zero times.
            // Seven fins spread evenly across the top; with the narrow heads half is 0.077, which
            // puts the outermost at 0.047 on either side.
            for (int fin = -3; grade == 2 && fin <= 3; fin++)
                cover.Join(
                    kit.Box(0.006f, 0.018f, length - 0.14f, Metals.Aluminium, 0.002f)
                        .Move(fin * (half - 0.03f) / 3f, top + 0.005f, 0.03f)
                );
            if (grade == 3)
                cover.Join(kit.Box(half, 0.01f, length - 0.14f, Metals.Black, 0.003f).Move(0f, top, 0.03f));
            if (grade > 2) // a breather with its filter
                cover.Join(
                    kit.Turned(
                            Outline.Line(
                                (0f, 0f),
                                (0.012f, 0f),
                                (0.012f, 0.02f),
                                (0.03f, 0.024f),
                                (0.025f, 0.07f),
                                (0f, 0.07f)
                            ),
                            Metals.Mesh
                        )
                        .Upright()
                        .Move(0f, top, end - 0.04f),
                    kit.Drum(0.027f, 0.008f, Metals.Chrome).Upright().Move(0f, top + 0.068f, end - 0.04f)
                );
        }
        // Bolts for the right edge only; the join below adds the same row with X negated. A V8 has
        // 4 per edge, or 9 at grade 4, where they are also thinner to suit the closer spacing.
        Vector3[] edge =
        [
            .. Fittings.Row(
                new(half - 0.002f, 0.008f, 0.025f - end),
                new(half - 0.002f, 0.008f, end - 0.025f),
                grade > 3 ? form.PerBank * 2 + 1 : form.PerBank
            ),
        ];
        cover.Join(
            kit.Bolts(
                grade > 3 ? 0.008f : 0.01f,
                grade > 3 ? Metals.Copper : Metals.Chrome,
                Vector3.UnitY,
                [.. edge, .. edge.Select(bolt => bolt with { X = -bolt.X })]
            )
        );
        // ZOf gives places on the engine, but the cover is still centred on the origin, so Middle
        // is taken off here and comes back when the whole cover is moved. Front cylinder of a V8:
        // 0.20625 - 0 = 0.20625; of a V4, whose middle is 0.1375: 0.06875.
        for (int cylinder = 0; form.Mount == BlockMount.B && kit.HasTrinkets && cylinder < form.PerBank; cylinder++)
        {
            // The wide heads have their spark plugs on top.
            float z = form.ZOf(cylinder) - form.Middle,
                x = half * 0.72f;
            // The boot sinks 0.006 into the cover to leave no gap. Its lead starts at the boot,
            // goes outwards over the shoulder and ends beside the foot of the cover, clear of
            // half.
            cover.Join(
                kit.Turned(
                        Outline.Line(
                            (0f, 0f),
                            (0.02f, 0f),
                            (0.02f, 0.008f),
                            (0.012f, 0.01f),
                            (0.01f, 0.034f),
                            (0f, 0.034f)
                        ),
                        Metals.Rubber,
                        8
                    )
                    .Upright()
                    .Move(x, top - 0.006f, z),
                kit.Tube(
                    Route.Smooth(
                        3,
                        new(x, top + 0.024f, z),
                        new(x + 0.03f, top + 0.03f, z),
                        new(half + 0.024f, top * 0.5f, z),
                        new(half + 0.018f, 0.016f, z)
                    ),
                    0.0075f,
                    Metals.Loud
                )
            );
        }
        // The order matters: the cover is first lifted to the top of the head, sunk by 0.002, then
        // tilted about the crankshaft onto the right bank, and only then mirrored. Tilting before
        // lifting would raise it straight up instead of along the bank.
        var shape = cover.Move(0f, HeadTop - 0.002f, form.Middle).Turn(OntoBank).BothSides();
        // Finds the highest surface under the label. The panels of grades 0 and 3 are 0.01 thick
        // and centred on the top, so they add 0.005; the fins of grade 2 are 0.018 high and
        // centred 0.005 above it, so they add 0.009 + 0.005 = 0.014. As the cover sits 0.002 lower
        // than HeadTop, the label floats just clear of it.
        float high =
            HeadTop
            + top
            + (
                grade is 0 or 3 ? 0.005f
                : grade == 2 ? 0.014f
                : 0f
            );
        // Labels are joined after the mirroring and placed once per side, so that each gets its
        // own facing instead of a mirrored copy. The point is found on the right bank and its X is
        // flipped for the left. On mount B it shifts 0.025 inwards, away from the row of plugs.
        foreach (int side in (int[])[1, -1])
            shape.Join(
                kit.Plate(
                    grade switch
                    {
                        0 => Label.Zapwell,
                        1 => Label.BigBore,
                        2 => Label.Stampede,
                        3 => Label.StampedePro,
                        _ => Label.Arena,
                    },
                    form.Cylinders > 4 ? 0.24f : 0.17f,
                    OntoBank.Rotate(new(form.Mount == BlockMount.B ? -0.025f : 0f, high, form.Middle))
                        * new Vector3(side, 1f, 1f),
                    Vector3.Normalize(new(side, 1f, 0f)),
                    Vector3.Normalize(new(-side, 1f, 0f))
                )
            );
        return new Part("Rocker", shape: shape);
    }

    /// <summary>A sump, deepest at the back, where the oil runs when the truck pulls away.</summary>
    public static Part Sump(ModelKit kit, EngineForm form)
    {
        float back = form.Back + 0.01f,
            front = Front - 0.01f;
        // The outline is given as (z, y) and drawn 0.24 wide across the engine. Its points must
        // keep rising in z along the floor: on a V4, the shortest, the ramp ends at 0.2275, still
        // behind the front at 0.30.
        var shape = kit.Profile(
            Outline.Of(
                (back, -0.14f),
                (back + 0.02f, -0.29f),
                (form.Middle + 0.02f, -0.29f),
                (form.Middle + 0.09f, -0.2f),
                (front, -0.2f),
                (front, -0.14f)
            ),
            0.24f,
            Metals.Black,
            0.015f
        );
        // The wings stand out 0.06 on either side of the sump. They run from 5 to 47 percent of
        // the engine's length, which keeps them under the deep rear part for every cylinder count
        // in EngineForm.All.
        if (form.Mount == BlockMount.B) // wings for more oil
            shape.Join(
                kit.Box(0.36f, 0.07f, form.Length * 0.42f, Metals.Copper, 0.015f)
                    .Move(0f, -0.26f, back + form.Length * 0.26f)
            );
        if (kit.Level < 2)
            shape.Join(kit.Box(0.28f, 0.012f, form.Length - 0.01f, Metals.Steel).Move(0f, -0.147f, form.Middle));
        // The spacing is fixed and the number follows from the length: 11 bolts per side on a V8
        // and 6 on a V4. The turn points them sideways out of the flange's edge, and the limit
        // keeps them off the front corner.
        for (float z = form.Back + 0.03f; kit.HasTrinkets && z < Front - 0.02f; z += 0.055f)
            shape.Join(kit.Bolt(0.007f, Metals.Chrome).Turn(0f, 90f, 0f).Move(0.139f, -0.147f, z).BothSides());
        return new Part("Sump", shape: shape);
    }

    /// <summary>
    /// A gearbox, measured from the back of the block. Its last gears drop the shaft towards the transfer box.
    /// </summary>
    public static Part Gearbox(ModelKit kit, GearboxForm form)
    {
        var (grade, bell, body) = form;
        // Turned outlines are pairs of radius and z, with z 0 at the block and the gearbox
        // reaching back into negative z. The last three points fold inwards, which leaves the bell
        // hollow to a depth of 0.09, so the clutch can sit inside.
        var shape = kit.Turned(
            Outline.Line(
                (0f, -0.22f),
                (0.13f, -0.22f),
                (0.165f, -0.12f),
                (0.19f, -0.03f),
                (0.21f, -0.02f),
                (0.21f, 0f),
                (0.175f, 0f),
                (0.145f, -0.09f),
                (0f, -0.09f)
            ),
            bell
        );
        shape.Join(
            kit.Turned(
                Outline.Line((0f, -0.52f), (0.09f, -0.52f), (0.115f, -0.48f), (0.125f, -0.2f), (0f, -0.2f)),
                body
            )
        );
        // The housing of the last gears fills z from -0.59 to -0.50 and so overlaps the end of the
        // body at -0.52. It hangs down to -0.27 to enclose the lowered shaft.
        shape.Join(
            kit.Extruded(
                    Outline
                        .Of((-0.07f, -0.27f), (0.07f, -0.27f), (0.1f, 0.08f), (-0.1f, 0.08f))
                        .Rounded(0.06f, kit.Steps(0.06f)),
                    0.09f,
                    bell,
                    0.008f
                )
                .Move(0f, 0f, -0.59f)
        );
        if (kit.Level < 2) // the pan below, a turret above for the stick, and a lid on either side
            shape.Join(
                kit.Box(0.22f, 0.05f, 0.24f, grade >= 3 ? Metals.Copper : Metals.Steel, 0.008f)
                    .Move(0f, -0.125f, -0.35f),
                kit.Box(0.13f, 0.05f, 0.17f, body, 0.012f).Move(0f, 0.115f, -0.36f),
                kit.Drum(0.04f, 0.035f, Metals.Chrome).Upright().Move(0f, 0.135f, -0.36f),
                kit.Box(0.03f, 0.12f, 0.2f, grade == 0 ? Metals.Iron : Metals.Chrome, 0.008f)
                    .Move(0.112f, 0.01f, -0.35f)
                    .BothSides()
            );
        if (kit.HasTrinkets)
            AddGearboxDetails(kit, shape, bell, grade);
        var gearbox = new Part("Gearbox", shape: shape);
        // The shaft leaves 0.2 below the crankshaft's axis. The pivot lies on the rear face of the
        // housing and the connector 0.06 behind it, so both must move along if that housing does.
        gearbox.Add("DriveshaftPivot", new(0f, -0.2f, -0.59f));
        gearbox.Add("TransferBoxConnector", new(0f, -0.2f, -0.65f));
        return gearbox;
    }

    /// <summary>
    /// Adds to the given shape in place, in the coordinates of the gearbox. Positions are written
    /// out to match the surfaces built by the caller, so a change to the bell, body or lids there
    /// has to be followed here.
    /// </summary>
    private static void AddGearboxDetails(ModelKit kit, Shape shape, Finish bell, int grade)
    {
        // The clutch in its bell: a cover held by a ring of bolts, and the fingers that open it.
        shape.Join(
            kit.Turned(
                Outline.Line(
                    (0f, -0.09f),
                    (0.14f, -0.09f),
                    (0.14f, -0.06f),
                    (0.11f, -0.045f),
                    (0.05f, -0.05f),
                    (0f, -0.05f)
                ),
                grade > 1 ? Metals.Copper : Metals.Iron
            ),
            ModelKit.Ring(kit.Box(0.05f, 0.014f, 0.006f, Metals.Steel, 0f).Move(0.055f, 0f, -0.044f), 8),
            ModelKit.Ring(kit.Bolt(0.009f, Metals.Steel).Move(0.122f, 0f, -0.051f), 6),
            kit.Rod(new(0f, 0f, -0.06f), new(0f, 0f, 0.04f), 0.018f, Metals.Chrome)
        );
        // Each web is tilted by 14 degrees to follow the slope of the bell, moved out to its wall,
        // and only then turned about the shaft. The added 22.5 degrees put the webs between the
        // vertical and horizontal axes.
        for (int web = 0; web < 8; web++) // stiffen the bell
            shape.Join(
                kit.Box(0.02f, 0.012f, 0.15f, bell, 0.003f)
                    .Turn(0f, 14f, 0f)
                    .Move(0.166f, 0f, -0.105f)
                    .Turn(0f, 0f, web * 45f + 22.5f)
            );
        // Better grades have more ribs: 2 at grade 0 and 6 at grade 4, where the last lies at
        // -0.245 - 5 * 0.044 = -0.465. One more would pass -0.48, where the body narrows.
        for (int rib = 0; rib < 2 + grade; rib++)
            shape.Join(kit.Turned(Outline.Box(0.026f, 0.009f).Move(0.12f, -0.245f - rib * 0.044f), bell, 16));
        // Turned round so that the heads look backwards, on the rear of the flange that meets the
        // block.
        shape.Join(ModelKit.Ring(kit.Bolt(0.01f, Metals.Chrome).Turn(0f, 180f, 0f).Move(0.198f, 0f, -0.022f), 10));
        foreach (int side in (int[])[1, -1])
        {
            // The bolts sit on the outer face of the side lids, at 0.112 + 0.015 = 0.127, near
            // their corners; the label follows 0.002 further out.
            shape.Join(
                kit.Bolts(
                    0.008f,
                    Metals.Steel,
                    Vector3.UnitX * side,
                    new(side * 0.127f, 0.055f, -0.265f),
                    new(side * 0.127f, 0.055f, -0.435f),
                    new(side * 0.127f, -0.035f, -0.265f),
                    new(side * 0.127f, -0.035f, -0.435f)
                )
            );
            shape.Join(
                kit.Plate(
                    grade > 2 ? Label.StampedePro
                        : grade == 2 ? Label.Stampede
                        : Label.FieldGear,
                    0.15f,
                    new(side * 0.129f, 0.01f, -0.35f),
                    Vector3.UnitX * side,
                    Vector3.UnitY
                )
            );
        }
        // Warm oil runs to a cooler and back.
        if (grade > 1)
            foreach (float z in (float[])[-0.29f, -0.41f])
                shape.Join(
                    kit.Hose(
                        0.011f,
                        true,
                        new(0.12f, -0.075f, z),
                        new(0.19f, -0.09f, z),
                        new(0.2f, -0.03f, z + 0.14f),
                        new(0.165f, 0.09f, -0.03f + z * 0.2f)
                    )
                );
    }
}
