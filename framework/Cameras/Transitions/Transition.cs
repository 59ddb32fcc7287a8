namespace JUXFramework;

/// <summary>
/// Moves the camera from one state to another over several frames. It keeps its own time, so use each one only once.
/// </summary>
public abstract class Transition
{
    protected Transition() { }

    /// <summary>Moves on by one frame; true once it has arrived.</summary>
    public abstract bool Update(Cameras.State start, Cameras.State end, ref Cameras.State current);
}
