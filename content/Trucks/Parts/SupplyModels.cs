/*
 * Builds the radiator, intercooler, battery and fuel tank, and the hoses that tie the coolers to
 * the engine. Positive z is the front of a cooler, so fans, shrouds and outlets are at negative z,
 * towards the engine. The hoses are separate parts in the frame of their cooler: their far ends
 * are points of the engine from which the cooler's place in TruckLayout is subtracted. They must
 * be given the half width of the very cooler they serve. Hose makes the tube and its clamps for
 * both kinds, and the methods keep no state between calls.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The parts that bring an engine water, cool air, fuel and current. Coolers have the engine behind them.
/// </summary>
public static class SupplyModels
{
    public static Part Radiator(ModelKit kit, RadiatorForm form)
    {
        // Size sets the depth, from 0.05 at 0 to 0.09 at 8; the bolts, cooler, shroud and fans are
        // placed from it.
        float half = form.Half,
            depth = 0.05f + 0.005f * form.Size;
        // A division of integers, so a row is added at every second size: 11 at sizes 0 and 1, 15
        // at size 8. The rows are counted as gaps, and one tube fewer is drawn.
        int tubes = 11 + form.Size / 2;
        Finish tanks = form.Tanks;
        var shape = kit.Box(half * 2f, 0.44f, depth, Metals.Fins, 0f)
            .Join(kit.Box(0.07f, 0.48f, depth + 0.03f, tanks, 0.014f).Move(half, 0f, 0f).BothSides());
        // The part is made before the shape is finished, so the joins below count only as long as
        // the part holds this same shape. At level 2 it is returned without fans, and whoever
        // looks for them by name must expect that.
        var radiator = new Part("Radiator", shape: shape);
        if (kit.Level == 2)
            return radiator;

        shape.Join(
            kit.Box(half * 2f, 0.016f, depth + 0.012f, tanks).Move(0f, 0.225f, 0f),
            kit.Drum(0.026f, 0.03f, Metals.Chrome).Upright().Move(half, 0.238f, 0f)
        );
        // Starts at 1 because there is no tube on the lower edge. With 11 rows the tubes are 0.04
        // apart, from -0.18 to 0.18. The product is a float before it is divided, so nothing is
        // rounded away.
        for (int tube = 1; kit.HasTrinkets && tube < tubes; tube++)
            shape.Join(
                kit.Box(half * 2f, 0.01f, depth + 0.006f, form.Tubes, 0f).Move(0f, 0.44f * tube / tubes - 0.22f, 0f)
            );
        if (kit.HasTrinkets)
            AddTankDetails(kit, shape, form, depth);
        // Stands in front of the fins, and its core is half as wide as the radiator's.
        if (form.HasOilCooler)
            shape.Join(
                kit.Box(half, 0.13f, 0.03f, Metals.Fins, 0f)
                    .Join(kit.Box(0.04f, 0.15f, 0.045f, tanks).Move(half / 2f, 0f, 0f).BothSides())
                    .Move(0f, -0.12f, depth / 2f + 0.02f)
            );
        if (kit.Level < 2) // a shroud leads the air to the fans
            shape.Join(
                kit.Box(half * 2f - 0.06f, 0.04f, 0.02f, Metals.Plastic).Move(0f, 0.195f, -depth / 2f - 0.01f),
                kit.Box(half * 2f - 0.06f, 0.04f, 0.02f, Metals.Plastic).Move(0f, -0.195f, -depth / 2f - 0.01f)
            );
        // Two fans stand at 0.46 of the half width with a radius of 0.44 of it, so their rings do
        // not meet in the middle. At size 0 the half width is 0.3: middles at 0.138, radius 0.132,
        // and 0.012 between them.
        float radius = form.HasTwoFans ? half * 0.44f : 0.19f,
            z = -depth / 2f - 0.025f;
        // A blade reaches from 0.033, hidden in the hub of 0.045, to 0.017 short of the radius,
        // which keeps it clear of the ring. There are five blades at size 0 and nine at size 8.
        var fan = ModelKit
            .Ring(
                kit.Box(0.06f, radius - 0.05f, 0.005f, form.HasOilCooler ? Metals.Loud : Metals.Plastic, 0f)
                    .Turn(0f, 28f, 0f)
                    .Move(0f, radius / 2f + 0.008f, 0f),
                5 + form.Size / 2
            )
            .Join(kit.Drum(0.045f, 0.036f, Metals.Black).Move(0f, 0f, -0.02f));
        foreach (
            var (name, x) in form.HasTwoFans
                ? ((string, float)[])[("LeftFan", -half * 0.46f), ("RightFan", half * 0.46f)]
                : [("Fan", 0f)]
        )
        {
            // The ring is joined to the fixed shape, while the fan becomes a part of its own,
            // placed at its middle so that it can turn about its z axis. Two fans are given one
            // and the same shape, so a change to it would concern both.
            shape.Join(kit.Turned(Outline.Box(0.01f, 0.055f).Move(radius, 0f), Metals.Black).Move(x, 0f, z));
            radiator.Add(name, new(x, 0f, z), shape: fan);
        }
        return radiator;
    }

    /// <summary>
    /// Adds to the shape it is given and returns nothing. Called only when there are trinkets.
    /// </summary>
    private static void AddTankDetails(ModelKit kit, Shape shape, RadiatorForm form, float depth)
    {
        // The tanks are 0.03 deeper than the fins, so their front face is 0.015 beyond depth / 2.
        float half = form.Half,
            front = depth / 2f + 0.015f;
        Shape tank = kit.Bolts(
            0.007f,
            Metals.Chrome,
            Vector3.UnitZ,
            Fittings.Row(new(half, -0.21f, front), new(half, 0.21f, front), 7)
        );
        Finish ribs = form.Tanks == Metals.Rusty || form.Tanks == Metals.Steel ? Metals.Steel : Metals.Chrome;
        for (int rib = -1; rib <= 1; rib++)
            tank.Join(kit.Box(0.008f, 0.36f, 0.012f, ribs, 0f).Move(half + rib * 0.02f, 0f, front - 0.002f)); // pressed to stand the heat
        // The tank's bolts and ribs are mirrored, but the cap and its lever are not: they belong
        // on the one filler neck, which Radiator puts at positive x.
        shape.Join(
            tank.BothSides(),
            kit.Box(0.07f, 0.01f, 0.012f, Metals.Red, 0.003f).Turn(0f, 30f, 0f).Move(half, 0.272f, 0f), // the lever of the cap
            kit.Turned(
                    Outline.Line((0f, 0f), (0.033f, 0f), (0.036f, 0.012f), (0.03f, 0.02f), (0f, 0.022f)),
                    Metals.Chrome,
                    12
                )
                .Upright()
                .Move(half, 0.25f, 0f),
            kit.Plate(
                form.HasTwoFans ? Label.ColdSnap : Label.Hot,
                0.17f,
                new(-half * 0.4f, 0.12f, depth / 2f + 0.006f),
                Vector3.UnitZ,
                Vector3.UnitY
            )
        );
    }

    /// <summary>Two hoses: warm water goes in at the top of the radiator, and cool water out below.</summary>
    /// <param name="half">Half the width of the radiator.</param>
    public static Part RadiatorHose(ModelKit kit, float half, Finish finish)
    {
        // A point on the engine, seen from the radiator. Moving the radiator in TruckLayout thus
        // moves this end of the hose along with it.
        Vector3 top = new Vector3(-0.1f, 0.2f, EngineForm.Front + 0.04f) - TruckLayout.RadiatorFromEngine;
        Vector3 low = new Vector3(0.12f, -0.09f, EngineForm.Front + 0.04f) - TruckLayout.RadiatorFromEngine;
        // The upper hose leaves the tank at negative x, the lower one that at positive x. Both
        // begin inside the tank, and their last stretch runs straight along z so that they meet
        // the engine squarely.
        return new Part(
            "RadiatorHose",
            shape: Hose(
                    kit,
                    0.024f,
                    finish,
                    new(-half, 0.18f, -0.02f),
                    new(0.03f - half, 0.18f, -0.16f),
                    top + Vector3.UnitZ * 0.1f,
                    top
                )
                .Join(
                    Hose(
                        kit,
                        0.024f,
                        finish,
                        new(half, -0.19f, -0.02f),
                        new(half - 0.03f, -0.19f, -0.16f),
                        low + Vector3.UnitZ * 0.1f,
                        low
                    )
                )
        );
    }

    public static Part Intercooler(ModelKit kit, IntercoolerForm form)
    {
        // From 0.16 at size 0 to 0.232 at size 4.
        float half = form.Half,
            height = 0.16f + 0.018f * form.Size;
        Finish tanks = form.Tanks;
        // Full height where it meets the fins and half of that outside. The drum is the outlet,
        // which points back to z = -0.1 and takes the hose of IntercoolerHose.
        var end = kit.Extruded(
                Outline.Of((-0.06f, -height / 2f), (0.05f, -height / 4f), (0.05f, height / 4f), (-0.06f, height / 2f)),
                0.09f,
                tanks,
                0.012f
            )
            .Move(half, 0f, -0.045f)
            .Join(kit.Drum(0.036f, 0.07f, tanks).Move(half, 0f, -0.1f));
        // Joined before the end is mirrored, so that both tanks get them.
        if (kit.HasTrinkets)
            end.Join(
                kit.Box(0.008f, height + 0.01f, 0.09f, Metals.Chrome, 0.002f).Move(half - 0.055f, 0f, 0f), // a bead of weld
                kit.Drum(0.04f, 0.012f, Metals.Chrome, 0f).Move(half, 0f, -0.1f),
                kit.Box(0.05f, 0.03f, 0.012f, Metals.Steel, 0.003f).Move(half - 0.03f, height / 2f + 0.012f, 0f)
            );
        var shape = kit.Box(half * 2f - 0.1f, height - 0.01f, 0.07f, Metals.Fins, 0f)
            .Join(
                end.BothSides(),
                kit.Plate(Label.ColdSnap, height * 1.6f, new(0f, 0f, 0.041f), Vector3.UnitZ, Vector3.UnitY)
            );
        // Both limits are included, so size 0 has four bars, at -0.5, -0.17, 0.17 and 0.5 of the
        // height, with the outer two on the edges. The f in 3f matters: a division of integers
        // would give 0 for every bar but the last.
        for (int row = 0; kit.Level < 2 && row <= 3 + form.Size; row++)
            shape.Join(
                kit.Box(half * 2f - 0.11f, 0.01f, 0.078f, Metals.Aluminium, 0f)
                    .Move(0f, (height - 0.01f) * (row / (3f + form.Size) - 0.5f), 0f)
            );
        return new Part("Intercooler", shape: shape);
    }

    /// <summary>The hoses from the intercooler round the radiator to the pipes of the turbocharger.</summary>
    /// <param name="half">Half the width of the intercooler.</param>
    public static Part IntercoolerHose(ModelKit kit, float half, Finish finish, ChassisType orientation)
    {
        // Starts inside the outlet of the intercooler, which spans z from -0.1 to -0.03, and ends
        // at the junction of the turbocharger as seen from the intercooler.
        Vector3 start = new(half, 0f, -0.08f),
            end = TurboModels.Junction - TruckLayout.IntercoolerFromEngine(orientation);
        // For Front the hose swings out to x = 0.53 and more to get past the radiator. The widest
        // one, size 8, reaches 0.44 + 0.035 = 0.475 with its tank, and the hose, 0.032 in radius,
        // stays outside 0.498 there if both are centred alike. Otherwise a short way with a gentle
        // bend is enough.
        Vector3[] way =
            orientation == ChassisType.Front
                ?
                [
                    start,
                    new(0.54f, 0.05f, -0.17f),
                    new(0.53f, 0.42f, -0.26f),
                    end + new Vector3(0.07f, -0.01f, 0.14f),
                    end,
                ]
                : [start, start + new Vector3(-0.01f, 0f, -0.07f), end + new Vector3(0.02f, 0.02f, 0.09f), end];
        return new Part("IntercoolerHose", shape: Hose(kit, 0.032f, finish, way).BothSides());
    }

    public static Part Battery(ModelKit kit)
    {
        // Centred on its origin, unlike the fuel tank: the bottom is at y = -0.1.
        var shape = kit.Box(0.18f, 0.2f, 0.28f, Metals.Black, 0.01f)
            .Join(
                kit.Box(0.19f, 0.025f, 0.29f, Metals.Yellow).Move(0f, 0.092f, 0f),
                kit.Drum(0.014f, 0.025f, Metals.Red).Upright().Move(-0.05f, 0.1f, 0.09f),
                kit.Drum(0.014f, 0.025f, Metals.Steel).Upright().Move(0.05f, 0.1f, 0.09f)
            );
        // The cables start inside the posts, which end at 0.125, and hang down at z = 0.17, clear
        // of the case at 0.14. The red one is on the red post.
        if (kit.HasTrinkets)
            // A bar holds it down, and thick cables lead away.
            shape.Join(
                kit.Box(0.2f, 0.012f, 0.03f, Metals.Chrome, 0.003f).Move(0f, 0.111f, -0.03f),
                kit.Bolts(
                    0.009f,
                    Metals.Copper,
                    Vector3.UnitY,
                    new(0.085f, 0.118f, -0.03f),
                    new(-0.085f, 0.118f, -0.03f)
                ),
                kit.Tube(
                    Route.Smooth(
                        4,
                        new(-0.05f, 0.122f, 0.09f),
                        new(-0.06f, 0.15f, 0.13f),
                        new(-0.08f, 0.06f, 0.17f),
                        new(-0.06f, -0.09f, 0.17f)
                    ),
                    0.01f,
                    Metals.Red
                ),
                kit.Tube(
                    Route.Smooth(
                        4,
                        new(0.05f, 0.122f, 0.09f),
                        new(0.06f, 0.15f, 0.13f),
                        new(0.08f, 0.06f, 0.17f),
                        new(0.06f, -0.09f, 0.17f)
                    ),
                    0.01f,
                    Metals.Rubber
                ),
                kit.Plate(Label.Volthouse, 0.2f, new(0.092f, -0.01f, 0f), Vector3.UnitX, Vector3.UnitY),
                kit.Plate(Label.Volthouse, 0.2f, new(-0.092f, -0.01f, 0f), -Vector3.UnitX, Vector3.UnitY)
            );
        return new Part("Battery", shape: shape);
    }

    /// <summary>A fuel tank that stands on its origin.</summary>
    /// <param name="grade">Two cans, a drum, or ever larger boxes in a cage.</param>
    public static Part FuelTank(ModelKit kit, int grade)
    {
        // The cans are complete in themselves, so they skip the pumps, cap and plates below.
        if (grade == 0)
            return new Part("FuelTank", shape: FuelCans(kit));
        // Grade 1 is the drum, and from 2 on it is a box.
        Shape tank = grade == 1 ? FuelDrum(kit) : FuelBox(kit, grade);
        // One pump at grade 3, and a second on the other side from grade 4.
        if (kit.Level < 2 && grade > 2)
            tank.Join(FuelPump(kit, side: 1f));
        if (kit.Level < 2 && grade > 3)
            tank.Join(FuelPump(kit, side: -1f));
        if (kit.HasTrinkets)
        {
            // Eight bolts in a circle of 0.064 round the cap, whose radius is 0.05.
            tank.Join(
                ModelKit.Ring(kit.Bolt(0.007f, Metals.Steel).Move(0.064f, 0f, 0f), 8).Upright().Move(0f, 0.336f, 0f)
            );
            // How far out the label must lie: level with the drum's bands at 0.178, or 0.002 in
            // front of the box.
            float front = grade == 1 ? 0.178f : 0.222f;
            foreach (int side in (int[])[1, -1])
                tank.Join(
                    kit.Plate(Label.RaceFuel, 0.3f, new(0f, 0.17f, side * front), Vector3.UnitZ * side, Vector3.UnitY)
                );
        }
        // Starts a little below the top of either tank, 0.345 for the drum and 0.335 for the box,
        // so one height serves both.
        Shape cap = kit.Drum(0.05f, 0.045f, Metals.Chrome, 0.008f).Upright().Move(0f, 0.33f, 0f);
        return new Part("FuelTank", shape: tank.Join(cap));
    }

    private static Shape FuelCans(ModelKit kit)
    {
        // Pairs of z and y; the can is 0.16 thick along x. Moved out by 0.09 and mirrored, the two
        // leave 0.02 between them.
        var can = kit.Profile(
            Outline.Of((-0.17f, 0f), (0.17f, 0f), (0.17f, 0.32f), (0.08f, 0.42f), (-0.17f, 0.42f)).Rounded(0.03f, 2),
            0.16f,
            Metals.Red,
            0.016f
        );
        if (kit.Level < 2)
            can.Join(
                kit.Tube(
                    Route.Bent(
                        0.02f,
                        2,
                        new(0f, 0.41f, -0.14f),
                        new(0f, 0.46f, -0.13f),
                        new(0f, 0.46f, 0.03f),
                        new(0f, 0.41f, 0.05f)
                    ),
                    0.011f,
                    Metals.Red
                ),
                kit.Drum(0.028f, 0.05f, Metals.Steel).Turn(-48f, 0f, 0f).Move(0f, 0.36f, 0.115f)
            );
        // Slightly larger than both cans together, so it shows on the outside. It is joined after
        // the mirroring, since one strap holds the pair.
        Shape strap = kit.Box(0.36f, 0.035f, 0.352f, Metals.Rubber).Move(0f, 0.2f, 0f);
        return can.Move(0.09f, 0f, 0f).BothSides().Join(strap);
    }

    private static Shape FuelDrum(ModelKit kit) =>
        kit.Turned(
                Outline.Line(
                    (0f, -0.38f),
                    (0.11f, -0.37f),
                    (0.17f, -0.32f),
                    (0.17f, 0.32f),
                    (0.11f, 0.37f),
                    (0f, 0.38f)
                ),
                Metals.Aluminium
            )
            .Join(
                kit.Turned(Outline.Box(0.012f, 0.04f).Move(0.172f, -0.2f), Metals.Black),
                kit.Turned(Outline.Box(0.012f, 0.04f).Move(0.172f, 0.2f), Metals.Black)
            )
            .Turn(0f, 90f, 0f)
            .Move(0f, 0.175f, 0f);

    private static Shape FuelBox(ModelKit kit, int grade)
    {
        // A hoop from the ground over the top and down again, mirrored to the other side. Its
        // place is fixed at x = 0.26 whatever the grade, so it has to fit the smallest box, which
        // reaches to 0.31.
        Shape cage = kit.Tube(
                Route.Bent(
                    0.04f,
                    kit.Count(3),
                    new(0.26f, 0f, -0.235f),
                    new(0.26f, 0.35f, -0.235f),
                    new(0.26f, 0.35f, 0.235f),
                    new(0.26f, 0f, 0.235f)
                ),
                0.016f,
                Metals.Chrome
            )
            .BothSides();
        // The width alone grows: 0.62 at grade 2 and 0.84 at grade 4. The height stays the same
        // because the cap, pumps and cage rely on it.
        return kit.Box(0.4f + 0.11f * grade, 0.33f, 0.44f, Metals.OfStage(grade), 0.025f)
            .Move(0f, 0.17f, 0f)
            .Join(cage);
    }

    /// <param name="side">1 on the right, -1 on the left.</param>
    private static Shape FuelPump(ModelKit kit, float side) =>
        kit.Drum(0.035f, 0.16f, Metals.Aluminium)
            .Move(side * 0.15f, 0.365f, -0.08f)
            .Join(
                kit.Hose(
                    0.012f,
                    true,
                    new(side * 0.15f, 0.365f, 0.08f),
                    new(side * 0.15f, 0.365f, 0.17f),
                    new(side * 0.1f, 0.33f, 0.24f),
                    new(side * 0.1f, 0.05f, 0.25f)
                )
            );

    /// <summary>
    /// Needs at least two points, since the clamps take their direction from the neighbour of
    /// either end.
    /// </summary>
    private static Shape Hose(ModelKit kit, float radius, Finish finish, params ReadOnlySpan<Vector3> points)
    {
        Shape hose = kit.Tube(Route.Smooth(kit.Count(5), points), radius, finish);
        if (!kit.HasTrinkets)
            return hose;
        // A clamp near either end, with its screw.
        Shape clamp = kit.Turned(
                Outline.Of(
                    (radius - 0.002f, 0.014f),
                    (radius + 0.0035f, 0.014f),
                    (radius + 0.0035f, 0.026f),
                    (radius - 0.002f, 0.026f)
                ),
                Metals.Chrome,
                14
            )
            .Join(kit.Box(0.012f, 0.022f, 0.012f, Metals.Steel, 0f).Move(radius + 0.006f, 0f, 0.02f));
        // Each end is paired with the point next to it, so the direction leads into the hose at
        // both. The clamp, built 0.014 to 0.026 along its axis, thus sits on the hose and not
        // beyond it.
        foreach (var (end, next) in ((Vector3, Vector3)[])[(points[0], points[1]), (points[^1], points[^2])])
        {
            // The two points must differ, or there is no direction to take. Which way the screw
            // faces is left open, as any perpendicular will do.
            Vector3 way = Vectors.Normalise(next - end);
            // Cloned because the same clamp is placed twice.
            hose.Join(clamp.Clone().Place(end, way, Vectors.AnyPerpendicular(way)));
        }
        return hose;
    }
}
