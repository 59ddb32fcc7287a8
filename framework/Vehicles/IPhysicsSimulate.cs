namespace JUXFramework;

/// <summary>Takes part in physics steps that are made by hand; see <see cref="PhysicsSimulator"/>.</summary>
public interface IPhysicsSimulate
{
    void SimulateFixedUpdate();
}
