using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

/// <summary>
/// The normals of a round hollow whose depth follows a curve from the middle outwards, worked out once.
/// </summary>
public class RadialCurveNormals
{
    private const float Nudge = 0.001f; // to either side, for the slope

    private readonly Vector3[] normals;

    /// <param name="intervals">Directions around the middle.</param>
    /// <param name="resolution">Samples along each of them.</param>
    public RadialCurveNormals(KeyCurve displacement, int intervals, int resolution)
    {
        Intervals = intervals;
        Resolution = resolution;
        DisplacementTime = displacement.Keys[^1].Time;
        normals = new Vector3[intervals * resolution];
        for (int sample = 0; sample < resolution; sample++)
        {
            float time = DisplacementTime / resolution * sample;
            float rise = displacement.Evaluate(time + Nudge) - displacement.Evaluate(time - Nudge);
            Vector3 normal = Vector3.Normalize(new Vector3(-rise, 2f * Nudge, 0f));
            for (int i = 0; i < intervals; i++)
                normals[GetIndex(i, sample)] = Rotations.Euler(0f, 360f / intervals * i, 0f).Rotate(normal);
        }
    }

    public int Intervals { get; }
    public int Resolution { get; }

    /// <summary>Where the curve ends.</summary>
    public float DisplacementTime { get; }

    public Vector3 this[ushort index] => normals[index];

    /// <param name="yRotation">Degrees from the x axis about up, 0 to 360.</param>
    public Vector3 this[float yRotation, float curveTime] =>
        normals[
            GetIndex((int)(yRotation / 360f * (Intervals - 1)), (int)(curveTime / DisplacementTime * (Resolution - 1)))
        ];

    /// <summary>
    /// The normal in the direction from the middle a to a point b. Beyond the curve's end it is the last one.
    /// </summary>
    public Vector3 this[Vector3 a, Vector3 b, float curveTime] =>
        this[
            (Maths.AngleSigned(Vector3.UnitX, (b - a).RemoveY(), Vector3.UnitY) + 360f) % 360f,
            MathF.Min(DisplacementTime, curveTime)
        ];

    public int GetIndex(int x, int y) => x + y * Intervals;
}
