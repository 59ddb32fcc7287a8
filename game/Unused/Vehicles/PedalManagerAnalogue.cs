namespace FOZ;

/// <summary>Shows the input as it is.</summary>
public class PedalManagerAnalogue : PedalManager
{
    public override void Update(float accel, float brake)
    {
        base.Update(accel, brake);
        (currentThrottle, currentBrake) = (accel, brake);
    }
}
