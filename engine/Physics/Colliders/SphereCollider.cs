/*
 * Derives a ball's bounds, mass, convex shape and ray test from an unscaled centre and radius.
 * They all use the centre times Scale and the radius from ScaledRadius, so a change to either rule
 * must reach them all. Both setters store the value before they call Rebuild.
 */
using System;
using System.Numerics;
using Jitter2.Collision;

namespace EngineLayer;

/// <summary>A ball, which stays round even if the scale is uneven: its largest factor counts.</summary>
public sealed class SphereCollider : Collider
{
    [Stored]
    private Vector3 center;

    [Stored]
    private float radius = 0.5f;

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Rebuild();
        }
    }

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Rebuild();
        }
    }

    private float ScaledRadius
    {
        get
        {
            Vector3 scale = Vector3.Abs(Scale);
            // Signs are dropped, so mirroring doesn't turn the radius negative: 0.5 at scale (1,
            // -3, 2) gives 1.5, or half of ShortestSide if that is more.
            return MathF.Max(radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), ShortestSide * 0.5f);
        }
    }

    private protected override Bounds ShapeBounds => new(center * Scale, new Vector3(2f * ScaledRadius));

    internal override ColliderShape MakeShape() =>
        new ConvexShape<SupportPrimitives.Sphere>(
            this,
            ShapeMass.Sphere(ScaledRadius, center * Scale),
            SupportPrimitives.CreateSphere(ScaledRadius),
            center * Scale,
            ScaledRadius
        );

    internal override bool RaycastShape(Vector3 origin, Vector3 direction, float length, out SurfaceHit hit) =>
        RaycastSphere(origin - center * Scale, direction, ScaledRadius, length, out hit);

    /// <summary>Casts a ray at a sphere around the origin.</summary>
    internal static bool RaycastSphere(
        Vector3 origin,
        Vector3 direction,
        float radius,
        float length,
        out SurfaceHit hit
    )
    {
        hit = default;
        float approach = -Vector3.Dot(origin, direction),
            outside = origin.LengthSquared() - radius * radius;
        // Rays that start inside or lead away hit nothing. The direction must have length 1, or
        // approach is no distance.
        if (outside < 0f || approach <= 0f)
            return false;
        // Measured from the point nearest to the centre, not from the start, which stays precise over long rays.
        float halfChord = radius * radius - (origin + direction * approach).LengthSquared();
        // Still squared here; below 0 the ray passes by. From (0, 0, -5) along z at radius 1,
        // approach is 5 and the distance 5 - 1 = 4.
        if (halfChord < 0f)
            return false;
        float distance = MathF.Max(approach - MathF.Sqrt(halfChord), 0f);
        if (distance > length)
            return false;
        hit = new SurfaceHit(distance, origin + direction * distance);
        return true;
    }
}
