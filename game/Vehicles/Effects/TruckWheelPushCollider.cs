using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The box round a wheel that feels water. While it is in some it hangs from the surface, makes waves and holds the
/// truck back.
/// </summary>
public class TruckWheelPushCollider : PushWaterCollider
{
    public float Density = 8f,
        Cx = 0.3f,
        Area = 1.858f;

    private float velocityForce,
        dragForce,
        wheelRadius;
    private float? configuredDensity;

    // Measured at the foot of the tyre, because the box itself hangs from the surface however deep the water is.
    protected override float Height => Placement.Parent!.Position.Y - wheelRadius;

    public void Setup(float wheelRadius, float wheelWidth, Vector3 wheelCenter)
    {
        this.wheelRadius = wheelRadius;
        Placement.LocalScale = new Vector3(wheelWidth, wheelRadius, wheelRadius) * 2f;
        Placement.Parent!.Position = wheelCenter;
    }

    /// <summary>Sets how well the tyre floats. One that floats well meets less resistance.</summary>
    public void SetDisplacement(float displacement) => Density = (configuredDensity ??= Density) / displacement;

    /// <summary>Sets how hard the wheel pushes the water, 0 to 1. The push follows slowly.</summary>
    public void SetVelocityForce(float velocityForce) =>
        this.velocityForce = Numbers.Lerp(this.velocityForce, velocityForce, Clock.Delta);

    public override float GetVelocityForce() => velocityForce;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!water.Exists())
            return;
        float squared = rigidbody.Velocity.LengthSquared();
        dragForce = squared <= 0.001f ? 0f : 0.5f * Cx * Area * Density * squared;
        Placement.Position = Placement.Position.SetY(water.Placement.Position.Y - wheelRadius);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (InWater)
            rigidbody.AddForceAt(Vectors.Normalise(rigidbody.Velocity) * -dragForce, Placement.Position);
    }

    protected override void LeaveWater()
    {
        base.LeaveWater();
        Placement.LocalPosition = Vector3.Zero;
    }
}
