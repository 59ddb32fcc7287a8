using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Drives a vehicle: reads the pedals and the steering in every physics step and hands them over. Each derived class
/// adds devices to drive with. While it is switched off, it holds the vehicle with the handbrake.
/// </summary>
public abstract partial class VehicleController : Controller, Stat.IInputController
{
    // How fast the steering follows: towards the same side, and back through the middle.
    private const float SLOW_STEERING_DELTA = 2f,
        FAST_STEERING_DELTA = 5f;

    // The factors on these speeds at the lowest and at the highest sensitivity.
    private const float MIN_STEERING_RANGE = 0.05f,
        MAX_STEERING_RANGE = 0.55f;

    protected readonly VehicleControllerActionSet actionSet;
    protected readonly IVehicleTarget vehicleTarget;
    protected readonly IRespawnTarget respawnTarget;
    protected readonly ISettings settings;
    protected float steering,
        accelerator,
        brake,
        clutch,
        handbrake = 1f;
    protected bool respawn;
    private float acceleratorPrevious,
        brakePrevious,
        lastRespawnTime;
    private bool respawnPrevious,
        initialAccelerator,
        isRunOver,
        isThrottleSpent;

    /// <summary>Whether enough game time has passed since the last respawn.</summary>
    public bool CanRespawn => Clock.Time - lastRespawnTime > respawnTarget.RespawnTimeout;

    protected VehicleController(
        bool enabled,
        IVehicleTarget vehicleTarget,
        IRespawnTarget respawnTarget,
        ISettings settings
    )
        : base(enabled)
    {
        actionSet = Own(new VehicleControllerActionSet());
        this.vehicleTarget = vehicleTarget;
        this.respawnTarget = respawnTarget;
        this.settings = settings;
    }

    protected VehicleController(bool enabled, IVehicleTarget vehicleTarget, IRespawnTarget respawnTarget)
        : this(enabled, vehicleTarget, respawnTarget, new DefaultVehicleControlSettings()) { }

    protected VehicleController(bool enabled, ITarget target, ISettings settings)
        : this(enabled, target, target, settings) { }

    protected VehicleController(bool enabled, ITarget target)
        : this(enabled, target, new DefaultVehicleControlSettings()) { }

    public override void FixedUpdate()
    {
        if (IsEnabled)
        {
            acceleratorPrevious = accelerator;
            brakePrevious = brake;
            respawnPrevious = respawn;
            steering = CalculateSteering();
            accelerator = CalculateAcceleration();
            isThrottleSpent &= accelerator > 0f;
            if (isThrottleSpent)
                accelerator = 0f;
            brake = CalculateBraking();
            clutch = CalculateClutch();
            // A vehicle that was held stays held until its driver wants to move.
            if (!initialAccelerator || accelerator != 0f || brake != 0f)
            {
                handbrake = isRunOver && accelerator == 0f && brake == 0f ? 1f : CalculateHandBraking();
                initialAccelerator = false;
            }
            respawn = actionSet.Respawn.WasPressed;
            if (respawn && CanRespawn)
            {
                lastRespawnTime = Clock.Time;
                respawnTarget.Respawn();
            }
        }
        else
        {
            accelerator = 0f;
            brake = 0f;
            handbrake = 1f;
            initialAccelerator = true;
        }
        Push();
    }

    /// <summary>
    /// From now on the handbrake is on while the driver presses no pedal. A throttle that is still held doesn't count
    /// until it is pressed anew.
    /// </summary>
    public void EndRun() => isRunOver = isThrottleSpent = true;

    /// <summary>Switches the controller on or off without resetting the steering, for a pause.</summary>
    public void ForceEnabled(bool enabled) => StoreEnabled(enabled);

    public void ResetAllInput()
    {
        steering = 0f;
        accelerator = 0f;
        brake = 0f;
        clutch = 0f;
        handbrake = 1f;
        if (vehicleTarget is not null)
            Push(); // there is none yet while the controller is being made
    }

    public virtual bool GetDidAccelerate() => acceleratorPrevious == 0f && accelerator > 0f;

    public virtual bool GetDidBrake() => brakePrevious == 0f && brake > 0f;

    public virtual bool GetDidReset() => respawn && !respawnPrevious;

    protected virtual float CalculateSteering() => GetSensitiveSteering(1f);

    protected virtual float CalculateAcceleration() => actionSet.Accelerate.Value;

    protected virtual float CalculateBraking() => actionSet.Brake.Value;

    protected virtual float CalculateHandBraking() => actionSet.Handbrake.Value;

    protected virtual float CalculateClutch() => actionSet.Clutch.Value;

    /// <summary>Where the steering gets to in one step on its way from one value to another.</summary>
    /// <param name="lastValue">For overrides; it has no effect here.</param>
    protected virtual float SensitiveSteeringValue(float steer, float value, float lastValue)
    {
        float delta = Math.Sign(steer) == Math.Sign(value) ? SLOW_STEERING_DELTA : FAST_STEERING_DELTA;
        float range = MIN_STEERING_RANGE + (MAX_STEERING_RANGE - MIN_STEERING_RANGE) * settings.SteeringSensitivity;
        return Numbers.MoveTowards(steer, value, Clock.Delta * delta * range);
    }

    /// <summary>Follows the input at some multiple of the usual rate, and never past it.</summary>
    protected float GetSensitiveSteering(float multiplier)
    {
        float value = actionSet.SteerAxis.Value;
        float change = SensitiveSteeringValue(steering, value, actionSet.SteerAxis.LastValue) - steering;
        float candidate = steering + change * multiplier;
        return change >= 0f ? Numbers.Clamp(candidate, steering, value) : Numbers.Clamp(candidate, value, steering);
    }

    protected override void OnSwitchedOn() => ResetAllInput();

    protected override void OnSwitchedOff() => ResetAllInput();

    protected void Push()
    {
        vehicleTarget.Accelerator = accelerator;
        vehicleTarget.Brake = brake;
        vehicleTarget.Steering = steering;
        vehicleTarget.Clutch = clutch;
        vehicleTarget.Handbrake = handbrake;
    }
}
