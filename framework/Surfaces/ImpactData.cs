/*
 * Carries the size, heading and forces of a wheel's press, which Mud passes on to DeformData to
 * shape a rut. Equality looks at only some of the fields, and Mud relies on it to skip a press
 * that equals None.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>How a wheel presses into ground that yields.</summary>
public struct ImpactData(
    float mass,
    Vector3 forward,
    float downRadius,
    float upWidth,
    float length,
    float deformForce,
    float displaceForce
) : IEquatable<ImpactData>
{
    public Vector3 forward = forward;
    /// <summary>
    /// The width is worked out once, at construction; assigning downRadius or upWidth later doesn't
    /// change it, nor radius below.
    /// </summary>
    public float upWidth = upWidth,
        downRadius = downRadius,
        length = length,
        width = 2f * (downRadius + upWidth);
    public float deformForce = deformForce,
        displaceForce = displaceForce,
        mass = mass,
        radius = downRadius + upWidth;

    /// <summary>
    /// All fields are zero, as in default(ImpactData).
    /// </summary>
    public static readonly ImpactData None;

    /// <summary>
    /// The length equals the width: radii of 0.2 and 0.1 give 0.6, from which DeformData puts start
    /// and end 0.15 either side of the point.
    /// </summary>
    public static ImpactData Circle(
        float mass,
        float downRadius,
        float upWidth,
        Vector3 forward,
        float deformForce,
        float displaceForce
    ) => new(mass, forward, downRadius, upWidth, 2f * (downRadius + upWidth), deformForce, displaceForce);

    public static ImpactData Capsule(
        float mass,
        float downRadius,
        float upWidth,
        float length,
        Vector3 forward,
        float deformForce,
        float displaceForce
    ) => new(mass, forward, downRadius, upWidth, length, deformForce, displaceForce);

    /// <summary>Two impacts at one place: forces add up, the rest is averaged.</summary>
    public static ImpactData operator +(ImpactData a, ImpactData b) =>
        new(
            (a.mass + b.mass) * 0.5f,
            (a.forward + b.forward) * 0.5f,
            (a.downRadius + b.downRadius) * 0.5f,
            (a.upWidth + b.upWidth) * 0.5f,
            (a.length + b.length) * 0.5f,
            a.deformForce + b.deformForce,
            a.displaceForce + b.displaceForce
        );

    public static bool operator ==(ImpactData a, ImpactData b) => a.Equals(b);

    public static bool operator !=(ImpactData a, ImpactData b) => !a.Equals(b);

    /// <summary>
    /// Mass, downRadius and displaceForce don't count, so impacts that differ only in these are
    /// equal.
    /// </summary>
    public readonly bool Equals(ImpactData other) =>
        deformForce == other.deformForce
        && upWidth == other.upWidth
        && length == other.length
        && Vectors.Same(forward, other.forward);

    public override readonly bool Equals(object? obj) => obj is ImpactData other && Equals(other);

    /// <summary>
    /// Leaves out forward, which Equals compares through Vectors.Same; impacts that differ only in
    /// heading share a hash.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(deformForce, upWidth, length);
}
