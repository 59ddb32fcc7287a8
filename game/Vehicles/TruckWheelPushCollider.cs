/*
 * Slows a truck in water by a drag force at the wheel. OnFrame works the force out from the
 * truck's speed and keeps the box wheelRadius below the surface, and OnStep applies it there.
 * Setup must come first, as it supplies that radius.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The box round a wheel that feels water. While it is in some it hangs from the surface, makes waves and holds the truck back.</summary>
public class TruckWheelPushCollider : PushWaterCollider
{
    public float Density = 8f, Cx = 0.3f, Area = 1.858f;

    private float velocityForce, dragForce, wheelRadius;

    public void Setup(float wheelRadius, float wheelWidth, Vector3 wheelCenter)
    {
        this.wheelRadius = wheelRadius;
        Placement.LocalScale = new Vector3(wheelWidth, wheelRadius, wheelRadius) * 2f;
        Placement.Position = wheelCenter;
    }

    /// <summary>It follows slowly.</summary>
    public void SetVelocityForce(float velocityForce) => this.velocityForce = Numbers.Lerp(this.velocityForce, velocityForce, Clock.Delta);

    public override float GetVelocityForce() => velocityForce;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!water.Exists()) return;
        float squared = rigidbody.Velocity.LengthSquared();
        // At a speed of 10 this is 0.5 * 0.3 * 1.858 * 8 * 100, about 223.
        dragForce = squared <= 0.001f ? 0f : 0.5f * Cx * Area * Density * squared;
        Placement.Position = Placement.Position.SetY(water.Placement.Position.Y - wheelRadius);
    }

    protected override void OnStep()
    {
        if (InWater) rigidbody.AddForceAt(Vectors.Normalise(rigidbody.Velocity) * -dragForce, Placement.Position);
    }

    protected override void OnTriggerEnd(Collider other)
    {
        base.OnTriggerEnd(other);
        // Undoes the height set in OnFrame, so the box returns to its parent's origin.
        Placement.LocalPosition = Vector3.Zero;
    }
}
