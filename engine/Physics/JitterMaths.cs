using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>The physics library has vector types of its own, with the same layout.</summary>
internal static class JitterMaths
{
    public static JVector ToJitter(this Vector3 v) => Unsafe.BitCast<Vector3, JVector>(v);

    public static Vector3 ToVector(this JVector v) => Unsafe.BitCast<JVector, Vector3>(v);

    public static JQuaternion ToJitter(this Quaternion q) => Unsafe.BitCast<Quaternion, JQuaternion>(q);

    public static Quaternion ToQuaternion(this JQuaternion q) => Unsafe.BitCast<JQuaternion, Quaternion>(q);

    public static Bounds ToBounds(this JBoundingBox box) => Bounds.FromMinMax(box.Min.ToVector(), box.Max.ToVector());

    public static JVector VelocityAt(this RigidBody body, JVector point) =>
        body.Velocity + JVector.Cross(body.AngularVelocity, point - body.Position);

    /// <summary>Applies an impulse at once, without waking the body: for use within a step.</summary>
    public static void Push(this RigidBody body, JVector impulse, JVector point)
    {
        if (body.MotionType != MotionType.Dynamic)
            return;
        ref var data = ref body.Data;
        data.Velocity += impulse * (1f / body.Mass);
        data.AngularVelocity += JVector.Transform(
            JVector.Cross(point - data.Position, impulse),
            data.InverseInertiaWorld
        );
    }
}
