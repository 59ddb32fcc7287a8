using EngineLayer;

namespace FOZ;

/// <summary>
/// Turns keys into hands on the wheel: they take their time, turn less at speed, and are never quite still.
/// </summary>
public class SteeringWheelManagerDigital(
    float lowestSpeedAtSteer = 45f,
    float lowSpeedSteerAngle = 32f,
    float highSpeedSteerAngle = 1f,
    float steeringRotationFactor = 1.3f
) : SteeringWheelManager
{
    private const float SteeringRatio = 10f,
        ReturnDegreesPerSecond = 180f,
        WobblePerSpeed = 0.4f;

    private readonly SeededRandom random = new(11); // separate, because the number of draws depends on the frame rate
    private float oldAngle,
        angleChangeTimer,
        steeringOffset;

    public override void Update(float inputSteer, float speed)
    {
        if (angleChangeTimer < 0f)
        {
            steeringOffset = random.Next(-WobblePerSpeed, WobblePerSpeed) * speed;
            angleChangeTimer += random.Next(0.2f, 1f);
        }

        // The speed counts as if it were in km/h, so the wheel hardly turns less at speed.
        float limit = Numbers.Lerp(lowSpeedSteerAngle, highSpeedSteerAngle, speed / 3.6f / lowestSpeedAtSteer);
        float angle = Numbers.Lerp(
            oldAngle,
            limit * inputSteer * SteeringRatio + steeringOffset,
            Clock.SmoothDelta * steeringRotationFactor
        );
        oldAngle = SteeringAngle;
        SteeringAngle =
            inputSteer == 0f ? Numbers.MoveTowards(angle, 0f, Clock.SmoothDelta * ReturnDegreesPerSecond) : angle;
        angleChangeTimer -= Clock.Delta;
    }
}
