/*
 * Builds the body panels of a truck as separate parts: cabin with roof, front arches, rear,
 * canopy, hood and bumpers. A panel method shapes sheets along the body's own curves, mostly for
 * the right side only, mirrors them with BothSides, and then adds what spans the full width or
 * sits on one side. Neighbouring panels take their cuts from the same places on the body and each
 * step back by Gap. Shapes stay in unbent coordinates until Finished warps them with body.Bend;
 * glass and the front bumper bypass that step and are bent on their own. The kit's level decides
 * how many columns and small fittings are drawn.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.Sheets;
using static FOZ.Content.Trucks.TruckLayout;

namespace FOZ.Content.Trucks;

/// <summary>
/// Cuts the panels of one body out of its surface, so that they are flush with one another whatever their gaps.
/// </summary>
internal sealed partial class PanelModels(ModelKit kit, BodyPlan body)
{
    private const float BedFloor = 1.92f;

    // Half the gap between two panels. Coarse forms are drawn small, and have none: narrower than a pixel it would be a
    // row of dots.
    private float Gap => kit.IsFinest ? 0.005f : 0f;

    /// <summary>
    /// The nominal cuts between the panels. Cabin steps inwards from them by Gap, and FrontArch,
    /// Rear and Hood step away from them by the same amount, so at the finest level 0.005 on either
    /// side leaves 0.01 open.
    /// </summary>
    private float CabFront => body.Cab.Front;
    private float CabBack => body.Cab.Back;

    public Part Cabin()
    {
        // Consecutive cuts pair up into one flank each, so two door gaps give three flanks. The
        // gaps must be in ascending order and lie between the back and front of the cab, or a
        // flank would get a negative length.
        float[] cuts = [CabBack, .. body.DoorGaps, CabFront];
        var half = new Shape();
        foreach (var (back, front) in cuts.Zip(cuts.Skip(1)))
            half.Join(Flank(back + Gap, front - Gap, FlareOf(body.FrontFenders)));
        if (kit.Level < 2)
            half.Join(DoorFittings());
        // Without a long hood the front arch cuts into the cab. Fender draws the lip only ahead of
        // CabFront, so the cab draws the rest and runs up to 0.15 past the cut to overlap it.
        if (kit.Level < 2 && !body.HasLongHood)
            half.Join(Lip(ArchPlaces(AxleZ).Where(z => z < CabFront + 0.15f), body.Flare, isBolted: false));
        if (body.RearFenders != FenderKind.Flare)
            half.Join(RunningBoard());
        var house = new GlasshouseModel(kit, body, body.Cab);
        if (kit.HasTrinkets)
            half.Join(Wiper());
        // The parts joined after BothSides already span the full width; joined before it, they
        // would be there twice. The floor runs from CabBack to 0.98, where the front wall also
        // stands if the cab reaches 1 or further.
        Shape shape = half.BothSides()
            .Join(
                Cowl(),
                Bulkhead(CabBack + 0.02f, Finish.Lacquer),
                Bulkhead(MathF.Min(CabFront, 1f) - 0.02f, Finish.Undercoat),
                kit.Box(body.Edge(0f) * 2f, 0.02f, 0.98f - CabBack, Finish.Undercoat, 0f)
                    .Move(0f, SillHeight + 0.02f, (0.98f + CabBack) / 2f)
            );
        // With this length and centre the lid begins at 0.98, where the floor ends, and stops 0.02
        // short of CabFront. It needs a CabFront above 1 to have any length.
        if (!body.HasLongHood) // the engine stands in the cab, under a lid
            shape.Join(
                kit.Box(body.Edge(1.4f) * 2f - 0.06f, 0.02f, CabFront - 1f, Finish.Lacquer, 0f)
                    .Move(0f, body.Top[1.4f] - 0.05f, (CabFront + 0.96f) / 2f)
            );
        // Finished bends only the shape it is given, so the panes have to be bent separately with
        // the same function to stay in their frames.
        Part cab = Finished("Cabin", shape).Glazed(kit, house.Panes.Warp(body.Bend));
        // The driver's view leaves out the roof like the glass: under the lowest roofs it would show neither over a
        // tall engine nor much of the sky.
        cab.Children.Add(
            Panel("Roof", house.Shell.Join(Trimmed(body.Cab.Trim)).Warp(body.Bend), LayerTable.ThirdPersonOnly)
        );
        return cab;
    }

    /// <param name="isWide">Whether it reaches further out over the tyres, with a bolted lip.</param>
    public Part FrontArch(bool isWide)
    {
        // Only a flared fender on a long hood widens the flank itself. Without a long hood the
        // flank keeps the cab's flare, so that the two meet at CabFront, and the extra width
        // reaches only the lip made by Fender.
        float extra = isWide ? 0.14f : 0f,
            flare = body.FrontFenders == FenderKind.Flare && body.HasLongHood
                ? body.Flare + extra
                : FlareOf(body.FrontFenders);
        Shape half = Flank(CabFront + Gap, body.Nose, flare).Join(Fender(AxleZ, body.FrontFenders, flare, extra));
        if (kit.Level < 2)
            half.Join(SideLamp(Metals.AmberLamp, body.Nose - 0.2f, flare));
        // Pod lamps stand beside the body, measured from its width at 2.3. They join the half, so
        // the mirroring supplies the left one.
        if (body.Lamps == LampKind.Pod)
            half.Join(
                RoundLamp(kit, 0.15f, Metals.Chrome).Scale(1f, 1f, 1.6f).Move(body.Width[2.3f] + 0.17f, 2.33f, 2.36f)
            );
        return Finished("FrontArch", half.BothSides().Join(Trimmed(body.OnFenders)));
    }

    public Part Rear()
    {
        // The floor and the wheel boxes take the narrower of the widths at the tail and the
        // middle, so that a body tapering towards the tail does not let them through its sides.
        float front = CabBack - Gap,
            length = front - body.Tail,
            middle = (front + body.Tail) / 2f,
            inside = MathF.Min(body.Edge(body.Tail), body.Edge(middle));
        float flare = FlareOf(body.RearFenders);
        Shape half = Flank(body.Tail, front, flare).Join(Fender(-AxleZ, body.RearFenders, flare, 0f));
        // Inside the bed, a box over each wheel hides the shocks.
        float boxHeight = MathF.Min(0.42f, body.Top[-AxleZ] - BedFloor - 0.04f);
        // The height is capped at 0.42 and stays 0.04 below the top of the bed side: with a top at
        // 2.3 it is 2.3 - 1.92 - 0.04 = 0.34. The flat top runs from -0.45 to 0.45, which is the
        // 0.9 length of the tread plate laid on it below.
        half.Join(
            kit.Profile(
                    Outline.Of((-0.66f, 0f), (0.66f, 0f), (0.45f, boxHeight), (-0.45f, boxHeight)),
                    inside - 0.5f,
                    Metals.Primer,
                    0.015f
                )
                .Move((inside + 0.54f) / 2f, BedFloor, -AxleZ)
        );
        if (kit.Level < 2) // they are tool boxes, with two latches and a lid to stand on
            half.Join(
                SideLamp(Metals.RedLamp, body.Tail + 0.2f, flare),
                kit.Box(inside - 0.49f, 0.014f, 0.9f, Metals.TreadPlate, 0f)
                    .Move((inside + 0.54f) / 2f, BedFloor + boxHeight + 0.004f, -AxleZ),
                kit.Box(0.02f, 0.05f, 0.05f, Metals.Chrome, 0f)
                    .Move(0.545f, BedFloor + boxHeight - 0.03f, -AxleZ - 0.25f),
                kit.Box(0.02f, 0.05f, 0.05f, Metals.Chrome, 0f)
                    .Move(0.545f, BedFloor + boxHeight - 0.03f, -AxleZ + 0.25f)
            );
        // An open bed gets a rail along the top of its side. The route samples the edge and the
        // top at several places, so the rail follows the curve of the body; a box would stand in
        // its place.
        if (body.Box is null)
            half.Join(
                kit.Swept(
                    Outline.Box(0.09f, 0.03f),
                    new Route(
                        Steps(body.Tail, front, kit.Count(8))
                            .Select(z => new Vector3(body.Edge(z) - 0.02f, body.Top[z], z))
                    ),
                    Metals.Plastic
                )
            );
        Shape shape = half.BothSides()
            .Join(
                kit.Box(inside * 2f, 0.03f, length - 0.04f, Metals.Primer).Move(0f, BedFloor, middle),
                Trimmed(body.OnBed)
            );
        // The cap is on the left only, so it must be joined after the mirroring.
        if (kit.HasTrinkets)
            shape.Join(FillerCap(CabBack - 0.22f));
        // The ribs stand at x = 0.06, 0.18, 0.3 and 0.42, and each is mirrored, which makes eight.
        // Starting at half the spacing keeps the distance across the centre line at 0.12 too.
        for (float x = 0.06f; kit.IsFinest && x < 0.5f; x += 0.12f)
            shape.Join(
                kit.Box(0.05f, 0.03f, length - 0.1f, Metals.Primer, 0f).Move(x, BedFloor + 0.015f, middle).BothSides()
            );
        if (body.Box is null)
            return Finished("Rear", shape);
        var box = new GlasshouseModel(kit, body, body.Box);
        // The box's shell is joined before Finished and bent there together with the bed; its
        // panes need their own bend.
        return Finished("Rear", shape.Join(box.Shell, Trimmed(body.Box.Trim))).Glazed(kit, box.Panes.Warp(body.Bend));
    }

    /// <summary>
    /// Takes the same path as the box in Rear, but as a part of its own, so a canopy is laid out
    /// against the same body and bent with it.
    /// </summary>
    public Part Canopy(Glasshouse canopy)
    {
        var house = new GlasshouseModel(kit, body, canopy);
        return Finished("Canopy", house.Shell.Join(Trimmed(canopy.Trim))).Glazed(kit, house.Panes.Warp(body.Bend));
    }

    /// <param name="style">Plain, domed with louvres, or pinned down for racing.</param>
    /// <param name="hasHole">Whether there is a hole for a supercharger or a tall scoop.</param>
    public Part Hood(int style, bool hasHole)
    {
        const float holeEnd = 1.9f;
        // The hole ends at split, which is at least 0.1 ahead of the back edge even where the cab
        // reaches past 1.9. holeSide is a share of the half width, not a length: 0.53 on an edge
        // of 0.9 gives 0.59, while a narrow edge of 0.5 would give 1.06 and is held at 0.88.
        float back = CabFront + Gap,
            split = MathF.Max(holeEnd, back + 0.1f),
            holeSide = MathF.Min(0.53f / body.Edge(1.45f), 0.88f);
        // The two runs meet at split, and Skip(1) drops the second copy of it, which would make a
        // row of faces without area. The shares below are joined in the same way.
        float[] lengths = [.. Steps(back, split, kit.Count(6)), .. Steps(split, body.Nose, kit.Count(8, 2)).Skip(1)];
        // Columns lie exactly on both sides of the hole, so that each face is wholly inside or
        // outside it and the cut comes out straight.
        float[] shares =
        [
            .. Steps(-1f, -holeSide, kit.Count(4)),
            .. Steps(-holeSide, holeSide, kit.Count(12, 4)).Skip(1),
            .. Steps(holeSide, 1f, kit.Count(4)).Skip(1),
        ];
        Vector3 At(float share, float z)
        {
            // The share runs from -1 on the left edge to 1 on the right. The factor along the hood
            // fades the dome to nothing at the nose and at the back, where the hood has to meet
            // its neighbours at the height of the plain deck.
            float x = share * (body.Edge(z) - Gap),
                along = BodyPlan.Ease(body.Nose, body.Nose - 0.5f, z) * BodyPlan.Ease(back, back + 0.3f, z);
            // The dome has its full height up to 0.6 of holeSide and is gone at holeSide: with 0.5
            // it is full to a share of 0.3 and flat from 0.5 outwards.
            float dome =
                (
                    style == 1 ? 0.11f
                    : style == 0 ? 0.04f
                    : 0.02f
                ) * BodyPlan.Ease(holeSide, holeSide * 0.6f, MathF.Abs(share));
            return new Vector3(x, body.Deck(x, z) + dome * along, z);
        }
        Shape surface = Grid([.. shares.Select(share => lengths.Select(z => At(share, z)).ToArray())]);
        // Faces are judged by their middles and dropped before the surface is pressed, so that
        // pressing works on the sheet with its hole.
        Shape shape = surface.Take(face => !hasHole || IsBesideHole(surface.Middle(face))).Pressed(kit);
        if (hasHole && kit.Level < 2)
        {
            // The right side of the hole from back to split. The small tolerance keeps the point
            // at split itself in spite of rounding.
            Vector3[] side = [.. lengths.Where(z => z <= split + 0.001f).Select(z => At(holeSide, z))];
            // The shares ascend, so negating them runs the points from right to left, onwards from
            // the end of the right side. Both corners are left out because the sides already hold
            // them.
            IEnumerable<Vector3> across = shares
                .Where(share => MathF.Abs(share) < holeSide - 0.001f)
                .Select(share => At(-share, split));
            // Reversing and mirroring the right side brings the route back along the left. It
            // stays open at the back, next to the cab.
            var rim = new Route([
                .. side,
                .. across,
                .. Enumerable.Reverse(side).Select(point => point with { X = -point.X }),
            ]);
            shape.Join(
                kit.Swept(
                    Outline.Circle(0.018f, 4),
                    rim,
                    (style == 2 ? Metals.Chrome : Metals.Rubber) with
                    {
                        IsSoft = true,
                    }
                )
            );
        }
        // Dividing by 4 spreads five louvres evenly, with the first and last on the ends of the
        // range. Their share of 0.3 of holeSide lies where the dome has its full height.
        for (int louvre = 0; style == 1 && kit.Level < 2 && louvre < 5; louvre++)
            shape.Join(
                kit.Profile(Outline.Of((-0.03f, -0.03f), (0.04f, -0.03f), (-0.03f, 0.025f)), 0.2f, Metals.Black)
                    .Move(At(holeSide * 0.3f, Numbers.Lerp(split + 0.08f, body.Nose - 0.2f, louvre / 4f)))
                    .BothSides()
            );
        if (style == 2 && kit.Level < 2)
            shape.Join(
                kit.Drum(0.04f, 0.012f, Metals.Chrome, 0f)
                    .Join(kit.Drum(0.01f, 0.035f, Metals.Steel, 0f))
                    .Upright()
                    .Move(At(0.6f, body.Nose - 0.15f))
                    .BothSides()
            );
        Part hood = Finished("Hood", shape);
        // At gives the height of the surface even where its faces were cut away, so the mount
        // point lies on the centre line halfway along the hole. With a back of 1.005 and a split
        // of 1.9 that is z = 1.4525.
        if (hasHole)
            hood.Add("BlowerHole", At(0f, (back + split) / 2f));
        return hood;

        // Ahead of split nothing is cut. Behind it, the share is turned into a width at the face's
        // own z, so the sides of the hole follow the taper of the hood.
        bool IsBesideHole(Vector3 point) => point.Z > split || MathF.Abs(point.X) > holeSide * body.Edge(point.Z);
    }

    public Part FrontBumper(int style)
    {
        // Uses Panel instead of Finished because ToNose already bends the points; Finished would
        // bend them a second time.
        Part bumper = Panel("FrontBumper", BumperModels.Front(kit, style).Warp(ToNose));
        // Goes through the same ToNose as the model, so the mount point stays on the bumper
        // whatever the length and width of the body.
        bumper.Add(
            "BumperMountPointOverride",
            ToNose(new Vector3(0f, 1.9f, BumperModels.FrontZ + (style == 1 ? 0.06f : 0f)))
        );
        return bumper;

        // Widens the model to fit the nose and shifts it before bending: a point at FrontZ lands
        // 0.1 ahead of the nose and its radius.
        Vector3 ToNose(Vector3 point) =>
            body.Bend(
                new Vector3(
                    point.X * BumperWidth(body.Nose),
                    point.Y,
                    point.Z - BumperModels.FrontZ + body.Nose + body.NoseRadius + 0.1f
                )
            );
    }

    /// <summary>
    /// Only scaled and moved, without a bend. A point at z = -RearZ lands 0.07 behind the tail and
    /// its radius.
    /// </summary>
    public Part RearBumper(int style) =>
        Panel(
            "RearBumper",
            BumperModels
                .Rear(kit, style)
                .Scale(BumperWidth(body.Tail), 1f, 1f)
                .Move(0f, 0f, BumperModels.RearZ + body.Tail - body.TailRadius - 0.07f)
        );

    /// <summary>
    /// A factor for the bumper models: a body width of 1.02 leaves them as they are, and a width of
    /// 0.9, which would give 0.88, is held at 0.92.
    /// </summary>
    private float BumperWidth(float z) => MathF.Max(body.Width[z] / 1.02f, 0.92f);

    /// <summary>
    /// Only this kind of fender swells the flank itself. The others leave it plain and get a
    /// separate sheet from Fender.
    /// </summary>
    private float FlareOf(FenderKind fenders) => fenders == FenderKind.Flare ? body.Flare : 0f;

    /// <summary>
    /// The bend comes last, so the shape handed in must still be unbent: widths, heights and cuts
    /// are all read from the unbent body.
    /// </summary>
    private Part Finished(string name, Shape shape) => Panel(name, shape.Warp(body.Bend));

    private Shape Trimmed(Trim[] trims) => new Shape().Join([.. trims.Select(trim => trim(kit, body))]);

    /// <summary>A stretch of the right side. Its columns crowd where an arch begins and ends.</summary>
    private Shape Flank(float back, float front, float flare)
    {
        // The greatest distance between plain columns. A flank of 1 at level 0 gives (int)(1 /
        // 0.14) + 1 = 8 steps.
        float step = kit.Level switch
        {
            0 => 0.14f,
            1 => 0.4f,
            _ => 0.9f,
        };
        // Plain columns near an arch give way to the arch's own. The axles stand at equal
        // distances either side of zero, so the absolute value of z tests both at once.
        IEnumerable<float> plain = Steps(back, front, (int)((front - back) / step) + 1)
            .Where(z => MathF.Abs(MathF.Abs(z) - AxleZ) > BodyPlan.ArchLength + 0.05f);
        // Both ends are exact, as neighbouring panels rely on them. Columns within 0.02 of an end
        // are dropped to avoid slivers, as are those of an arch outside this stretch. The rest
        // must be sorted, or the sheet would fold back over itself.
        float[] places =
        [
            back,
            .. plain
                .Concat(ArchPlaces(AxleZ))
                .Concat(ArchPlaces(-AxleZ))
                .Where(z => z > back + 0.02f && z < front - 0.02f)
                .Order(),
            front,
        ];
        return Grid([.. places.Select(z => body.Section(kit, z, flare))]).Pressed(kit);
    }

    /// <summary>
    /// Equal angles give places from the back of the arch to its front, dense at both ends where
    /// the edge is steep. Four steps give offsets of -1, -0.71, 0, 0.71 and 1 times ArchLength.
    /// Flank and Lip share these places, so the rubber follows the cut of the sheet.
    /// </summary>
    private IEnumerable<float> ArchPlaces(float axle) =>
        Steps(
                0f,
                MathF.PI,
                kit.Level switch
                {
                    0 => 18,
                    1 => 10,
                    _ => 4,
                }
            )
            .Select(angle => axle - MathF.Cos(angle) * BodyPlan.ArchLength);

    /// <param name="extra">Additional width, in metres.</param>
    private Shape Fender(float axle, FenderKind kind, float flare, float extra)
    {
        // The flank already forms a flared fender, so only its lip is missing. The rear arch keeps
        // all its places; the front one keeps those ahead of the cab, as Cabin draws the others.
        // The coarsest level leaves out a lip without extra width.
        if (kind == FenderKind.Flare)
            return kit.Level == 2 && extra == 0f
                ? new Shape()
                : Lip(ArchPlaces(axle).Where(z => z < 0f || z > CabFront), flare, isBolted: extra > 0f);

        // Each column runs from the outer edge over the top into the flank.
        float height = body.ArchHeight(axle),
            outer = (kind == FenderKind.Pontoon ? 1.34f : 1.3f) + extra,
            reach = MathF.Min(0.8f, body.Nose - AxleZ);
        // The fender seen from the side, from back to front, with X as the distance from the axle
        // and Y as the height above the sill. The flat kind stops at the nose if that is nearer
        // than 0.8, and its front end stays at 55 % of the height on the front axle but goes down
        // to the sill at the rear.
        Vector2[] line =
            kind == FenderKind.Pontoon
                ?
                [
                    .. Steps(0f, MathF.PI, kit.Count(20, 6))
                        .Select(angle => new Vector2(
                            -MathF.Cos(angle) * BodyPlan.ArchLength,
                            MathF.Sin(angle) * (height - 0.05f)
                        )),
                ]
                :
                [
                    .. Outline
                        .Line(
                            (-0.86f, 0f),
                            (-0.52f, height + 0.03f),
                            (0.62f, height + 0.03f),
                            (reach, axle > 0f ? height * 0.55f : 0f)
                        )
                        .Rounded(0.12f, kit.Count(3))
                        .Points,
                ];
        return Grid([
                .. line.Select(point =>
                {
                    // The direction in which the sheet's own height is laid off. Weighting Y by
                    // 1.6 tilts it upwards: (0.5, 0.5) becomes about (0.53, 0.85).
                    Vector2 outwards = Vectors.Normalise(point with { Y = point.Y * 1.6f });
                    // The inner edge sits 0.05 inside the flank, so no gap shows between them. On
                    // the front axle the height of a pontoon grows towards its back end, up to 1.9
                    // times.
                    float inner = body.Edge(axle + point.X) - 0.05f,
                        trailing = 1f + 0.9f * BodyPlan.Ease(0f, -BodyPlan.ArchLength, point.X) * (axle > 0f ? 1f : 0f);
                    // The pontoon's curve runs over 2 radians. The cosine goes from 1 to -0.416,
                    // which the fraction turns into 1 at the outer edge and 0 at the inner one,
                    // while the sine lifts the sheet to 0.24 near the quarter turn.
                    IEnumerable<Vector2> section =
                        kind == FenderKind.Pontoon
                            ? Steps(0f, 2f, kit.Count(8, 3))
                                .Select(angle => new Vector2(
                                    Numbers.LerpFree(inner, outer, (MathF.Cos(angle) + 0.416f) / 1.416f),
                                    MathF.Sin(angle) * 0.24f * trailing
                                ))
                            :
                            [
                                new(outer, -0.07f),
                                new(outer, -0.02f),
                                new(outer - 0.025f, 0f),
                                new(outer - 0.08f, 0f),
                                new(inner, 0f),
                            ];
                    return section
                        .Select(across => new Vector3(
                            across.X,
                            SillHeight + point.Y + outwards.Y * across.Y,
                            axle + point.X + outwards.X * across.Y
                        ))
                        .ToArray();
                }),
            ])
            .Pressed(kit);
    }

    /// <summary>The rubber on the edge of an arch.</summary>
    private Shape Lip(IEnumerable<float> places, float flare, bool isBolted)
    {
        // The first point of a section is its lower end, which over a wheel is the edge of the
        // arch. The flare must be that of the flank, or the rubber would stand off the sheet.
        Vector3[] edge = [.. places.Select(z => body.Section(kit, z, flare)[0])];
        Shape lip = kit.Swept(
            Outline.Box(0.05f, isBolted ? 0.13f : 0.045f),
            new Route(edge),
            Metals.Plastic,
            up: Vector3.UnitX
        );
        // Bolts take every second point and leave both ends free: 19 points give bolts at 2, 4 and
        // so on to 16. The shift of 0.063 is just under half of the lip's width of 0.13, which
        // puts them at its outer face.
        for (int bolt = 2; isBolted && kit.HasTrinkets && bolt < edge.Length - 1; bolt += 2)
            lip.Join(kit.Bolt(0.013f, Metals.Chrome).Turn(0f, 90f, 0f).Move(edge[bolt] + Vector3.UnitX * 0.063f));
        return lip;
    }

    private Shape RunningBoard() =>
        kit.Box(0.34f, 0.04f, 1.9f, Metals.Plastic, 0.012f).Move(1.11f, SillHeight + 0.01f, -0.03f);

    /// <summary>The sheet that the windscreen stands on.</summary>
    private Shape Cowl() =>
        Grid([
                .. Steps(-1f, 1f, kit.Count(12, 2))
                    .Select(share =>
                        Steps(CabFront - body.Cab.Bow - body.Cab.FrontCorner - 0.03f, CabFront, 1)
                            .Select(z => new Vector3(share * body.Edge(z), body.Deck(share * body.Edge(z), z), z))
                            .ToArray()
                    ),
            ])
            .Pressed(kit)
            .Join(
                kit.Box(body.Edge(CabBack) * 2f, 0.02f, body.Cab.BackCorner + 0.02f, Finish.Lacquer, 0f)
                    .Move(0f, body.Top[CabBack] - 0.012f, CabBack + body.Cab.BackCorner / 2f + 0.012f)
            );

    /// <summary>A wall across the body.</summary>
    private Shape Bulkhead(float z, Finish finish)
    {
        // The wall takes the body's own section, drawn in by 0.015 and down by 0.003 so that it
        // does not come through the skin. The mirrored half is reversed so that the outline runs
        // round in one direction.
        Vector2[] right =
        [
            .. body.Section(new ModelKit(1), z, 0f).Select(point => new Vector2(point.X - 0.015f, point.Y - 0.003f)),
        ];
        return kit.Extruded(
                new Outline([.. right, .. Enumerable.Reverse(right).Select(point => point with { X = -point.X })]),
                0.016f,
                finish
            )
            .Move(0f, 0f, z - 0.008f);
    }

    /// <summary>A small lamp that shows the truck's length from the side.</summary>
    private Shape SideLamp(Finish lens, float z, float flare)
    {
        float y = body.Top[z] - body.Shoulder.Y - 0.16f;
        // The lens is as deep as its black base but shifted out by 0.007, so it stands proud of
        // it.
        return kit.Box(0.03f, 0.05f, 0.13f, Metals.Black, 0f)
            .Join(kit.Box(0.03f, 0.034f, 0.11f, lens, 0.006f).Move(0.007f, 0f, 0f))
            .Move(SideAt(z, y, flare), y, z);
    }

    /// <summary>The cap where the tank is filled, on the left.</summary>
    private Shape FillerCap(float z)
    {
        float y = body.Top[z] - body.Shoulder.Y - 0.2f;
        // Turned to face left. SideAt measures the right side, so its result is negated, and 0.006
        // sinks the cap slightly into the sheet.
        return kit.Drum(0.078f, 0.014f, Metals.Black, 0f)
            .Join(
                kit.Drum(0.064f, 0.026f, Metals.Chrome, 0.005f),
                kit.Box(0.09f, 0.016f, 0.012f, Metals.Steel, 0.003f).Move(0f, 0f, 0.03f)
            )
            .Turn(0f, -90f, 0f)
            .Move(0.006f - SideAt(z, y, 0f), y, z);
    }

    /// <summary>The right wiper, resting at the foot of the windscreen.</summary>
    private Shape Wiper()
    {
        Glasshouse cab = body.Cab;
        Vector3 OnGlass(float x, float rise)
        {
            // The windscreen bows, so the glass falls back with the square of the distance from
            // the centre: halfway to the edge it is a quarter of Bow. A rise of 0 is the foot of
            // the glass and 1 is the roof; the small offsets keep the wiper off the surface.
            float across = x / body.Edge(cab.Front);
            return new(
                x,
                Numbers.Lerp(body.Deck(x, cab.Front), cab.Height, rise) + 0.014f,
                Numbers.Lerp(cab.Front, cab.RoofFront, rise) - cab.Bow * across * across + 0.022f
            );
        }
        // The arm ends at x = 0.3 and a rise of 0.16, close to the middle of the blade, which
        // passes there at 0.15.
        return kit.Rod(OnGlass(0.12f, 0f), OnGlass(0.3f, 0.16f), 0.008f, Metals.Black)
            .Join(
                kit.Rod(OnGlass(0.06f, 0.1f), OnGlass(0.54f, 0.2f), 0.007f, Metals.Rubber),
                kit.Drum(0.016f, 0.03f, Metals.Black, 0f).Upright().Move(OnGlass(0.12f, 0f) - Vector3.UnitY * 0.02f)
            );
    }

    /// <summary>How far the flank stands out at one place.</summary>
    private float SideAt(float z, float y, float flare)
    {
        // Always measures the finest section, whatever level is being drawn, so fittings keep
        // their place between levels.
        Vector3[] section = body.Section(new ModelKit(0), z, flare);
        // The section runs from the bottom up, so this finds the first point at or above y. The
        // minimum of 1 leaves a point before it, also when y is below the section or, with a
        // result of -1, above it. Between (1.00, 1.5) and (0.96, 1.9), a y of 1.7 gives 0.98.
        int above = Math.Max(Array.FindIndex(section, point => point.Y >= y), 1);
        return Numbers.Lerp(
            section[above - 1].X,
            section[above].X,
            Numbers.InverseLerp(section[above - 1].Y, section[above].Y, y)
        );
    }

    /// <summary>A handle, and a mirror on two arms.</summary>
    private Shape DoorFittings()
    {
        // The mirror stands behind the front of the cab by 0.3 and the bow of the glass. The
        // handle goes just ahead of the last door gap behind z = 0; Last throws if the body has no
        // such gap.
        float z = CabFront - 0.3f - body.Cab.Bow,
            x = body.Edge(z),
            y = body.Top[z],
            handle = body.DoorGaps.Last(gap => gap < 0f) + 0.08f;
        return kit.Box(0.035f, 0.035f, 0.16f, Metals.Chrome, 0.008f)
            .Move(body.Width[handle] + 0.014f, y - body.Shoulder.Y - 0.13f, handle + 0.08f)
            .Join(
                kit.Extruded(
                        Outline.Box(0.15f, 0.23f).Rounded(0.045f, kit.Count(2)),
                        0.06f,
                        body.FrontFenders == FenderKind.Pontoon ? Metals.Chrome : Metals.Plastic,
                        0.012f
                    )
                    .Move(x + 0.26f, y + 0.2f, z),
                MirrorGlass().Move(x + 0.26f, y + 0.2f, z - 0.002f),
                kit.Rod(
                    new(x + 0.03f, y - 0.03f, z + 0.08f),
                    new(x + 0.25f, y + 0.13f, z + 0.03f),
                    0.012f,
                    Metals.Chrome
                )
            );
    }

    /// <summary>An oval that bulges towards the driver, so that it shows sky, horizon and ground.</summary>
    private Shape MirrorGlass() =>
        kit.Turned(
                Outline.Line((0f, 0f), (1f, 0f), (0.65f, 0.008f), (0f, 0.012f)),
                Metals.Chrome,
                kit.Count(20, least: 6)
            )
            .Turn(0f, 180f, 0f)
            .Scale(0.062f, 0.1f, 1f);
}
