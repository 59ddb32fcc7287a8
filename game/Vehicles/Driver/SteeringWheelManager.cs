namespace FOZ;

/// <summary>How far the wheel in the cab is seen to be turned. It has no say in the driving.</summary>
public abstract class SteeringWheelManager
{
    /// <summary>Degrees, positive to the right.</summary>
    public float SteeringAngle { get; set; }

    /// <param name="inputSteer">-1 to 1.</param>
    /// <param name="speed">Metres a second.</param>
    public abstract void Update(float inputSteer, float speed);
}
