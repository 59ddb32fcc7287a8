using EngineLayer;

namespace FOZ;

/// <summary>Keeps the body on its object where it was put until something touches it.</summary>
public class SleepOnAwake : Component
{
    protected override void OnCreated() => GetComponent<PhysicsBody>()?.Sleep();

    // In a tree that wakes as a whole, the body enters the world only after all have been created.
    protected override void OnStarted() => OnCreated();
}
