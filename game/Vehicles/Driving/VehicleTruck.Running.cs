/*
 * Runs the finished truck from the engine's callbacks. OnFrame updates effects, wear, damage and
 * cab, OnStep the contacts and physics, and the contact methods pass hits on to the contacts,
 * damage, wear and effects. These callbacks do nothing until created is set as the last act of
 * Initialize, since the controllers they use are made there. The wheels report their ground casts
 * through OnWheelRaycast, which feeds effects, wear and the physics controller and stores the
 * ground normals that the tricks ask for later.
 */
using System.Numerics;
using System.Threading;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// What the finished truck does in each frame and physics step, and how it stands.
public sealed partial class VehicleTruck : TruckPhysicsController.IListener, Wheel.IListener, QualitySettings.IChanged
{
    /// <summary>
    /// The device vibrates for hits from this speed on, in metres a second, if speed times the other body's mass
    /// reaches the force.
    /// </summary>
    public const float MIN_COLLISION_SPEED_VIBRATION = 5f,
        MIN_COLLISION_FORCE = 10000f;

    /// <summary>
    /// Limits the heavier ground work to about five times a second for each wheel.
    /// </summary>
    private const float GroundUpdateInterval = 0.2f; // seconds
    /// <summary>
    /// Ground counts as mud strictly below this, so a viscosity of 0.98 is mud and 0.99 is not.
    /// </summary>
    private const float MudBelowViscosity = 0.99f;

    /// <summary>
    /// Clock.Time of the last ground update, one entry per wheel, so that the wheels are limited
    /// independently.
    /// </summary>
    private readonly float[] lastWheelEffectsUpdate = new float[4];
    /// <summary>
    /// Ground normals by wheel number, read by GetGroundSlope; they are zero vectors until a
    /// wheel's first update.
    /// </summary>
    private readonly Vector3[] surfaceNormals = new Vector3[4];
    private IVibration? vibration;
    /// <summary>
    /// Null until Initialize has built the parts, so the callbacks test created before they touch
    /// it.
    /// </summary>
    private TruckContacts contacts = null!;
    private StampWatch stamp = null!;

    public delegate void OnAxleCollisionEvent(Contact collision, int axleIndex);

    public TruckPhysicsController.GearMode GearMode => truckPhysicsController.gearMode;

    /// <summary>
    /// An index into the gearbox's ratios: 0 is reverse, 1 neutral. Setting it takes the time of a shift.
    /// </summary>
    public int CurrentGear
    {
        get => truckPhysicsController.Gear;
        set => truckPhysicsController.Gear = value;
    }

    public float Throttle => truckPhysicsController.Throttle;
    public float Brake => truckPhysicsController.Brake;
    public float Steering => truckPhysicsController.Steering;
    public float Handbrake => truckPhysicsController.Handbrake;
    public float RPM => truckPhysicsController.RPM;
    public float MaxRPM => truckPhysicsController.MaxRPM;

    /// <summary>Metres a second, negative in reverse.</summary>
    public float Speed => Placement.InverseDirection(rigidbody.Velocity).Z;

    /// <summary>
    /// In this group "Any" needs one wheel of the axle and "All" both; with one front wheel up,
    /// AnyFrontWheelGrounded and AnyFrontWheelAirbourne are both true.
    /// </summary>
    public bool AnyWheelGrounded => AnyFrontWheelGrounded || AnyRearWheelGrounded;
    public bool AllFrontWheelGrounded => Wheels[0].onGroundDown && Wheels[1].onGroundDown;
    public bool AnyFrontWheelGrounded => Wheels[0].onGroundDown || Wheels[1].onGroundDown;
    public bool AllFrontWheelAirbourne => !AnyFrontWheelGrounded;
    public bool AnyFrontWheelAirbourne => !AllFrontWheelGrounded;
    public bool AllRearWheelGrounded => Wheels[2].onGroundDown && Wheels[3].onGroundDown;
    public bool AnyRearWheelGrounded => Wheels[2].onGroundDown || Wheels[3].onGroundDown;
    public bool AnyRearWheelAirbourne => !AllRearWheelGrounded;

    /// <summary>Sets what vibrates at hard hits, or null for nothing.</summary>
    public void SetVibration(IVibration? vibration) => this.vibration = vibration;

    public void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        if (oldQuality.SkidmarkCount != newQuality.SkidmarkCount)
            foreach (var wheel in Wheels)
                wheel.ResetSkidmarkCount();
        // The steps after this return serve the decals alone; work for another setting has to go
        // above it.
        if (oldQuality.DecalResolution == newQuality.DecalResolution)
            return;
        decals.SetResolution(newQuality.DecalResolution);
        // The rebuild is not awaited and takes no cancellation, so it is still running when this
        // method returns; WrapErrors receives its task.
        AsyncErrorHandling.WrapErrors(
            BuildAndApplyDecals(null, false, CancellationToken.None, Async.Priority.Background)
        );
    }

    protected override void OnFrame()
    {
        // A standing clock has a delta of zero, and during a rebuild the parts are being
        // exchanged.
        if (!created || IsRebuilding || Clock.Delta == 0f)
            return;
        // Comes before the wear update, which reads IsInWater from the effects.
        effects!.Update();
        wearController.Update(CurrentGear, Steering, effects.IsInWater, RPM);
        DamageController?.Update(UnderCarriageWet, UnderCarriageMud);
        cab.Update();
    }

    protected override void OnStep()
    {
        if (!created)
            return;
        // Contacts and stamp take their readings before axle damage, wear and the truck's
        // controller do their work in this step.
        contacts.Note(rigidbody.Velocity);
        stamp.Note();
        axleDamageController?.FixedUpdate();
        wearController.FixedUpdate(rigidbody.Velocity);
        truckPhysicsController.FixedUpdate();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!created)
            return;
        contacts.Begin(contact);
        DamageController?.OnCollisionEnter(contact);
        wearController.OnBodyCollision(contact);
        effects?.OnHit(contact);
        // Both limits must be exceeded: 6 m/s against a mass of 2000 gives 12000 and vibrates,
        // against 1500 it gives 9000 and does not. A contact without another body, such as fixed
        // ground, has no mass to multiply and is left out.
        float speed = contact.RelativeVelocity.Length();
        if (
            contact.OtherBody is { } other
            && speed > MIN_COLLISION_SPEED_VIBRATION
            && speed * other.Mass > MIN_COLLISION_FORCE
        )
            vibration?.Vibrate();
    }

    protected override void OnContactStay(Contact contact)
    {
        if (!created)
            return;
        contacts.Stay();
        DamageController?.OnCollisionStay(contact);
    }

    protected override void OnContactEnd(Contact contact)
    {
        if (created)
            contacts.End();
    }

    void TruckPhysicsController.IListener.GearChanged(int previous, int next) => effects?.OnGearChanged(next);

    void TruckPhysicsController.IListener.SetHubSteerAngles(float FLrotation, float FRrotation)
    {
        // The hubs of a torn-off front axle keep their angle, as steering no longer reaches them.
        if (!HasAxleAttached(front: true) || axleFront == null)
            return;
        axleFront.LeftHub.LocalRotation = Rotations.About(Vector3.UnitY, FLrotation);
        axleFront.RightHub.LocalRotation = Rotations.About(Vector3.UnitY, FRrotation);
    }

    void Wheel.IListener.OnWheelRaycast(
        int rayId,
        bool hit,
        in SurfaceHit surfaceHit,
        int wheelIndex,
        float steering,
        float angularVelocity,
        float slipVelocity,
        float slipVelocityThreshold
    )
    {
        // Only ray 0 of a wheel is used, so a wheel with several rays is not handled several
        // times.
        if (rayId != 0)
            return;
        // Stands before the time limit, so the spray follows the slip at every report of ray 0.
        effects?.Spray(wheelIndex, slipVelocity);
        if (Clock.Time - lastWheelEffectsUpdate[wheelIndex] < GroundUpdateInterval)
            return;
        lastWheelEffectsUpdate[wheelIndex] = Clock.Time;

        // A cast that missed is never mud, whatever its surfaceHit holds.
        bool inMud = hit && surfaceHit.hitData.viscosity < MudBelowViscosity;
        wearController.OnWheelRaycast(wheelIndex, slipVelocity, surfaceHit.hitData.viscosity);
        effects?.ProcessWheel(
            hit,
            surfaceHit,
            wheelIndex,
            steering,
            angularVelocity,
            slipVelocity,
            slipVelocityThreshold,
            inMud
        );
        truckPhysicsController.SetSurface(
            wheelIndex,
            surfaceHit.surface,
            inMud,
            waterColliders.Colliders[wheelIndex].Depth
        );
        // Stored under the truck's own wheel number, not that of the tricks.
        surfaceNormals[wheelIndex] = surfaceHit.rayCastHit.Normal;
    }
}
