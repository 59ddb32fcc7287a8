using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Drives an opponent's truck with the same pedals as a player. It begins switched off, holding the handbrake.
/// </summary>
public sealed class AIVehicleController : VehicleController
{
    public const float AIR_ASSIST = 60f;

    /// <summary>
    /// After this many more respawns at the same place, the truck is put down beyond the trouble spot instead of before
    /// it.
    /// </summary>
    public const int RESPAWN_FAILSAFE = 1;

    private const float SecondsBeforeAirAssist = 0.2f;
    private const float ProbeHeight = 200f,
        ProbeLength = 600f;

    private readonly VehicleTruck vehicle;
    private readonly RacingLine racingLine;
    private readonly TrackProgressTracker tracker;
    private readonly GameAIStateMachine stateMachine;
    private int lastRespawnNode,
        respawnFailsafeCount;
    private bool hasFinished;

    /// <summary>What it is doing just now.</summary>
    public AI.AIVehicleState? CurrentState => stateMachine.CurrentState;

    public int RespawnCount { get; private set; }

    /// <summary>Holds the driver to a time. Without it, the truck goes as fast as it can.</summary>
    public Pace? Pace { get; init; }

    /// <summary>
    /// The referee of the truck. A truck that has been pushed onto a later stretch of the course goes back before this
    /// takes it for a shortcut.
    /// </summary>
    public TrackReferee? Referee { get; init; }

    protected override bool RunsWhilePaused => false;

    private bool IsAstray =>
        !hasFinished && Referee?.State == TrackReferee.TrackingState.SkippingTrack && vehicle.AnyWheelGrounded;

    public AIVehicleController(
        VehicleTruck vehicle,
        Truck truck,
        RacingLine racingLine,
        TrackProgressTracker tracker,
        DriverTraitInfo traits
    )
        : base(false, vehicle)
    {
        this.vehicle = vehicle;
        this.racingLine = racingLine;
        this.tracker = tracker;
        stateMachine = new GameAIStateMachine(vehicle, truck, racingLine, tracker, traits);
        gameObject.AddComponent<EventOnGUI>().Constructor(this); // AddEventOnGUI has an effect only in an editor
    }

    public void OnCompleteRace()
    {
        hasFinished = true;
        stateMachine.OnCompleteRace();
    }

    public override void FixedUpdate()
    {
        if (vehicle == null)
            return;
        if (IsEnabled)
        {
            stateMachine.GetOutputs(out accelerator, out brake, out steering, out handbrake, out respawn);
            if (!hasFinished)
                Pace?.Hold(
                    tracker.State.closestInterpolatedNode,
                    vehicle.rigidbody.Velocity.Length(),
                    ref accelerator,
                    ref brake,
                    ref steering
                );
            if (respawn || IsAstray)
                Respawn();
        }
        else
        {
            accelerator = 0f;
            brake = 0f;
            steering = 0f;
            handbrake = 1f;
        }
        Push();
        if (IsEnabled && vehicle.GetAirbourneTime() > SecondsBeforeAirAssist)
            LevelInTheAir();
    }

    public override void OnGUI() => stateMachine.OnDebugGUI();

    public override void Destroy()
    {
        Tweaker.ClearAll();
        base.Destroy();
    }

    protected override void OnSwitchedOn()
    {
        base.OnSwitchedOn();
        respawn = false;
    }

    private void Respawn()
    {
        float progress = hasFinished
            ? stateMachine.CurrentProgress
            : MathF.Min(stateMachine.CurrentProgress, racingLine.LastRespawnProgress);
        InterpolatedPoint point = racingLine.GetClosestRespawnNode(progress, lookBehind: true);
        respawnFailsafeCount =
            racingLine.GetInterpolatedPointIndex(point) == lastRespawnNode ? respawnFailsafeCount + 1 : 0;
        if (respawnFailsafeCount >= RESPAWN_FAILSAFE)
        {
            point = racingLine.GetClosestRespawnNode(progress, lookBehind: false);
            respawnFailsafeCount = 0;
        }
        lastRespawnNode = racingLine.GetInterpolatedPointIndex(point);

        var down = new Ray(point.Position + Vector3.UnitY * ProbeHeight, -Vector3.UnitY);
        Vector3 place = PhysicsWorld.Raycast(down, ProbeLength, out var ground, GameLayers.Masks.GroundingLayers)
            ? ground.Point
            : point.Position;
        vehicle.Respawn(place, point.Forward);
        tracker.MoveTo(racingLine.Path.GetDistanceToInterpolatedNode(lastRespawnNode));
        RespawnCount++;
    }

    private void LevelInTheAir()
    {
        PhysicsBody front = vehicle.axles.frontAxle!.rigidbody,
            rear = vehicle.axles.rearAxle!.rigidbody;
        float push = MathF.Sign(front.Placement.Position.Y - rear.Placement.Position.Y) * AIR_ASSIST * Clock.StepLength;
        front.AddForce(front.Placement.Up * (-push * front.Mass));
        rear.AddForce(rear.Placement.Up * (push * rear.Mass));
    }
}
