using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// One wheel. It has no body of its own: in each physics step it finds the ground with a fan of rays, and passes the
/// forces of springs, stop and tyre to its axle's body.
/// </summary>
/// <remarks>
/// The code that builds the vehicle fills in the first groups of fields, then sets <see cref="setup"/>; until then the
/// wheel does nothing.
/// </remarks>
[CallOrder(40)]
public sealed partial class Wheel : Component, IPhysicsSimulate
{
    public const float OVERCAST = 2f, // metres that the rays reach beyond the tyre
        WHEEL_WIDTH_MODIFIER = 1.4f; // soft ground gives way beside the tyre, too

    // Without effect here; other users of the library may read them
    public const float DISPLACEMENT_WIDTH_MODIFIER = 3f,
        DEFORM_CURVE_FACTOR = 2f,
        MAX_GRIP_VELOCITY = 4f,
        MAX_GRIP_ANGULAR_VELOCITY = 4f,
        ANGULAR_VELOCITY_DECAY = 0.9f,
        RIM_BUMP_MODIFIER = 3f;

    private const float BareHubDrag = 0.5f; // as on packed dirt

    /// <summary>How hard wheels dig into soft ground. Shared by all of them.</summary>
    public static float velocityMultiplier = 0.125f,
        angularVelocityMultiplier = 50f,
        deformMultiplier = 10f,
        displaceMultiplier = 50f;

    // Set by the code that builds the vehicle: what the wheel works with
    public bool setup; // set it last
    public WheelPos wheelPos;
    public Placement? modelTransform; // spins
    public IListener? listener;
    public IWheelPhysics? gripTarget;
    public int axleWheelsLength, // wheels on this axle
        axlesNumber; // axles of the vehicle
    public bool isFrozen, // stops steering, grip control and model, but not the forces
        isKinematic, // pushes its axle only up and down
        displayPhysics; // uses only its middle ray, and doesn't call the listener

    // Set by the same code: sizes, in metres and kilograms
    public float mass = 50f,
        wheelRadius = 0.34f, // with the tyre
        rimRadius,
        width = 0.2f;
    public float rotationalInertia = 3f; // kg m²
    public Vector3 positionOffset; // from the wheel's centre to the start of its rays; y points down
    public float displacement = 1f; // wide tyres float: divides the drag of the surface

    // Set by the same code: springs, dampers and friction
    public float bounceRate = 20000f, // newtons at full compression; the same for tireRate
        bumpRate = 4000f, // newtons at a metre a second, while the spring is pressed together
        reboundRate = 4000f, // the same while it extends
        tireRate = 10000f,
        tireDampingFactor = 1f;
    public float overTravelStopForce; // at full compression, in halves of the axle's weight
    public float pressurePercentage = 1f; // 0 .. 1 between the lowest and the highest pressure
    public float lateralTireStiffness, // of the sidewalls; 0, as in all trucks of the game, stands for rigid ones
        longitudinalTireStiffness;
    public float brakeFrictionTorque = 1500f, // newton metres at half pedal
        handbrakeFrictionTorque, // the same
        wheelFrictionTorque = 0.5f; // newton metres, of the bearings
    public float rollingFrictionCoefficient = 0.18f,
        staticFrictionCoefficient = 1f; // shares of the load

    // Set by the same code: steering and gearing
    public int maxSteeringAngle = 33; // degrees; 0 on wheels that don't steer
    public float camber; // degrees
    public float ratio = 2.6f; // of this tyre, a factor of the overall gear ratio

    // Found at the start
    public CarDynamics cardynamics = null!;
    public Drivetrain? drivetrain;
    public Axles? axles;
    public PhysicsBody body = null!; // the axle's

    // State that others change while the vehicle drives
    public bool broken, // has come off
        isPowered;
    public float steering; // -1 left .. 1 right
    public float steeringShare = 1f; // share of the lock that is in use
    public float angularVelocity; // radians a second, positive forwards
    public float rollingFrictionCoefficientFactor = 1f;
    public float antiRollBarForce; // newtons
    public float drivetrainInertia, // kg m², this wheel's share
        lockingTorqueImpulse; // newton metre seconds, from the differential

    // Follows from the tyre; see SetTireStiffness and SetTyreBounds
    public float sidewallHeight, // metres
        verticalTireStiffness,
        criticalDamping,
        radialDampingRatio,
        tireDampingRate; // newtons at a metre a second
    public float boundsDot; // cosine of the furthest tilt of the rays

    // Results of the last step: the ground
    public bool onGroundDown,
        wasOnGround; // the same a step earlier
    public Vector3 averageNormal, // of all rays
        groundNormal; // of the last ray that hit
    public float cos; // of the angle between that normal and the wheel's up
    public float roadDistance; // metres from the rim to the ground
    public float compression, // of the tyre, 0 .. 1
        tireDeflection; // its square
    public float normalForce, // newtons, on the ray with most load
        springForce; // newtons, on the last ray that hit

    // Results of the last step: places and directions in the world, speeds in metres a second
    public Vector3 pos, // where the rays begin
        modelPosition; // where the forces act
    public Vector3 hubUp,
        hubForward,
        hubRight, // turned by the steering, like hubForward
        axleRight, // not turned by it
        signedHubForward; // the way the wheel rolls
    public Vector3 wheelVelo; // of the axle, where the rays begin
    public float normalVelocity, // towards the ground
        deltaVelocity; // its change since the step before
    public float velo; // of the chassis, km/h
    public float dampAbsRoadVelo; // slips are calculated as if the road passed at least this fast

    // Results of the last step: spin
    public float oldAngularVelocity; // radians a second
    public float totalRotationalInertia; // kg m², with the drivetrain's share
    public float rollingResistanceTorque, // newton metres
        totalFrictionTorque, // with brakes and bearings
        totalFrictionTorqueImpulse,
        frictionAngularDelta; // radians a second that friction takes away in a step
    public float rotation; // of the model, in radians

    // Without effect here; other users of the library may set or read them
    public SceneObject? model;
    public Wheel? oppositeWheel;
    public float originalMass,
        fastBumpFactor = 0.3f,
        fastReboundFactor = 0.3f,
        deltaCamber,
        localScale,
        wheelEffectsDelta; // seconds since the listener was last told
    public bool rimScraping;

    private static readonly int[] raycastOrder = [0, -3, 3, -2, 2, -1, 1];
    private const int raysPerSide = 3;

    private readonly RayData[] rayDatas = new RayData[2 * raysPerSide + 1];
    private readonly float[] leanDown = new float[raysPerSide + 1],
        leanForward = new float[raysPerSide + 1];
    private SurfaceHit surfaceHit;
    private int layerMask;

    /// <summary>Is told the result of the middle ray in each step.</summary>
    public interface IListener
    {
        void OnWheelRaycast(
            int rayId,
            bool hit,
            in SurfaceHit surfaceHit,
            int wheelIndex,
            float steering,
            float angularVelocity,
            float slipVelocity,
            float slipVelocityThreshold
        );
    }

    public delegate void WheelCollision(Wheel w, int layer, float power);

    /// <summary>Raised when the wheel has come down hard enough to reach its stop.</summary>
    public event WheelCollision? OnWheelCollision;

    public float radius => wheelRadius;

    /// <summary>The steering angle in degrees.</summary>
    public float hubAngle { get; set; }

    public SurfaceHit CurrentSurface => surfaceHit;

    private bool IsFront => wheelPos <= WheelPos.FRONT_RIGHT;

    protected override void OnCreated()
    {
        m_gripMaterial = gripMaterial;
        for (int i = 0; i < rayDatas.Length; i++)
            rayDatas[i] = new RayData();
        for (int i = 0; i <= raysPerSide; i++)
            (leanForward[i], leanDown[i]) = MathF.SinCos(i * MathF.PI / 2f / raysPerSide);
    }

    protected override void OnStarted()
    {
        var parent = Placement.Parent!;
        body = parent.GetComponentInParents<PhysicsBody>()!;
        cardynamics = parent.GetComponentInParents<CarDynamics>()!;
        drivetrain = cardynamics.GetComponent<Drivetrain>();
        axles = cardynamics.GetComponent<Axles>();
        localScale = 1f / (cardynamics.Placement.LocalScale.Y * Placement.LocalScale.Y);
        // Intact objects are left to bodies and axles, which smash them.
        layerMask = LayerTable.Mask(LayerTable.T4m, LayerTable.DestructableIgnoreAxle, LayerTable.Garage);

        sidewallHeight = wheelRadius - rimRadius;
        mass = MathF.Max(mass, 50f * cardynamics.invFixedTimeStepScalar);
        rotationalInertia = MathF.Max(rotationalInertia, 0.5f * mass * wheelRadius * wheelRadius);
        totalRotationalInertia = rotationalInertia;
        originalMass = mass;
        hubUp = Placement.Up;
        pos = Placement.Position;
        SetTireStiffness();
    }

    protected override void OnStep()
    {
        if (setup && !isFrozen)
            FollowControls();
        SimulateFixedUpdate();
    }

    public void SimulateFixedUpdate()
    {
        if (setup && !broken)
            StepOnGround(Clock.StepLength);
    }

    protected override void OnFrame()
    {
        if (broken)
            Placement.LookAt(Placement.Position + Vector3.Cross(Placement.Parent!.Right, Vector3.UnitY));
        if (!setup || isFrozen)
            return;
        wheelEffectsDelta += Clock.Delta;
        PuffSmoke();
        SpinModel();
    }

    /// <summary>Brings the wheel to rest, after a part broke off or the truck was put back on its wheels.</summary>
    public void ResetInternalState()
    {
        drivetrainInertia = lockingTorqueImpulse = angularVelocity = hubAngle = wheelImpulse = wheelTireVelo = 0f;
    }

    /// <summary>
    /// Called when the wheel has come off: the ground it last stood on must no longer carry, slow or soil the vehicle.
    /// </summary>
    public void BreakOff()
    {
        ResetInternalState();
        broken = true;
        onGroundDown = wasOnGround = false;
        averageNormal = Vector3.Zero;
        surfaceHit = default;
        body.Drag = BareHubDrag; // until the axle's other wheel stands on something again
        LeaveGround();
    }

    /// <summary>Call this after radius, width, pressure or rate of the tyre have changed.</summary>
    public void SetTireStiffness()
    {
        radialDampingRatio = 0.6f;
        sidewallHeight = wheelRadius - rimRadius;
        verticalTireStiffness = wheelRadius / rimRadius * tireRate * width * pressurePercentage / sidewallHeight;
        criticalDamping = 2f * MathF.Sqrt(verticalTireStiffness * mass);
        tireDampingRate = criticalDamping * radialDampingRatio * tireDampingFactor;
    }

    /// <summary>
    /// Takes from the tyre's box how far the truck may roll before the fan of rays stops following the ground.
    /// </summary>
    public void SetTyreBounds(Bounds bounds) =>
        boundsDot = MathF.Cos(MathF.Atan(bounds.Extents.X * 0.5f / bounds.Extents.Y));

    // In the physics step, so that a truck steers and slides the same at 30 and at 144 frames a second.
    private void FollowControls()
    {
        if (!displayPhysics && !broken)
            hubAngle = steering * steeringShare * maxSteeringAngle;
        gripTarget?.GetGripDynamics(
            isPowered,
            maxSteeringAngle != 0,
            longitudinalSlip,
            lateralSlip,
            minSidewaysGripFactor,
            targetForwardGripFactor,
            targetSidewaysGripFactor,
            ref gripMaterial,
            ref forwardGripFactor,
            ref sidewaysGripFactor,
            ref rollingFrictionCoefficientFactor
        );
    }

    // Only for show. The brake pedal stops the model at once, while the wheel itself runs down. Under throttle, the
    // model turns by the slip if that is the larger number, although one is in metres and the other in radians.
    private void SpinModel()
    {
        if (!modelTransform.Exists() || displayPhysics || broken || drivetrain is { brake: > 0f })
            return;
        float wheelSpin =
            drivetrain is { throttle: > 0f } && MathF.Abs(slipVelo) > MathF.Abs(angularVelocity)
                ? slipVelo
                : angularVelocity;
        bool isLeft = wheelPos is WheelPos.FRONT_LEFT or WheelPos.REAR_LEFT;
        rotation = MathF.IEEERemainder(rotation + wheelSpin * Clock.Delta * (isLeft ? -1f : 1f), MathF.Tau);
        modelTransform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, rotation);
    }

    /// <summary>The data that each ray of the fan keeps from step to step.</summary>
    private sealed class RayData
    {
        public float deflectionVelocity,
            oldNormalVelocity,
            tireSpringLength;
    }
}
