/*
 * Copies readings of truck and tracker into one VehicleStateInfo, which this class writes and its
 * states read, and then has the base class produce the controls. Only GetOutputs refreshes the
 * readings, so CurrentProgress is as old as the last call. Each call adds Clock.Delta to the
 * sampling timer, as Reverse and Airbourne do to theirs in GetScore, so a second call in the same
 * step would make time run too fast. Once OnCompleteRace has stored a time other than 0, EndRace
 * scores float.MaxValue.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.AI;
using JUXFramework;
using VehicleStates;

namespace FOZ;

/// <summary>
/// The mind of an opponent: in each physics step it looks at truck and line, and then lets one of its states drive.
/// </summary>
public sealed class GameAIStateMachine : AIStateMachine
{
    private const float SpeedSampleInterval = 0.03f,
        MaxVelocity = 21f;

    private readonly VehicleTruck vehicle;
    private readonly TrackProgressTracker tracker;
    private readonly RacingLine racingLine;
    private readonly VehicleStateInfo state;
    private float trackedTimeDelta;

    public Truck Truck { get; }
    public float CurrentProgress => state.currentProgress;

    public GameAIStateMachine(
        VehicleTruck vehicle,
        Truck truck,
        RacingLine racingLine,
        TrackProgressTracker tracker,
        DriverTraitInfo traits
    )
        : this(vehicle, truck, racingLine, tracker, traits, new VehicleStateInfo()) { }

    /// <summary>
    /// The base constructor needs the finished states before this body runs, when no field is set
    /// yet. The public constructor therefore creates the info object and passes it in, so that the
    /// states and the field share the same instance.
    /// </summary>
    private GameAIStateMachine(
        VehicleTruck vehicle,
        Truck truck,
        RacingLine racingLine,
        TrackProgressTracker tracker,
        DriverTraitInfo traits,
        VehicleStateInfo state
    )
        : base(GetStates(vehicle, racingLine, traits, state))
    {
        this.vehicle = vehicle;
        this.racingLine = racingLine;
        this.tracker = tracker;
        this.state = state;
        Truck = truck;
        // Taken once, so later changes of ground don't count. ControlBase divides by it: at 10 m/s
        // and a modifier of 1, friction 1 gives a look-ahead of about 5.1 m, and 0.5 about 10.2 m,
        // unless the line advises more.
        state.averageFrictionCoefficient = GetAverageFrictionCoefficient();
        state.maxVelocity = MaxVelocity;
    }

    /// <summary>Must be called at the finish. From then on the truck only rolls out.</summary>
    public void OnCompleteRace() => state.completionTime = Clock.Time;

    public override void GetOutputs(
        out float accelerator,
        out float brake,
        out float steering,
        out float handbrake,
        out bool respawn
    )
    {
        // Both observations must come before the base call, because the states steer by these
        // values. Until the first ObserveLine, closestNode is null.
        ObserveTruck();
        ObserveLine();
        base.GetOutputs(out accelerator, out brake, out steering, out handbrake, out respawn);
    }

    // Of two that score the same, the earlier drives.
    private static GameAIVehicleState[] GetStates(
        VehicleTruck truck,
        RacingLine line,
        DriverTraitInfo traits,
        IVehicleStateInfo state
    ) =>
        [
            new RespawnStuck(truck, line, traits, state),
            new StuckOnWall(truck, line, traits, state),
            new UpsideDown(truck, line, traits, state),
            new Reverse(truck, line, traits, state),
            new ApproachingJumpAtBadAngle(truck, line, traits, state),
            new Airbourne(truck, line, traits, state),
            new TurnCornerSharp(truck, line, traits, state),
            new TurnCornerSlight(truck, line, traits, state),
            new LostControl(truck, line, traits, state),
            new MaxThrottle(truck, line, traits, state),
            new WrongWay(truck, line, traits, state),
            new EndRace(truck, line, traits, state),
        ];

    /// <summary>
    /// Average throws on an empty sequence, so the truck needs at least one wheel when this object
    /// is built.
    /// </summary>
    private float GetAverageFrictionCoefficient() => vehicle.axles.allWheels.Average(wheel => wheel.gripMaterial);

    private void ObserveTruck()
    {
        Vector3 velocity = vehicle.rigidbody.Velocity;
        // Compares heights in the world, so a climb counts as well as a wheelie. Both axles must
        // exist, or this throws.
        state.axleHeightDifference =
            vehicle.axles.frontAxle!.Placement.Position.Y - vehicle.axles.rearAxle!.Placement.Position.Y;
        state.gear = vehicle.CurrentGear;
        state.angularVelocity = vehicle.rigidbody.AngularVelocity;
        // Has to run before currentVelocity is overwritten. It measures the change of the vector,
        // so a turn at constant speed counts too; the first call compares with zero and yields the
        // whole speed.
        state.deltaVelocity = Vector3.Distance(state.currentVelocity, velocity);
        state.currentVelocity = velocity;
        state.velocityDot = Vector3.Dot(
            vehicle.Placement.Forward.FlattenAndNormalize(),
            velocity.FlattenAndNormalize()
        );
        // The array's four slots set the bound, not the number of wheels. The same array is
        // refilled in each step, so a state that wants older values must copy them.
        for (int i = 0; i < state.slipFriction.Length; i++)
            state.slipFriction[i] = vehicle.GetSlip(i);
        (state.previousThrottle, state.previousBrake) = (vehicle.Throttle, vehicle.Brake);
        (state.previousSteering, state.previousHandbrake) = (vehicle.Steering, vehicle.Handbrake);

        trackedTimeDelta += Clock.Delta;
        // With steps of 0.02 s the sum passes 0.03 at every second step. The excess is dropped, so
        // samples are then 0.04 s apart and 33 of them cover about 1.3 s.
        if (trackedTimeDelta <= SpeedSampleInterval)
            return;
        trackedTimeDelta = 0f;
        state.frameVelocities.Insert(velocity.Length());
    }

    private void ObserveLine()
    {
        var place = tracker.State;
        state.closestNodeIndex = place.closestInterpolatedNode;
        // The tracker's index is used directly, so it must follow the same line as racingLine.
        state.closestNode = racingLine.InterpolatedPoints[place.closestInterpolatedNode];
        state.currentProgress = place.distanceAlong;
        state.closestPointOnLine = place.closestPoint;
    }

    /// <summary>
    /// States receive this as IVehicleStateInfo, which has no setters, so only the machine assigns
    /// its properties.
    /// </summary>
    private sealed class VehicleStateInfo : IVehicleStateInfo
    {
        public float previousThrottle { get; set; }
        public float previousBrake { get; set; }
        public float previousSteering { get; set; }
        public int gear { get; set; }
        public float previousHandbrake { get; set; }
        public Vector3 angularVelocity { get; set; }
        public Vector3 currentVelocity { get; set; }
        public float[] slipFriction { get; } = new float[4];
        public float velocityDot { get; set; }
        public float axleHeightDifference { get; set; }
        public InterpolatedPoint closestNode { get; set; } = null!;
        public int closestNodeIndex { get; set; }
        public float currentProgress { get; set; }
        public Vector3 closestPointOnLine { get; set; }
        public float averageFrictionCoefficient { get; set; }
        public float maxVelocity { get; set; }
        public float deltaVelocity { get; set; }
        public CyclicArray frameVelocities { get; } = new(33);
        public float completionTime { get; set; }
    }
}
