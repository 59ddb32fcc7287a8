/*
 * Builds an axle as a part with named points. The housing, brackets, steering ram and truss are
 * joined into one shape on the root, while the two hubs and the bar between them are parts of
 * their own below it. Make runs the helpers according to the kit's level and the grade, where a
 * higher level means less detail. The axle lies along X with its middle at the origin and Z
 * pointing forwards. Most helpers shape the right side and mirror it, and round pieces are made
 * along Z and then turned to X. The points take their positions from TruckLayout, so that other
 * parts meet them.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// An axle with its steering. The player colours housing, knuckles, truss and cover; without a truss, the brake drums.
/// </summary>
public static class AxleModel
{
    /// <summary>
    /// How far each hub is from the middle. The wheel point is measured from here, so changing it
    /// moves the knuckle and the bar's ends but leaves the wheel at TruckLayout.WheelX.
    /// </summary>
    private const float HubX = 0.83f;

    /// <summary>
    /// The four colour channels of the player. The third has two uses: it paints the truss from
    /// grade 2 up and the brake drums below that, so the two never compete for it.
    /// </summary>
    private static readonly Finish housing = Metals.Channels[0],
        knuckles = Metals.Channels[1],
        truss = Metals.Channels[2],
        cover = Metals.Channels[3];
    /// <summary>
    /// Multiplying a position by toLeft mirrors it to the left side. armEnd is the tip of the
    /// steering arm as seen from the right hub, 0.3 in front of it.
    /// </summary>
    private static readonly Vector3 toLeft = new(-1f, 1f, 1f),
        armEnd = new(-0.02f, 0.02f, 0.3f);

    /// <param name="grade">
    /// 0 from a tractor, 1 from an army lorry, 2 with planetary gears and a truss, 3 caged all round, 4 built for the
    /// arena.
    /// </param>
    public static Part Make(ModelKit kit, int grade)
    {
        var shape = Housing(kit, grade);
        // At level 2 only the housing, the knuckles and the bar remain. Every named point is still
        // added, as the entity needs them at all levels.
        if (kit.Level < 2)
            shape.Join(Brackets(kit), Steering(kit, grade));
        // Grade 2 gets the upper bow alone; grades 3 and 4 get the lower hoops too.
        if (kit.Level < 2 && grade >= 2)
            shape.Join(Truss(kit, isCaged: grade > 2));
        var axle = new Part("Axle", shape: shape);
        // PartTemplates fills the entity's fields from points of the same name, so these names are
        // part of the contract with the entity.
        axle.Add("DriveTrain", TruckLayout.PinionOnAxle);
        // The right side has a factor of one and stands as the layout gives it; the left is its
        // mirror image.
        foreach (var (side, flip) in ((string, Vector3)[])[("Left", toLeft), ("Right", Vector3.One)])
        {
            axle.Add($"LinkRod{side}Top", TruckLayout.RodTopAxle * flip);
            axle.Add($"LinkRod{side}Bottom", TruckLayout.RodBottomAxle * flip);
            // The layout gives the foot of the shock in the truck's space. Taking off the axle's
            // height and Z brings it into the axle's own; X needs no change, as the axle is
            // centred.
            axle.Add(
                side + "Suspension",
                (TruckLayout.ShockBottom - new Vector3(0f, TruckLayout.AxleHeight, TruckLayout.AxleZ)) * flip
            );
            // Knuckle makes the right one, and the scale of -1 along X turns it into the left.
            var hub = axle.Add(
                side + "Hub",
                Vector3.UnitX * HubX * flip,
                shape: Knuckle(kit, grade).Scale(flip.X, 1f, 1f)
            );
            // A child of the hub, so it turns with the steering. HubX and the rest of the way add
            // up to WheelX, and the point looks outwards on either side.
            hub.Add(
                side + "WheelPoint",
                Vector3.UnitX * (TruckLayout.WheelX - HubX) * flip,
                Rotations.Look(Vector3.UnitX * flip)
            );
            // The ends of the bar's path: the left hub holds the point that the bar looks at, the
            // right one the pivot target. Both sit at the tips of the steering arms.
            hub.Add(flip == toLeft ? "TrussRodLookAt" : "TrussPivotTarget", armEnd * flip);
        }
        // Comes to (0.81, 0.02, 0.3), which is the arm's tip in the axle's space. The bar is then
        // 1.62 long, twice its X.
        Vector3 rightEnd = Vector3.UnitX * HubX + armEnd;
        // Made along Z from its own origin, so that the part can be aimed by its rotation. The
        // radius grows from 0.018 at grade 0 to 0.03 at grade 4.
        var bar = kit.Rod(
            default,
            Vector3.UnitZ * rightEnd.X * 2f,
            0.018f + 0.003f * grade,
            grade == 0 ? Metals.Rusty : Metals.Steel
        );
        if (kit.HasTrinkets)
            bar.Join(kit.Ball(0.038f, Metals.Rubber), kit.Ball(0.038f, Metals.Rubber).Move(0f, 0f, rightEnd.X * 2f));
        // Starts at the left arm's tip and is turned to look along X, which brings its far end
        // from -0.81 to 0.81, the tip of the right arm.
        axle.Add("TrussRod", rightEnd * toLeft, Rotations.Look(Vector3.UnitX), bar);
        return axle;
    }

    /// <summary>
    /// Everything grows with the grade: the tube's radius from 0.058 to 0.094, and the scale of the
    /// differential from 0.74 to 1.1.
    /// </summary>
    private static Shape Housing(ModelKit kit, int grade)
    {
        // Thick in the middle, thin at the ends, like a casting.
        float tube = 0.058f + 0.009f * grade,
            belly = 0.74f + 0.09f * grade;
        // Grade 1 has a square beam. Its length of 1.56 equals that of the turned tube, which runs
        // from -0.78 to 0.78, so the knuckles fit both.
        var shape =
            grade == 1
                ? kit.Box(1.56f, 0.15f, 0.14f, housing, 0.02f)
                : kit.Turned(
                        Outline.Line(
                            (0f, -0.78f),
                            (0.1f, -0.78f),
                            (0.11f, -0.76f),
                            (0.11f, -0.7f),
                            (tube, -0.66f),
                            (tube, -0.34f),
                            (tube + 0.05f, -0.22f),
                            (tube + 0.05f, 0.22f),
                            (tube, 0.34f),
                            (tube, 0.66f),
                            (0.11f, 0.7f),
                            (0.11f, 0.76f),
                            (0.1f, 0.78f),
                            (0f, 0.78f)
                        ),
                        housing
                    )
                    .Turn(0f, 90f, 0f);
        // From afar a rod and a ball do for all grades, grade 1 included. The ball is scaled by
        // belly like the full differential, so the outline hardly jumps when the level changes.
        if (kit.Level == 2)
            return kit.Rod(new(-0.8f, 0f, 0f), new(0.8f, 0f, 0f), tube * 1.3f, housing)
                .Join(kit.Ball(0.23f * belly, housing));

        // The differential: a round belly, a bolted cover in front, the pinion behind.
        var differential = kit.Turned(
                Outline.Line(
                    (0f, -0.17f),
                    (0.13f, -0.17f),
                    (0.2f, -0.1f),
                    (0.225f, 0f),
                    (0.215f, 0.08f),
                    (0.22f, 0.084f),
                    (0.22f, 0.1f),
                    (0.19f, 0.105f),
                    (0.15f, 0.16f),
                    (0.06f, 0.19f),
                    (0f, 0.19f)
                ),
                housing
            )
            .Paint(cover, (middle, _) => middle.Z > 0.101f);
        // Joined before the scaling below, so bolts, ribs and plug stay on the surface at every
        // grade.
        if (kit.HasTrinkets)
        {
            // The circle of bolts has a radius of 0.204, between the flange's edges at 0.19 and
            // 0.22. There are 10 at grade 0 and 14 at grade 4.
            differential.Join(ModelKit.Ring(kit.Bolt(0.012f, Metals.Chrome).Move(0.204f, 0f, 0.1f), 10 + grade));
            // Ribs run out over the cover, and a plug in its middle lets the oil in.
            differential.Join(
                ModelKit.Ring(
                    kit.Box(0.09f, 0.014f, 0.02f, cover, 0.004f).Turn(0f, 38f, 0f).Move(0.135f, 0f, 0.158f),
                    6,
                    30f
                ),
                kit.Bolt(0.024f, Metals.Steel).Move(0f, 0f, 0.188f)
            );
        }
        // Scales the details along with the casting. The widest radius, 0.225, becomes about 0.167
        // at grade 0 and 0.248 at grade 4.
        shape.Join(differential.Scale(belly, belly, belly));
        if (grade == 1)
            shape.Join(kit.Box(0.22f, 0.16f, 0.36f, housing, 0.03f).Move(0f, 0.17f, -0.04f)); // its gears lie on top
        // The rings sit just outside 0.34, where the casting has narrowed to the bare tube, and
        // take their radius from it.
        if (kit.HasTrinkets)
        {
            // Where the tubes are pressed into the casting, they are pinned and welded.
            foreach (float x in (float[])[0.36f, 0.4f])
                shape.Join(
                    kit.Turned(Outline.Box(0.014f, 0.012f).Move(tube + 0.004f, 0f), Metals.Steel, 14)
                        .Turn(0f, 90f, 0f)
                        .Move(x, 0f, 0f)
                        .BothSides()
                );
            // Placed one by one and not with BothSides, because a mirrored plate would show its
            // lettering reversed. The distance forwards follows the surface: the beam of grade 1
            // is 0.07 deep from its middle, the others are as deep as the tube's radius.
            foreach (int side in (int[])[1, -1])
                shape.Join(
                    kit.Plate(
                        Label.Tonner,
                        0.2f,
                        new(side * 0.5f, 0f, (grade == 1 ? 0.071f : tube) + 0.003f),
                        Vector3.UnitZ,
                        Vector3.UnitY
                    )
                );
        }
        // The pinion's flange is joined last and not scaled, so it stays at the DriveTrain point
        // whatever the size of the belly.
        return shape.Join(
            kit.Turned(
                    Outline.Line((0f, 0f), (0.055f, 0f), (0.06f, 0.05f), (0.085f, 0.09f), (0.1f, 0.26f), (0f, 0.26f)),
                    Metals.Iron
                )
                .Move(0f, TruckLayout.PinionOnAxle.Y, TruckLayout.PinionOnAxle.Z)
        );
    }

    /// <summary>The brackets for rods and shocks.</summary>
    private static Shape Brackets(ModelKit kit)
    {
        // The shapes below are all for the right side and are mirrored together at the end.
        float shock = TruckLayout.ShockBottom.X;
        var half = kit.Box(0.2f, 0.03f, 0.5f, housing).Move(shock, 0.085f, 0f);
        // The distances 0.04 and 0.053 return as the offsets of the plates below. A width and its
        // offset must be changed together, as the kit works out the one from the other.
        float forRods = kit.WidthInPair(0.014f, 0.04f),
            forShocks = kit.WidthInPair(0.014f, 0.053f);
        // The kit decides which sides of a pair are made, so this must go with the widths from
        // WidthInPair.
        foreach (float side in kit.SidesOfPair())
        {
            half.Join(
                kit.Profile(
                        Outline.Of(
                            (-0.05f, 0.06f),
                            (-0.15f, -0.06f),
                            (-0.14f, -0.14f),
                            (-0.06f, -0.15f),
                            (0.05f, -0.04f),
                            (0.05f, 0.05f)
                        ),
                        forRods,
                        housing
                    )
                    .Move(TruckLayout.RodBottomAxle.X + side * 0.04f, 0f, 0f)
            );
            // The rod brackets take their X from the same layout points that Make uses for the
            // link rods, so a bracket follows when the layout moves its rod.
            half.Join(
                kit.Profile(
                        Outline.Of((0.06f, 0.02f), (0.02f, 0.23f), (-0.09f, 0.25f), (-0.11f, 0.16f), (-0.06f, 0.02f)),
                        forRods,
                        housing
                    )
                    .Move(TruckLayout.RodTopAxle.X + side * 0.04f, 0f, 0f)
            );
            // Two seats, one in front and one behind, at the spread that the shock's own model
            // uses.
            foreach (float z in (float[])[-ShockModel.Spread, ShockModel.Spread])
                half.Join(kit.Box(forShocks, 0.09f, 0.08f, housing, 0f).Move(shock + side * 0.053f, 0.135f, z));
        }
        return half.BothSides();
    }

    /// <summary>A ram in front of the housing; the best one has a bottle of gas against the kicks.</summary>
    private static Shape Steering(ModelKit kit, int grade)
    {
        // From 0.03 at grade 0 to 0.054 at grade 4. The collars, clamp bolts and hoses are placed
        // by it, so they stay on the ram's surface.
        float radius = 0.03f + 0.006f * grade;
        Vector3 middle = new(0f, 0.13f, 0.24f);
        // A drum starts at its origin, so moving one of length 0.5 to -0.25 centres it.
        var ram = kit.Drum(radius, 0.5f, Metals.OfStage(grade)).Turn(0f, 90f, 0f).Move(middle with { X = -0.25f });
        // Longer than the ram, and so it shows for 0.33 at each end.
        ram.Join(kit.Rod(middle with { X = -0.58f }, middle with { X = 0.58f }, 0.016f, Metals.Chrome));
        // The collar runs from 0.222 to 0.257 and so covers the ram's end at 0.25.
        if (kit.HasTrinkets)
        {
            // Collars close the ram at both ends, clamps hold it, and two hoses bring the oil that moves it.
            Shape end = kit.Drum(radius + 0.007f, 0.035f, Metals.Gunmetal, 0.004f)
                .Turn(0f, 90f, 0f)
                .Move(middle with { X = 0.222f })
                .Join(
                    kit.Box(0.03f, 0.1f, 0.1f, housing, 0.006f).Move(0.15f, 0.11f, 0.19f),
                    kit.Bolts(0.009f, Metals.Chrome, Vector3.UnitZ, new Vector3(0.15f, 0.13f, 0.24f + radius))
                );
            ram.Join(end.BothSides());
            foreach (int side in (int[])[1, -1])
                ram.Join(
                    kit.Hose(
                        0.011f,
                        grade > 1,
                        new(side * 0.2f, 0.13f + radius, 0.24f),
                        new(side * 0.19f, 0.25f, 0.22f),
                        new(side * 0.1f, 0.3f, 0.06f),
                        new(side * 0.05f, 0.2f, -0.06f)
                    )
                );
        }
        // Only grade 4 gets the bottle, which lies above the ram and is centred like it: 0.26
        // long, from -0.13.
        return grade < 4
            ? ram
            : ram.Join(kit.Drum(0.03f, 0.26f, Metals.BlueFitting).Turn(0f, 90f, 0f).Move(-0.13f, 0.21f, 0.22f));
    }

    /// <summary>Keeps the tube straight in a hard landing.</summary>
    /// <param name="isCaged">Whether there is a hoop below the differential too.</param>
    private static Shape Truss(ModelKit kit, bool isCaged)
    {
        // The upper bow, at 0.29, passes over the differential, which reaches about 0.21 at grade
        // 2 and 0.25 at grade 4.
        var shape = Bow(0.29f, 0.03f);
        return isCaged ? shape.Join(Bow(-0.28f, 0.05f), Bow(-0.17f, 0.24f)) : shape;

        // The ends have a fifth of the bow's height so that they run into the tube. For 0.29 that
        // is 0.058 up and 0.03 forwards, about 0.065 from the middle, while the tube's radius is
        // 0.076 at grade 2, the lowest with a truss.
        Shape Bow(float y, float z) =>
            kit.Tube(
                Route.Bent(
                    0.1f,
                    kit.Count(3),
                    new(-0.64f, y * 0.2f, 0.03f),
                    new(-0.22f, y, z),
                    new(0.22f, y, z),
                    new(0.64f, y * 0.2f, 0.03f)
                ),
                0.024f,
                truss
            );
    }

    /// <summary>The right knuckle.</summary>
    private static Shape Knuckle(ModelKit kit, int grade)
    {
        // Made along Z, with outwards as positive, and turned to X only at the end. The sizes in
        // the steps between are in that unturned space.
        var shape = kit.Turned(
            Outline.Line((0f, -0.06f), (0.09f, -0.05f), (0.135f, 0.02f), (0.125f, 0.1f), (0.12f, 0.5f), (0f, 0.5f)),
            knuckles
        );
        if (kit.Level == 2)
            return shape.Turn(0f, 90f, 0f);
        // The limit must match the one for the truss in Make: below grade 2 no truss uses this
        // colour channel, so the drum can have it.
        if (grade < 2)
            shape.Join(
                kit.Turned(
                        Outline.Line(
                            (0f, 0f),
                            (0.19f, 0f),
                            (0.2f, 0.01f),
                            (0.2f, 0.04f),
                            (0.192f, 0.046f),
                            (0.2f, 0.052f),
                            (0.2f, 0.11f),
                            (0f, 0.11f)
                        ),
                        truss
                    )
                    .Move(0f, 0f, 0.1f)
            ); // drum brake
        else
            shape.Join(Brake(kit, grade));
        // Stands upright from -0.15 to 0.15. The bolts below sit on its top at 0.15.
        shape.Join(kit.Drum(0.05f, 0.3f, knuckles, 0.006f).Upright().Move(0f, -0.15f, 0.01f)); // kingpin
        // The ring of eight bolts is turned by 180 degrees so that the heads point inwards,
        // towards the middle of the axle.
        if (kit.HasTrinkets)
            shape.Join(
                kit.Bolts(0.012f, Metals.Chrome, Vector3.UnitY, new(0.026f, 0.15f, 0.01f), new(-0.026f, 0.15f, 0.01f)),
                kit.Bolt(0.016f, Metals.Copper).Upright().Move(0f, 0.15f, 0.01f),
                ModelKit.Ring(kit.Bolt(0.011f, Metals.Steel).Turn(0f, 180f, 0f).Move(0.1f, 0f, -0.036f), 8)
            );
        // The arm is joined after the turn, because armEnd is given in the hub's space. Its box is
        // centred halfway along and so reaches from the hub to the tip, where the bar starts.
        return shape
            .Turn(0f, 90f, 0f)
            .Join(kit.Box(0.05f, 0.035f, armEnd.Z, knuckles, 0.008f).Move(armEnd with { Z = armEnd.Z / 2f }));
    }

    /// <summary>A disc between two plates, drilled and slotted, in the jaws of a caliper with its hose.</summary>
    private static Shape Brake(ModelKit kit, int grade)
    {
        // Knuckle asks for this brake only from grade 2 up, so the last case stands for grade 4.
        Finish jaws =
            grade == 2 ? Metals.Red
            : grade == 3 ? Metals.Yellow
            : Metals.BlueFitting;
        // Three layers, from 0.122 to 0.131, 0.13 to 0.142 and 0.141 to 0.15. Each overlaps the
        // next by 0.001, so no gap shows, and the narrower dark one in the middle looks like a
        // slot between two plates.
        var brake = kit.Drum(0.24f, 0.009f, Metals.Steel, 0f)
            .Move(0f, 0f, 0.122f)
            .Join(
                kit.Drum(0.215f, 0.012f, Metals.Black, 0f).Move(0f, 0f, 0.13f),
                kit.Drum(0.24f, 0.009f, Metals.Steel, 0f).Move(0f, 0f, 0.141f)
            );
        // The caliper spans heights from 0.15 to 0.265 and so grips the disc's edge at 0.24.
        brake.Join(
            kit.Extruded(
                    Outline.Of(
                        (-0.075f, -0.055f),
                        (0.075f, -0.055f),
                        (0.095f, 0.03f),
                        (0.05f, 0.06f),
                        (-0.05f, 0.06f),
                        (-0.095f, 0.03f)
                    ),
                    0.1f,
                    jaws,
                    0.012f
                )
                .Move(0f, 0.205f, 0.085f)
        );
        if (!kit.HasTrinkets)
            return brake;
        // The holes are not cut: each is a flat six-sided disc in a dark finish, turned to face
        // inwards.
        Shape hole = kit.Turned(
                Outline.Line((0f, 0f), (0.011f, 0f), (0.011f, 0.0015f), (0f, 0.0015f)),
                Metals.Primer,
                6
            )
            .Turn(0f, 180f, 0f);
        // The holes start at 0.1222 and stand out 0.0013 from the disc's face at 0.122, enough to
        // keep the two surfaces from flickering through each other. The hose starts at the caliper
        // and runs inwards to the axle.
        return brake.Join(
            ModelKit.Ring(hole.Move(0.19f, 0f, 0.1222f), 14),
            kit.Bolts(0.011f, Metals.Chrome, -Vector3.UnitZ, new(0.05f, 0.2f, 0.084f), new(-0.05f, 0.2f, 0.084f)),
            kit.Hose(
                0.009f,
                true,
                new(0f, 0.23f, 0.082f),
                new(0f, 0.235f, 0.02f),
                new(0.02f, 0.19f, -0.06f),
                new(0.03f, 0.09f, -0.14f)
            )
        );
    }
}
