namespace FOZ;

/// <summary>Animates the steering wheel in the cab. It has no effect on the driving.</summary>
public abstract class SteeringWheelManager
{
    /// <summary>Degrees, positive to the right.</summary>
    public float SteeringAngle { get; set; }

    /// <param name="inputSteer">-1 to 1.</param>
    /// <param name="speed">Metres a second.</param>
    public abstract void Update(float inputSteer, float speed);
}
