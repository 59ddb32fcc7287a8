using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Counts what hits and landings do to a truck's wheels, shocks and axles: shocks go soft, the others break off. Wheels
/// are numbered front left, front right, rear left, rear right; axles front, rear. Damage has the unit of the parts'
/// durability.
/// </summary>
public partial class AxleDamageController
{
    /// <summary>
    /// In newtons. A hit on an axle below the first does nothing, and one above the second does no more than that.
    /// </summary>
    public const float COLLISION_MIN_FORCE = 40000f,
        COLLISION_MAX_FORCE = 140000f;
    public const float AXLE_DAMAGE_MULTIPLIER = 0.00006f,
        WHEEL_DAMAGE_MULTIPLIER = 0.00002f;

    /// <summary>
    /// Places along the axle, from 0 on the left to 1 on the right. Outside of them a hit is mostly the wheel's.
    /// </summary>
    public const float LEFT_WHEEL_NORMALIZED_THRESHOLD = 0.25f,
        RIGHT_WHEEL_NORMALIZED_THRESHOLD = 0.75f;
    public const float MIN_POTENTIAL_AXLE_ABSORBTION = 0.1f;

    /// <summary>Newtons that a shock or a tyre takes without harm.</summary>
    public const float SUSPENSION_ELASTIC_DAMAGE_THRESHOLD = 60000f;
    public const float SUSPENSION_DAMAGE_MULTIPLIER = 0.00004f,
        MAX_POTENTIAL_TYRE_ABSORBTION = 0.3f;

    /// <summary>Degrees of an axle's roll at which one side takes the whole landing.</summary>
    public const float MAX_AXLE_ANGLE_WEIGHT = 30f;

    /// <summary>How nearly upwards the chassis must be stopped for a landing, as a cosine.</summary>
    public const float REQUIRD_ACCEL_DOT = 0.4f;

    private readonly Axle[] axles;
    private readonly Wheel[] wheels;
    private readonly float[] axleWidths,
        maxAxleDamage,
        maxWheelDamage,
        maxSuspensionDamage; // by axle
    private readonly float[] axleDamage = new float[2];
    private readonly PhysicsBody chassisRigidbody;
    private readonly IListener listener;
    private float[] wheelDamage = new float[4],
        suspensionDamage = new float[4];
    private bool[] wheelSteerDamage = new bool[4];
    private Vector3 previousChassisVelocity;

    public interface IListener
    {
        /// <returns>The object that shows the wheel.</returns>
        SceneObject OnWheelBreak(int wheel, bool attachedToAxle);
        void OnAxleBreak(bool front);
        void OnAllWheelsBroken();
        void OnAxleCollision(Contact collision, int axleIndex);
        void OnWheelsDamaged(bool front, float damage);
        void OnAxleDamaged(bool front, float damage);
        void OnSuspensionDamaged(bool front, float damage);
    }

    public AxleDamageController(
        Axles axles,
        PhysicsBody chassisRigidbody,
        float maxFrontAxleDamage,
        float maxRearAxleDamage,
        float maxFrontWheelDamage,
        float maxRearWheelDamage,
        float maxFrontSuspensionDamage,
        float maxRearSuspensionDamage,
        IListener listener
    )
    {
        this.axles = [axles.frontAxle!, axles.rearAxle!];
        this.chassisRigidbody = chassisRigidbody;
        this.listener = listener;
        maxAxleDamage = [maxFrontAxleDamage, maxRearAxleDamage];
        maxWheelDamage = [maxFrontWheelDamage, maxRearWheelDamage];
        maxSuspensionDamage = [maxFrontSuspensionDamage, maxRearSuspensionDamage];

        wheels = [.. this.axles.SelectMany(axle => (Wheel[])[axle.leftWheel!, axle.rightWheel!])];
        axleWidths = Array.ConvertAll(this.axles, axle =>
            Vector3.Distance(axle.leftWheel!.Placement.Position, axle.rightWheel!.Placement.Position)
        );
        connects = Array.ConvertAll(this.axles, axle => new AxelConnects(axle.joint));
        this.axles[0].OnCollisionEnterEvent += OnFrontAxleCollision;
        this.axles[1].OnCollisionEnterEvent += OnRearAxleCollision;
    }

    /// <summary>Whether nothing breaks. Damage still adds up.</summary>
    public bool Indestructible { get; set; }

    /// <summary>
    /// The damage to each axle, as a share of what it can take. Like the next two, it comes in a new array.
    /// </summary>
    public float[] AxleDamagePercent => [.. axleDamage.Select((damage, axle) => damage / maxAxleDamage[axle])];
    public float[] WheelDamagePercent => [.. wheelDamage.Select((damage, wheel) => damage / maxWheelDamage[wheel / 2])];
    public float[] SuspensionDamagePercent =>
        [.. suspensionDamage.Select((damage, corner) => damage / maxSuspensionDamage[corner / 2])];

    public void FixedUpdate()
    {
        // Taken in the world: in the truck's own axes, a flip through the air would look like a long, hard landing.
        Vector3 velocity = chassisRigidbody.Velocity;
        Vector3 acceleration =
            chassisRigidbody.Placement.InverseDirection(velocity - previousChassisVelocity) / Clock.StepLength;
        previousChassisVelocity = velocity;
        if (Vectors.Normalise(acceleration).Y <= REQUIRD_ACCEL_DOT)
            return;
        for (int axle = 0; axle < axles.Length; axle++)
            if (!axleBroken[axle])
                TakeLanding(axle, acceleration.Y);
    }

    /// <summary>Must be called when the truck has been set down at rest, which is no landing.</summary>
    public void OnRespawn() => previousChassisVelocity = Vector3.Zero;

    /// <param name="share">The damage, as a share of what the axle can take.</param>
    public void SetAxleDamage(int axleIndex, float share) => axleDamage[axleIndex] = share * maxAxleDamage[axleIndex];

    /// <summary>Removes the damage to wheels and axles. That of the shocks stays.</summary>
    public void RemoveDamage()
    {
        Array.Clear(wheelDamage);
        Array.Clear(axleDamage);
        UpdateSuspension(0);
    }

    public void DebugDamageStats() { }

    /// <param name="place">The place along the axle, from 0 at the left wheel to 1 at the right.</param>
    /// <param name="force">Newtons.</param>
    internal void TakeHit(int axleIndex, float place, float force)
    {
        force = MathF.Min(force, COLLISION_MAX_FORCE);
        if (force < COLLISION_MIN_FORCE)
            return;

        bool isLeft = place < LEFT_WHEEL_NORMALIZED_THRESHOLD;
        if (!isLeft && place <= RIGHT_WHEEL_NORMALIZED_THRESHOLD)
        {
            HitAxle(axleIndex, force);
            return;
        }

        float inwards = isLeft
            ? Numbers.InverseLerp(0f, LEFT_WHEEL_NORMALIZED_THRESHOLD, place)
            : Numbers.InverseLerp(1f, RIGHT_WHEEL_NORMALIZED_THRESHOLD, place);
        float axleShare = MathF.Max(inwards, MIN_POTENTIAL_AXLE_ABSORBTION);
        HitAxle(axleIndex, axleShare * force);

        int wheel = 2 * axleIndex + (isLeft ? 0 : 1);
        wheelDamage[wheel] += (1f - axleShare) * force * WHEEL_DAMAGE_MULTIPLIER;
        listener.OnWheelsDamaged(axleIndex == 0, force * AXLE_DAMAGE_MULTIPLIER); // wears the wheels at the axle's rate
        if (wheelDamage[wheel] >= maxWheelDamage[axleIndex])
            RemoveWheel(wheel);
    }

    private void OnFrontAxleCollision(Contact collision) => OnAxleCollision(collision, 0);

    private void OnRearAxleCollision(Contact collision) => OnAxleCollision(collision, 1);

    private void OnAxleCollision(Contact collision, int axleIndex)
    {
        if (axleBroken[axleIndex] || IsInMud(2 * axleIndex) || IsInMud(2 * axleIndex + 1))
            return;

        // A rim meets the ground when its tyre is pressed flat: that is a landing, and counted as one.
        bool isHit = false;
        Vector3 sum = Vector3.Zero;
        for (int i = 0; i < collision.Points.Count; i++)
        {
            isHit |= collision.Points[i].Own.SceneObject.Layer != LayerTable.Rim;
            sum += collision.Points[i].Position;
        }

        if (!isHit)
            return;
        listener.OnAxleCollision(collision, axleIndex);
        float x = axles[axleIndex].Placement.InversePoint(sum / collision.Points.Count).X,
            half = axleWidths[axleIndex] / 2f;
        TakeHit(axleIndex, Numbers.InverseLerp(-half, half, x), collision.Impulse / Clock.StepLength);
    }

    private bool IsInMud(int wheel) => wheels[wheel].CurrentSurface.surface is Mud;

    private void HitAxle(int axleIndex, float force)
    {
        float damage = force * AXLE_DAMAGE_MULTIPLIER;
        axleDamage[axleIndex] += damage;
        listener.OnAxleDamaged(axleIndex == 0, damage);
        if (axleDamage[axleIndex] >= maxAxleDamage[axleIndex])
            RemoveAxle(axleIndex);
    }

    private void TakeLanding(int axleIndex, float acceleration)
    {
        Placement chassis = chassisRigidbody.Placement;
        int left = 2 * axleIndex,
            right = left + 1;
        float roll = Vectors.AngleSigned(-axles[axleIndex].Placement.Up, -chassis.Up, chassis.Forward);
        float leftShare = Numbers.InverseLerp(-MAX_AXLE_ANGLE_WEIGHT, MAX_AXLE_ANGLE_WEIGHT, roll),
            rightShare = 1f - leftShare;
        float firmness =
            Numbers.Clamp01(leftShare * wheels[left].CurrentSurface.hitData.viscosity)
            + Numbers.Clamp01(rightShare * wheels[right].CurrentSurface.hitData.viscosity);
        float load = firmness * acceleration * chassisRigidbody.Mass;

        listener.OnSuspensionDamaged(
            axleIndex == 0,
            LoadCorner(left, leftShare * load) + LoadCorner(right, rightShare * load)
        );
        UpdateSuspension(axleIndex);
        for (int wheel = left; wheel <= right; wheel++)
            if (wheelDamage[wheel] > maxWheelDamage[axleIndex])
                RemoveWheel(wheel);
    }

    /// <returns>The damage to the shock.</returns>
    private float LoadCorner(int corner, float load)
    {
        float onTyre = Numbers.Random.Next(0f, MAX_POTENTIAL_TYRE_ABSORBTION) * load;
        float damage = DamageBy(load - onTyre);
        suspensionDamage[corner] += damage;
        wheelDamage[corner] += DamageBy(onTyre);
        return damage;

        static float DamageBy(float load) =>
            load >= SUSPENSION_ELASTIC_DAMAGE_THRESHOLD ? load * SUSPENSION_DAMAGE_MULTIPLIER : 0f;
    }

    /// <summary>Weakens an axle's spring by the damage to its two shocks.</summary>
    private void UpdateSuspension(int axleIndex)
    {
        if (axleBroken[axleIndex])
            return;
        float most = maxSuspensionDamage[axleIndex];
        Span<float> corners = suspensionDamage.AsSpan(2 * axleIndex, 2);
        foreach (ref float damage in corners)
            damage = MathF.Min(damage, most);

        float strength = 1f - Numbers.Clamp01((corners[0] + corners[1]) / (2f * most));
        AxleLink joint = axles[axleIndex].joint;
        joint.Spring = strength * connects[axleIndex].spring;
        joint.MaximumForce = strength > 0f ? strength * connects[axleIndex].maximumForce : 0f; // which may be infinite
    }
}
