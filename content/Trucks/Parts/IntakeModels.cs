/*
 * Builds the shapes for an engine's air intake as a tree of named parts, in sizes that must fit
 * one another. Intake and Supercharger measure from the engine's origin and end in a
 * CarburetorMount; Carburetor starts at its own foot and ends in two mounts at CarburetorHeight,
 * and Scoop and TurboHat likewise build up from y = 0. The methods keep no state: what they share
 * is the two constants below and the heights of EngineForm. A higher kit.Level means a coarser
 * model, and HasTrinkets decides whether bolts, hoses and plates are made.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.EngineForm;

namespace FOZ.Content.Trucks;

/// <summary>
/// The tower that an engine breathes through: intake or supercharger, carburettor, scoop. Grades count from 0.
/// </summary>
public static class IntakeModels
{
    /// <summary>
    /// CarburetorStep is the distance along z between the middles of two carburettors, so each
    /// stands 0.1 from the centre. Intake, Carburetor and TurboHat derive their lengths from it and
    /// must agree. Mouth is the z of a scoop's front edge, from which the rim, the inner floor and
    /// the shaft of the flaps are measured.
    /// </summary>
    private const float CarburetorStep = 0.2f,
        Mouth = 0.29f;

    /// <summary>A box with a runner to every cylinder.</summary>
    public static Part Intake(ModelKit kit, EngineForm form, bool isDouble)
    {
        // A pair needs the step on top of the length for one: 0.4 instead of 0.2.
        float length = isDouble ? CarburetorStep + 0.2f : 0.2f;
        // The centre lies 0.03 below IntakeTop and the box is 0.06 high, so its upper face is
        // exactly at IntakeTop, where the mount goes.
        var shape = kit.Box(
            Metals.Aluminium,
            at: new(0f, IntakeTop - 0.03f, form.Middle),
            size: new(0.17f, 0.06f, length),
            bevel: 0.018f
        );
        // The level is tested in the loop's condition, so at level 2 no runner is made and the box
        // stands alone.
        for (int cylinder = 0; kit.Level < 2 && cylinder < form.PerBank; cylinder++)
        {
            // The point is given in the frame of an upright bank, and OntoBank then leans it over
            // to where the head really is.
            Vector3 head = OntoBank.Rotate(new(0.02f - form.HeadWidth / 2f, 0.335f, form.ZOf(cylinder)));
            // Squeezes the row of cylinders into the length of the box. A port half of form.Length
            // from the middle gets a runner that starts (length - 0.04) / 2 from it: 0.18 for a
            // pair, which is 0.02 inside the end of the box at 0.2.
            float z = form.Middle + (head.Z - form.Middle) * (length - 0.04f) / form.Length;
            Route runner = Route.Smooth(
                kit.Count(4),
                new(0.04f, IntakeTop - 0.035f, z),
                new(0.12f, 0.365f, (z + head.Z) / 2f),
                head
            );
            // Runner, flange and bead are made for the side of positive x, and BothSides supplies
            // the other bank.
            shape.Join(kit.Tube(runner, 0.026f, Metals.Aluminium).BothSides());
            if (!kit.HasTrinkets)
                continue;
            shape.Join(
                kit.Box(0.012f, 0.062f, 0.09f, Metals.Chrome, 0.003f)
                    .Turn(OntoBank) // flange, bolted to the head
                    .Move(head + new Vector3(-0.012f, 0.006f, 0f))
                    .BothSides(),
                kit.Turned(Outline.Box(0.008f, 0.008f).Move(0.027f, 0f), Metals.Steel, 10) // the bead where it was welded on
                    .Place(new(0.088f, 0.39f, z), new(1f, -0.35f, 0f), Vector3.UnitY)
                    .BothSides()
            );
        }
        // Reaches from 0.01 below ManifoldTop to 0.04 above it, so that no gap shows at the joint.
        shape.Join(
            kit.Box(
                Metals.Iron,
                at: new(0f, ManifoldTop + 0.015f, form.Middle),
                size: new(0.13f, 0.05f, length - 0.04f)
            )
        ); // down to the block
        var intake = new Part("Intake", shape: shape);
        // Supercharger adds a mount of the same name, so a carburettor goes on either without
        // knowing which it stands on.
        intake.Add("CarburetorMount", new(0f, IntakeTop, form.Middle));
        return intake;
    }

    /// <summary>Two rotors in a ribbed case, driven from the crankshaft.</summary>
    /// <param name="grade">The grade from 1, since 0 is the open intake.</param>
    public static Part Supercharger(ModelKit kit, EngineForm form, int grade)
    {
        bool isLarge = grade > 1;
        // Half the width and the height of the case grow with the grade: 0.149 and 0.21 at grade
        // 1, 0.185 and 0.27 at grade 4. Section reads both, so they have to be set before its
        // first call.
        float half = 0.137f + 0.012f * grade,
            height = 0.19f + 0.02f * grade;
        // The case is 0.11 shorter than the engine and centred on form.Middle. Mind the capitals:
        // front is the front end of this case, while Front is the constant of EngineForm by which
        // the belt is placed.
        float length = form.Length - 0.11f,
            back = form.Middle - length / 2f,
            front = back + length;
        Finish casing = isLarge ? Metals.OfStage(grade) : Metals.Aluminium;
        Finish trim =
            grade == 1 ? Metals.Aluminium
            : grade < 4 ? Metals.Chrome
            : Metals.Gunmetal;

        var shape = kit.Extruded(Section(0f), length, casing).Move(0f, 0f, back);
        // The ribs start 0.045 from the back and stop short of the front lid. With a length of 0.5
        // the last one is at 0.45, since the next would be past 0.46.
        for (float z = 0.045f; kit.HasTrinkets && z < length - 0.04f; z += 0.045f)
            shape.Join(kit.Extruded(Section(0.011f), 0.01f, trim).Move(0f, 0f, back + z)); // rib
        // Each lid is 0.03 thick and overlaps the case by 0.01, so the outer face of the front one
        // lies at front + 0.02. The snout and the row of bolts count on that number.
        foreach (float z in kit.Level == 2 ? [] : (float[])[back - 0.02f, front - 0.01f])
            shape.Join(kit.Extruded(Section(0.014f), 0.03f, trim, 0.008f).Move(0f, 0f, z)); // lid
        shape.Join(
            kit.Box(
                Metals.Black,
                at: new(0f, ManifoldTop + 0.012f, form.Middle),
                size: new(0.26f, 0.03f, length - 0.02f)
            )
        ); // foot

        float wheel = isLarge ? 0.075f : 0.06f,
            width = isLarge ? 0.066f : 0.05f;
        // Pulley and idler share one z, 0.08 ahead of Front, because the belt has to run in a
        // single plane. The pulley rises with the height of the case, while the idler stays where
        // it is.
        Vector3 pulley = new(0f, ManifoldTop + height * 0.55f, Front + 0.08f),
            idler = new(0.105f, 0.2f, Front + 0.08f);
        // Pairs of radius and distance along the axis: a flange 0.07 wide that narrows to a neck
        // of 0.04. It is set at front + 0.018, which sinks it 0.002 into the lid.
        Outline snout = Outline.Line(
            (0f, 0f),
            (0.07f, 0f),
            (0.07f, 0.016f),
            (0.046f, 0.024f),
            (0.04f, 0.13f),
            (0f, 0.13f)
        );
        shape.Join(
            kit.Turned(snout, trim).Move(pulley with { Z = front + 0.018f }),
            kit.Pulley(wheel, width + 0.012f, 0, isLarge ? Metals.Copper : Metals.Chrome).Move(pulley)
        );
        // At level 2 the wheel is left out, but the belt below still bends round its place, so the
        // outline of the belt stays the same.
        if (kit.Level < 2) // a wheel on an arm keeps the belt tight
            shape.Join(
                kit.Drum(0.033f, width, Metals.Gunmetal, 0.004f).Move(idler - Vector3.UnitZ * width / 2f),
                kit.Rod(idler - Vector3.UnitZ * 0.07f, idler + Vector3.UnitZ * 0.042f, 0.011f, Metals.Chrome), // its axle
                kit.Box(0.12f, 0.035f, 0.014f, Metals.Steel)
                    .Turn(0f, 0f, -20f)
                    .Move(idler + new Vector3(-0.04f, -0.015f, -0.062f))
            );
        // These come after the ribs and lids because they are placed by how far those stand out.
        if (kit.HasTrinkets)
        {
            // The lid of the gears is held by a row of bolts; a maker's plate lies on each flank.
            Vector3[] rim =
            [
                .. Section(-0.006f)
                    .Points.Where((_, i) => i % 2 == 0)
                    .Select(point => new Vector3(point, front + 0.02f)),
            ];
            shape.Join(kit.Bolts(0.008f, grade == 4 ? Metals.Copper : Metals.Steel, Vector3.UnitZ, rim));
            // The plates sit at 0.45 of the height, where the section is widest, and 0.012 out,
            // just clear of the ribs at 0.011. Their width is capped so that a short case keeps
            // 0.05 free at either end.
            foreach (int side in (int[])[1, -1])
                shape.Join(
                    kit.Plate(
                        Label.Hurricane,
                        MathF.Min(0.26f, length - 0.1f),
                        new(side * (half + 0.012f), ManifoldTop + height * 0.45f, form.Middle),
                        Vector3.UnitX * side,
                        Vector3.UnitY
                    )
                );
            if (grade > 2) // bands catch the case should it burst
                foreach (float z in (float[])[back + 0.05f, front - 0.05f])
                {
                    // The band follows a section 0.016 larger than the case and so passes over the
                    // ribs, which stand out by 0.011. The route is closed, as the band goes right
                    // round.
                    var round = new Route(
                        Section(0.016f).Points.Select(point => new Vector3(point, z)),
                        isClosed: true
                    );
                    shape.Join(kit.Swept(Outline.Box(0.034f, 0.006f), round, Metals.Webbing, up: Vector3.UnitZ));
                }
        }
        var supercharger = new Part("Supercharger", shape: shape);
        // The lowest wheel has the pulley's x and z but y = 0, the height of the crankshaft. The
        // idler is given its true radius of 0.033, and the upper wheel 0.002 more than its own so
        // that the belt lies on its surface.
        supercharger.Add(
            "Belt",
            shape: kit.Belt(width, (pulley with { Y = 0f }, 0.086f), (idler, 0.033f), (pulley, wheel + 0.002f))
        );
        // The upper face of the plain section is at height - 0.012, so a carburettor stands right
        // on the case: 0.218 above ManifoldTop at grade 2.
        supercharger.Add("CarburetorMount", new(0f, ManifoldTop + height - 0.012f, form.Middle));
        return supercharger;

        // The cross-section of the case, or of something that stands out from it by so much.
        Outline Section(float more)
        {
            // Positive values push the walls and the top out and the foot down by the same amount,
            // and negative ones draw them in. At grade 1 the plain section is 0.149 wide to either
            // side at 0.45 of its height and 0.104 at the shoulder. The numbers count from the
            // manifold, and the last Move lifts them there.
            float shoulder = half * 0.7f + more,
                top = height - 0.012f + more,
                foot = 0.02f - more;
            return Outline
                .Of(
                    (0.04f - half - more, foot),
                    (half - 0.04f + more, foot),
                    (half + more, height * 0.45f),
                    (shoulder, top),
                    (-half * 0.7f - more, top),
                    (-half - more, height * 0.45f)
                )
                .Rounded(0.07f, kit.Count(3))
                .Move(0f, ManifoldTop);
        }
    }

    /// <summary>One carburettor or a pair, measured from its foot.</summary>
    public static Part Carburetor(ModelKit kit, bool isDouble, int grade)
    {
        // Racing trim starts at grade 3. Grade 0 is valid here, unlike in Supercharger, and gives
        // a plain steel body.
        bool isForRacing = grade > 2;
        Finish body =
            grade == 0 ? Metals.Steel
            : isForRacing ? Metals.Chrome
            : Metals.Aluminium;
        // At level 2 a single box stands in for throttles, bowls and ring together.
        Shape one =
            kit.Level == 2
                ? kit.Box(body, at: new(0f, 0.045f, 0f), size: new(0.13f, 0.07f, 0.13f))
                : Barrels(kit, body, bowls: Metals.OfStage(grade), grade);
        // Zero for a single one, so the same sums below serve both cases. A pair gets 0.1, which
        // makes the foot 0.37 long instead of 0.17.
        float reach = isDouble ? CarburetorStep / 2f : 0f;
        // The first carburettor is a clone because the same shape is needed again for the second,
        // which is moved the other way.
        var shape = kit.Box(
                grade > 1 ? Metals.Red : Metals.Black,
                at: new(0f, 0.007f, 0f),
                size: new(0.17f, 0.014f, 0.17f + 2f * reach)
            ) // foot
            .Join(one.Clone().Move(0f, 0f, reach));
        if (isDouble)
            shape.Join(one.Move(0f, 0f, -reach));
        if (kit.HasTrinkets)
        {
            // Fuel comes from behind, along the bowls of one side; the throttles of both hang on one rod at the other.
            shape.Join(
                kit.Hose(
                    0.009f,
                    grade > 0,
                    new(0.122f, 0.046f, reach),
                    new(0.165f, 0.05f, reach - 0.02f),
                    new(0.165f, 0.05f, -reach - 0.09f),
                    new(0.13f, -0.02f, -reach - 0.16f)
                )
            );
            // The second feed ends on the run of the first at x = 0.165, y = 0.05. For a pair that
            // run goes from z = 0.08 to -0.19, and the branch meets it at -0.16.
            if (isDouble)
                shape.Join(
                    kit.Hose(
                        0.009f,
                        true,
                        new(0.122f, 0.046f, -reach),
                        new(0.16f, 0.05f, -reach - 0.015f),
                        new(0.165f, 0.05f, -reach - 0.06f)
                    )
                );
            // x = -0.125 is where Barrels puts the lever of the throttles, so the rod passes
            // through the levers of both. Move the two together.
            shape.Join(
                kit.Rod(new(-0.125f, 0.024f, -reach - 0.1f), new(-0.125f, 0.024f, reach + 0.02f), 0.005f, Metals.Copper)
            );
        }
        var carburetor = new Part("Carburetor", shape: shape);
        // Both mounts are at the top of the ring, so a scoop or a hat that starts at its own y = 0
        // sits on it without a gap.
        carburetor.Add("BlowerMount", new(0f, CarburetorHeight, 0f));
        carburetor.Add("TurboIntakeMount", new(0f, CarburetorHeight, 0f));
        return carburetor;
    }

    /// <summary>
    /// One carburettor: throttles below, a bowl of fuel on either side, and the open ring that the air falls into.
    /// </summary>
    private static Shape Barrels(ModelKit kit, Finish body, Finish bowls, int grade)
    {
        // Radius and height, from the axis out, up the outer wall, over the lip and down to a
        // floor at 0.07. Both ends lie on the axis, which closes the shape.
        Outline ring = Outline.Line(
            (0f, 0.06f),
            (0.06f, 0.06f),
            (0.066f, CarburetorHeight - 0.004f),
            (0.064f, CarburetorHeight),
            (0.056f, CarburetorHeight),
            (0.05f, 0.07f),
            (0f, 0.07f)
        );
        // The ring is painted before Upright, while its axis is still z. The test picks faces that
        // look along the axis and lie below 0.072, which is the floor and not the lip; after the
        // turn it would look the wrong way.
        var one = kit.Box(Metals.Gunmetal, at: new(0f, 0.023f, 0f), size: new(0.14f, 0.018f, 0.14f)) // throttles
            .Join(
                kit.Box(body, at: new(0f, 0.049f, 0f), size: new(0.118f, 0.034f, 0.124f), bevel: 0.008f),
                kit.Turned(ring, body)
                    .Paint(Metals.Primer, (middle, normal) => normal.Z > 0.99f && middle.Z < 0.072f)
                    .Upright()
            );
        // Built on the side of positive x only. The bowl is extruded along z, turned to lie along
        // x and reaches from 0.07 to 0.114, the face on which the bolts are set.
        Shape bowl = kit.Box(
                Metals.Gunmetal,
                at: new(0.066f, 0.047f, 0f),
                size: new(0.01f, 0.046f, 0.108f),
                bevel: 0.002f
            ) // gasket
            .Join(
                kit.Extruded(Outline.Box(0.096f, 0.044f).Rounded(0.012f, kit.Count(2)), 0.044f, bowls, 0.008f)
                    .Turn(0f, 90f, 0f)
                    .Move(0.07f, 0.047f, 0f)
            );
        if (!kit.HasTrinkets)
            return one.Join(bowl.BothSides());

        // Has to be joined before BothSides is called, or the second bowl would lack these
        // details.
        bowl.Join(
            kit.Bolts(
                0.0065f,
                Metals.Chrome,
                Vector3.UnitX,
                new(0.114f, 0.062f, 0.036f),
                new(0.114f, 0.062f, -0.036f),
                new(0.114f, 0.032f, 0.036f),
                new(0.114f, 0.032f, -0.036f)
            ),
            kit.Drum(0.009f, 0.012f, Metals.Copper, 0.002f).Turn(0f, 90f, 0f).Move(0.11f, 0.047f, 0f), // a glass that shows how full it is
            kit.Drum(0.008f, 0.016f, Metals.Copper, 0f).Upright().Move(0.092f, 0.068f, 0f)
        ); // where the fuel comes in
        // The wall of a small tube, 0.012 to 0.019 from its axis. It starts 0.002 below the ring's
        // floor, so no slit shows.
        Outline venturi = Outline.Of((0.012f, 0.068f), (0.019f, 0.068f), (0.019f, 0.08f), (0.012f, 0.08f));
        // From grade 1 there are four tubes; at grade 0 the two with positive x. Their middles are
        // 0.044 apart and each is 0.038 across, which leaves 0.006 between neighbours.
        foreach (
            var (x, z) in ((float, float)[])[(0.022f, 0.022f), (-0.022f, 0.022f), (0.022f, -0.022f), (-0.022f, -0.022f)]
        )
            if (grade > 0 || x > 0f)
                one.Join(kit.Turned(venturi, Metals.Copper, 8).Upright().Move(x, 0f, z));
        // Stud, foot bolts and lever are joined to the body and not to the bowl, so they are not
        // mirrored and the lever stays on one side.
        return one.Join(
            kit.Rod(new(0f, 0.06f, 0f), new(0f, CarburetorHeight + 0.012f, 0f), 0.005f, Metals.Steel), // the stud on which the scoop is screwed
            kit.Bolts(
                0.007f,
                Metals.Chrome,
                Vector3.UnitY,
                new(0.06f, 0.032f, 0.062f),
                new(-0.06f, 0.032f, 0.062f),
                new(0.06f, 0.032f, -0.062f),
                new(-0.06f, 0.032f, -0.062f)
            ),
            kit.Box(Metals.Copper, at: new(-0.125f, 0.03f, 0f), size: new(0.008f, 0.045f, 0.03f), bevel: 0f), // lever of the throttles
            bowl.BothSides()
        );
    }

    /// <summary>
    /// Makes the barrel or barrels, a neck down to the foot, and the parts that move: flaps on a
    /// shaft and the rod that works them.
    /// </summary>
    public static Part Scoop(ModelKit kit, ScoopForm form)
    {
        // Taken apart by position, and the first three are floats: changing their order in
        // ScoopForm would compile and give a wrong shape.
        var (radius, height, spread, finish, bezel, isTwin) = form;
        // Spread has two uses. Twin barrels stay round and are moved apart by it; a single one
        // stays in the middle and is pulled wide by it.
        var shape = isTwin
            ? Barrel(kit, radius, 0f, finish, bezel).Move(spread, height, 0f).BothSides()
            : Barrel(kit, radius, spread, finish, bezel).Move(0f, height, 0f);
        // Pairs of z and y. The neck starts at the foot, narrows at half the height and ends level
        // with the barrels' middle.
        Outline neck = Outline.Of((-0.17f, 0f), (0.17f, 0f), (0.13f, height * 0.5f), (0.2f, height), (-0.19f, height));
        shape.Join(kit.Profile(neck, 0.17f, isTwin ? bezel : finish, 0.02f));
        if (kit.HasTrinkets)
            shape.Join(
                kit.Box(bezel, at: new(0f, 0.007f, 0f), size: new(0.2f, 0.012f, 0.36f)), // the flange that holds it on the carburettors
                kit.Bolts(
                    0.008f,
                    Metals.Chrome,
                    Vector3.UnitY,
                    [
                        .. Fittings.Row(new(0.092f, 0.015f, -0.16f), new(0.092f, 0.015f, 0.16f), 4),
                        .. Fittings.Row(new(-0.092f, 0.015f, -0.16f), new(-0.092f, 0.015f, 0.16f), 4),
                    ]
                )
            );
        var scoop = new Part("Scoop", shape: shape);

        // The flaps turn about the z axis of their shaft, which lies across the truck.
        float[] places = isTwin ? [-spread, spread] : [-spread, 0f, spread];
        // A twin flap clears the inner wall, at radius - 0.008, by 0.006. In a wide barrel the
        // three flaps are spread apart, so 0.49 of that keeps neighbours from touching: with a
        // radius of 0.1 and a spread of 0.12 the flap is 0.0588, and two of them take 0.1176 of
        // the 0.12.
        float flap = isTwin ? radius - 0.014f : MathF.Min(radius - 0.012f, spread * 0.49f),
            end = spread + radius + 0.012f;
        // The shaft is built along z with the flaps strung on it, so that a turn about z opens and
        // closes them together.
        var flaps = kit.Rod(new(0f, 0f, -end), new(0f, 0f, end), 0.007f, Metals.Chrome);
        foreach (float place in places)
        {
            flaps.Join(kit.Drum(flap, 0.005f, Metals.Red, 0f).Turn(0f, 90f, 14f).Move(0f, 0f, place));
            if (!kit.HasTrinkets)
                continue;
            flaps.Join(
                kit.Bolts(
                    0.006f,
                    Metals.Chrome,
                    Vector3.UnitX,
                    new(0.005f, 0f, place - flap * 0.45f),
                    new(0.005f, 0f, place + flap * 0.45f)
                )
            );
        }
        if (kit.HasTrinkets)
            flaps.Join(
                kit.Box(Metals.Copper, at: new(-0.02f, 0f, end - 0.004f), size: new(0.05f, 0.014f, 0.006f), bevel: 0f)
            ); // lever
        // The turn of 90 degrees lays the flaps' z axis across the mouth, level with the barrels'
        // middle and 0.018 behind the front edge.
        scoop
            .Add("Shaft", new(0f, height, Mouth - 0.018f), Rotations.Euler(0f, 90f, 0f))
            .Add("ButterflyValve", shape: flaps);
        // The part is added even without trinkets, then with no shape, so that the name exists at
        // each level of detail.
        scoop.Add(
            "Rod",
            shape: kit.HasTrinkets
                ? kit.Rod(new(end, height, Mouth - 0.018f), new(0.1f, 0.01f, 0.05f), 0.005f, Metals.Copper)
                : null
        );
        return scoop;
    }

    /// <summary>
    /// A tube that is closed and round at the back and dark in its mouth, which has a rim of its own.
    /// </summary>
    /// <param name="spread">Its two halves are pulled apart by so much each, most of all at the mouth.</param>
    private static Shape Barrel(ModelKit kit, float radius, float spread, Finish finish, Finish bezel)
    {
        // The bore is closed 0.085 behind the mouth, so the barrel is solid from there to its tip.
        float inner = radius - 0.008f,
            floor = Mouth - 0.085f;
        // Radius and z, from the rear tip along the outside to the mouth and back in to the floor.
        // It begins and ends on the axis, which gives the two tips that the warp leaves alone.
        Outline half = Outline.Line(
            (0f, -0.25f),
            (radius * 0.4f, -0.24f),
            (radius * 0.68f, -0.19f),
            (radius * 0.86f, -0.08f),
            (radius * 0.97f, 0.08f), // outside
            (radius, Mouth - 0.05f),
            (radius + 0.009f, Mouth - 0.047f),
            (radius + 0.011f, Mouth - 0.01f),
            (radius + 0.003f, Mouth), // rim
            (inner, Mouth - 0.004f),
            (inner, floor),
            (0f, floor)
        ); // inside
        // The sides are even in number but no multiple of four. Counted from a corner on the x
        // axis, 26 sides put corners at 83 and 97 degrees and none at 90, where a corner would
        // belong to neither half. Paint works on the round barrel, before the warp, and primer
        // comes second because faces of the inner wall can pass the first test as well.
        var barrel = kit.Turned(
                half,
                finish,
                kit.Level switch
                {
                    0 => 26,
                    1 => 10,
                    _ => 6,
                }
            )
            .Paint(bezel, (middle, _) => middle.Z > Mouth - 0.0495f && middle.AsVector2().Length() > inner * 0.97f)
            .Paint(Metals.Primer, (middle, _) =>
                middle.Z > floor - 0.001f && middle.Z < Mouth - 0.02f && middle.AsVector2().Length() < inner
            );
        // Steps of 36 degrees leave no bolt at x = 0, so the warp moves each one whole with its
        // half. It shifts points by 0.35 of the spread at z = -0.25 and by the full spread at 0.1;
        // halfway, at -0.075, the share is 0.675.
        if (kit.HasTrinkets)
            barrel.Join([
                .. Enumerable
                    .Range(0, 10)
                    .Select(i => Rotations.Euler(0f, 0f, i * 36f).Rotate(Vector3.UnitX))
                    .Select(way =>
                        kit.Bolts(
                            0.0065f,
                            Metals.Chrome,
                            way,
                            way * (radius + 0.01f) + Vector3.UnitZ * (Mouth - 0.028f)
                        )
                    ),
            ]);
        // With these numbers of sides, only the two tips lie on the plane that parts the halves.
        return barrel.Warp(point =>
            point.AsVector2() == default
                ? point
                : point with
                {
                    X =
                        point.X
                        + Numbers.Sign(point.X)
                            * spread
                            * Numbers.Lerp(0.35f, 1f, Numbers.InverseLerp(-0.25f, 0.1f, point.Z)),
                }
        );
    }

    /// <summary>A lid for the carburettors, with a stub on either side for the pipes of a turbocharger.</summary>
    public static Part TurboHat(ModelKit kit, bool isDouble)
    {
        // How far each half of the lid is pushed out, matched to a carburettor's distance from the
        // centre when there are two.
        float reach = isDouble ? CarburetorStep / 2f : 0.002f;
        Outline lid = Outline.Line(
            (0f, 0f),
            (0.094f, 0f),
            (0.094f, 0.01f),
            (0.085f, 0.012f),
            (0.09f, 0.05f),
            (0.075f, 0.09f),
            (0.04f, 0.105f),
            (0f, 0.108f)
        );
        // As in Barrel, the numbers of sides keep corners off the plane x = 0, and the points on
        // the axis stay put. The lid is stretched along x and then turned by 90 degrees, so its
        // length ends up along z, the way the carburettors stand.
        var shape = kit.Turned(
                lid,
                Metals.Chrome,
                kit.Level switch
                {
                    0 => 18,
                    1 => 10,
                    _ => 6,
                }
            )
            .Warp(point => point.X == 0f ? point : point with { X = point.X + Numbers.Sign(point.X) * reach })
            .Upright()
            .Turn(0f, 90f, 0f);
        // Runs along x from 0.06, inside the lid, to 0.14. The height comes from TurboModels, so
        // that the stubs and the turbocharger's pipes share one number.
        Shape stub = kit.Drum(0.046f, 0.08f, Metals.BlueFitting)
            .Turn(0f, 90f, 0f)
            .Move(0.06f, TurboModels.HatInlet, 0f);
        if (kit.HasTrinkets) // clamps
            stub.Join(
                kit.Drum(0.049f, 0.01f, Metals.Chrome, 0f).Turn(0f, 90f, 0f).Move(0.098f, TurboModels.HatInlet, 0f),
                kit.Drum(0.049f, 0.01f, Metals.Chrome, 0f).Turn(0f, 90f, 0f).Move(0.122f, TurboModels.HatInlet, 0f)
            );
        return new Part("TurboHat", shape: shape.Join(stub.BothSides()));
    }
}
