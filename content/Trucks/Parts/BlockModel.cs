/*
 * Builds the shape of an engine block as one Part, from an EngineForm that gives the measures and
 * a grade that picks finishes and extras. Make joins crankcase, banks with heads, front drive,
 * ignition and starter, or takes a plain Lump when the kit's level is 2; either way it fills the
 * valley and adds the mounts. Bank and Head are modelled upright and leaned over afterwards, so
 * their numbers are not in the engine's own axes, where x runs right, y up and z to the front.
 * Join adds to the shape it is called on, so its result is often dropped.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.EngineForm;

namespace FOZ.Content.Trucks;

/// <summary>The block with its heads, and all that its crankshaft drives at the front.</summary>
internal sealed class BlockModel
{
    /// <summary>
    /// Deck is the top of a bank's casting, 0.008 below the foot of the head, and the gasket drawn
    /// in Head shows in that gap. BeltZ is the plane in which crank, pump and alternator turn;
    /// pulleys and belt must share it, or the belt would run beside them.
    /// </summary>
    private const float Deck = HeadFoot - 0.008f,
        BeltZ = Front + 0.028f;

    private readonly ModelKit kit;
    private readonly EngineForm form;
    /// <summary>
    /// Extras hang on thresholds, so a higher grade keeps what a lower one gained: from 1 a rib
    /// along the crankcase, from 2 the cross bolts, from 3 a third groove in the pulleys, from 4
    /// the milled look.
    /// </summary>
    private readonly int grade;
    /// <summary>
    /// Chosen together from the grade, so that the parts match wherever they are drawn. The last
    /// set serves grade 4 and whatever else is not 0 to 3. The leads' finish is shared by the plug
    /// leads in Head and by the sockets and looms in Ignition.
    /// </summary>
    private readonly Finish casting,
        heads,
        leads;

    /// <param name="grade">
    /// 0 for a farm engine's cast iron, then painted castings, up to 4 for a block that is milled from solid light
    /// metal.
    /// </param>
    public BlockModel(ModelKit kit, EngineForm form, int grade)
    {
        this.kit = kit;
        this.form = form;
        this.grade = grade;
        (casting, heads, leads) = grade switch
        {
            0 => (Metals.Iron, Metals.Rusty, Metals.Rubber),
            1 => (Metals.Loud, Metals.Iron, Metals.Black),
            2 => (Metals.Red, Metals.Aluminium, Metals.Yellow),
            3 => (Metals.BlueFitting, Metals.Aluminium, Metals.Red),
            _ => (Metals.Aluminium, Metals.Gunmetal, Metals.Loud),
        };
    }

    /// <summary>
    /// The z of each cylinder along one bank, worked out anew at each enumeration. One bank is
    /// enough, since what is placed by it is mirrored later.
    /// </summary>
    private IEnumerable<float> Cylinders => Enumerable.Range(0, form.PerBank).Select(form.ZOf);

    /// <summary>
    /// Agrees with the last set of finishes for grade 4, and also decides the form of the banks,
    /// the copper on the crankcase and the label.
    /// </summary>
    private bool IsMilled => grade > 3;

    /// <summary>
    /// Each call builds a new Part. The mounts are set from the same form as the shape, so gearbox
    /// and carburetor follow when the length or the manifold's height changes.
    /// </summary>
    public Part Make()
    {
        // A trough that widens upwards and closes the gap between the banks, up to the height at
        // which the carburetor stands. It begins 0.04 from the back and is 0.08 shorter than the
        // block, so it stops equally short at both ends.
        Shape valley = kit.Extruded(
                Outline.Of((-0.1f, 0.14f), (0.1f, 0.14f), (0.15f, ManifoldTop), (-0.15f, ManifoldTop)),
                form.Length - 0.08f,
                grade > 1 ? Metals.Aluminium : casting,
                0.01f
            )
            .Move(0f, 0f, form.Back + 0.04f);
        // Bank and head are joined first, so that one turn leans both. The turn must come before
        // BothSides: mirrored first, both copies would lean the same way instead of forming a V.
        Shape shape =
            kit.Level == 2
                ? Lump()
                : Crankcase().Join(Bank().Join(Head()).Turn(OntoBank).BothSides(), FrontDrive(), Ignition(), Starter());
        var block = new Part("Block", shape: shape.Join(valley));
        block.Add("GearBoxMount", new(0f, -0.02f, form.Back));
        block.Add("CarburetorMount", new(0f, ManifoldTop, form.Middle));
        return block;
    }

    /// <summary>
    /// Stands in for the whole engine with very few faces: one outline holds crankcase and both
    /// banks, and a box serves for each head. The heads use the same measures and the same turn as
    /// the detailed ones, so the silhouette barely shifts when the level changes.
    /// </summary>
    private Shape Lump() =>
        kit.Extruded(
                Outline.Of(
                    (-0.13f, -0.14f),
                    (0.13f, -0.14f),
                    (0.15f, 0f),
                    (0.26f, 0.13f),
                    (0.13f, 0.26f),
                    (0f, 0.18f),
                    (-0.13f, 0.26f),
                    (-0.26f, 0.13f),
                    (-0.15f, 0f)
                ),
                form.Length,
                casting
            )
            .Move(0f, 0f, form.Back)
            .Join(
                kit.Box(form.HeadWidth, HeadTop - HeadFoot, form.Length - 0.02f, heads)
                    .Move(0f, (HeadFoot + HeadTop) / 2f, form.Middle)
                    .Turn(OntoBank)
                    .BothSides()
            );

    /// <summary>
    /// Narrow at the waist, with a flange for the sump. Ribs stiffen it, more of them the more it must bear.
    /// </summary>
    private Shape Crankcase()
    {
        // The outline is drawn across the engine and extruded along z from zero, so a move to
        // form.Back puts its rear face at the back of the block.
        var shape = kit.Extruded(
                Outline.Of(
                    (-0.15f, -0.14f),
                    (0.15f, -0.14f),
                    (0.15f, -0.118f),
                    (0.132f, -0.11f),
                    (0.125f, -0.04f),
                    (0.15f, 0.04f),
                    (0.1f, 0.2f),
                    (-0.1f, 0.2f),
                    (-0.15f, 0.04f),
                    (-0.125f, -0.04f),
                    (-0.132f, -0.11f),
                    (-0.15f, -0.118f)
                ),
                form.Length,
                casting,
                0.005f
            )
            .Move(0f, 0f, form.Back);
        // From here on there is only small detail, which coarser kits do without.
        if (!kit.HasTrinkets)
            return shape;
        // Collects the details of the right side alone, so that a single BothSides at the end
        // gives the left side its copy.
        var ribs = new Shape();
        // Ribs stand 0.069 ahead of each cylinder but the first, and one near each end. Four
        // cylinders to a bank thus give 3 + 2 = 5 ribs a side. The grade does not change their
        // number but their thickness, from 0.012 at grade 0 to 0.02 at grade 4.
        foreach (float z in Cylinders.Select(z => z + 0.069f).Skip(1).Append(form.Back + 0.02f).Append(Front - 0.02f))
            ribs.Join(kit.Box(0.024f, 0.1f, 0.012f + 0.002f * grade, casting, 0.003f).Move(0.13f, -0.062f, z));
        // A rail along the block that ties the upright ribs together; plain iron of grade 0 goes
        // without.
        if (grade > 0)
            ribs.Join(
                kit.Box(0.02f, 0.012f, form.Length - 0.03f, IsMilled ? Metals.Copper : casting, 0.003f)
                    .Move(0.131f, -0.045f, form.Middle)
            );
        // Cross bolts of the main bearings, and the pads by which the engine stands in its frame.
        if (grade > 1)
            ribs.Join(
                kit.Bolts(
                    0.01f,
                    IsMilled ? Metals.Copper : Metals.Chrome,
                    Vector3.UnitX,
                    Cylinders.Select(z => new Vector3(0.134f, -0.085f, z))
                )
            );
        // The pad's outer face lies at 0.145 + 0.025 = 0.17, so bolts at 0.172 stand just proud of
        // it. Move the pad and its bolts together.
        ribs.Join(
            kit.Box(0.05f, 0.075f, 0.1f, Metals.Steel, 0.006f).Move(0.145f, -0.075f, Front - 0.11f),
            kit.Bolts(
                0.008f,
                Metals.Chrome,
                Vector3.UnitX,
                new(0.172f, -0.05f, Front - 0.14f),
                new(0.172f, -0.05f, Front - 0.08f)
            )
        );
        return shape.Join(ribs.BothSides());
    }

    /// <summary>
    /// The right bank, standing upright. A casting shows its cylinders; solid metal is milled out between them.
    /// </summary>
    private Shape Bank()
    {
        // Half the width of the bank and the height at which it begins. The foot lies below the
        // crankcase's top at 0.2, so after the turn the two bodies run into each other and leave
        // no gap.
        const float side = 0.08f,
            foot = 0.07f;
        // Boxes are centred on their origin, hence the move to halfway between foot and deck.
        var bank = kit.Box(side * 2f, Deck - foot, form.Length - 0.012f, casting, 0.006f)
            .Move(0f, (Deck + foot) / 2f, form.Middle);
        // A flange on which the head rests. Half its thickness of 0.018 is taken off, which brings
        // its top level with Deck, and it overhangs the bank by 0.015 on each side.
        bank.Join(kit.Box(0.19f, 0.018f, form.Length - 0.004f, casting, 0.004f).Move(0f, Deck - 0.009f, form.Middle));
        foreach (float z in Cylinders)
            if (IsMilled)
                bank.Join(
                    kit.Box(0.02f, Deck - foot, 0.022f, casting, 0.004f)
                        .Move(side + 0.004f, (Deck + foot) / 2f, z + 0.069f),
                    kit.Bolts(0.012f, Metals.Copper, Vector3.UnitX, new Vector3(side + 0.002f, 0.15f, z))
                );
            else if (kit.HasTrinkets)
            {
                // The drum is sunk into the wall and only its outer part shows: it reaches 0.042 +
                // 0.06 = 0.102, while the wall ends at 0.08. The plug below sits at 0.101 for that
                // reason, so a change of radius or offset must be carried over to it.
                bank.Join(kit.Drum(0.06f, Deck - foot - 0.02f, casting, 0f).Upright().Move(0.042f, foot + 0.005f, z));
                bank.Join(
                    kit.Turned(
                            Outline.Line(
                                (0f, -0.01f),
                                (0.024f, -0.01f),
                                (0.024f, 0.006f),
                                (0.019f, 0.006f),
                                (0.015f, 0.001f),
                                (0f, 0.001f)
                            ),
                            Metals.Copper,
                            10
                        )
                        .Turn(0f, 90f, 0f)
                        .Move(0.101f, 0.13f, z)
                ); // a brass plug where the sand came out
            }
        // Still upright here; Make leans it over together with the head.
        return bank;
    }

    /// <summary>
    /// Shares the upright frame of Bank, with the outer side of the engine at positive x. Ports,
    /// plugs and leads are therefore placed from side, and the rest from the head's foot and top.
    /// </summary>
    private Shape Head()
    {
        float side = form.HeadWidth / 2f,
            middle = (HeadFoot + HeadTop) / 2f;
        // The outer wall is stepped: full width up to 0.03 above the foot, where the plugs sit,
        // then drawn in by 0.014 beneath the rocker cover. The inner wall is straight.
        var head = kit.Extruded(
                Outline.Of(
                    (-side, HeadFoot),
                    (side, HeadFoot),
                    (side, HeadFoot + 0.03f),
                    (side - 0.014f, HeadFoot + 0.045f),
                    (side - 0.006f, HeadTop),
                    (-side, HeadTop)
                ),
                form.Length - 0.02f,
                heads,
                0.005f
            )
            .Move(0f, 0f, form.Back + 0.01f);
        // The gasket shows as a bright line.
        head.Join(
            kit.Box(form.HeadWidth + 0.012f, 0.007f, form.Length - 0.012f, Metals.Steel, 0f)
                .Move(0f, HeadFoot - 0.003f, form.Middle)
        );
        // Head and gasket are kept without trinkets, since they make up the outline; what follows
        // is fittings.
        if (!kit.HasTrinkets)
            return head;
        head.Join(
            kit.Rod(
                new(-0.025f, HeadTop + 0.02f, form.Back + 0.04f),
                new(-0.025f, HeadTop + 0.02f, Front - 0.04f),
                0.01f,
                Metals.Chrome
            ),
            kit.Bolts(
                0.01f,
                Metals.Chrome,
                Vector3.UnitZ,
                new(0.04f, middle, Front - 0.01f),
                new(-0.04f, middle, Front - 0.01f)
            )
        );
        // Everything in this loop is placed relative to one cylinder's z, so it follows the form's
        // spacing and count by itself.
        foreach (float z in Cylinders)
        {
            // A port with its studs, two valves under the rocker cover, and between the ports a plug with its cap.
            head.Join(
                kit.Box(0.028f, 0.07f, 0.075f, heads, 0.006f).Move(side + 0.004f, middle, z),
                kit.Bolts(
                    0.008f,
                    Metals.Chrome,
                    Vector3.UnitX,
                    new(side + 0.018f, middle + 0.024f, z - 0.028f),
                    new(side + 0.018f, middle - 0.024f, z + 0.028f)
                )
            );
            // The pair stands 0.03 before and behind the cylinder's middle, sunk 0.002 into the
            // top so that no gap shows beneath.
            foreach (float valve in (float[])[-0.03f, 0.03f])
                head.Join(
                    kit.Turned(
                            Outline.Line(
                                (0f, 0f),
                                (0.018f, 0f),
                                (0.014f, 0.012f),
                                (0.018f, 0.02f),
                                (0.014f, 0.034f),
                                (0f, 0.036f)
                            ),
                            Metals.Copper,
                            6
                        )
                        .Upright()
                        .Move(0.015f, HeadTop - 0.002f, z + valve)
                );
            // Plugs and leads are drawn for this mount alone. Each lead climbs outside the head
            // and ends at HeadTop + 0.014, the height at which Ignition lays its loom, so the two
            // have to be changed together.
            if (form.Mount == BlockMount.A)
                head.Join(
                    kit.Turned(
                            Outline.Line(
                                (0f, 0f),
                                (0.011f, 0f),
                                (0.011f, 0.012f),
                                (0.007f, 0.014f),
                                (0.007f, 0.03f),
                                (0f, 0.03f)
                            ),
                            Metals.Lamp,
                            6
                        )
                        .Turn(0f, 90f, 0f)
                        .Move(side - 0.004f, HeadFoot + 0.018f, z + 0.069f),
                    kit.Tube(
                        Route.Smooth(
                            3,
                            new(side + 0.02f, HeadFoot + 0.018f, z + 0.069f),
                            new(side + 0.06f, HeadFoot + 0.022f, z + 0.066f),
                            new(side + 0.046f, HeadTop - 0.02f, z + 0.06f),
                            new(side + 0.016f, HeadTop + 0.014f, z + 0.04f)
                        ),
                        0.0075f,
                        leads
                    )
                );
        }
        // The caller turns and mirrors this, so nothing here may already be given for both banks.
        return head;
    }

    /// <summary>
    /// Timing cover, damper, water pump and alternator with the belt round them; the oil filter, and the necks for the
    /// cooler's hoses.
    /// </summary>
    private Shape FrontDrive()
    {
        Finish cover = grade == 0 ? Metals.Iron
            : grade < 4 ? Metals.Chrome
            : Metals.Gunmetal,
            bright = grade == 0 ? Metals.Steel : Metals.Aluminium;
        // Used for the pulleys of pump and alternator alike, since one belt runs over both.
        int grooves = grade > 2 ? 3 : 2;
        // The three centres place the wheels and also guide the belt, so moving one here keeps the
        // drive whole. The belt's radii are given apart from them: 0.05 on the pump's pulley of
        // 0.052 and 0.034 on the alternator's of 0.036, so it lies 0.002 below the rim. Change a
        // pulley and its belt radius together.
        Vector3 crank = new(0f, 0f, BeltZ),
            pump = new(0f, 0.145f, BeltZ),
            alternator = new(0.235f, -0.02f, BeltZ);
        // Starts 0.005 behind the front of the block so that the cover sinks into it. Being 0.022
        // thick, it ends at Front + 0.017, and the bolts stand at Front + 0.018.
        var shape = kit.Extruded(
                Outline
                    .Of((-0.11f, -0.11f), (0.11f, -0.11f), (0.085f, 0.2f), (-0.085f, 0.2f))
                    .Rounded(0.05f, kit.Steps(0.05f)),
                0.022f,
                cover,
                0.005f
            )
            .Move(0f, 0f, Front - 0.005f)
            .Join(
                kit.Bolts(
                    0.007f,
                    Metals.Steel,
                    Vector3.UnitZ,
                    new(0.088f, -0.075f, Front + 0.018f),
                    new(-0.088f, -0.075f, Front + 0.018f),
                    new(0.08f, 0.04f, Front + 0.018f),
                    new(-0.08f, 0.04f, Front + 0.018f),
                    new(0.06f, 0.165f, Front + 0.018f),
                    new(-0.06f, 0.165f, Front + 0.018f)
                )
            );

        // The damper has a rubber ring in it, and in front of it the wheel that drives a supercharger.
        shape.Join(
            kit.Turned(
                    Outline.Line(
                        (0f, -0.012f),
                        (0.086f, -0.012f),
                        (0.086f, -0.005f),
                        (0.078f, 0f),
                        (0.086f, 0.005f),
                        (0.086f, 0.014f),
                        (0f, 0.014f)
                    ),
                    Metals.Gunmetal
                )
                .Move(crank),
            kit.Pulley(0.083f, 0.07f, 0, grade > 2 ? Metals.Copper : bright).Move(0f, 0f, Front + 0.08f),
            kit.Pulley(0.052f, 0.024f, grooves, bright).Move(pump),
            kit.Drum(0.03f, 0.03f, Metals.Iron).Move(pump with { Z = Front }),
            kit.Belt(0.015f, (crank, 0.08f), (pump, 0.05f), (alternator, 0.034f))
        );

        // Windings show between the two halves of the alternator.
        shape.Join(
            kit.Turned(
                    Outline.Line(
                        (0f, -0.15f),
                        (0.035f, -0.15f),
                        (0.056f, -0.135f),
                        (0.06f, -0.1f),
                        (0.052f, -0.098f),
                        (0.052f, -0.076f),
                        (0.06f, -0.074f),
                        (0.056f, -0.035f),
                        (0.03f, -0.022f),
                        (0f, -0.022f)
                    ),
                    bright
                )
                .Paint(Metals.Copper, (middle, _) => middle.Z is > -0.095f and < -0.08f)
                .Move(alternator),
            kit.Pulley(0.036f, 0.024f, grooves, Metals.Chrome).Move(alternator)
        );
        // Ring sets its copies round the z axis through the origin, so the eight slats are ringed
        // first and then moved to the alternator. Its windings are painted before the move too, as
        // the test on middle.Z counts from the alternator's own centre.
        if (kit.HasTrinkets)
            shape.Join(
                ModelKit
                    .Ring(kit.Box(0.026f, 0.01f, 0.004f, Metals.Black, 0f).Move(0.04f, 0f, -0.03f), 8)
                    .Move(alternator),
                kit.Box(0.13f, 0.016f, 0.02f, Metals.Steel, 0.003f).Turn(0f, 0f, 8f).Move(0.15f, 0.045f, Front - 0.02f)
            );

        // The can is turned from its base at the origin, so Move sets the place where it meets the
        // block, low on the left and clear of the starter on the right.
        shape.Join(
            kit.Turned(
                    Outline.Line(
                        (0f, 0f),
                        (0.036f, 0f),
                        (0.044f, 0.01f),
                        (0.044f, 0.1f),
                        (0.036f, 0.118f),
                        (0.018f, 0.124f),
                        (0f, 0.124f)
                    ),
                    grade < 2 ? Metals.Yellow : Metals.Chrome
                )
                .Turn(60f, -90f, 0f)
                .Move(-0.14f, -0.03f, Front - 0.1f)
        );
        // One neck sits high on the left and one low on the right. They are not turned, so they
        // point straight forward, from Front - 0.02 to Front + 0.05.
        foreach (Vector3 neck in (Vector3[])[new(-0.1f, 0.2f, Front - 0.02f), new(0.12f, -0.09f, Front - 0.02f)])
            shape.Join(
                kit.Turned(
                        Outline.Line(
                            (0f, 0f),
                            (0.042f, 0f),
                            (0.042f, 0.014f),
                            (0.028f, 0.024f),
                            (0.028f, 0.07f),
                            (0f, 0.07f)
                        ),
                        bright
                    )
                    .Move(neck)
            );
        // The point is given in the upright frame of the bank, turned onto the right bank, and its
        // x is flipped for the left. The plates are placed side by side in this way, not with
        // BothSides, because a mirror image would reverse the lettering. The last vector leans the
        // text outward with its bank.
        foreach (int side in (int[])[1, -1]) // what the foundry, or the mill, wrote on the ends of the banks
            shape.Join(
                kit.Plate(
                    IsMilled ? Label.Arena
                        : grade == 3 ? Label.Stampede
                        : grade == 2 ? Label.BigBore
                        : Label.IronFoundry,
                    0.13f,
                    OntoBank.Rotate(new(0f, 0.19f, Front - 0.001f)) * new Vector3(side, 1f, 1f),
                    Vector3.UnitZ,
                    Vector3.Normalize(new(side, 1f, 0f))
                )
            );
        return shape;
    }

    /// <summary>The distributor behind the intake, and the looms that lead its current along the heads.</summary>
    private Shape Ignition()
    {
        // Behind the block's rear face, so the shaft hangs free of the valley.
        float z = form.Back - 0.03f;
        // The common origin of body, cap, sockets and looms. The body hangs below it, from y 0.15
        // to 0.375, and the cap begins at 0.374, so the two overlap slightly.
        Vector3 cap = new(0f, 0.4f, z);
        var shape = kit.Turned(
                Outline.Line(
                    (0f, -0.25f),
                    (0.026f, -0.25f),
                    (0.026f, -0.08f),
                    (0.042f, -0.07f),
                    (0.042f, -0.025f),
                    (0f, -0.025f)
                ),
                grade < 2 ? Metals.Steel : Metals.Copper
            )
            .Upright()
            .Move(cap);
        shape.Join(
            kit.Turned(
                    Outline.Line((0f, -0.026f), (0.046f, -0.026f), (0.046f, 0.01f), (0.034f, 0.022f), (0f, 0.024f)),
                    grade switch
                    {
                        < 2 => Metals.Black,
                        3 => Metals.BlueFitting,
                        _ => Metals.Red,
                    }
                )
                .Upright()
                .Move(cap)
        );
        // Sockets and looms are thin, so they are left to kits with trinkets.
        if (!kit.HasTrinkets)
            return shape;
        shape.Join(
            ModelKit.Ring(kit.Drum(0.007f, 0.03f, leads, 0f).Move(0.03f, 0f, 0.01f), form.Cylinders).Upright().Move(cap)
        );
        // The rear end of the loom, given in the head's upright frame and then turned into the
        // engine's axes, because the tube starts at the cap, which never leans.
        Vector3 back = OntoBank.Rotate(new(form.HeadWidth / 2f + 0.01f, HeadTop + 0.014f, form.Back + 0.05f));
        return shape.Join(
            kit.Tube(
                    Route.Smooth(
                        4,
                        cap + new Vector3(0.03f, 0.03f, 0f),
                        cap + new Vector3(0.1f, -0.03f, -0.02f),
                        back + new Vector3(-0.05f, 0.03f, -0.07f),
                        back,
                        back with
                        {
                            Z = form.ZOf(0) + 0.04f,
                        }
                    ),
                    0.011f,
                    leads
                )
                .BothSides()
        );
    }

    /// <summary>The starter, low at the right, where it reaches the flywheel.</summary>
    private Shape Starter()
    {
        // The point where the starter meets the back of the block; its drums run forward from
        // there. It is not mirrored, as an engine has just one.
        Vector3 end = new(0.185f, -0.045f, form.Back);
        return kit.Drum(0.042f, 0.17f, grade < 2 ? Metals.Black : Metals.Chrome, 0.01f)
            .Move(end)
            .Join(
                kit.Drum(0.022f, 0.09f, Metals.Copper, 0.004f).Move(end + new Vector3(0.012f, 0.06f, 0.02f)),
                kit.Box(0.09f, 0.13f, 0.02f, Metals.Iron, 0.004f).Move(0.17f, -0.02f, form.Back + 0.005f)
            );
    }
}
