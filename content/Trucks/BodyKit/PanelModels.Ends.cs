/*
 * Builds the two panels that close a body lengthwise, the grille with its headlamps and the tray
 * door with its lamps, plate and name. Both start from Cap, which fills the body's cross-section
 * with a rounded rim and a flat face. Fittings are modelled round the origin facing forward, set
 * on that flat face, and moved with it to the nose or the tail; the door is turned backwards by
 * reversing z on the way. The kit's level decides how much detail remains, and the body's lamp
 * kind shapes the lamps at both ends alike.
 */
using System;
using System.Linq;
using System.Numerics;
using FOZ.Content.Models;
using static FOZ.Content.Trucks.Sheets;

namespace FOZ.Content.Trucks;

// The face and the tail of a body.
internal sealed partial class PanelModels
{
    /// <summary>
    /// The height in metres where the fittings of both ends begin; the face below it is left free
    /// for the bumper.
    /// </summary>
    private const float AboveBumper = 1.93f;

    public Part Grill(GrillPattern pattern)
    {
        // Measured at the opening's outer corner, where the crowned deck is lower than in the
        // middle, less part of the rim and a 6 cm margin. With the default measures and a cab well
        // behind the nose it is about 2.48 m, which leaves an opening 0.55 m high.
        float top = body.Deck(body.GrillHalfWidth, body.Nose) - body.NoseRadius * 0.7f - 0.06f;
        float height = top - AboveBumper,
            y = (top + AboveBumper) / 2f,
            half = body.GrillHalfWidth;
        Shape insert = Opening(half, height, pattern).Move(0f, y, 0f);
        if (body.Lamps != LampKind.Pod)
        {
            // The lamp fills what remains between the grille and the rim: by default from 0.56 m
            // to 0.975 m, so 0.415 m. Pods have no place here, as they stand on the fenders.
            float outside = body.Width[body.Nose] - body.NoseRadius * 0.7f - 0.05f;
            insert.Join(Headlamp(outside - half, height).Move((half + outside) / 2f + 0.02f, y, 0f).BothSides());
        }
        // The insert is moved by the radius to reach the cap's flat face. The trim joins after the
        // move to the nose, so it is not shifted along with the rest.
        return Finished(
            "Grill",
            Cap(body.Nose, body.NoseRadius)
                .Join(insert.Move(0f, 0f, body.NoseRadius))
                .Move(0f, 0f, body.Nose + Gap)
                .Join(Trimmed(body.OnNose))
        );
    }

    public Part TrayDoor()
    {
        // The place of the lamp's outer end. Inside the rim it needs a margin of its own, as the
        // fittings lie on the flat part of the cap.
        float x = body.Edge(body.Tail) - body.TailRadius * 0.6f - 0.04f,
            top = body.Top[body.Tail] - body.TailRadius,
            y = (top + AboveBumper) / 2f;
        Shape fittings = TailLamp(top - AboveBumper).Move(x, y + 0.02f, 0f).BothSides();
        // How far the lamp reaches inwards from x, with some air. These follow the shapes in
        // TailLamp: the inner twin lamp ends at 0.28 + 0.09 × 1.18 = 0.386 m, so 0.43 m keeps the
        // name panel clear of it. Change both together.
        float besideLamp = body.Lamps switch
        {
            LampKind.Slit => 0.54f,
            LampKind.Twin => 0.43f,
            _ => 0.17f,
        };
        // From afar the lamps and the cap are enough.
        if (kit.Level < 2)
        {
            fittings.Join(
                kit.Box(0.22f, 0.045f, 0.04f, Metals.Chrome, 0.01f).Move(0f, top - 0.07f, 0f),
                LicensePlate().Move(0f, AboveBumper + 0.07f, 0f),
                kit.Box(x - 0.4f, 0.025f, 0.03f, Metals.Chrome)
                    .Move(x / 2f + 0.06f, AboveBumper + 0.03f, 0f)
                    .BothSides(),
                NamePanel((x - besideLamp) * 2f, AboveBumper + 0.17f, top - 0.11f)
            );
        }
        // The cap faces forward, so cap and fittings are reversed together, while still at the
        // origin. The reversal also makes the name readable, since Nameplate writes it mirrored;
        // it has to come before the move to the tail.
        return Finished(
            "TrayDoor",
            Cap(body.Tail, body.TailRadius)
                .Join(fittings.Move(0f, 0f, body.TailRadius + 0.014f))
                .Scale(1f, 1f, -1f)
                .Move(0f, 0f, body.Tail - Gap)
        );
    }

    /// <summary>
    /// The truck's name in pale letters on a dark panel with a bead pressed round it, where there is room for one.
    /// </summary>
    private Shape NamePanel(float width, float low, float top)
    {
        const float bead = 0.022f;
        // The letters take the smallest of three limits: 62% of the room, 0.19 m, and what fits
        // the whole name into 93% of the width. For a room of 0.29 m and four letters on 1.4 m the
        // first one decides, with 0.18 m.
        float room = top - low,
            height = MathF.Min(MathF.Min(room * 0.62f, 0.19f), width * 0.93f / Nameplate.WidthOf(body.Name));
        // A shape without faces adds nothing when joined, so the caller needs no check of its own.
        if (room < 0.14f || height < 0.085f)
            return new Shape();
        // The upper and lower beads are longer by two bead widths, so that they cover the corners
        // that the upright ones leave open.
        Shape panel = kit.Box(width, room, 0.022f, Metals.Black, 0.006f)
            .Join(
                kit.Box(width + bead * 2f, bead, 0.034f, Finish.Lacquer, 0.008f).Move(0f, (room + bead) / 2f, 0f),
                kit.Box(width + bead * 2f, bead, 0.034f, Finish.Lacquer, 0.008f).Move(0f, -(room + bead) / 2f, 0f),
                kit.Box(bead, room, 0.034f, Finish.Lacquer, 0.008f).Move((width + bead) / 2f, 0f, 0f).BothSides()
            );
        return panel
            .Join(Nameplate.Write(kit, body.Name, height, Metals.Frame).Move(0f, 0f, 0.016f))
            .Move(0f, (low + top) / 2f, 0f);
    }

    private Shape LicensePlate()
    {
        // The height follows from the picture's proportions, so that the picture is not stretched.
        const float width = 0.34f,
            height = width * GearPictures.PlateShape;
        Shape plate = kit.Box(width, height, 0.012f, Metals.Dials, 0f);
        // Scaled so that x runs from -1 to 1 across the plate. This relies on the plate still
        // lying round the origin, so it has to happen before any move.
        foreach (var face in plate.Faces)
            face.Uvs = Array.ConvertAll(face.Corners, corner =>
                GearPictures.OnDial(GearPictures.Plate, plate.Points[corner].AsVector2() * (2f / width))
            );
        return kit.Box(width + 0.04f, height + 0.035f, 0.02f, Metals.Black).Join(plate.Move(0f, 0f, 0.012f));
    }

    /// <summary>The right tail lamp, with its outer end round the origin. It matches the headlamp.</summary>
    private Shape TailLamp(float room)
    {
        // In the shapes below, negative x leads from the outer end towards the middle of the door.
        Shape Lens(float width, float height, Finish finish) => kit.Box(width, height, 0.06f, finish, 0.014f);
        Shape Round(float radius) =>
            kit.Drum(radius, 0.04f, Metals.RedLamp, 0.015f)
                .Join(kit.Drum(radius * 1.18f, 0.025f, Metals.Chrome, 0f).Move(0f, 0f, -0.005f));
        // The coarsest level shows one red block, whatever the kind of lamp.
        if (kit.Level == 2)
            return Lens(0.14f, room * 0.5f, Metals.RedLamp);
        // The plated frame of the last case spans 0.37 of the room up and down. Its lenses fill
        // -0.335 to 0.34 of it with slits of up to 0.02 between them, so a taller lens needs its
        // neighbours moved.
        return body.Lamps switch
        {
            LampKind.Pod => Round(0.075f),
            LampKind.Twin => Round(0.09f).Move(-0.05f, 0f, 0f).Join(Round(0.09f).Move(-0.28f, 0f, 0f)),
            LampKind.Slit => kit.Box(0.58f, 0.125f, 0.045f, Metals.Black, 0.01f)
                .Turn(0f, 0f, 7f)
                .Move(-0.23f, room * 0.15f, 0f)
                .Join(
                    Lens(0.55f, 0.09f, Metals.RedLamp).Turn(0f, 0f, 7f).Move(-0.23f, room * 0.15f, 0f),
                    Lens(0.09f, room * 0.4f, Metals.RedLamp)
                ),
            // Stop and tail above, then the reversing lamp and the indicator, in one plated frame.
            _ => kit.Box(0.165f, room * 0.74f, 0.045f, Metals.Chrome, 0.014f)
                .Join(
                    Lens(0.13f, room * 0.2f, Metals.RedLamp).Move(0f, room * 0.24f, 0f),
                    Lens(0.13f, room * 0.2f, Metals.RedLamp).Move(0f, room * 0.02f, 0f),
                    Lens(0.13f, room * 0.09f, Metals.Lamp).Move(0f, -room * 0.145f, 0f),
                    Lens(0.13f, room * 0.13f, Metals.AmberLamp).Move(0f, -room * 0.27f, 0f)
                ),
        };
    }

    /// <summary>
    /// Closes the body's section at a place with a rounded rim. It begins at z = 0 and faces forward.
    /// </summary>
    private Shape Cap(float z, float radius)
    {
        // From the lower edge up to the edge of the deck, without the flare of an arch. Its first
        // and last points are the corners on which the loop below is built.
        Vector2[] right = [.. body.Section(kit, z, 0f).Select(point => point.AsVector2())];
        int across = kit.Count(12, 2);
        // Along the bottom to the left, up the left flank, over the deck to the right and down the
        // right flank. Corners that two pieces share are dropped from one of them, but the final
        // point repeats the first, which closes the loop.
        Vector2[] loop =
        [
            .. Steps(right[0].X, -right[0].X, across).SkipLast(1).Select(x => new Vector2(x, right[0].Y)),
            .. right.Select(point => point with { X = -point.X }),
            .. Steps(-right[^1].X, right[^1].X, across)
                .Skip(1)
                .SkipLast(1)
                .Select(x => new Vector2(x, body.Deck(x, z))),
            .. Enumerable.Reverse(right),
        ];
        // "flat" is the share of the outline that the flat face keeps, so that the face is drawn
        // in by 0.8 of the radius: with a radius of 0.05 m and a half width of 1.06 m, it is 1 -
        // 0.04 / 1.06 = 0.96 across.
        Vector2 middle = new(0f, (right[0].Y + right[^1].Y) / 2f),
            size = new(body.Width[z], right[^1].Y - middle.Y),
            flat = Vector2.One - new Vector2(radius * 0.8f) / size;
        // A quarter turn leads from the full outline at z = 0 to the flat face at z = radius, then
        // straight steps lead to the middle. The first of these is skipped, as it repeats the end
        // of the turn.
        Vector3[] Column(Vector2 point) =>
            [
                .. Steps(0f, MathF.PI / 2f, kit.Count(radius > 0.08f ? 4 : 2))
                    .Select(angle => new Vector3(
                        middle + (point - middle) * Vector2.Lerp(flat, Vector2.One, MathF.Cos(angle)),
                        radius * MathF.Sin(angle)
                    )),
                .. Steps(1f, 0f, kit.Count(3))
                    .Skip(1)
                    .Select(share => new Vector3(middle + (point - middle) * flat * share, radius)),
            ];
        // The rim is folded outwards in the picture, so that it has room there too.
        return Grid(Array.ConvertAll(loop, Column), point => (point.AsVector2() - middle) * (1f + radius - point.Z))
            .Weld(0.0005f)
            .Pressed(kit);
    }

    /// <summary>
    /// The dark opening of the grille in its surround, round the origin, with the pattern that stands in it.
    /// </summary>
    private Shape Opening(float half, float height, GrillPattern pattern)
    {
        // The two racing patterns are black, the others plated.
        Finish metal = pattern is GrillPattern.Net or GrillPattern.Teeth ? Metals.Black : Metals.Chrome;
        // Long pieces are swept in steps, so that they can follow the bow of the nose.
        Shape Across(float y, float thickness, float depth, Finish finish) =>
            new ModelKit(0).Swept(
                Outline.Box(depth, thickness),
                new Route(Steps(-half, half, kit.Count(6, 2)).Select(x => new Vector3(x, y, 0f))),
                finish
            );
        Shape Upright(float x, float width, Finish finish) => kit.Box(width, height, 0.07f, finish, 0f).Move(x, 0f, 0f);

        // The ground of the opening is simply a piece as high as the whole opening, so that it
        // bows along with the bars.
        Shape opening = Across(0f, height, 0.03f, pattern == GrillPattern.Net ? Metals.Mesh : Metals.Primer);
        // One bar stands for the pattern. It grows by 1 cm with the pattern's number, from 6 cm
        // for Bars to 10 cm for Teeth, which keeps the styles distinguishable.
        if (kit.Level == 2)
            return opening.Join(Across(0f, 0.06f + (int)pattern * 0.01f, 0.07f, metal));
        opening.Join(
            Across(height / 2f, 0.05f, 0.1f, metal),
            Across(-height / 2f, 0.04f, 0.1f, metal),
            kit.Box(0.045f, height + 0.055f, 0.11f, metal, 0.012f).Move(half, 0f, 0f).BothSides()
        );
        // These are numbers of gaps, not of pieces: the loops below drop both ends, where the
        // surround already stands. An opening of 0.55 m with Bars has 7 gaps, hence 6 bars, and 2
        // halves with one post between them. A 1 means no pieces at all.
        var (bars, posts) = pattern switch
        {
            GrillPattern.Bars => ((int)(height / 0.075f), 2),
            GrillPattern.Slots => (1, (int)(half / 0.055f)),
            GrillPattern.Crate => ((int)(height / 0.12f) + 1, (int)(half / 0.085f)),
            _ => (1, 1),
        };
        foreach (float y in Steps(-height / 2f, height / 2f, bars).Skip(1).SkipLast(1))
            opening.Join(Across(y, 0.028f, 0.08f, metal));
        foreach (float x in Steps(-half, half, posts).Skip(1).SkipLast(1))
            opening.Join(Upright(x, pattern == GrillPattern.Slots ? 0.04f : 0.022f, metal));
        if (pattern == GrillPattern.Net)
            opening.Join(
                RoundLamp(kit, MathF.Min(0.085f, height * 0.35f), Metals.Yellow)
                    .Move(half * 0.45f, 0f, 0.05f)
                    .BothSides()
            );
        if (pattern != GrillPattern.Teeth)
            return opening;
        // The number of steps is even, so the number of teeth is odd and the row is symmetrical: a
        // half width of 0.56 m gives 14 steps and 15 teeth, with the first and the last from the
        // same edge.
        foreach (var (i, x) in Steps(0.07f - half, half - 0.07f, (int)(half / 0.075f) * 2).Index())
        {
            // Even teeth start at the upper edge and odd ones at the lower. They are 0.4 of the
            // height long in the middle and grow towards the sides, where neighbours reach past
            // each other.
            float way = i % 2 == 0 ? 1f : -1f,
                length = height * (0.4f + 0.3f * MathF.Abs(x) / half);
            opening.Join(
                kit.Turned(Outline.Line((0f, 0f), (0.06f, 0f), (0f, length)), Metals.Lamp, 4)
                    .Turn(way * 90f, 0f, 0f)
                    .Move(x, way * (height / 2f - 0.01f), 0.03f)
            );
        }
        return opening;
    }

    /// <summary>Two square lamps, one above the other, each in a ring of its own on a dark ground.</summary>
    private Shape SealedBeams(float width, float height)
    {
        // All plates get the same offset, so the deeper one stands out in front of the shallower:
        // frame 0.055, ground 0.058, ring 0.066, lens 0.074. The depths must keep that order, or a
        // layer vanishes behind the one below it.
        Shape Plate(float across, float up, float depth, Finish finish) =>
            kit.Extruded(Outline.Box(across, up).Rounded(0.02f, 2), depth, finish, 0.006f).Move(0f, 0f, -0.03f);
        // The height of one beam: half of the room, less a margin.
        float lens = height / 2f - 0.03f;
        Shape beam = Plate(width - 0.045f, lens, 0.066f, Metals.Chrome)
            .Join(Plate(width - 0.075f, lens - 0.03f, 0.074f, Metals.Lamp));
        if (kit.IsFinest)
            beam.Join(kit.Box(width * 0.16f, lens * 0.3f, 0.01f, Metals.Chrome).Move(0f, 0f, 0.044f)); // the shield of the bulb
        // The upper beam is a clone, because moving changes the shape itself and the lower one
        // still needs it at the origin.
        return Plate(width, height, 0.055f, Metals.Chrome)
            .Join(
                Plate(width - 0.02f, height - 0.02f, 0.058f, Metals.Black),
                beam.Clone().Move(0f, height / 4f - 0.003f, 0f),
                beam.Move(0f, 0.003f - height / 4f, 0f)
            );
    }

    /// <summary>The right headlamp, round the origin, in so much room.</summary>
    private Shape Headlamp(float width, float height)
    {
        // Held to 0.135 m, and otherwise to 44% of the smaller side, so that the lamp stays inside
        // its room in both directions.
        float radius = MathF.Min(0.135f, MathF.Min(width, height) * 0.44f);
        Shape Plate(Outline outline, float depth, Finish finish) =>
            kit.Extruded(outline, depth, finish, 0.005f).Move(0f, 0f, -0.03f);
        // Sits at the lower end of the room. The round and the square lamps use it and are moved
        // up to make way for it.
        Shape indicator = kit.Box(width * 0.6f, 0.04f, 0.06f, Metals.AmberLamp, 0.008f)
            .Move(0f, -height / 2f + 0.02f, 0f);
        float w = width * 0.46f;
        // Mirroring within the twin lamp is about the lamp's own middle and yields its pair; the
        // left headlamp comes from the mirroring in Grill, after the lamp has been moved into
        // place.
        return body.Lamps switch
        {
            LampKind.Round => RoundLamp(kit, radius, Metals.Chrome).Move(0f, 0.04f, 0.01f).Join(indicator),
            LampKind.Twin => Plate(Outline.Box(width * 0.98f, width * 0.54f).Rounded(0.05f, 2), 0.04f, Metals.Black)
                .Join(RoundLamp(kit, width * 0.22f, Metals.Chrome).Move(width * 0.235f, 0f, 0.015f).BothSides()),
            LampKind.Square => SealedBeams(w * 2f, height * 0.62f).Move(0f, height * 0.16f, 0f).Join(indicator),
            _ => Plate(Outline.Of((-w, -0.06f), (w, -0.03f), (w, 0.12f), (-w, 0.02f)), 0.055f, Metals.Black)
                .Join(
                    Plate(
                        Outline.Of(
                            (-w * 0.85f, -0.035f),
                            (w * 0.88f, -0.01f),
                            (w * 0.88f, 0.09f),
                            (-w * 0.85f, 0.005f)
                        ),
                        0.07f,
                        Metals.Lamp
                    )
                )
                .Move(0f, height * 0.12f, 0f),
        };
    }
}
