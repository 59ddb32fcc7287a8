using EngineLayer;

namespace JUXFramework;

/// <summary>Couples the engine to the wheels, as hard as its position and capacity allow.</summary>
public sealed class Clutch
{
    public float maxTorque; // newton metres when fully closed
    public float speedDiff;
    private float clutch_position = 1f; // 0 open .. 1 closed
    private float impulseLimit;

    public void SetClutchPosition(float value) => clutch_position = value;

    public float GetClutchPosition() => clutch_position;

    /// <summary>
    /// The impulse that makes both sides equally fast by the end of the step, within what the clutch can hold.
    /// </summary>
    public float GetDragImpulse(
        float engine_speed,
        float drive_speed,
        float engineInertia,
        float totalRotationalInertia,
        float ratio,
        float wheelImpulse,
        float engineTorqueImpulse
    )
    {
        speedDiff = engine_speed - drive_speed;
        float driveInertia = totalRotationalInertia / (ratio * ratio); // as the engine feels it
        float impulse =
            (
                engineInertia * driveInertia * speedDiff
                + driveInertia * engineTorqueImpulse
                - engineInertia * wheelImpulse / ratio
            ) / (engineInertia + driveInertia);
        impulseLimit = clutch_position * maxTorque * Clock.StepLength;
        return Numbers.Clamp(impulse, -impulseLimit, impulseLimit);
    }
}
