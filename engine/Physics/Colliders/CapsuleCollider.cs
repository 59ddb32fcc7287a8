/*
 * Describes an upright capsule by centre, radius and height, from which come the scaled sizes
 * shared by the bounds, the physics shape and the ray test. Each setter stores its value and calls
 * Rebuild, so that an active collider re-enters the world with a new shape. Rays are solved in the
 * shape's own space, first against the tube, then against a round end through SphereCollider.
 */
using System;
using System.Numerics;
using Jitter2.Collision;

namespace EngineLayer;

/// <summary>A tube with round ends, standing along the object's y axis.</summary>
public sealed class CapsuleCollider : Collider
{
    [Stored]
    private Vector3 center;

    [Stored]
    private float radius = 0.5f;

    [Stored]
    private float height = 2f;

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

    /// <summary>The length from end to end, at least that of a sphere with this radius.</summary>
    public float Height
    {
        get => height;
        set
        {
            height = value;
            Rebuild();
        }
    }

    /// <summary>
    /// The larger of the x and z scales counts, so the tube stays round, and the radius never falls
    /// below 0.005.
    /// </summary>
    private float ScaledRadius =>
        MathF.Max(radius * MathF.Max(MathF.Abs(Scale.X), MathF.Abs(Scale.Z)), ShortestSide * 0.5f);

    /// <summary>The distance from the centre to the middle of each round end.</summary>
    private float HalfLength => MathF.Max(height * MathF.Abs(Scale.Y) * 0.5f - ScaledRadius, 0f);

    /// <summary>
    /// With radius 0.5, height 2 and scale 1, HalfLength is 1 - 0.5 = 0.5 and the box measures 1 by
    /// 2 by 1.
    /// </summary>
    private protected override Bounds ShapeBounds =>
        new(center * Scale, new Vector3(ScaledRadius, ScaledRadius + HalfLength, ScaledRadius) * 2f);

    internal override ColliderShape MakeShape() =>
        new ConvexShape<SupportPrimitives.Capsule>(
            this,
            ShapeMass.Capsule(ScaledRadius, HalfLength, center * Scale),
            SupportPrimitives.CreateCapsule(ScaledRadius, HalfLength),
            center * Scale,
            ScaledRadius
        );

    internal override bool RaycastShape(Vector3 origin, Vector3 direction, float length, out SurfaceHit hit)
    {
        hit = default;
        origin -= center * Scale;
        float r = ScaledRadius,
            half = HalfLength;
        float nearestOnAxis = Numbers.Clamp(origin.Y, -half, half);
        if ((origin - new Vector3(0f, nearestOnAxis, 0f)).LengthSquared() < r * r)
            return false; // starts inside

        // The endless tube first; where it is hit beyond an end, that end's sphere decides.
        var flatOrigin = new Vector2(origin.X, origin.Z);
        var flatDirection = new Vector2(direction.X, direction.Z);
        float speed = flatDirection.LengthSquared();
        // Stands for rays almost parallel to the axis, which skip the tube: going up, they meet
        // the lower end first.
        float end = direction.Y > 0f ? -half : half;
        if (speed > 1e-12f)
        {
            float approach = -Vector2.Dot(flatOrigin, flatDirection) / speed;
            // This is still squared; below zero the ray misses the endless tube, and with it both
            // ends, which lie inside.
            float halfChord = (r * r - (flatOrigin + flatDirection * approach).LengthSquared()) / speed;
            if (halfChord < 0f)
                return false;
            float distance = approach - MathF.Sqrt(halfChord);
            float height = origin.Y + direction.Y * distance;
            if (MathF.Abs(height) <= half)
            {
                // The start is outside, so an entry behind it means the ray has the whole capsule
                // behind it.
                if (distance < 0f || distance > length)
                    return false;
                Vector3 point = origin + direction * distance;
                hit = new SurfaceHit(distance, new Vector3(point.X, 0f, point.Z));
                return true;
            }
            end = height > 0f ? half : -half;
        }
        return SphereCollider.RaycastSphere(origin - new Vector3(0f, end, 0f), direction, r, length, out hit);
    }
}
