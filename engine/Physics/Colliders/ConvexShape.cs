/*
 * Wraps a geometry that answers in its own space and carries its points into the body's space, by
 * adding the centre and then applying the pose kept in the base class.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>A convex collider of one kind of geometry.</summary>
internal sealed class ConvexShape<T>(
    Collider collider,
    ShapeMass mass,
    T geometry,
    Vector3 centre,
    float innerRadius = 0f
) : ColliderShape(collider, mass)
    where T : struct, ISupportMappable
{
    private readonly JVector centre = centre.ToJitter();

    public override bool IsSphere => typeof(T) == typeof(SupportPrimitives.Sphere);
    public override float InnerRadius => innerRadius;

    public override void SupportMap(in JVector direction, out JVector result)
    {
        // A direction is only turned, never shifted; the centre is added before turning, so the
        // offset rotates with the collider.
        geometry.SupportMap(JVector.ConjugatedTransform(direction, rotation), out result);
        result = JVector.Transform(result + centre, rotation) + position;
    }

    public override void GetCenter(out JVector point)
    {
        geometry.GetCenter(out point);
        point = JVector.Transform(point + centre, rotation) + position;
    }
}
