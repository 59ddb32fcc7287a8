namespace FOZ;

/// <summary>A part that moves with the engine.</summary>
public interface IEngineAnimated
{
    /// <param name="rpm">The revs as a share of what the engine can do, 0 to 1. So is the torque.</param>
    void SetEngineInfo(float rpm, float torque, int gearChangeDelta);
}
