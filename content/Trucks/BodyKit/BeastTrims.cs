/*
 * Builds add-on shapes for a body from a ModelKit, which sets the level of detail, and a BodyPlan,
 * which tells where they attach. Level 0 is the finest and level 2 the coarsest, with fewer sides
 * and without some small pieces. Positions are taken from the plan's measures, so the parts follow
 * bodies of different sizes. Join changes the shape that it is called on, which is why its result
 * is often ignored here.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// The trims that turn the pro trucks into the animals that they are named after. Each is recognisable by its
/// silhouette alone.
/// </summary>
internal static class BeastTrims
{
    /// <summary>Two nostrils that breathe in over the hood.</summary>
    public static Shape Nostrils(ModelKit kit, BodyPlan body)
    {
        const float z = 2.02f,
            x = 0.74f;
        // The outline is a side view, length by height, which Profile widens to 0.26. Its front
        // edge leans 0.04 forward over a height of 0.23, about 10 degrees, and the mesh in the
        // mouth is turned to match.
        Shape scoop = kit.Profile(
            Outline
                .Of((-0.5f, -0.03f), (0.2f, -0.03f), (0.24f, 0.2f), (0.12f, 0.235f), (-0.2f, 0.15f))
                .Rounded(0.03f, kit.Count(2)),
            0.26f,
            Finish.Lacquer,
            0.02f
        );
        if (kit.Level < 2)
            scoop.Join(
                kit.Box(0.2f, 0.15f, 0.02f, Metals.Mesh, 0f).Turn(-10f, 0f, 0f).Move(0f, 0.09f, 0.215f),
                kit.Box(0.235f, 0.022f, 0.05f, Metals.Chrome, 0.006f).Move(0f, 0.175f, 0.222f),
                kit.Box(0.235f, 0.022f, 0.05f, Metals.Chrome, 0.006f).Move(0f, 0.006f, 0.212f),
                kit.Box(0.022f, 0.19f, 0.05f, Metals.Chrome, 0.006f).Move(0.112f, 0.09f, 0.217f).BothSides()
            );
        // Sunk 0.02 into the deck to hide the joint. The move has to precede BothSides: mirrored
        // first, both halves would be carried to the same side.
        return scoop.Move(x, body.Deck(x, z) - 0.02f, z).BothSides();
    }

    /// <summary>The ring in a bull's nose.</summary>
    public static Shape NoseRing(ModelKit kit, BodyPlan body)
    {
        int sides = kit.Level switch
        {
            0 => 24,
            1 => 12,
            _ => 7,
        };
        const float radius = 0.16f;
        // The ring lies in the x-y plane, so z stays at right angles to the route all the way
        // round and gives the sweep a steady up direction. It is tilted while centred on the
        // origin and only then moved ahead of the nose.
        return kit.Swept(
                Outline.Circle(0.024f, kit.Count(8, 3)),
                new Route(Outline.Circle(radius, sides).Points.Select(point => new Vector3(point, 0f)), isClosed: true),
                Metals.Copper,
                up: Vector3.UnitZ
            )
            .Turn(-14f, 0f, 0f)
            .Move(0f, 2.04f, body.Nose + body.NoseRadius + 0.2f);
    }

    /// <summary>A bar of light between the horns.</summary>
    public static Shape LightBar(ModelKit kit, BodyPlan body)
    {
        Glasshouse cab = body.Cab;
        Shape bar = kit.Box(0.98f, 0.11f, 0.1f, Metals.Black, 0.02f)
            .Join(kit.Box(0.92f, 0.066f, 0.02f, Metals.Lamp, 0f).Move(0f, 0f, 0.05f));
        // Without trinkets the condition fails at once and no divider is added. Otherwise nine
        // stand from x = -0.408 to 0.408, inside the lamp's half width of 0.46.
        for (int i = 0; kit.HasTrinkets && i < 9; i++)
            bar.Join(kit.Box(0.008f, 0.08f, 0.014f, Metals.Chrome, 0f).Move((i - 4) * 0.102f, 0f, 0.058f));
        return bar.Join(kit.Box(0.05f, 0.12f, 0.03f, Metals.Black).Move(0.4f, -0.08f, -0.03f).BothSides())
            .Move(0f, cab.Height + cab.Crown + 0.1f, cab.RoofFront - 0.16f);
    }

    /// <summary>A whip of a tail that ends in fire.</summary>
    public static Shape Tail(ModelKit kit, BodyPlan body)
    {
        // The route starts 0.1 ahead of the tail end and 0.06 below its top, so the root is buried
        // in the body. The whip thins from a radius of 0.055 to about 0.025.
        float y = body.Top[body.Tail] - 0.06f,
            z = body.Tail;
        Shape tail = kit.Swept(
            Outline.Circle(0.055f, kit.Count(10, 4)),
            Route.Smooth(
                kit.Count(4),
                new(0f, y, z + 0.1f),
                new(0f, y + 0.12f, z - 0.22f),
                new(0f, y + 0.5f, z - 0.42f),
                new(0f, y + 0.92f, z - 0.36f),
                new(0f, y + 1.12f, z - 0.56f)
            ),
            Metals.Black,
            t => 1f - 0.55f * t
        );
        // Three flames fan out, or a single one at the coarsest level. Each starts just inside the
        // end of the whip and shrinks from a scale of 0.315 to 0.015, which stays above zero so
        // that the tip keeps a cross-section.
        foreach (float turn in kit.Level == 2 ? [0f] : (float[])[-30f, 0f, 30f])
            tail.Join(
                kit.Swept(
                        Outline.Of((0f, -0.5f), (0.3f, 0f), (0f, 0.5f), (-0.3f, 0f)),
                        Route.Smooth(kit.Count(2), default, new(0f, 0.14f, -0.24f), new(0f, 0.02f, -0.56f)),
                        Metals.Loud,
                        t => 0.3f * (1f - t) + 0.015f,
                        Vector3.UnitX
                    )
                    .Turn(0f, turn, 0f)
                    .Move(0f, y + 1.1f, z - 0.53f)
            );
        return tail;
    }

    /// <summary>
    /// The collar that a lizard spreads to look larger than it is: skin between spines, on either side of the cab.
    /// </summary>
    public static Shape Frill(ModelKit kit, BodyPlan body)
    {
        Glasshouse cab = body.Cab;
        Vector2 root = new(cab.RoofHalfWidth - 0.06f, cab.Height - 0.42f);
        (float Degrees, float Length)[] spines = [(4f, 0.74f), (28f, 1f), (52f, 1.08f), (76f, 0.92f)];
        Vector2 At(float degrees, float length) =>
            root
            + length
                * new Vector2(
                    System.MathF.Cos(degrees * Numbers.DegreesToRadians),
                    System.MathF.Sin(degrees * Numbers.DegreesToRadians)
                );
        // Between two tips the skin dips to a point 12 degrees on, at 0.78 of their mean length:
        // after the first spine, 16 degrees and (0.74 + 1) * 0.39 = 0.68. Keep the spines in
        // rising order, or the outline would cross itself, and 24 degrees apart, or the dips would
        // leave the middle.
        Vector2[] edge =
        [
            .. spines.SelectMany(
                (spine, i) =>
                    i + 1 < spines.Length
                        ? (Vector2[])
                            [
                                At(spine.Degrees, spine.Length),
                                At(spine.Degrees + 12f, (spine.Length + spines[i + 1].Length) * 0.39f),
                            ]
                        : [At(spine.Degrees, spine.Length)]
            ),
        ];
        Shape half = kit.Extruded(
            new Outline([
                new(root.X - 0.1f, root.Y - 0.2f),
                new(root.X + 0.12f, root.Y - 0.2f),
                .. edge,
                new(root.X - 0.1f, cab.Height - 0.02f),
            ]),
            0.022f,
            Finish.Lacquer,
            0.004f
        );
        // The spines lie slightly in front of the skin and pass its edge by 12 percent. They are
        // joined before the warp so that they lean together with it.
        foreach (var (degrees, length) in spines)
            half.Join(
                kit.Swept(
                    Outline.Circle(0.03f, kit.Count(8, 3)),
                    Route.Through(
                        new(root, 0.012f),
                        new(At(degrees, length * 0.55f), 0.016f),
                        new(At(degrees, length * 1.12f), 0.03f)
                    ),
                    Metals.Yellow,
                    t => 1.1f - t
                )
            );
        // The frill leans back, and more so the further out it reaches.
        return half.Warp(point =>
                point with
                {
                    Z = cab.Back + 0.1f + point.Z - 0.42f * (point.X - root.X) - 0.12f * (point.Y - root.Y),
                }
            )
            .BothSides();
    }

    /// <summary>Horny brows above the eyes.</summary>
    public static Shape Brows(ModelKit kit, BodyPlan body) =>
        new Shape()
            .Join([
                .. Enumerable
                    .Range(0, 3)
                    .Select(i =>
                    {
                        // Each brow follows the body's edge at its own z, and the tips rise
                        // towards the rear: 0.2, 0.23 and 0.26 above the root.
                        float z = body.Nose - 0.24f - i * 0.3f,
                            x = body.Edge(z) - 0.03f;
                        return kit.Swept(
                                Outline.Of((0f, -0.5f), (0.3f, 0f), (0f, 0.5f), (-0.3f, 0f)),
                                Route.Smooth(
                                    kit.Count(2),
                                    default,
                                    new(0.05f, 0.13f, -0.02f),
                                    new(0.08f, 0.2f + i * 0.03f, -0.16f)
                                ),
                                Metals.Yellow,
                                t => 0.2f * (1f - t) + 0.01f,
                                Vector3.UnitZ
                            )
                            .Move(x, body.Top[z] - 0.02f, z);
                    }),
            ])
            .BothSides();
}
