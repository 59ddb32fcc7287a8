using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The box around the body that feels water, for a truck on its roof, whose wheels stay dry, or in a deep place.
/// </summary>
public sealed class TruckHullPushCollider : PushWaterCollider
{
    private const float WaterDensity = 1000f,
        Cx = 0.9f; // the drag coefficient of a box
    private const float LargestBrake = 60f; // metres a second squared: water gives way

    private const float SlowestDrag = 0.1f; // metres a second

    private BoxCollider box = null!;

    /// <summary>The speed at which the truck entered the water, in metres a second.</summary>
    public float EntrySpeed { get; private set; }

    /// <summary>The bounds of the box in the world.</summary>
    public Bounds Bounds => box.Bounds;

    protected override float Height => box.Bounds.Min.Y;

    public void Setup(Bounds body)
    {
        (box.Center, box.Size) = (body.Center, body.Size);
        Placement waves = Placement.Children[0];
        waves.LocalPosition = body.Center;
        waves.LocalScale = new Vector3(body.Size.X, body.Size.Z, 1f);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        box = GetComponent<BoxCollider>()!;
    }

    protected override void OnTriggerBegin(Collider other)
    {
        if (!InWater)
            EntrySpeed = rigidbody.Velocity.Length();
        base.OnTriggerBegin(other);
    }

    // A falling truck meets the water flat, and a sliding one only with what lies below the surface.
    protected override void OnStep()
    {
        base.OnStep();
        Vector3 velocity = rigidbody.Velocity;
        float speed = velocity.Length();
        float lying = Numbers.Clamp01(0.5f - rigidbody.Placement.Up.Y); // one that stands has its wheels' drag, and this would tip it over
        if (!InWater || speed < SlowestDrag || lying == 0f)
            return;
        float area = box.Size.X * Numbers.Lerp(Depth, box.Size.Z, MathF.Abs(velocity.Y) / speed);
        float drag = lying * MathF.Min(0.5f * WaterDensity * Cx * area * speed * speed, LargestBrake * rigidbody.Mass);
        rigidbody.AddForceAt(velocity / -speed * drag, box.Bounds.Center);
    }
}
