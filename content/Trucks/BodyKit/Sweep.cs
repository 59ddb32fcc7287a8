using System;
using EngineLayer;

namespace FOZ.Content.Trucks;

/// <summary>
/// A measure that changes along the truck: a smooth line through given points that never swings beyond them.
/// </summary>
/// <param name="points">The points, from the tail to the nose.</param>
public sealed class Sweep(params (float Z, float Value)[] points)
{
    public float this[float z]
    {
        get
        {
            if (z <= points[0].Z)
                return points[0].Value;
            if (z >= points[^1].Z)
                return points[^1].Value;
            int i = 0;
            while (points[i + 1].Z < z)
                i++;
            float length = points[i + 1].Z - points[i].Z,
                t = (z - points[i].Z) / length;
            return Numbers.LerpFree(points[i].Value, points[i + 1].Value, t * t * (3f - 2f * t))
                + length * t * (1f - t) * (SlopeAt(i) * (1f - t) - SlopeAt(i + 1) * t);
        }
    }

    public static implicit operator Sweep(float value) => new((0f, value));

    private float Rise(int i) => (points[i + 1].Value - points[i].Value) / (points[i + 1].Z - points[i].Z);

    private float SlopeAt(int i)
    {
        float before = Rise(Math.Max(i - 1, 0)),
            after = Rise(Math.Min(i, points.Length - 2));
        return before * after <= 0f ? 0f : 2f * before * after / (before + after);
    }
}
