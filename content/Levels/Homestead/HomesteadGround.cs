using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// The farm's yard and nearest field. The way round: from the lane by the gate over the silage clamp, along the cut hillside, home
/// over the ploughed ridges and the scrap cars; or westwards through the cattle's mud hole, the pond and over the dung heap.
/// </summary>
public static class HomesteadGround
{
    public const float Size = 160f;

    /// <summary>Where trucks start, and a circle of level ground around it.</summary>
    public static readonly Vector2 Spawn = new(0f, -61f);

    public static readonly Vector2 Pond = new(-47f, 14f), PondRadius = new(17f, 14f), MudHole = new(-36f, -29f), MudRadius = new(13f, 9f);
    public const float PondLevel = -0.35f;

    /// <summary>The middle of the row of scrap cars, which lie along z.</summary>
    public static readonly Vector2 Cars = new(38f, -24f);

    /// <summary>Between these places the big jump flies over what stands there.</summary>
    public const float GapBegin = 7f, GapEnd = 18.5f;

    /// <summary>The middle of the bow whose wall can be driven.</summary>
    public static readonly Vector2 CutCentre = new(21f, 46f);

    public static Ground Make(int cells = 512)
    {
        var ground = new Ground(cells, Size);
        ground.All((Vector2 place, ref GroundSpot spot) =>
        {
            float fromEdge = MathF.Min(Size / 2f - MathF.Abs(place.X), Size / 2f - MathF.Abs(place.Y));
            float inner = Numbers.Smooth((fromEdge - 1f) / 12f), patches = GradientNoise.Layered(place.X * 0.045f, place.Y * 0.045f + 9f, 3);
            spot.Height = (GradientNoise.Layered(place.X * 0.03f, place.Y * 0.03f, 2) * 0.5f + GradientNoise.Layered(place.X * 0.4f, place.Y * 0.4f, 3) * 0.09f) * inner;
            // Meadow wherever no wheel goes, worn thin in the middle of the yard.
            spot.Grass = Numbers.Smooth(0.78f + patches * 1.6f - Numbers.Clamp01(fromEdge / 60f) * 0.25f);
            spot.Loose = Numbers.Clamp01(0.62f + patches * 0.9f);
        });
        Yards(ground);
        Ways(ground);
        Traces(ground);
        BigAir(ground);
        HillsideCut(ground);
        Ridges(ground);
        ScrapRow(ground);
        Kicker(ground);
        Wallow(ground);
        DuckPond(ground);
        DungHeap(ground);
        return ground.Weather(1);
    }

    // Level places for the start and under buildings.
    private static void Yards(Ground ground)
    {
        foreach (var (centre, radius) in ((Vector2, Vector2)[])[(Spawn, new(13f, 11f)), (new(67f, 32f), new(16f, 29f)), (new(64f, -24f), new(14f, 26f))])
            ground.Around(centre, MathF.Max(radius.X, radius.Y) * 1.3f, (Vector2 place, ref GroundSpot spot) =>
            {
                float inside = Landforms.Inside(place, centre, radius, 0.75f, 3f);
                spot.Height *= 1f - inside;
                spot.Loose = Numbers.Lerp(spot.Loose, 0.12f, inside);
                spot.Grass *= 1f - inside * 0.9f;
            });
    }

    private static void Ways(Ground ground)
    {
        ground.Track(new GroundPath(new(0f, -80f), new(0f, -20f)), 5f, 0.07f, 1f);
        ground.Track(GroundPath.Smooth(new(2f, 50f), new(9f, 62f), new(22f, 64f), new(34f, 56f), new(38f, 40f), new(37f, 10f), new(38f, -14f), new(37f, -40f), new(24f, -56f), new(4f, -60f)), 5f, 0.08f, 2f);
        ground.Track(GroundPath.Smooth(new(-4f, -58f), new(-22f, -54f), new(-34f, -44f), new(-37f, -24f), new(-44f, -6f), new(-45f, 16f), new(-40f, 34f), new(-26f, 50f), new(-8f, 60f), new(10f, 62f)), 4.5f, 0.1f, 3f);
        ground.Track(GroundPath.Smooth(new(-34f, -12f), new(-18f, -16f), new(0f, -22f)), 3.5f, 0.07f, 4f);
        ground.Track(GroundPath.Smooth(new(37f, 2f), new(24f, -12f), new(2f, -24f)), 3.5f, 0.07f, 5f);
    }

    // Here they turned on the spot, there they cut the corner.
    private static void Traces(Ground ground)
    {
        foreach (var (x, z, radius, from, to) in ((float, float, float, float, float)[])
            [(-9f, -47f, 6f, 0f, 330f), (-8.2f, -46.5f, 6.6f, 100f, 400f), (17f, -41f, 8f, -60f, 200f), (-14f, -2f, 9f, 30f, 250f), (22f, 20f, 7f, 0f, 300f), (-58f, -44f, 8f, 20f, 290f)])
            ground.WheelMarks(GroundPath.Arc(new(x, z), radius, from, to), 0.11f);
        ground.WheelMarks(GroundPath.Smooth(new(1f, -76f), new(2.5f, -64f), new(1.5f, -50f), new(-1f, -36f), new(-0.5f, -22f)), 0.09f);
        ground.WheelMarks(GroundPath.Smooth(new(-3f, -72f), new(-2f, -58f), new(5f, -46f), new(19f, -36f), new(33f, -34f)), 0.1f);
        ground.WheelMarks(GroundPath.Smooth(new(4f, -66f), new(-3f, -54f), new(-16f, -44f), new(-28f, -40f)), 0.1f);
        ground.WheelMarks(GroundPath.Smooth(new(-12f, -62f), new(0f, -58.5f), new(14f, -60f), new(30f, -50f)), 0.1f);
        ground.WheelMarks(GroundPath.Smooth(new(14f, -30f), new(16f, -8f), new(18f, 12f), new(26f, 32f), new(34f, 44f)), 0.1f);
        ground.WheelMarks(GroundPath.Smooth(new(-14f, -26f), new(-15f, -4f), new(-14f, 22f), new(-12f, 40f), new(-4f, 54f)), 0.1f);
        ground.WheelMarks(GroundPath.Smooth(new(44f, 40f), new(49f, 16f), new(50f, -10f), new(48f, -40f), new(30f, -58f)), 0.1f);
    }

    // Two clamps of silage with the hay wagon's lane between them.
    private static void BigAir(Ground ground)
    {
        var way = GroundPath.Straight(new(0f, -21f), 0f, 80f);
        float lip = GapBegin + 21f, crest = GapEnd + 21f;
        ground.Ramp(GroundPath.Straight(new(0f, -21f), 0f, lip), 5.5f, new Profile((0f, 0f), (7f, 0.45f), (14f, 1.6f), (21f, 3.4f), (lip, 5.9f)).WithLip(), 1.1f);
        ground.Ramp(way, 7f, new Profile((crest - 5f, 0f), (crest, 3f), (crest + 1.8f, 3.4f), (crest + 7f, 2.7f), (crest + 16f, 1.1f), (crest + 24f, 0.25f), (crest + 31f, 0f)), 1f);
    }

    // Gravel was dug out of the slope in a bow; its wall can be driven.
    private static void HillsideCut(Ground ground)
    {
        var wall = GroundPath.Arc(CutCentre, 17f, 318f, 462f);
        var rise = new Profile((0f, 0f), (2f, 0.35f), (4f, 1.5f), (5.6f, 3.1f), (7f, 4.9f), (8f, 5.5f), (9.6f, 5.5f), (15f, 0f));
        ground.Along(wall, 17f, (float along, float side, ref GroundSpot spot) =>
        {
            if (side > 0f) return; // towards the middle of the bow
            float ends = Numbers.Smooth((along + 4f) / 14f) * Numbers.Smooth((wall.Length + 6f - along) / 14f);
            float uneven = GradientNoise.Layered(along * 0.3f, side * 0.2f, 3) * 0.25f;
            float height = rise.At(-side) * ends;
            spot.Height += height + uneven * Numbers.Clamp01(height - 3f);
            float top = Numbers.Smooth((-side - 7.5f) / 1.5f) * ends;
            spot.Loose = Numbers.Lerp(spot.Loose, 0.25f, MathF.Min(1f, height));
            spot.Grass = Numbers.Lerp(spot.Grass * (1f - MathF.Min(1f, height)), 1f, top);
        });
    }

    private static void Ridges(Ground ground)
    {
        ground.Along(GroundPath.Straight(new(37.5f, 30f), 180f, 28f), 7f, (float along, float side, ref GroundSpot spot) =>
        {
            if (along is < 0f or > 28f) return;
            float wide = Numbers.Smooth((7f - MathF.Abs(side)) / 2f) * Numbers.Smooth(along / 4f) * Numbers.Smooth((28f - along) / 4f);
            float wave = 0.5f - 0.5f * MathF.Cos(along * MathF.Tau / 4.67f);
            spot.Height += wave * 0.55f * wide;
            spot.Loose = Numbers.Lerp(spot.Loose, 0.95f - wave * 0.5f, wide);
            spot.Grass *= 1f - wide;
        });
    }

    // Earth leads up to the bonnets and down from the boots.
    private static void ScrapRow(Ground ground)
    {
        ground.Ramp(GroundPath.Straight(new(Cars.X, Cars.Y + 20f), 180f, 12f), 5.5f, new Profile((0f, 0f), (4f, 0.2f), (8f, 0.65f), (12f, 1.2f)).WithLip(), 1f);
        ground.Ramp(GroundPath.Straight(new(Cars.X, Cars.Y - 20f), 0f, 12f), 5.5f, new Profile((0f, 0f), (4f, 0.2f), (8f, 0.65f), (12f, 1.2f)).WithLip(), 1f);
    }

    // What was left over from the cut: just enough to drop a truck onto the old caravans.
    private static void Kicker(Ground ground) =>
        ground.Ramp(GroundPath.Straight(new(21f, -5f), 0f, 11f), 3.2f, new Profile((0f, 0f), (4f, 0.35f), (8f, 1.2f), (11f, 2.1f)).WithLip(0.9f), 0.8f);

    private static void Wallow(Ground ground)
    {
        ground.Hollow(MudHole, MudRadius, 0.55f, 0.3f, 5f).Around(MudHole, 20f, (Vector2 place, ref GroundSpot spot) =>
        {
            float wet = Landforms.Inside(place, MudHole, MudRadius, 0.35f, 5f);
            float churned = GradientNoise.Layered(place.X * 0.55f, place.Y * 0.3f, 3);
            spot.Height += churned * 0.22f * wet;
            spot.Mud = MathF.Max(spot.Mud, wet * (0.85f - churned * 0.7f));
            spot.Grass *= 1f - wet;
            spot.IsSoft = wet > 0.01f;
        });
    }

    private static void DuckPond(Ground ground)
    {
        ground.Hollow(Pond, PondRadius, 1.3f, 0.45f, 8f).Around(Pond, 26f, (Vector2 place, ref GroundSpot spot) =>
        {
            float depth = PondLevel - spot.Height;
            spot.Mud = MathF.Max(spot.Mud, Numbers.Clamp(0.5f + depth * 1.1f, 0f, 0.62f));
            if (depth > -0.25f) spot.Grass *= Numbers.Clamp01(-depth * 4f);
        });
    }

    private static void DungHeap(Ground ground) =>
        ground.Ramp(GroundPath.Straight(new(-33f, 42f), 50f, 26f), 4.5f, new Profile((0f, 0f), (5f, 0.5f), (9f, 1.7f), (11f, 2f), (14f, 2f), (18f, 1.2f), (25f, 0f)), 0.8f);
}
