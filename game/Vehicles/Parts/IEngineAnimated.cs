namespace FOZ;

/// <summary>A part that moves with the engine.</summary>
public interface IEngineAnimated
{
    /// <param name="rpm">0 to 1 of what the engine can do; so is the torque.</param>
    void SetEngineInfo(float rpm, float torque, int gearChangeDelta);
}
