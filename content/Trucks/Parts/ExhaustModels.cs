/*
 * Bends exhaust pipes for an engine and marks where their gas comes out. Each public method starts
 * a Pipework, adds pipes for the right side only, and ends with its Finish, which mirrors the half
 * where needed and turns the recorded mouths into outlet points. Most layouts first gather a
 * bank's cylinders at a shared collector and lead one pipe on from there; zoomies run from each
 * port, and turbo pipes from the turbine. Layouts that must fit the truck's body give their
 * corners in truck coordinates and convert them through Seen.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Exhausts, in the coordinates of their engine. Each mouth has a point below "Outlets" that looks the way the gas
/// goes.
/// </summary>
public static class ExhaustModels
{
    /// <summary>
    /// The meeting point of a bank's pipes, in engine coordinates. Gather ends here, and the pipe
    /// that carries on must have it as its first corner, or the two would not join. It lies behind
    /// the last port even on a V8, whose rearmost is at z -0.206.
    /// </summary>
    private static readonly Vector3 collector = new(0.4f, -0.03f, -0.3f);

    /// <summary>An exhaust that leads all cylinders of a side into one short pipe, which blows at the ground.</summary>
    public static Part Straight(ModelKit kit, EngineForm form)
    {
        var exhaust = new Pipework(kit);
        exhaust.Gather(form, Metals.Rusty);
        // Drops from the collector, then swings outwards and back. The last two corners set the
        // direction of the gas: out, down and backwards.
        exhaust.Pipe(
            0.045f,
            Metals.Wrap,
            collector,
            new(0.4f, -0.06f, -0.39f),
            new(0.56f, -0.36f, -0.42f),
            new(0.66f, -0.46f, -0.5f)
        );
        return exhaust.Finish();
    }

    /// <summary>A pipe for every cylinder, up beside the scoop and leaning back.</summary>
    /// <param name="isWide">Whether the pipes are fat, plated, and spread like a fan.</param>
    public static Part Zoomies(ModelKit kit, EngineForm form, ChassisType orientation, bool isWide)
    {
        var exhaust = new Pipework(kit);
        // The direction towards the truck's tail, in engine coordinates. A rear engine is turned
        // round, so its own front faces the tail and the sign flips.
        float back = orientation == ChassisType.Front ? -1f : 1f;
        for (int cylinder = 0; cylinder < form.PerBank; cylinder++)
        {
            Vector3 port = form.PortOf(cylinder);
            // On a rear V8 cylinder 0 is the rearmost on the truck and gets rank 3. This makes the
            // pipes rise towards the tail whichever way the engine faces.
            float rank = back < 0f ? cylinder : form.PerBank - 1 - cylinder; // from the front of the truck
            // Wide pipes fan out because their lean grows with the rank: on a V8 the tips lie
            // 0.04, 0.08, 0.12 and 0.16 behind their ports and rise from 0.86 to 0.95. The narrow
            // ones all lean by 0.17 and so stay parallel in side view.
            Vector3 end = isWide
                ? new(0.8f, 0.86f + rank * 0.03f, port.Z + back * (0.04f + rank * 0.04f))
                : new(0.5f, 0.86f + rank * 0.025f, port.Z + back * 0.17f);
            exhaust.Pipe(
                isWide ? 0.038f : 0.03f,
                isWide ? Metals.Chrome : Metals.HotSteel,
                port,
                port + new Vector3(0.1f, -0.035f, 0f),
                new(0.44f, 0.3f, port.Z),
                new(0.42f, 0.66f, port.Z),
                end
            );
            // Gather normally fits the flanges, but these pipes bypass it, so each port needs its
            // own call.
            exhaust.Flange(port);
            exhaust.Weld(new(0.438f, 0.36f, port.Z), Vector3.UnitY, isWide ? 0.038f : 0.03f);
        }
        return exhaust.Finish();
    }

    /// <summary>Two chimneys behind the cab, as on a lorry.</summary>
    /// <param name="isOutside">Whether they stand beside the body, where they clear a canopy or a van.</param>
    public static Part Stacks(ModelKit kit, EngineForm form, ChassisType orientation, bool isOutside)
    {
        var exhaust = new Pipework(kit);
        exhaust.Gather(form, Metals.HotSteel);
        // Places on the truck, not on the engine: the stacks stand at the same spot behind the cab
        // wherever the engine is. Those outside the body stand further out and further forward.
        float x = isOutside ? 1.16f : 0.56f,
            z = isOutside ? -0.7f : -0.96f;
        Vector3 At(float across, float y, float along) => Seen(orientation, new(across, y, along));
        // The way down from the collector to the height of the frame, at 1.64. A front engine
        // needs an extra corner to run back towards the stacks, and that corner follows z, so it
        // stays 0.3 ahead of them.
        Vector3[] feed =
            orientation == ChassisType.Front
                ? [At(0.4f, 1.9f, 1.04f), At(0.58f, 1.64f, 0.94f), At(0.6f, 1.64f, z + 0.3f)]
                : [At(0.4f, 2f, -1.15f), At(0.6f, 1.64f, -0.9f)];
        // The collector is already in engine coordinates and must not go through At. The final
        // corner tips the mouth up and backwards, and so sets where the outlet looks.
        exhaust.Pipe(
            0.055f,
            Metals.Chrome,
            [collector, .. feed, At(x, 1.64f, z), At(x, 3.22f, z), At(x + 0.03f, 3.38f, z - 0.16f)]
        );
        // Covers only part of the upright, which runs from 1.64 to 3.22, so the mesh stays clear
        // of both bends.
        exhaust.Shield(At(x, 2.3f, z), At(x, 2.95f, z));
        return exhaust.Finish();
    }

    /// <summary>Pipes along the sills, which end before the rear tyres.</summary>
    public static Part SidePipes(ModelKit kit, EngineForm form, ChassisType orientation)
    {
        var exhaust = new Pipework(kit);
        exhaust.Gather(form, Metals.Ceramic);
        Vector3 At(float across, float y, float along) => Seen(orientation, new(across, y, along));
        // Both feeds must arrive near z 0.78, where the sill pipe starts. A rear engine lies
        // behind that, so its pipe first runs forward under the truck and then turns back along
        // the sill.
        Vector3[] feed =
            orientation == ChassisType.Front
                ? [At(0.4f, 1.9f, 1.04f), At(0.6f, 1.64f, 0.92f)]
                : [At(0.4f, 2f, -1.15f), At(0.6f, 1.64f, -0.9f), At(0.62f, 1.64f, 0.78f)];
        // The last corner bends outwards as well as back, so the gas leaves beside the truck,
        // ahead of the rear tyres.
        exhaust.Pipe(
            0.055f,
            Metals.Chrome,
            [collector, .. feed, At(1.04f, 1.65f, 0.78f), At(1.04f, 1.65f, -0.55f), At(1.2f, 1.65f, -0.74f)]
        );
        exhaust.Shield(At(1.04f, 1.65f, 0.55f), At(1.04f, 1.65f, -0.35f));
        return exhaust.Finish();
    }

    /// <summary>A pipe from the back of each turbine into the open.</summary>
    /// <param name="form">The form of the pipe: down and away, a horn through the hood, or a fat chimney.</param>
    public static Part AfterTurbo(ModelKit kit, TurboForm turbo, ExhaustForm form)
    {
        var exhaust = new Pipework(kit);
        // Every form first runs 0.14 straight back from the turbine, and the later corners of the
        // horn and chimney build on that point, so they follow a turbo that sits elsewhere.
        Vector3 start = turbo.GasOutlet,
            bend = start with { Z = start.Z - 0.14f };
        // The last branch is the chimney, but it also takes any other value, including the forms
        // that have no turbocharger.
        if (form == ExhaustForm.TurboDown)
            exhaust.Pipe(0.036f, Metals.Rusty, start, bend, new(0.52f, -0.1f, -0.1f), new(0.66f, -0.42f, -0.4f));
        else if (form == ExhaustForm.TurboHorn)
            exhaust.Pipe(
                0.042f,
                Metals.HotSteel,
                start,
                bend,
                bend with
                {
                    Y = 0.74f,
                },
                new(0.68f, 0.88f, bend.Z - 0.05f)
            );
        else
            exhaust.Pipe(
                0.058f,
                Metals.Chrome,
                start,
                bend,
                bend with
                {
                    Y = 0.86f,
                },
                new(0.54f, 1.04f, bend.Z - 0.04f)
            );
        // Only twin turbochargers get a mirrored pipe; a single one keeps its pipe and its outlet
        // on one side.
        return exhaust.Finish(turbo.IsTwin);
    }

    /// <summary>
    /// Converts a place on the truck to the coordinates of its engine's right bank. A rear engine is turned round.
    /// </summary>
    private static Vector3 Seen(ChassisType orientation, Vector3 onTruck) =>
        (onTruck - TruckLayout.EngineAt(orientation))
        * new Vector3(1f, 1f, orientation == ChassisType.Front ? 1f : -1f);

    /// <summary>The right half of an exhaust while it is being bent.</summary>
    private sealed class Pipework(ModelKit kit)
    {
        /// <summary>
        /// The direction in which the side of the right head faces: out and down at 45 degrees,
        /// since the bank leans. Flanges lie square to it.
        /// </summary>
        private static readonly Vector3 outwards = EngineForm.OntoBank.Rotate(Vector3.UnitX);

        /// <summary>
        /// Filled by the methods below in engine coordinates; only Finish mirrors it.
        /// </summary>
        private readonly Shape half = new();
        /// <summary>
        /// One entry for each call of Pipe, whatever the level of detail; Finish makes the outlets
        /// from them.
        /// </summary>
        private readonly List<(Vector3 End, Vector3 Way)> mouths = [];

        /// <summary>
        /// The number of sides of a round pipe at each level of detail. The tube and its mouth
        /// share it, so their outlines have the same number of corners.
        /// </summary>
        private int Sides =>
            kit.Level switch
            {
                0 => 12,
                1 => 6,
                _ => 4,
            };

        /// <summary>Leads all cylinders to the collector.</summary>
        public void Gather(EngineForm form, Finish finish)
        {
            for (int cylinder = 0; cylinder < form.PerBank; cylinder++)
            {
                Vector3 port = form.PortOf(cylinder);
                // Gives each pipe its own place on a circle of radius 0.028 round the collector,
                // starting at the bottom. On a V8 the four lie below, inside, above and outside;
                // on a V4 the two lie below and above.
                Vector3 place =
                    collector
                    + Rotations.Euler(0f, 0f, -90f - 360f * cylinder / form.PerBank).Rotate(new(0.028f, 0f, 0f));
                // The pipe leaves the port, drops to its place in the bundle just behind that
                // port, and then runs straight back. With its radius of 0.025 the bundle reaches
                // 0.053 from the centre, which fits the collector's front of 0.062.
                half.Join(
                    kit.Swept(
                        Outline.Circle(0.025f, kit.Count(8, 4)),
                        Route.Bent(
                            0.06f,
                            kit.Count(4),
                            port,
                            port + new Vector3(0.075f, -0.035f, 0f),
                            place with
                            {
                                Z = port.Z - 0.03f,
                            },
                            place with
                            {
                                Z = collector.Z + 0.02f,
                            }
                        ),
                        finish
                    )
                );
            }
            half.Join(
                kit.Turned(
                        Outline.Line((0f, -0.02f), (0.046f, -0.02f), (0.062f, 0.04f), (0.062f, 0.06f), (0f, 0.06f)),
                        finish,
                        Sides
                    )
                    .Move(collector)
            );
            // The bolts are set in a ring round the origin first and moved to the collector
            // afterwards, since Ring turns its copies about that axis.
            if (kit.HasTrinkets)
                half.Join(
                    kit.Turned(
                            Outline.Of((0.04f, -0.034f), (0.07f, -0.034f), (0.07f, -0.02f), (0.04f, -0.02f)),
                            Metals.Chrome,
                            12
                        )
                        .Move(collector),
                    ModelKit.Ring(kit.Bolt(0.008f, Metals.Copper).Move(0.059f, 0f, -0.02f), 3).Move(collector)
                );
            foreach (int cylinder in System.Linq.Enumerable.Range(0, form.PerBank))
                Flange(form.PortOf(cylinder));
        }

        /// <summary>
        /// The plate by which a pipe is bolted to its port, and the weld that holds the two together.
        /// </summary>
        public void Flange(Vector3 port)
        {
            // Callers need not check the level of detail themselves, as this adds nothing without
            // trinkets.
            if (!kit.HasTrinkets)
                return;
            Shape plate = kit.Extruded(
                    Outline.Of(
                        (-0.044f, -0.012f),
                        (0f, -0.04f),
                        (0.044f, -0.012f),
                        (0.044f, 0.012f),
                        (0f, 0.04f),
                        (-0.044f, 0.012f)
                    ),
                    0.009f,
                    Metals.Chrome,
                    0.002f
                )
                .Join(
                    kit.Bolt(0.009f, Metals.Copper).Move(0.034f, 0f, 0.008f),
                    kit.Bolt(0.009f, Metals.Copper).Move(-0.034f, 0f, 0.008f)
                );
            // The last axis runs along the bank, so the long side of the plate, with its two
            // bolts, lies along the engine. The plate stands 0.006 off the port.
            half.Join(plate.Place(port + outwards * 0.006f, outwards, Vector3.Cross(outwards, Vector3.UnitZ)));
        }

        /// <summary>A pipe through these corners that ends in the open: a thin wall round a dark hole.</summary>
        public void Pipe(float radius, Finish finish, params Vector3[] corners)
        {
            // Needs at least two corners, and the last two must differ, because the direction of
            // the gas is taken from them.
            Vector3 end = corners[^1],
                way = Vectors.Normalise(end - corners[^2]);
            half.Join(
                kit.Swept(Outline.Circle(radius, Sides), Route.Bent(radius * 2.6f, kit.Count(4), corners), finish)
            );
            // Recorded before the early return, so that the simplest model has its outlets too.
            // The point lies 0.04 past the last corner, level with the rim that the tip adds.
            mouths.Add((end + way * 0.04f, way));
            if (kit.Level == 2)
                return;
            // The outline goes up the outside, over the rim and down the inside to a floor near
            // the pipe's end. Paint darkens that floor, whose normal looks along the pipe, and the
            // inner wall, whose normals point to the axis; the rim at 0.04 is left out by the
            // limit of 0.03. This relies on local coordinates, so Place has to come after it.
            half.Join(
                kit.Turned(
                        Outline.Line(
                            (0f, -0.01f),
                            (radius * 1.06f, -0.01f),
                            (radius * 1.12f, 0.04f),
                            (radius * 0.95f, 0.04f),
                            (radius * 0.9f, 0.006f),
                            (0f, 0.006f)
                        ),
                        finish,
                        Sides
                    )
                    .Paint(Metals.Primer, (middle, normal) =>
                        middle.Z is > 0f and < 0.03f
                        && (normal.Z > 0.9f || Vector3.Dot(middle with { Z = 0f }, normal) < 0f)
                    )
                    .Place(end, way, Vectors.AnyPerpendicular(way))
            );
        }

        /// <summary>The bead between two lengths of pipe.</summary>
        public void Weld(Vector3 at, Vector3 way, float radius)
        {
            // The bead is sunk 0.006 into the pipe and stands 0.004 proud, so radius must be that
            // of the pipe it goes round.
            if (kit.HasTrinkets)
                half.Join(
                    kit.Turned(
                            Outline.Of((radius - 0.006f, -0.005f), (radius + 0.004f, 0f), (radius - 0.006f, 0.005f)),
                            Metals.Steel,
                            Sides
                        )
                        .Place(at, way, Vectors.AnyPerpendicular(way))
                );
        }

        /// <summary>Keeps elbows off a hot pipe.</summary>
        public void Shield(Vector3 from, Vector3 to)
        {
            half.Join(kit.Rod(from, to, 0.074f, Metals.Mesh));
            // Half the length of a band: each is 0.04 long and centred on an end of the mesh. The
            // two ends must differ, or there is no direction to take.
            Vector3 band = Vectors.Normalise(to - from) * 0.02f;
            if (kit.Level < 2)
                half.Join(
                    kit.Rod(from - band, from + band, 0.079f, Metals.Chrome),
                    kit.Rod(to - band, to + band, 0.079f, Metals.Chrome)
                );
        }

        /// <summary>
        /// Call this last, as pipes added later would have no outlets. With both sides, each mouth
        /// gives a right and a left outlet in turn, with position and direction both mirrored in X;
        /// the zoomies of a V8 so have 4 * 2 = 8.
        /// </summary>
        public Part Finish(bool isOnBothSides = true)
        {
            var exhaust = new Part("Exhaust", shape: isOnBothSides ? half.BothSides() : half);
            var outlets = exhaust.Add("Outlets");
            foreach (var (end, way) in mouths)
            foreach (var side in isOnBothSides ? (Vector3[])[Vector3.One, new(-1f, 1f, 1f)] : [Vector3.One])
                outlets.Add("Outlet", end * side, Rotations.Look(way * side));
            return exhaust;
        }
    }
}
