using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The obstacles that any venue may build into a course. Heights and lengths are in metres.</summary>
public static class Obstacles
{
    private const float WaterLevel = -0.22f;
    private const float FlightGravity = 17f; // metres a second squared: in the air a truck is pulled down harder
    private const float LipSlope = 0.5f, // the rise of a jump at its lip
        RunUp = 4.8f; // the length of a jump for each metre of height

    private static readonly Color[] scrapPaints =
    [
        Color.Hex(0x7E9A8C),
        Color.Hex(0xB5A169),
        Color.Hex(0x8C3B2A),
        Color.Hex(0xC9C2B0),
        Color.Hex(0x4C6A86),
    ];

    /// <summary>
    /// A forgiving jump: a truck that falls short lands on its top. It is 14 m long for each metre of height, plus 6 m.
    /// </summary>
    public static Obstacle Table(float height)
    {
        float up = 4.5f * height + 2f,
            top = up + 2.5f * height + 4f,
            end = top + 7f * height;
        var profile = new Profile(
            (0f, 0f),
            (up * 0.5f, height * 0.35f),
            (up - 0.8f, height - 0.14f),
            (up + 0.5f, height),
            (top, height),
            (top + 3f * height, height / 2f),
            (end, 0f)
        );
        return Heap(profile, end, 46f + 9f * height) with
        {
            Dress = (site, start, halfWidth) => site.Flags(start.At(up), halfWidth),
        };
    }

    /// <summary>
    /// A lip, a gap and a wide landing, whose face can be climbed. It is 10.4 m long for each metre of height, plus the
    /// gap and 6 m.
    /// </summary>
    /// <param name="fill">
    /// Puts something into the gap. It gets the pose of the lip. Anything solid belongs close under that: in the middle of
    /// the gap, it would leave two trenches, each too narrow for a truck that falls short. It should be too high for front
    /// wheels to get onto it, too.
    /// </param>
    public static Obstacle Gap(float height, float gap, Obstacle.Work<Site>? fill = null)
    {
        float lip = LipOf(height),
            crest = lip + gap,
            landing = height * 0.7f,
            down = landing * 8f + 6f;
        return new Obstacle(crest + down, SpeedToFly(gap + 4f, height - landing))
        {
            IsJump = true,
            Dig = (ground, start, halfWidth) =>
                ground
                    .Ramp(start.Ahead(lip), halfWidth, TakeOff(height), 1.1f)
                    .Ramp(start.Ahead(crest + down), halfWidth + 1.5f, Landing(crest, landing, down)),
            Dress = (site, start, halfWidth) =>
            {
                Edge(site, start.At(lip), halfWidth);
                site.Flags(start.At(lip - 0.8f), halfWidth);
                site.Flags(start.At(crest + 1.6f), halfWidth + 1.5f);
                fill?.Invoke(site, start.At(lip), halfWidth);
            },
        };
    }

    /// <summary>How far the lip of a jump with a gap is from its start.</summary>
    public static float LipOf(float height) => RunUp * height;

    /// <summary>A lip with nothing behind it but room to land.</summary>
    public static Obstacle Kicker(float height) =>
        Heap(TakeOff(height), RunUp * height + 12f, 50f) with
        {
            Dress = (site, start, halfWidth) => Edge(site, start.At(RunUp * height), halfWidth),
        };

    // Striped planks just before a lip hold the earth there, and show from afar where the ground ends.
    private static void Edge(Site site, Pose lip, float halfWidth)
    {
        const int Rows = 3;
        const float Plank = 0.4f,
            FromLip = 0.7f;
        site.Drape(
            LevelMaterials.Boards,
            lip.At(-FromLip - Rows * Plank),
            Numbers.RoundToInt((halfWidth * 2f - 1f) / Plank),
            Rows,
            new Vector2(Plank),
            above: 0.12f,
            (column, row) => (column + row) % 4 < 2 ? site.Venue.Badge.Accent : Color.Hex(0x2A2724)
        );
    }

    /// <summary>A ramp so steep at its top that a truck goes over backwards.</summary>
    public static Obstacle Backflip() =>
        Heap(new Profile((0f, 0f), (3.5f, 0.45f), (6.2f, 1.7f), (7.9f, 3.5f), (8.6f, 5f)).WithLip(0.7f), 16f, 40f) with
        {
            IsForBackflips = true,
            Dress = (site, start, halfWidth) => site.Flags(start.At(8.8f), halfWidth - 0.8f),
        };

    /// <summary>A hill that is equally steep on both sides. It is 10 m long for each metre of height.</summary>
    public static Obstacle Hill(float height) =>
        Heap(
            new Profile((0f, 0f), (height * 4.4f, height), (height * 5.6f, height), (height * 10f, 0f)),
            height * 10f,
            44f
        );

    /// <summary>
    /// Stairs for giants, 8 m to a step, and a slope down behind them that is 6 m long for each step.
    /// </summary>
    public static Obstacle Steps(int count, float rise)
    {
        var stairs = Enumerable
            .Range(0, count)
            .SelectMany(i => ((float, float)[])[(i * 8f, i * rise), (i * 8f + rise * 2.6f, (i + 1) * rise)]);
        return Heap(new Profile([.. stairs, (count * 8f, count * rise), (count * 14f, 0f)]), count * 14f, 34f);
    }

    /// <summary>Waves across the track, 7 m each.</summary>
    public static Obstacle Rollers(int count, float height = 0.55f) =>
        Heap(
            new Profile([.. Enumerable.Range(0, count * 2 + 1).Select(i => (i * 3.5f, i % 2 * height))]),
            count * 7f,
            42f
        ) with
        {
            IsJump = false,
        };

    /// <summary>Humps under the left and the right wheels in turn, 5 m each.</summary>
    public static Obstacle Moguls(int count) =>
        new(count * 5f, 30f)
        {
            Dig = (ground, start, halfWidth) =>
                ground.Along(start.Ahead(count * 5f), halfWidth + 1f, (float along, float side, ref GroundSpot spot) =>
                {
                    float within =
                        Lie.Between(0f, 3f, MathF.Min(along, count * 5f - along))
                        * Lie.Between(0f, 2f, halfWidth + 1f - MathF.Abs(side));
                    float hump = 0.5f + 0.5f * MathF.Sin(along * MathF.PI / 5f) * MathF.Sin(side * MathF.PI / 3.25f);
                    spot.Height += hump * hump * 0.75f * within;
                    spot.Loose = Numbers.Lerp(spot.Loose, hump * 0.65f, within);
                }),
        };

    /// <summary>Trunks that are dug in across the track, 5 m apart.</summary>
    public static Obstacle Logs(int count) =>
        new(count * 5f, 32f)
        {
            Dig = (ground, start, halfWidth) =>
                ground.Along(start.Ahead(count * 5f), halfWidth, (float along, float _, ref GroundSpot spot) =>
                {
                    if (along > 0f && along < count * 5f)
                        spot.Height += 0.42f * Lie.Between(0.9f, 0.1f, MathF.Abs(along % 5f - 2.5f));
                }),
            Dress = (site, start, halfWidth) =>
            {
                for (int i = 0; i < count; i++)
                    site.Add(
                        Plants.Log(halfWidth * 2f + 1f, 0.62f, i),
                        start.At(i * 5f + 2.5f).Turn(90f),
                        height: -0.08f
                    );
            },
        };

    /// <summary>
    /// Scrap cars side by side, with earth up to their doors. It is 2 m long for each car, plus 18 m.
    /// </summary>
    public static Obstacle Cars(int count)
    {
        const float Ramp = 9f,
            Apart = 2f,
            Roof = 0.9f,
            Bonnet = 0.9f,
            Climb = 1.2f;
        var earth = new Profile((0f, 0f), (4f, 0.3f), (Ramp, 1.1f)).WithLip();
        float length = Ramp * 2f + count * Apart;
        return new Obstacle(length, 44f)
        {
            IsJump = true,
            Dig = (ground, start, halfWidth) =>
                ground
                    .Ramp(start.Ahead(Ramp), halfWidth, earth, 1f)
                    .Ramp(start.At(length).Turn(180f).Ahead(Ramp), halfWidth, earth, 1f),
            Dress = (site, start, halfWidth) =>
            {
                int columns = (int)(halfWidth * 2f / 4.7f);
                Prop[] cars =
                [
                    .. scrapPaints.Select((paint, i) => FamilyCar.Wreck(paint, i + 1, isFine: count * columns <= 10)),
                ];
                for (int i = 0; i < count * columns; i++)
                {
                    Pose place = start.At(
                        Ramp + (i / columns + 0.5f) * Apart,
                        (i % columns - (columns - 1) / 2f) * 4.7f
                    );
                    site.Add(
                        cars[i * 3 % cars.Length],
                        place.Turn((i % 3 == 0 ? 90f : -90f) + site.Random.Next(-3f, 3f)),
                        height: -0.2f
                    );
                }
                Pose middle = start.At(length / 2f);
                float top = columns * 4.7f - 2f * Bonnet;
                site.Deck(middle, new Vector3(top, Roof, count * Apart));
                // Tyres climb the ends of the cars as if they crushed them.
                foreach (int side in (int[])[-1, 1])
                    site.Slope(
                        middle.At(0f, side * (top / 2f + Climb)).Turn(-90f * side),
                        Climb,
                        count * Apart,
                        0f,
                        Roof
                    );
                site.Ground.Shade(middle.Place, new Vector2(columns * 4.7f, count * Apart), middle.Heading);
            },
        };
    }

    /// <summary>Water across the track, up to the hubs.</summary>
    /// <param name="depth">From 1.3 m on it washes the mud off a truck's body.</param>
    public static Obstacle Ford(float length, float depth = 0.85f) =>
        new(length, 44f)
        {
            Dig = (ground, start, halfWidth) =>
                ground.Hollow(start.At(length / 2f).Place, FordRadius(start, length, halfWidth), depth),
            Dress = (site, start, halfWidth) =>
                site.Pond(start.At(length / 2f).Place, WaterLevel, FordRadius(start, length, halfWidth)),
        };

    /// <summary>A sheet of water round the place where it is put, with these radii along x and z.</summary>
    public static Obstacle Lake(float acrossX, float acrossZ, float depth = 1f) =>
        new(0f, 40f)
        {
            Dig = (ground, centre, _) => ground.Hollow(centre.Place, new Vector2(acrossX, acrossZ), depth, 0.6f),
            Dress = (site, centre, _) => site.Pond(centre.Place, WaterLevel, new Vector2(acrossX, acrossZ)),
        };

    /// <summary>
    /// Swept ground round the place where it is put, with the rings of trucks that have spun there before.
    /// </summary>
    public static Obstacle Donuts() =>
        new(0f, 30f)
        {
            Dig = (ground, centre, _) =>
            {
                for (int i = 0; i < 4; i++)
                    ground.WheelMarks(
                        GroundPath.Arc(
                            centre.At(i * 0.9f, i % 2 * 1.3f).Place,
                            4.5f + i * 1.3f,
                            i * 70f,
                            i * 70f + 335f
                        ),
                        0.05f
                    );
                ground.Take(centre.Place, 12f);
            },
        };

    /// <summary>Things that break, side by side across the heading.</summary>
    public static Obstacle Row(float apart, params Breakable[] things) =>
        new(0f, 50f)
        {
            Dig = (ground, middle, _) => ground.Take(middle.Place, apart * things.Length / 2f + 3f),
            Dress = (site, middle, _) =>
            {
                for (int i = 0; i < things.Length; i++)
                    site.Put(
                        things[i],
                        middle.At(0f, (i - (things.Length - 1) / 2f) * apart).Turn(90f + site.Random.Next(-4f, 4f))
                    );
            },
        };

    /// <summary>Barrels set up like skittles.</summary>
    public static Obstacle Skittles() =>
        new(0f, 50f)
        {
            Dig = (ground, first, _) => ground.Take(first.At(2f).Place, 5f),
            Dress = (site, first, _) =>
            {
                for (int row = 0; row < 4; row++)
                for (int i = 0; i <= row; i++)
                    site.Put(Breakables.Barrel, first.At(row * 1.3f, (i - row / 2f) * 1.5f));
            },
        };

    /// <summary>Earth in any form.</summary>
    public static Obstacle Heap(Profile profile, float length, float speed) =>
        new(length, speed)
        {
            IsJump = true,
            Dig = (ground, start, halfWidth) => ground.Ramp(start.Ahead(length), halfWidth, profile),
        };

    /// <summary>A hill whose crest lies at a distance, and whose back runs down over a length.</summary>
    public static Profile Landing(float crest, float height, float down) =>
        new(
            (crest - height * 1.7f, 0f),
            (crest, height * 0.92f),
            (crest + 1.6f, height),
            (crest + down * 0.45f, height * 0.48f),
            (crest + down, 0f)
        );

    /// <summary>Keeps the ground under something that is built on it free and level.</summary>
    public static Ground Cleared(this Ground ground, Pose start, float length, float halfWidth) =>
        ground.Track(start.Ahead(length), halfWidth, 0f, seed: 2f);

    private static Profile TakeOff(float height) =>
        new Profile(
            (0f, 0f),
            (RunUp * height * 0.42f, height * 0.14f),
            (RunUp * height * 0.76f, height * 0.5f),
            (RunUp * height, height)
        ).WithLip();

    // The factor 1.12 makes up for the springs, which swallow a part of every lip.
    private static float SpeedToFly(float distance, float drop) =>
        3.6f
        * 1.12f
        * MathF.Sqrt(
            FlightGravity * distance * distance * (1f + LipSlope * LipSlope) / (2f * (distance * LipSlope + drop))
        );

    private static Vector2 FordRadius(Pose start, float length, float halfWidth)
    {
        Vector2 ahead = GroundPath.Direction(start.Heading);
        return Vector2.Lerp(
            new Vector2(halfWidth + 5f, length / 2f),
            new Vector2(length / 2f, halfWidth + 5f),
            ahead.X * ahead.X
        );
    }
}
