using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>What an excavator and many wheels make of level ground.</summary>
public static class Landforms
{
    /// <summary>A heap of earth with a drivable back.</summary>
    /// <param name="profile">Its height along the path.</param>
    /// <param name="halfWidth">Of the level back; beside it the earth slides down.</param>
    /// <param name="sideSlope">Metres down for each metre outwards.</param>
    public static Ground Ramp(this Ground ground, GroundPath path, float halfWidth, Profile profile, float sideSlope = 0.9f)
    {
        return ground.Along(path, halfWidth + 8f, (float along, float side, ref GroundSpot spot) =>
        {
            float uneven = GradientNoise.Layered(along * 0.35f, side * 0.35f, 3) * 0.5f;
            float beside = MathF.Max(0f, MathF.Abs(side) - halfWidth + uneven * 0.6f);
            float top = profile.At(along);
            float runnel = (1f - MathF.Abs(GradientNoise.Layered(along * 0.75f + 5f, side * 0.1f, 2)) * 1.6f) * 0.4f * Numbers.Smooth(beside / 1.5f); // rain has cut into the sides
            float height = Above(top - beside * sideSlope - runnel, MathF.Min(0.35f, top * 0.5f));
            if (height <= 0f) return;
            spot.Height += height;
            float edge = Numbers.Smooth(beside / 0.8f);
            spot.Loose = Numbers.Lerp(spot.Loose, 0.15f + 0.85f * edge, MathF.Min(1f, height * 3f));
            spot.Grass *= 1f - MathF.Min(1f, height * 2f);
            spot.Mud *= 1f - MathF.Min(1f, height * 2f);
        });
    }

    /// <summary>Packed track with two ruts and loose dirt thrown to its sides.</summary>
    public static Ground Track(this Ground ground, GroundPath path, float halfWidth, float rutDepth = 0.07f, float seed = 0f)
    {
        return ground.Along(path, halfWidth + 3f, (float along, float side, ref GroundSpot spot) =>
        {
            if (along < -halfWidth || along > path.Length + halfWidth) return;
            float ends = Numbers.Smooth((along + halfWidth) / 6f) * Numbers.Smooth((path.Length + halfWidth - along) / 6f);
            float wander = GradientNoise.Layered(along * 0.05f, seed, 2) * 1.6f, wobble = GradientNoise.Sample(along * 0.3f, seed + 7f) * 0.15f;
            float width = halfWidth * (1f + 0.25f * GradientNoise.Sample(along * 0.08f, seed + 3f + MathF.Sign(side)));
            float middle = Numbers.Smooth((width + 1.5f - MathF.Abs(side)) / 3f) * ends;
            float ruts = Rut(side - wander - 1.25f + wobble, 0.5f) + Rut(side - wander + 1.25f + wobble, 0.5f) + 0.6f * Rut(side + wander * 1.3f - 0.4f, 0.45f);
            float berm = Rut(MathF.Abs(side) - width - 0.6f, 0.8f) * ends;
            spot.Height += (-ruts * rutDepth * (0.7f + 0.5f * GradientNoise.Sample(along * 0.2f, seed + 11f)) + berm * rutDepth * 1.1f) * ends;
            spot.Loose = Numbers.Lerp(spot.Loose, 0.08f + 0.1f * ruts, middle) + berm * 0.35f;
            spot.Grass *= 1f - middle;
        });
    }

    /// <summary>What the tyres of one truck pressed into soft ground.</summary>
    public static Ground WheelMarks(this Ground ground, GroundPath path, float depth) =>
        ground.Along(path, 2.4f, (float along, float side, ref GroundSpot spot) =>
        {
            if (along < 0f || along > path.Length) return;
            float ends = Numbers.Smooth(along / 5f) * Numbers.Smooth((path.Length - along) / 5f), from = MathF.Abs(side) - 1.25f;
            float pressed = Numbers.Smooth((0.52f - MathF.Abs(from)) / 0.2f), heaped = Rut(MathF.Abs(from) - 0.62f, 0.16f);
            float lugs = 0.85f + 0.15f * MathF.Cos((along + MathF.Abs(from)) * MathF.Tau / 0.7f);
            spot.Height += (heaped * 0.55f - pressed * lugs) * depth * ends;
            spot.Loose = Numbers.Lerp(spot.Loose, 0.05f, pressed * ends) + heaped * 0.4f * ends;
            spot.Grass *= 1f - MathF.Max(pressed, heaped * 0.6f) * ends;
        });

    /// <summary>Sinks a hollow with soft shores.</summary>
    /// <param name="floor">Share of the radius that lies at full depth.</param>
    public static Ground Hollow(this Ground ground, Vector2 centre, Vector2 radius, float depth, float floor = 0.4f, float seed = 0f) =>
        ground.Around(centre, MathF.Max(radius.X, radius.Y) * 1.3f, (Vector2 place, ref GroundSpot spot) =>
            spot.Height -= depth * Inside(place, centre, radius, floor, seed));

    /// <summary>Takes light from the ground under and beside something that stands there.</summary>
    public static Ground Shade(this Ground ground, Vector2 centre, Vector2 size, float heading)
    {
        Vector2 ahead = GroundPath.Direction(heading), right = new(ahead.Y, -ahead.X);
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
        float distance = from.Length() * (1f + 0.22f * GradientNoise.Layered(place.X * 0.13f + seed, place.Y * 0.13f, 2));
        return Numbers.Smooth((1f - distance) / (1f - floor));
    }

    /// <summary>The part above zero, with the corner rounded over the given width.</summary>
    public static float Above(float value, float rounding) =>
        value <= -rounding ? 0f : value >= rounding ? value : (value + rounding) * (value + rounding) / MathF.Max(4f * rounding, 1e-5f);

    private static float Rut(float side, float width) => MathF.Exp(-(side / width) * (side / width));
}
