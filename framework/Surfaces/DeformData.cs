using System.Numerics;

namespace JUXFramework;

/// <summary>One press into the mud: a hollow under the tyre, and a ring round it.</summary>
public struct DeformData
{
    public float downRadius,
        upWidth,
        length,
        deformPower,
        displacePower;
    public Vector3 point,
        start,
        end,
        down,
        forward;
    public float deformRadius,
        distanceMultiplier;

    public DeformData(Vector3 point, Vector3 deformDirection, in ImpactData impact)
    {
        downRadius = impact.downRadius;
        upWidth = impact.upWidth;
        length = impact.length;
        (deformPower, displacePower) = (impact.deformForce, impact.displaceForce);
        this.point = point;
        down = deformDirection;
        forward = impact.forward;
        (deformRadius, distanceMultiplier) = (downRadius + upWidth, 1f);
        Vector3 half = forward * ((length - deformRadius) / 2f);
        (start, end) = (point - half, point + half);
    }

    /// <summary>
    /// Combines two presses, from the start of one to the end of the other. Powers add up; the rest is averaged.
    /// </summary>
    public static DeformData operator +(DeformData a, DeformData b)
    {
        var sum = new DeformData((a.point + b.point) / 2f, (a.down + b.down) / 2f, a.AsImpact() + b.AsImpact());
        return sum with { start = a.start, end = b.end };
    }

    /// <summary>Scales a distance: 0 to 1 is under the tyre, 1 to 2 across the ring.</summary>
    internal readonly float Normalize(float distance) =>
        distance < downRadius ? distance / downRadius : 1f + (distance - downRadius) / upWidth;

    private readonly ImpactData AsImpact() => new(0f, forward, downRadius, upWidth, length, deformPower, displacePower);
}
