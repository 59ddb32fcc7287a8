namespace FOZ;

public abstract partial class Stat
{
    /// <summary>What the driving statistics count. Each is true in the step in which the pedal or button goes down.</summary>
    public interface IInputController
    {
        bool GetDidAccelerate();
        bool GetDidBrake();
        bool GetDidReset();
    }
}
