/*
 * Builds a saloon car from thin surfaces, swept tubes and boxes, either whole and glazed or as
 * scrap. Parked and Scrapped each make an instance, whose constructor fixes its measures, then
 * call part methods that put their shapes into the one Prop they return; Wreck flattens a parked
 * car and, for a fine one, adds a scrapped one. Body points come from OnBody and cabin points from
 * InCabin, so trim placed by the same functions follows the metal. The parts draw from one seeded
 * random in turn, so a new draw or another order of calls changes the look that a seed gives.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>An old saloon, 4.6 m along z: as the visitors park it, and as it ends under the trucks.</summary>
public sealed class FamilyCar
{
    /// <summary>
    /// Metres from the car's middle, except Sill, which is a height. The arches span 0.97 to 1.83
    /// along z (1.4 - 0.43 to 1.4 + 0.43), so the door seams, at most 0.95 from the middle, just
    /// clear them.
    /// </summary>
    private const float HalfWidth = 0.88f,
        HalfLength = 2.28f,
        Sill = 0.3f,
        AxleZ = 1.4f,
        ArchRadius = 0.43f;
    private const float CabinBack = -1.35f,
        CabinFront = 0.9f,
        BonnetBack = 1.05f,
        BonnetFront = 2.15f;

    private static readonly ModelKit kit = new(1);
    /// <summary>
    /// Colour and material are given in Add, so one finish serves for the kit's shapes here.
    /// </summary>
    private static readonly Finish any = new("Any");
    private static readonly Color soot = Color.Hex(0x1A1715),
        chrome = Color.Hex(0xA9ACAE),
        rust = Color.Hex(0x6A3A20);
    private static readonly Color glass = Color.Hex(0x22282C),
        lamp = Color.Hex(0xDDD8C4);

    // The left half of a cut through the body, from the sill to the middle: shares of its width and height.
    private static readonly Vector2[] fineCut =
    [
        new(0.92f, 0f),
        new(0.98f, 0.25f),
        new(0.985f, 0.58f),
        new(1.02f, 0.64f),
        new(0.97f, 0.88f),
        new(0.9f, 0.99f),
        new(0.82f, 1f),
        new(0.78f, 1.01f),
        new(0f, 1.05f),
    ];
    /// <summary>
    /// Four points make 2 * (4 - 1) = 6 columns round the body, against 16 for the nine points of
    /// the fine cut.
    /// </summary>
    private static readonly Vector2[] plainCut = [new(0.95f, 0f), new(1f, 0.64f), new(0.9f, 0.99f), new(0f, 1.05f)];

    /// <summary>
    /// Height of the body's shoulder in metres, by z. A share of 1.05 in a cut rises above it: at z
    /// = 0.9 the middle lies at 0.3 + 1.05 * 0.66 = 0.993.
    /// </summary>
    private static readonly Profile waist = new(
        (-HalfLength, 0.82f),
        (-2.1f, 0.92f),
        (CabinBack, 0.97f),
        (CabinFront, 0.96f),
        (2.1f, 0.88f),
        (HalfLength, 0.83f)
    );
    /// <summary>
    /// Share of HalfWidth by z, which draws the body in towards both ends.
    /// </summary>
    private static readonly Profile plan = new(
        (-HalfLength, 0.9f),
        (-2.05f, 0.97f),
        (0f, 1f),
        (2.1f, 0.98f),
        (HalfLength, 0.93f)
    );

    private readonly Prop car = new();
    private readonly SeededRandom random;
    private readonly Color paint;
    private readonly bool isScrap;
    /// <summary>
    /// The roof's height over the waist, and how much that grows towards x = 1. With 0.4 and -0.1
    /// the roof's edge is 0.3 up at x = 1 and 0.5 at x = -1.
    /// </summary>
    private readonly float noiseOffset,
        roofHeight,
        roofSlant;

    private FamilyCar(Color paint, int seed, bool isScrap)
    {
        // Has to exist before the roof is measured below, because a scrap car draws both values
        // from it.
        random = new SeededRandom(seed);
        this.paint = paint;
        this.isScrap = isScrap;
        // Seeds 1 and 2 read the noise 7.3 apart, so their dents and rust differ.
        noiseOffset = seed * 7.3f;
        (roofHeight, roofSlant) = isScrap ? (random.Next(0.3f, 0.46f), random.Next(-0.1f, 0.1f)) : (0.46f, 0f);
    }

    /// <summary>A parked car. Nobody gets near it, so plain edges and wheels will do.</summary>
    public static Prop Parked(Color paint)
    {
        var parked = new FamilyCar(paint, 0, isScrap: false);
        parked.Body(plainCut, pieces: 14);
        parked.Cabin();
        // One band of glass round the cabin. The five columns ask for corners 0 to 4, and corner 4
        // wraps to 0, which closes the ring.
        parked.Add(
            ModelKit.Surface(4, 1, (around, up) => parked.CabinCorner((int)MathF.Round(around * 4f), up), any),
            glass
        );
        parked.Add(Box(0f, 0.68f, HalfLength, 1.4f, 0.18f, 0.04f), soot);
        foreach (int way in (int[])[-1, 1])
        {
            parked.Add(Box(way * 0.56f, 0.68f, HalfLength + 0.02f, 0.24f, 0.14f, 0.04f), lamp);
            parked.Add(Box(0f, 0.46f, way * 2.33f, 1.7f, 0.11f, 0.1f), chrome);
        }
        parked.Wheels();
        return parked.car;
    }

    /// <summary>
    /// A scrap car for a row to drive over. Where there are many, each is only a parked car pressed flat.
    /// </summary>
    public static Prop Wreck(Color paint, int seed, bool isFine)
    {
        var flat = new Prop();
        foreach (var (material, mesh) in Parked(Color.Lerp(paint, rust, 0.2f)).Meshes)
            flat.Add(Mesh.Combine([(mesh, Matrix4x4.CreateScale(1.04f, 0.86f, 1f))]), material);
        // The fine wreck keeps the thinned flat car as its Coarse prop and shows the detailed one
        // itself. Without isFine the seed has no effect, so wrecks of one paint are alike.
        return isFine ? new Prop { Coarse = flat.Thinned(0.2f).Coarse }.Add(Scrapped(paint, seed)) : flat.Thinned(0.2f);
    }

    /// <summary>
    /// A scrap car without glass, over which something heavy has driven before. No two are bent alike.
    /// </summary>
    private static Prop Scrapped(Color paint, int seed)
    {
        var scrap = new FamilyCar(paint, seed, isScrap: true);
        scrap.Body(fineCut, pieces: 36);
        scrap.Cabin();
        scrap.Doors();
        scrap.Seats();
        scrap.Bonnet();
        scrap.Nose();
        scrap.Tail();
        scrap.Wheels();
        return scrap.car;
    }

    /// <summary>
    /// Bends a grid round the car: columns run from one sill over the middle to the other, rows
    /// from tail to nose. Two rows more than the pieces need are spent on closing the ends.
    /// </summary>
    private void Body(Vector2[] cut, int pieces)
    {
        int columns = 2 * (cut.Length - 1),
            rows = pieces + 2;
        var shell = ModelKit.Surface(
            columns,
            rows,
            (across, along) =>
            {
                int column = (int)MathF.Round(across * columns),
                    row = (int)MathF.Round(along * rows);
                // Mirrors the half cut. With 16 columns, columns 0 and 16 both take point 0, the
                // sill, and column 8 takes point 8, the middle.
                Vector2 share = cut[Math.Min(column, columns - column)];
                Vector3 point = OnBody(
                    share,
                    Numbers.Lerp(-HalfLength, HalfLength, (row - 1f) / pieces),
                    across < 0.5f ? -1f : 1f
                );
                // Sinks the inner points to a floor, which opens the cabin and the engine bay. In
                // the fine cut this takes the points at 0.78 and 0 but leaves 0.82, so a steep
                // wall forms between the two close neighbours.
                if (isScrap && share.X < 0.8f && IsHollow(point.Z))
                    point.Y = 0.52f;
                return row == 0 || row == rows ? point with { X = 0f } : point; // closes the ends
            },
            any
        );
        // The sunken points lie within 0.78 * 0.88 = 0.69 of the middle and so turn dark; this
        // limit has to follow the cut if its shares change.
        Add(shell.Weld(), point =>
            isScrap && MathF.Abs(point.X) < 0.71f && IsHollow(point.Z) ? soot : Paintwork(point)
        );
        Add(Box(0f, 0.4f, 0f, 1.3f, 0.26f, 4.4f), soot); // keeps daylight out of the arches

        static bool IsHollow(float z) => z is > CabinBack and < CabinFront - 0.1f or > BonnetBack and < BonnetFront;
    }

    private void Cabin()
    {
        int pieces = isScrap ? 6 : 1;
        var roof = ModelKit.Surface(
            pieces,
            pieces,
            (across, along) =>
            {
                var (x, z) = (across * 2f - 1f, along * 2f - 1f);
                // The sag is 0 at both side edges, so the roof still meets its pillars there. A
                // parked roof has corners alone, at x = -1 and 1, and stays flat.
                float sag = (1f - x * x) * (1f - 0.5f * z * z) * (0.05f + Noise(x, z) * 0.1f);
                return InCabin(x * 1.04f, 1f, z * 1.04f) - Vector3.UnitY * sag;
            },
            any
        );
        Add(roof.Thicken(0.05f, 0.025f, steps: 1), Paintwork);

        foreach (int side in (int[])[-1, 1])
        foreach (var (z, thickness) in ((float, float)[])[(-1f, 0.07f), (0f, 0.04f), (1f, 0.04f)])
        {
            // Pillars fold outwards as the roof comes down.
            Vector3 knee =
                InCabin(side, 0.55f, z) + Vector3.UnitX * side * (0.46f - roofHeight) * random.Next(0.3f, 0.9f);
            Add(
                kit.Swept(
                    Outline.Circle(thickness, 4),
                    Route.Through(InCabin(side, -0.1f, z), knee, InCabin(side, 0.94f, z)),
                    any
                ),
                Paintwork
            );
        }
    }

    private void Doors()
    {
        // The seams run through the fine cut's first six points by way of OnBody, so they hug the
        // side from the sill to the shoulder. Another cut for the scrap body would leave them off
        // the metal.
        foreach (int side in (int[])[-1, 1])
        {
            foreach (float z in (float[])[-0.95f, -0.2f, 0.9f])
                Add(
                    kit.Swept(
                        Outline.Circle(0.011f, 3),
                        new Route(fineCut[..6].Select(share => OnBody(share, z, side))),
                        any
                    ),
                    soot
                );
            foreach (float z in (float[])[-0.78f, -0.03f])
                Add(Box(side * 0.88f, 0.82f, z, 0.04f, 0.03f, 0.16f), chrome);
        }
    }

    private void Seats()
    {
        var cloth = Color.Hex(0x6B4A34) * random.Next(0.7f, 1.2f);
        Add(kit.Box(1.3f, 0.5f, 0.16f, any).Turn(-18f, 0f, 0f).Move(0f, 0.8f, -1.05f), cloth);
        foreach (int side in (int[])[-1, 1])
            Add(
                kit.Box(0.5f, 0.62f, 0.14f, any)
                    .Turn(random.Next(-40f, -12f), 0f, 0f)
                    .Move(side * 0.36f, 0.82f, -0.15f),
                cloth
            );
        Add(
            kit.Turned(Outline.Circle(0.018f, 3).Move(0.18f, 0f), any, 10).Turn(25f, 0f, 0f).Move(-0.36f, 0.96f, 0.55f),
            soot
        );
    }

    // The bonnet has folded in the middle. Some come from another car.
    private void Bonnet()
    {
        // How high the fold stands, how far the front is twisted, and where along the lid the fold
        // lies.
        float fold = random.Next(0.05f, 0.2f),
            twist = random.Next(-0.07f, 0.07f),
            crease = random.Next(0.35f, 0.65f);
        var lid = ModelKit.Surface(
            6,
            6,
            (across, along) =>
            {
                float x = across * 2f - 1f,
                    z = Numbers.Lerp(BonnetBack - 0.08f, HalfLength, along);
                // Rises from 0 at either end to 1 at the crease: with a crease at 0.4, both 0.2
                // and 0.7 along give 0.5. The twist below adds between 0 and 2 * |twist| at the
                // front, so it lifts one corner without pushing the other into the body.
                float tent = MathF.Min(along / crease, (1f - along) / (1f - crease));
                return new Vector3(
                    x * 0.72f,
                    waist.At(z) + 0.03f + 0.03f * (1f - x * x) + tent * fold + along * (MathF.Abs(twist) + twist * x),
                    z
                );
            },
            any
        );
        bool isPrimer = random.Chance(0.3f);
        Add(lid.Thicken(0.025f, 0.012f, steps: 1), point =>
            isPrimer ? Rusted(Color.Hex(0x77746E), point) : Paintwork(point)
        );
        Add(Box(0f, 0.68f, 1.55f, 0.6f, 0.36f, 0.7f), Color.Hex(0x3B342E)); // the engine
    }

    private void Nose()
    {
        const float Front = HalfLength + 0.01f;
        Add(Box(0f, 0.68f, Front, 1.54f, 0.24f, 0.03f), soot);
        foreach (float y in (float[])[0.555f, 0.805f])
            Add(Box(0f, y, Front + 0.02f, 1.58f, 0.022f, 0.04f), chrome);
        // Eleven bars, some of them missing. Each is tilted at the origin before it is moved, so
        // it leans about its own middle.
        for (int bar = -5; bar <= 5; bar++)
            if (random.Chance(0.85f))
                Add(
                    Box(0f, 0f, 0f, 0.018f, 0.24f, 0.03f)
                        .Turn(0f, 0f, random.Next(-5f, 5f))
                        .Move(bar * 0.068f, 0.68f, Front + 0.02f),
                    chrome
                );
        foreach (float x in (float[])[-0.68f, -0.49f, 0.49f, 0.68f])
        {
            Add(
                kit.Turned(Outline.Of((0.068f, 0f), (0.09f, 0f), (0.08f, 0.05f)), any, 10).Move(x, 0.68f, Front),
                chrome
            );
            // A lamp that fails this draw keeps its chrome ring and shows the dark panel behind.
            if (random.Chance(0.6f))
                Add(
                    kit.Turned(Outline.Line((0.074f, 0.03f), (0.045f, 0.055f), (0f, 0.065f)), any, 10)
                        .Move(x, 0.68f, Front),
                    lamp
                );
        }
        Bumper(1);
    }

    private void Tail()
    {
        const float Back = -HalfLength - 0.01f;
        foreach (int side in (int[])[-1, 1])
        {
            Add(Box(side * 0.55f, 0.7f, Back, 0.44f, 0.15f, 0.03f), soot);
            foreach (var (x, color) in ((float, uint)[])[(0.69f, 0xB06A1C), (0.55f, 0x7E1812), (0.41f, 0x7E1812)])
                if (random.Chance(0.8f))
                    Add(Box(side * x, 0.7f, Back - 0.015f, 0.12f, 0.11f, 0.03f), Color.Hex(color));
        }
        float askew = random.Next(-14f, 14f);
        // Plate and characters are laid out round the origin and go through the same turn and
        // move, so the characters stay on the plate however askew it hangs.
        Shape OnPlate(Shape shape) => shape.Turn(0f, 0f, askew).Move(0f, 0.68f, Back - 0.02f);
        Add(OnPlate(Box(0f, 0f, 0f, 0.34f, 0.15f, 0.02f)), Color.Hex(0xB8AC78));
        foreach (float x in (float[])[-0.125f, -0.08f, -0.035f, 0.04f, 0.085f, 0.13f])
            Add(OnPlate(Box(x, 0f, -0.02f, 0.028f, 0.07f, 0.01f)), soot);

        // The gap round the lid of the boot.
        Vector3 Corner(float x, float z) => new(x, waist.At(z) + 0.016f, z);
        // The middle is raised by 0.02 because the body is crowned there, about 0.03 above the
        // waist; a level line would sink into it.
        Add(
            kit.Swept(
                Outline.Circle(0.012f, 3),
                Route.Through(
                    Corner(-0.66f, -1.5f),
                    Corner(-0.64f, -2.12f),
                    Corner(0f, -2.12f) + Vector3.UnitY * 0.02f,
                    Corner(0.64f, -2.12f),
                    Corner(0.66f, -1.5f)
                ),
                any
            ),
            soot
        );
        Bumper(-1);
    }

    // The bumper hangs down at one end.
    private void Bumper(int end)
    {
        float sag = random.Next(-0.09f, 0.09f),
            dent = random.Next(0f, 0.06f);
        // Lowers the whole bumper by |sag| before tilting it, so neither end rises above 0.46.
        // With a sag of 0.09 the ends hang at 0.451 and 0.289. The factor end mirrors the shape to
        // the tail.
        Vector3 At(float x, float z) => new(x, 0.46f - MathF.Abs(sag) + sag * x, end * z);
        var route = Route.Bent(
            0.12f,
            2,
            At(-0.9f, 1.95f),
            At(-0.88f, 2.35f),
            At(0.1f, 2.39f - dent),
            At(0.88f, 2.35f),
            At(0.9f, 1.95f)
        );
        Add(kit.Swept(Outline.Box(0.08f, 0.12f).Rounded(0.03f, 1), route, any, up: Vector3.UnitY), point =>
            Color.Lerp(chrome * 0.62f, Rusted(chrome, point), 0.25f)
        );
    }

    private void Wheels()
    {
        foreach (int end in (int[])[-1, 1])
        foreach (int side in (int[])[-1, 1])
        {
            var wheel = Vehicles.Wheel(
                0.33f,
                0.22f,
                isScrap && random.Chance(0.6f) ? rust : chrome,
                sides: isScrap ? 16 : 8
            );
            // Wheels go straight into the car and skip the crumpling in Add, so they stay round.
            // The splay is mirrored by side.
            float splay = isScrap ? random.Next(2f, 16f) : 0f;
            car.Add(
                wheel,
                new Vector3(side * 0.76f, isScrap ? 0.4f : 0.33f, end * AxleZ),
                Rotations.Euler(0f, 0f, side * splay)
            );
        }
    }

    private static Vector3 OnBody(Vector2 share, float z, float side)
    {
        float fromAxle = MathF.Abs(z) - AxleZ;
        // Height of the arch above this z: 0.73 right over an axle, and just the sill beyond the
        // arch's radius, where the root would be of a negative number without the Max.
        float arch = Sill + MathF.Sqrt(MathF.Max(0f, ArchRadius * ArchRadius - fromAxle * fromAxle));
        // Points of the side that would hang into the arch are lifted to its edge. The small
        // addition keeps them in order there, instead of letting them fall on one spot.
        float height = MathF.Max(Numbers.LerpFree(Sill, waist.At(z), share.Y), arch + share.Y * 0.05f);
        return new Vector3(side * share.X * HalfWidth * plan.At(z), height, z);
    }

    /// <param name="x">-1 to 1, like z.</param>
    /// <param name="up">0 at the waist, 1 at the roof.</param>
    private Vector3 InCabin(float x, float up, float z) =>
        new(
            x * (0.77f - up * 0.14f),
            0.96f + up * (roofHeight + roofSlant * x),
            z * (1.14f - up * 0.4f) + (CabinBack + CabinFront) / 2f
        );

    /// <param name="corner">The corner's number, counted from the left rear, anticlockwise as seen from above.</param>
    private Vector3 CabinCorner(int corner, float up) =>
        InCabin(corner % 4 is 1 or 2 ? 1f : -1f, up * 0.95f, corner % 4 < 2 ? -1f : 1f);

    /// <summary>
    /// For scrap, Rusted mixes height and noise: at a height of 0.3 without noise, 0.32 * 1.3 =
    /// 0.416, which gives (0.416 - 0.2) / 0.3 * 0.85 = 0.61 of rust. From 0.62 upwards the noise
    /// alone decides.
    /// </summary>
    private Color Paintwork(Vector3 point) => isScrap ? Rusted(paint, point) : paint;

    // Rust creeps up from the sills, and sits in patches wherever water has stood.
    private Color Rusted(Color color, Vector3 point) =>
        Color.Lerp(
            color,
            rust,
            Numbers.InverseLerp(
                0.2f,
                0.5f,
                Noise(point.X * 2.1f + point.Y * 3f, point.Z * 1.9f) + MathF.Max(0f, 0.62f - point.Y) * 1.3f
            ) * 0.85f
        );

    private float Noise(float x, float y) => GradientNoise.Layered(x + noiseOffset, y, 2);

    private void Add(Shape shape, Color color) => Add(shape, _ => color);

    // All parts are crumpled by one rule, so that lamps and trim stay on the metal.
    private void Add(Shape shape, Func<Vector3, Color> colorAt) =>
        car.Add(isScrap ? shape.Warp(Crumpled) : shape, LevelMaterials.Paint, colorAt, 3f);

    /// <summary>
    /// The shift depends on nothing but the point and the car's noise, so parts that touch move
    /// together. It fades to 0 at the middle line for x, at the sill for y and at z = 0 for z.
    /// Vertical dents stop growing 0.7 above the sill, where a noise of 0.5 moves a point by 0.07.
    /// The added 9 and 20 read the noise elsewhere, so the directions differ.
    /// </summary>
    private Vector3 Crumpled(Vector3 point) =>
        point
        + new Vector3(
            point.X * Noise(point.Y * 3f + 9f, point.Z * 2.2f) * 0.09f,
            MathF.Min(point.Y - Sill, 0.7f) * Noise(point.X * 1.1f, point.Z * 1.3f) * 0.2f,
            point.Z * Noise(point.X * 1.1f + 20f, point.Y) * 0.03f
        );
}
