using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>One point of a curve. The tangents are its slopes before and after the key: value by time.</summary>
public struct CurveKey(float time, float value, float inTangent = 0f, float outTangent = 0f)
{
    public float Time = time,
        Value = value,
        InTangent = inTangent,
        OutTangent = outTangent;
}

/// <summary>
/// A curve through keys, smooth between them and level outside. An infinite tangent holds the first key's value until
/// the second.
/// </summary>
public sealed class KeyCurve
{
    [Stored]
    private List<CurveKey> keys = [];

    /// <summary>The keys in order of time.</summary>
    public IReadOnlyList<CurveKey> Keys => keys;

    public KeyCurve() { }

    public KeyCurve(params ReadOnlySpan<CurveKey> keys)
    {
        foreach (var key in keys)
            Add(key);
    }

    /// <summary>Makes a curve of straight lines between the points.</summary>
    public static KeyCurve Straight(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var curve = new KeyCurve();
        float slopeBefore = 0f;
        for (int i = 0; i < points.Length; i++)
        {
            var (time, value) = points[i];
            float slopeAfter = i + 1 < points.Length ? (points[i + 1].Value - value) / (points[i + 1].Time - time) : 0f;
            curve.Add(new CurveKey(time, value, slopeBefore, slopeAfter));
            slopeBefore = slopeAfter;
        }
        return curve;
    }

    public void Add(CurveKey key)
    {
        int place = keys.Count;
        while (place > 0 && keys[place - 1].Time > key.Time)
            place--;
        keys.Insert(place, key);
    }

    public float Evaluate(float time)
    {
        int count = keys.Count;
        if (count == 0)
            return 0f;
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[count - 1].Time)
            return keys[count - 1].Value;

        int low = 0,
            high = count - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (keys[middle].Time <= time)
                low = middle;
            else
                high = middle;
        }
        CurveKey from = keys[low],
            to = keys[high];
        if (float.IsInfinity(from.OutTangent) || float.IsInfinity(to.InTangent))
            return from.Value;

        float length = to.Time - from.Time,
            t = (time - from.Time) / length;
        float t2 = t * t,
            t3 = t2 * t;
        return (2f * t3 - 3f * t2 + 1f) * from.Value
            + (t3 - 2f * t2 + t) * length * from.OutTangent
            + (3f * t2 - 2f * t3) * to.Value
            + (t3 - t2) * length * to.InTangent;
    }
}
