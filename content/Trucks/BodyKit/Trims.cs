/*
 * Builds pieces that are bolted onto a truck's body, as shapes in the truck's own space: x to the
 * right, y up, z towards the nose, in metres. A method either has the form of a Trim or, like Rack
 * and Spoiler, takes measures and returns one. Places come from the BodyPlan where a piece must
 * follow the body; others are fixed numbers and stay put when the body changes. Twin pieces are
 * modelled on the right and doubled by BothSides, and what lies on the middle line is joined
 * afterwards, or it would be doubled too. Join changes the shape it is called on, so loops drop
 * its result.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>Things that shape a body's outline beyond its sheet: lamps, bars, wings, horns.</summary>
public static class Trims
{
    /// <summary>
    /// Four lamps on a bar, of which only the right half is modelled: a foot, the bar up to the
    /// middle, and two lamps.
    /// </summary>
    public static Shape RoofLamps(ModelKit kit, BodyPlan body)
    {
        float y = body.Cab.Height + 0.12f,
            z = body.Cab.RoofFront - 0.22f;
        // The bar stops at x = 0.001, a hair short of the middle, so that it meets its mirrored
        // twin there instead of running into it.
        Shape half = kit.Tube(
            Route.Through(new(0.64f, y - 0.16f, z), new(0.62f, y, z), new(0.001f, y, z)),
            0.018f,
            Metals.Black
        );
        // A lamp's radius is 0.105 and its centre lies 0.11 above the bar's axis. Its lower rim is
        // thus 0.005 above that axis, within the tube's radius of 0.018, and the lamp touches the
        // bar. A larger lamp needs a larger lift.
        foreach (float x in (float[])[0.15f, 0.45f])
            half.Join(Sheets.RoundLamp(kit, 0.105f, Metals.Black).Move(x, y + 0.11f, z + 0.02f));
        return half.BothSides();
    }

    /// <summary>A row of amber lights, as wide loads carry them.</summary>
    public static Shape MarkerLamps(ModelKit kit, BodyPlan body) =>
        kit.Level == 2
            ? new Shape()
            : new Shape().Join([
                .. Sheets
                    .Steps(-0.5f, 0.5f, 4)
                    .Select(x =>
                        kit.Box(0.08f, 0.08f, 0.13f, Metals.AmberLamp, 0.015f)
                            .Move(x, Roof(body.Cab, x) + 0.01f, body.Cab.RoofFront - 0.3f)
                    ),
            ]);

    /// <summary>
    /// A light bar, put together around its own middle and only then lifted onto the roof. The
    /// right light spans x from 0.15 to 0.65; the chrome piece, 0.29 wide, fills the space between
    /// it and its twin. The long base is joined after BothSides because it already reaches across.
    /// </summary>
    public static Shape Beacons(ModelKit kit, BodyPlan body) =>
        kit.Box(0.5f, 0.14f, 0.24f, Metals.AmberLamp, 0.04f)
            .Move(0.4f, 0.1f, 0f)
            .BothSides()
            .Join(
                kit.Box(1.36f, 0.1f, 0.27f, Metals.Black),
                kit.Box(0.29f, 0.13f, 0.23f, Metals.Chrome).Move(0f, 0.1f, 0f)
            )
            .Move(0f, body.Cab.Height + 0.05f, -0.1f);

    /// <summary>
    /// A shade over the windscreen. Profile takes its outline as z and y, and stretches it across
    /// the truck by the given width.
    /// </summary>
    public static Shape Visor(ModelKit kit, BodyPlan body)
    {
        Glasshouse cab = body.Cab;
        // The outline runs from 0.05 behind this z to 0.37 ahead of it and drops by 0.13 on the
        // way, so the root lies on the roof while the lip hangs out in front.
        float half = cab.RoofHalfWidth + 0.02f,
            z = cab.RoofFront - cab.Bow - 0.06f;
        return kit.Profile(
                Outline.Of((-0.05f, -0.01f), (0.36f, -0.13f), (0.37f, -0.105f), (0.2f, -0.03f), (-0.05f, 0.02f)),
                half * 2f,
                Finish.Lacquer,
                0.006f
            )
            .Move(0f, cab.Height - cab.Rounding * 0.45f, z);
    }

    /// <summary>A fairing that steers the wind over a trailer that is not there.</summary>
    public static Shape Fairing(ModelKit kit, BodyPlan body)
    {
        Glasshouse cab = body.Cab;
        // The outline already holds the roof's own z, so the last Move only lifts it. Its points
        // keep their order only while RoofBack + 0.06 lies behind -0.25; a shorter roof would fold
        // the outline over itself.
        Outline side = Outline
            .Of((cab.RoofBack + 0.06f, -0.05f), (0.25f, -0.05f), (-0.25f, 0.38f), (cab.RoofBack + 0.06f, 0.5f))
            .Rounded(0.14f, kit.Count(3));
        // The bell turns back from 0.55 to 0.5 at its middle, which makes it hollow. With a radius
        // of 0.08 at x = 0.76 it just touches the side of the fairing, whose half width is 0.68.
        Shape horn = kit.Turned(
                Outline.Line((0f, 0f), (0.025f, 0f), (0.03f, 0.4f), (0.08f, 0.55f), (0f, 0.5f)),
                Metals.Chrome
            )
            .Move(0.76f, 0.04f, -0.05f);
        return kit.Profile(side, 1.36f, Finish.Lacquer, 0.04f).Join(horn.BothSides()).Move(0f, cab.Height + 0.02f, 0f);
    }

    /// <summary>
    /// The snorkel goes with the roof, which the driver's own view leaves out: on the fender it would block that view.
    /// </summary>
    public static Shape Snorkel(ModelKit kit, BodyPlan body) =>
        kit.Tube(
                Route.Bent(
                    0.1f,
                    kit.Count(4),
                    new(0.7f, 2.42f, 1.25f),
                    new(1.02f, 2.42f, 1.02f),
                    new(0.97f, 3.3f, 0.8f)
                ),
                0.05f,
                Metals.Plastic
            )
            .Join(kit.Box(0.16f, 0.15f, 0.24f, Metals.Plastic, 0.03f).Move(0.97f, 3.35f, 0.85f));

    /// <summary>Two horns that grow from the roof.</summary>
    public static Shape Horns(ModelKit kit, BodyPlan body) =>
        kit.Swept(
                Outline.Circle(0.15f, kit.Count(12, 5)),
                Route.Smooth(
                    kit.Count(4),
                    new(0.6f, 3.02f, 0.02f),
                    new(1.1f, 3.16f, 0f),
                    new(1.42f, 3.42f, 0.25f),
                    new(1.36f, 3.72f, 0.7f),
                    new(1.2f, 3.82f, 1.05f)
                ),
                Metals.Lamp,
                t => 1.03f - t * t * 0.5f - t * 0.48f
            )
            .BothSides();

    /// <summary>A lizard's crest along the roof.</summary>
    public static Shape Crest(ModelKit kit, BodyPlan body) =>
        new Shape().Join([
            .. Sheets
                .Steps(body.Cab.RoofBack + 0.2f, body.Cab.RoofFront - 0.2f, 2)
                .Select((z, i) => Spike(kit, 0.55f - i * 0.12f).Move(0f, Roof(body.Cab, 0f) - 0.03f, z)),
        ]);

    /// <summary>
    /// Three spikes along each side of the bed. They grow towards the cab: 0.24, 0.34 and 0.44.
    /// Each is sunk 0.03 into the sheet so that no gap shows where the edge slopes.
    /// </summary>
    public static Shape Spines(ModelKit kit, BodyPlan body) =>
        new Shape()
            .Join([
                .. Sheets
                    .Steps(body.Tail + 0.75f, body.Cab.Back - 0.25f, 2)
                    .Select((z, i) => Spike(kit, 0.24f + i * 0.1f).Move(body.Edge(z), body.Top[z] - 0.03f, z)),
            ])
            .BothSides();

    /// <summary>A roll bar behind the cab, braced to the corners of the bed.</summary>
    public static Shape Hoop(ModelKit kit, BodyPlan body)
    {
        // The feet stand 0.1 inside the body's edge at this z, while the top follows the cab's
        // height. The shoulders are fixed at 2.6, so a cab must be clearly higher than that for
        // the bar to rise between them.
        float z = body.Cab.Back - 0.14f,
            top = body.Cab.Height - 0.04f,
            x = body.Edge(z) - 0.1f;
        // The hoop is one tube from the left foot to the right one, so that its bends run through.
        // Only the braces are mirrored.
        return kit.Tube(
                Route.Bent(
                    0.16f,
                    kit.Count(4),
                    new(-x, 1.95f, z),
                    new(-x, 2.6f, z),
                    new(-0.68f, top, z),
                    new(0.68f, top, z),
                    new(x, 2.6f, z),
                    new(x, 1.95f, z)
                ),
                0.04f,
                Metals.Chrome
            )
            .Join(
                kit.Rod(
                        new(0.7f, top - 0.08f, z),
                        new(x - 0.04f, body.Top[body.Tail] - 0.1f, body.Tail + 0.4f),
                        0.034f,
                        Metals.Chrome
                    )
                    .BothSides()
            );
    }

    /// <summary>Rails on stakes, for hay and pigs.</summary>
    public static Shape Stakes(ModelKit kit, BodyPlan body)
    {
        // Edge and height are both taken at the tail and used for the whole length. The rails
        // therefore stay straight and level even where the bed's edge does not.
        float front = body.Cab.Back - 0.1f,
            back = body.Tail + 0.08f,
            x = body.Edge(back) - 0.02f,
            y = body.Top[back];
        Shape side = new Shape().Join([
            .. Sheets
                .Steps(back, front, 2)
                .Select(z => kit.Box(0.05f, 0.52f, 0.06f, Metals.Black).Move(x, y + 0.25f, z)),
        ]);
        // A rail's middle lies 0.04 outside that of the stakes, so it rests on their outer faces
        // with an overlap of 0.0025. The extra 0.12 of length lets it run 0.03 past the end
        // stakes, which are 0.06 deep.
        foreach (float rail in (float[])[0.19f, 0.42f])
            side.Join(
                kit.Box(0.035f, 0.13f, front - back + 0.12f, Metals.Rusty)
                    .Move(x + 0.04f, y + rail, (front + back) / 2f)
            );
        return side.BothSides();
    }

    /// <summary>An open cage over the rear, with a spare wheel on its back.</summary>
    public static Shape Cage(ModelKit kit, BodyPlan body)
    {
        // The upper corners are fixed at z = -1.65 and the uprights at -1.35, so the cab's back
        // must lie ahead of both, and the tail well behind them.
        float x = body.Edge(body.Tail) - 0.08f,
            top = body.Cab.Height - 0.06f,
            y = body.Top[body.Tail];
        // One side is a rail that bends down to the corner of the bed, with an upright below it.
        // The crossbar comes after BothSides because it spans both sides already.
        Shape bars = kit.Tube(
                Route.Bent(
                    0.2f,
                    kit.Count(4),
                    new(0.76f, top, body.Cab.Back),
                    new(0.76f, top, -1.65f),
                    new(x, y - 0.1f, body.Tail + 0.25f)
                ),
                0.042f,
                Metals.Black
            )
            .Join(kit.Rod(new(0.76f, top, -1.35f), new(x, y - 0.1f, -1.35f), 0.04f, Metals.Black))
            .BothSides()
            .Join(kit.Rod(new(-0.76f, top, -1.36f), new(0.76f, top, -1.36f), 0.04f, Metals.Black));
        // Turned takes a radius and a place along z for each point. The tyre is a closed ring from
        // 0.22 to 0.47; the rim reaches 0.24 and so overlaps it, leaving no slit between them.
        Shape spare = kit.Turned(
                Outline
                    .Of((0.22f, -0.12f), (0.47f, -0.15f), (0.47f, 0.15f), (0.22f, 0.12f))
                    .Rounded(0.07f, kit.Count(2)),
                Metals.Rubber
            )
            .Join(
                kit.Turned(
                    Outline.Line(
                        (0f, -0.07f),
                        (0.06f, -0.07f),
                        (0.08f, -0.03f),
                        (0.17f, -0.03f),
                        (0.205f, -0.11f),
                        (0.24f, -0.11f),
                        (0.24f, 0.1f),
                        (0f, 0.1f)
                    ),
                    Metals.Gunmetal
                )
            );
        // The bolts sit on the flat part of the rim, which lies at z = -0.03 between the radii
        // 0.08 and 0.17. They are turned to face the rear before they are moved: the other way
        // round, the turn would carry them to the far side of the rim.
        if (kit.HasTrinkets)
            spare.Join(ModelKit.Ring(kit.Bolt(0.016f, Metals.Chrome).Turn(0f, 180f, 0f).Move(0.125f, 0f, -0.03f), 6));
        // Half the tyre's width is 0.15, so at 0.22 behind the tail it keeps 0.07 of air.
        return bars.Join(spare.Move(0f, y + 0.05f, body.Tail - 0.22f));
    }

    /// <summary>
    /// A blade between two posts on the rear corners of the bed. Both outlines are drawn from the
    /// same corner, so the blade's heights of 0.63 to 0.75 fit the upper ends of the posts. Whoever
    /// moves one must move the other.
    /// </summary>
    public static Shape Wing(ModelKit kit, BodyPlan body)
    {
        float y = body.Top[body.Tail],
            z = body.Tail,
            x = body.Edge(z);
        Shape post = kit.Profile(
            Outline.Of((0.1f, -0.05f), (0.6f, -0.05f), (0.2f, 0.6f), (0.22f, 0.76f), (-0.25f, 0.82f), (-0.2f, 0.55f)),
            0.045f,
            Finish.Lacquer,
            0.01f
        );
        // The blade is as wide as the distance between the middles of the posts, so its ends
        // vanish inside them.
        return post.Move(x, y, z)
            .BothSides()
            .Join(
                kit.Profile(
                        Outline.Of((-0.22f, 0.75f), (0f, 0.64f), (0.2f, 0.63f), (0.2f, 0.67f), (0f, 0.7f)),
                        x * 2f,
                        Metals.Black,
                        0.008f
                    )
                    .Move(0f, y, z)
            );
    }

    /// <summary>The roof runs out into the sides of the bed.</summary>
    public static Shape Buttresses(ModelKit kit, BodyPlan body)
    {
        Glasshouse cab = body.Cab;
        // The foot starts 0.05 below the bed's top, which hides the lower edge in the sheet.
        float foot = body.Top[cab.Back] - 0.05f;
        Outline side = Outline.Of(
            (cab.Back - 1.1f, foot),
            (cab.Back + 0.15f, foot),
            (cab.RoofBack + 0.12f, cab.Height - 0.04f),
            (cab.RoofBack - 0.05f, cab.Height - 0.06f),
            (cab.Back - 0.4f, foot + 0.22f)
        );
        // Profile makes an upright plate around x = 0, and Warp then leans it. At the foot it
        // moves out to the body's edge, at the cab's height to RoofHalfWidth, both less 0.05. Half
        // the plate's thickness is 0.045, so its outer face ends 0.005 inside those lines. The cab
        // must be higher than the foot, as their difference divides. Mirroring comes last, because
        // the shift goes to the right alone.
        return kit.Profile(side, 0.09f, Finish.Lacquer, 0.02f)
            .Warp(point =>
                point with
                {
                    X =
                        point.X
                        - 0.05f
                        + Numbers.Lerp(body.Edge(cab.Back), cab.RoofHalfWidth, (point.Y - foot) / (cab.Height - foot)),
                }
            )
            .BothSides();
    }

    /// <summary>The jib of a wrecker. Its two legs leave room for an engine between them.</summary>
    public static Shape Boom(ModelKit kit, BodyPlan body)
    {
        // The right leg rises to the knee and from there leans inwards to the tip, where it is
        // only 0.08 from its twin.
        Vector3 tip = new(0.08f, 3.75f, body.Tail - 0.3f),
            knee = new(0.72f, 3.3f, -1.95f);
        Shape Beam(Vector3 from, Vector3 to, float size) =>
            kit.Swept(Outline.Box(size, size * 1.3f), Route.Through(from, to), Metals.Yellow);
        // The drum is 0.08 long and starts at its origin, so after the turn x = -0.04 centres it
        // between the tips. Cable and hook are a single tube: straight down from the tip, then
        // around through the last three points.
        return Beam(new(0.75f, 2f, body.Cab.Back - 0.1f), knee, 0.1f)
            .Join(Beam(knee, tip, 0.09f), kit.Rod(new(0.75f, 2f, -2.4f), knee, 0.04f, Metals.Chrome))
            .BothSides()
            .Join(
                kit.Drum(0.13f, 0.08f, Metals.Black).Turn(0f, 90f, 0f).Move(tip with { X = -0.04f }),
                kit.Tube(
                    Route.Bent(
                        0.08f,
                        kit.Count(4),
                        tip with
                        {
                            X = 0f,
                        },
                        new(0f, 3.15f, tip.Z),
                        new(0f, 3.05f, tip.Z + 0.1f),
                        new(0f, 2.92f, tip.Z),
                        new(0f, 3.04f, tip.Z - 0.12f)
                    ),
                    0.026f,
                    Metals.Red
                )
            );
    }

    /// <summary>A tray of tubes on a roof, with cans and a trunk in it.</summary>
    public static Trim Rack(float back, float front, float height) =>
        (kit, _) =>
        {
            // Heights are counted from the roof, and the last Move lifts the whole tray by the
            // given height.
            Shape side = kit.Rod(new(0.7f, 0.24f, back), new(0.7f, 0.24f, front), 0.02f, Metals.Black);
            var rack = new Shape();
            // Posts go into the half that is mirrored later, floor rods into the rack itself since
            // they reach from side to side.
            foreach (float z in Sheets.Steps(back, front, kit.Count(4)))
            {
                side.Join(kit.Rod(new(0.72f, -0.06f, z), new(0.7f, 0.25f, z), 0.018f, Metals.Black));
                rack.Join(kit.Rod(new(-0.7f, 0.11f, z), new(0.7f, 0.11f, z), 0.018f, Metals.Black));
            }
            // The floor rods end at 0.11 + 0.018 = 0.128. Trunk and cans have their undersides at
            // 0.13, so they rest on the rods; a change in their height needs a new y as well.
            return rack.Join(
                    side.BothSides(),
                    kit.Box(0.8f, 0.3f, 0.6f, Metals.Aluminium, 0.03f).Move(-0.2f, 0.28f, front - 0.45f),
                    kit.Box(0.17f, 0.36f, 0.34f, Metals.Red, 0.03f).Move(0.5f, 0.31f, back + 0.3f),
                    kit.Box(0.17f, 0.36f, 0.34f, Metals.Yellow, 0.03f).Move(0.28f, 0.31f, back + 0.3f)
                )
                .Move(0f, height, 0f);
        };

    /// <summary>A lip that carries a roof on beyond its end.</summary>
    public static Trim Spoiler(float z, float height) =>
        (kit, _) =>
            kit.Profile(
                    Outline.Of((-0.3f, 0.12f), (0f, -0.06f), (0.4f, -0.02f), (0.4f, 0.02f), (-0.3f, 0.16f)),
                    1.5f,
                    Finish.Lacquer,
                    0.015f
                )
                .Move(0f, height, z);

    /// <summary>
    /// The height of the roof's skin at a distance from the middle. It is a parabola: Height +
    /// Crown in the middle, three quarters of the crown halfway out, and plain Height at
    /// RoofHalfWidth. Further out it falls below Height.
    /// </summary>
    private static float Roof(Glasshouse house, float x) =>
        house.Height + house.Crown * (1f - x * x / (house.RoofHalfWidth * house.RoofHalfWidth));

    /// <summary>
    /// A thorn that rises from the origin and bends to the rear by half its height. The scale falls
    /// from 0.82 to 0.02 of the height, so a spike of 0.55 is 0.18 by 0.45 at its foot and nearly a
    /// point at its tip.
    /// </summary>
    private static Shape Spike(ModelKit kit, float height) =>
        kit.Swept(
            Outline.Of((0f, -0.5f), (0.2f, 0f), (0f, 0.5f), (-0.2f, 0f)),
            Route.Smooth(
                kit.Count(2),
                default,
                new(0f, height * 0.55f, -height * 0.12f),
                new(0f, height, -height * 0.5f)
            ),
            Metals.Yellow,
            t => height * (0.82f - t * 0.8f),
            Vector3.UnitZ
        );
}
