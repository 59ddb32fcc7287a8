namespace FOZ;

/// <summary>Shows the input as it is.</summary>
public class SteeringWheelManagerAnalogue(float maxSteerAngle) : SteeringWheelManager
{
    public override void Update(float inputSteer, float speed) => SteeringAngle = maxSteerAngle * inputSteer;
}
