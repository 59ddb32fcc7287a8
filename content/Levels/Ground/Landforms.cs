using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The shapes that excavators and many wheels give to level ground.</summary>
public static class Landforms
{
    /// <summary>A heap of earth with a drivable back. Where two heaps meet, the higher one counts.</summary>
    /// <param name="profile">Its height along the path.</param>
    /// <param name="halfWidth">Half the width of the level back; beside it the earth slides down.</param>
    /// <param name="sideSlope">Metres down for each metre outwards.</param>
    public static Ground Ramp(
        this Ground ground,
        GroundPath path,
        float halfWidth,
        Profile profile,
        float sideSlope = 0.9f
    )
    {
        return ground.Along(path, halfWidth + 10f, (float along, float side, ref GroundSpot spot) =>
        {
            float top = profile.At(along);
            if (top <= 0f)
                return;
            float uneven = GradientNoise.Layered(along * 0.35f, side * 0.35f, 3) * 0.5f;
            float beside = MathF.Max(0f, MathF.Abs(side) - halfWidth + uneven * 0.6f);
            // Rain has cut into the sides.
            float runnel =
                (1f - MathF.Abs(GradientNoise.Layered(along * 0.75f + 5f, side * 0.1f, 2)) * 1.6f)
                * 0.4f
                * Numbers.Smooth(beside / 1.5f);
            // Earth that rain has washed down lies at the foot.
            float fromFoot = beside - top / sideSlope;
            if (beside > 0f)
                spot.Thrown = MathF.Max(
                    spot.Thrown,
                    Numbers.Smooth(1f - MathF.Abs(fromFoot - 0.2f) / 1.8f) * MathF.Min(top, 1f)
                );
            // Wheels have polished their lines into its back, and left what they tore up between them.
            float polished = 0f;
            for (int truck = 0; truck < 3; truck++)
            {
                float line =
                    GradientNoise.Layered(along * 0.05f + truck * 5.3f, halfWidth + truck * 7f, 2) * halfWidth * 1.3f;
                polished = MathF.Max(
                    polished,
                    Rut(MathF.Abs(side - line) - 1.3f, 0.42f)
                        * (0.8f + 0.5f * GradientNoise.Sample(along * 0.2f, truck * 3f))
                );
            }
            float torn =
                Numbers.Clamp01(0.42f + GradientNoise.Layered(side * 0.9f, along * 0.16f + 3f, 3) * 0.9f)
                * (1f - Numbers.Clamp01(polished * 1.3f));
            float heap = Above(top - beside * sideSlope - runnel, MathF.Min(0.35f, top * 0.5f));
            if (heap > spot.Height && heap > 0.1f)
                spot.Worn = polished * Numbers.Smooth(1f - beside);
            Heap(ref spot, heap, loose: MathF.Max(0.1f + torn * 0.55f, Numbers.Smooth(beside / 0.8f)));
        });
    }

    /// <summary>The wall of a bend, which rises from the middle of the track outwards.</summary>
    /// <param name="outwards">1 when the outside lies to the right, else -1.</param>
    /// <param name="toWall">The distance to the nearest wall, by metres along the bend and to its right.</param>
    public static Ground Bank(
        this Ground ground,
        GroundPath bend,
        float halfWidth,
        float height,
        float outwards,
        Func<float, float, float> toWall
    )
    {
        const float RunIn = 7f, // metres before and after the bend
            TruckRoom = 4f;
        const float BackSlope = 0.9f, // metres down for each metre outwards
            SlidSlope = 0.55f,
            SlopeBeyond = 1.5f;
        float foot = -halfWidth * 0.5f,
            rim = halfWidth + 1.2f,
            back = rim + 1.6f,
            end = back + height / BackSlope;
        return ground.Along(bend, end + TruckRoom, (float along, float side, ref GroundSpot spot) =>
        {
            float ends = Numbers.Smooth((along + RunIn) / 20f) * Numbers.Smooth((bend.Length + RunIn - along) / 20f),
                across = side * outwards;
            float up = Numbers.InverseLerp(foot, rim, across),
                behind = MathF.Max(0f, across - back);
            float uneven = GradientNoise.Layered(along * 0.4f, side * 0.3f, 2) * 0.3f * Numbers.Clamp01(behind);
            // In a narrow trench between bank and wall, trucks would get stuck on their tails. So earth has slid into it.
            float trench = toWall(along, end * outwards),
                slope = Numbers.Lerp(SlidSlope, BackSlope, Numbers.Smooth(trench / TruckRoom)),
                beyond = MathF.Max(0f, -toWall(along, side));
            Heap(
                ref spot,
                up * up * height * ends - behind * slope - beyond * SlopeBeyond + uneven * ends,
                loose: 0.12f + 0.88f * Numbers.Smooth(across - halfWidth)
            );
        });
    }

    /// <summary>Packed track, dark with rubber in its ruts, with loose dirt thrown to its sides.</summary>
    public static Ground Track(this Ground ground, GroundPath path, float halfWidth, float rutDepth, float seed)
    {
        return ground.Along(path, halfWidth + 4f, (float along, float side, ref GroundSpot spot) =>
        {
            float ends = Numbers.Smooth((along + 9f) / 4f) * Numbers.Smooth((path.Length + 9f - along) / 4f);
            float wander = GradientNoise.Layered(along * 0.04f, seed, 2) * 2.2f,
                wobble = GradientNoise.Sample(along * 0.3f, seed + 7f) * 0.15f;
            float width = halfWidth + 0.9f * GradientNoise.Sample(along * 0.12f, seed + 3f + MathF.Sign(side));
            float middle = Numbers.Smooth((width + 0.9f - MathF.Abs(side)) / 1.8f) * ends;
            float cleared = Numbers.Smooth((width + 3f - MathF.Abs(side)) / 2f) * ends;
            float ruts =
                Rut(MathF.Abs(side - wander + wobble) - 1.3f, 0.55f)
                + 0.6f * Rut(MathF.Abs(side + wander * 1.3f - 0.4f) - 1.4f, 0.45f);
            float berm = spot.IsTaken && spot.Loose < 0.3f ? 0f : Rut(MathF.Abs(side) - width - 0.9f, 0.8f); // not across another track
            float depth = ruts * (0.7f + 0.5f * GradientNoise.Sample(along * 0.2f, seed + 11f));
            spot.Height = spot.Height * (1f - cleared * 0.8f) + (berm * 2.2f - depth) * rutDepth * ends;
            // What the wheels throw aside lies between their lines, so that these can be read from afar.
            float between =
                Rut(side - wander * 0.4f, 0.5f)
                * (0.75f + 0.6f * GradientNoise.Sample(along * 0.25f, seed + 19f))
                * (1f - Numbers.Clamp01(depth));
            spot.Loose = Numbers.Lerp(
                MathF.Max(spot.Loose, berm * ends),
                0.1f + 0.5f * Numbers.Clamp01(between),
                middle
            );
            spot.Grass *= 1f - cleared;
            spot.Stain *= 1f - middle;
            float thrown =
                Rut(MathF.Abs(side) - width - 1.5f, 1.1f)
                * (0.6f + 0.9f * GradientNoise.Layered(along * 0.21f, side * 0.1f + seed + 31f, 2));
            spot.Thrown = MathF.Max(spot.Thrown * (1f - middle), thrown * ends);
            // Other trucks took lines of their own, all over the track. They left rubber there, but no ruts.
            float stray = 0f;
            for (int truck = 0; truck < 4; truck++)
            {
                float line =
                    GradientNoise.Layered(along * 0.025f + truck * 3.3f, seed + 23f + truck * 5f, 2) * halfWidth * 1.6f;
                stray = MathF.Max(
                    stray,
                    Rut(MathF.Abs(side - line) - 1.3f, 0.34f)
                        * (0.55f + 0.5f * GradientNoise.Sample(along * 0.1f, seed + truck))
                );
            }
            spot.Worn = MathF.Max(spot.Worn, MathF.Max(Numbers.Clamp01(depth), stray * middle) * ends);
            spot.IsTaken |= cleared > 0.5f;
        });
    }

    /// <summary>A pit of soft mud along a path, as a patch of its own.</summary>
    /// <param name="depth">From 0.5 for mud that only splashes to 1 for mud that holds a truck.</param>
    public static Ground Bog(this Ground ground, GroundPath path, float halfWidth, float depth)
    {
        byte patch = ground.NewPatch();
        return ground.Along(path, halfWidth + 2f, (float along, float side, ref GroundSpot spot) =>
        {
            float churned = GradientNoise.Layered(along * 0.2f + patch * 7f, side * 0.42f, 3),
                edge = GradientNoise.Sample(along * 0.17f, side * 0.2f + patch);
            float inside =
                MathF.Min(halfWidth - MathF.Abs(side), MathF.Min(along, path.Length - along) * 0.7f) + edge * 0.7f;
            float wet = Numbers.Smooth(inside / 2f);
            spot.Grass *= 1f - Numbers.Smooth(inside + 1.5f);
            spot.Worn = MathF.Max(spot.Worn, Numbers.Smooth(inside * 0.7f + 1.2f) * 0.6f);
            if (inside < -0.2f)
                return;
            spot.Height += (churned * 0.26f - 0.1f) * wet;
            spot.Mud = MathF.Max(spot.Mud, wet * depth * (0.9f - churned * 0.7f));
            spot.Patch = patch;
        });
    }

    /// <summary>Leaves puddles in flat hollows. They are for the eye only: no wheel sinks into them.</summary>
    /// <param name="share">The share of the hollows that hold water, from 0 to 1.</param>
    public static void Puddles(this Ground ground, float share, float seed)
    {
        if (share <= 0f)
            return;
        ground.All(
            (Vector2 place, ref GroundSpot spot) =>
            {
                if (spot.IsCovered || spot.Patch > 0 || MathF.Abs(spot.Height) > 0.2f)
                    return;
                float hollow =
                    Lie.Noise(place, 7f, seed, 3) + Lie.Noise(place, 31f, seed + 4f, 1) * 0.5f - 0.52f + share * 0.4f;
                // Most hollows are dug by wheels, and nobody leaves a puddle in the middle of a track.
                hollow -= 0.25f * (1f - spot.Loose) * (1f - spot.Worn) + 0.2f * spot.Grass;
                spot.Mud = MathF.Max(spot.Mud, Numbers.Smooth(hollow / 0.12f));
                spot.Grass *= 1f - Numbers.Smooth(hollow / 0.06f + 0.8f);
            }
        );
    }

    /// <summary>Presses the tyre marks of one truck into soft ground.</summary>
    public static Ground WheelMarks(this Ground ground, GroundPath path, float depth) =>
        ground.Along(path, 2.4f, (float along, float side, ref GroundSpot spot) =>
        {
            if (along < 0f || along > path.Length)
                return;
            float ends = Numbers.Smooth(along / 5f) * Numbers.Smooth((path.Length - along) / 5f),
                from = MathF.Abs(side) - 1.25f;
            float pressed = Numbers.Smooth((0.52f - MathF.Abs(from)) / 0.2f),
                heaped = Rut(MathF.Abs(from) - 0.62f, 0.16f);
            float lugs = 0.85f + 0.15f * MathF.Cos((along + MathF.Abs(from)) * MathF.Tau / 0.7f);
            spot.Height += (heaped * 0.55f - pressed * lugs) * depth * ends;
            spot.Loose = Numbers.Lerp(spot.Loose, 0.05f, pressed * ends) + heaped * 0.4f * ends;
            spot.Grass *= 1f - MathF.Max(pressed, heaped * 0.6f) * ends;
            spot.Worn = MathF.Max(spot.Worn, pressed * ends * 0.7f);
        });

    /// <summary>Sinks a hollow with soft, muddy shores.</summary>
    /// <param name="floor">Share of the radius that lies at full depth.</param>
    public static Ground Hollow(this Ground ground, Vector2 centre, Vector2 radius, float depth, float floor = 0.4f) =>
        ground.Around(centre, MathF.Max(radius.X, radius.Y) * 1.3f, (Vector2 place, ref GroundSpot spot) =>
        {
            float inside = Inside(place, centre, radius, floor, seed: 8f);
            if (inside <= 0f)
                return;
            spot.Height -= depth * inside;
            spot.Mud = MathF.Max(spot.Mud, MathF.Min(inside * 2.5f, 0.6f));
            spot.Grass *= 1f - Numbers.Clamp01(inside * 6f);
            spot.IsTaken = true;
        });

    /// <summary>Reserves a circle, so that nothing is put up there.</summary>
    public static Ground Take(this Ground ground, Vector2 centre, float radius) =>
        ground.Around(centre, radius, (Vector2 place, ref GroundSpot spot) =>
            spot.IsTaken |= Vector2.Distance(place, centre) <= radius
        );

    /// <summary>Keeps the ground smooth under something flat that lies on it.</summary>
    public static Ground Cover(this Ground ground, Pose start, float length, float width)
    {
        const float Edge = 0.6f; // metres
        return ground.Along(start.Ahead(length), width / 2f + Edge, (float along, float _, ref GroundSpot spot) =>
            spot.IsCovered |= along > -Edge && along < length + Edge
        );
    }

    public static bool IsFree(this Ground ground, Vector2 centre, float radius)
    {
        for (float x = -radius; x <= radius; x += 1.5f)
        for (float z = -radius; z <= radius; z += 1.5f)
            if (x * x + z * z <= radius * radius && ground.At(centre + new Vector2(x, z)).IsTaken)
                return false;
        return true;
    }

    /// <summary>Darkens the ground under and beside something that stands there.</summary>
    public static Ground Shade(this Ground ground, Vector2 centre, Vector2 size, float heading)
    {
        Vector2 ahead = GroundPath.Direction(heading),
            right = new(ahead.Y, -ahead.X);
        return ground.Around(centre, size.Length() / 2f + 1.5f, (Vector2 place, ref GroundSpot spot) =>
        {
            Vector2 from = new(Vector2.Dot(place - centre, right), Vector2.Dot(place - centre, ahead));
            float distance = Vector2.Max(Vector2.Abs(from) - size / 2f, Vector2.Zero).Length();
            spot.Shade = MathF.Max(spot.Shade, 0.6f * Numbers.Smooth(1f - distance / 1.1f));
        });
    }

    /// <summary>1 on the floor of an uneven round area, 0 outside.</summary>
    public static float Inside(Vector2 place, Vector2 centre, Vector2 radius, float floor, float seed)
    {
        Vector2 from = (place - centre) / radius;
        float distance =
            from.Length() * (1f + 0.22f * GradientNoise.Layered(place.X * 0.13f + seed, place.Y * 0.13f, 2));
        return Numbers.Smooth((1f - distance) / (1f - floor));
    }

    /// <summary>The part above zero, with the corner rounded over the given width.</summary>
    public static float Above(float value, float rounding) =>
        value <= -rounding ? 0f
        : value >= rounding ? value
        : (value + rounding) * (value + rounding) / MathF.Max(4f * rounding, 1e-5f);

    private static void Heap(ref GroundSpot spot, float height, float loose)
    {
        if (height <= 0f || height <= spot.Height)
            return;
        float fresh = MathF.Min(1f, height * 3f);
        spot.Height = height + MathF.Min(spot.Height, 0f) * (1f - fresh);
        spot.Loose = Numbers.Lerp(spot.Loose, loose, fresh);
        spot.Grass *= 1f - fresh;
        spot.Stain *= 1f - fresh;
        spot.Mud *= 1f - fresh;
        spot.IsTaken = true;
    }

    private static float Rut(float side, float width) => MathF.Exp(-(side / width) * (side / width));
}
