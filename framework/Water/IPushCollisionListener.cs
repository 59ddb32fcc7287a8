using EngineLayer;

namespace JUXFramework;

/// <summary>Is told of one exit for each entry.</summary>
public interface IPushCollisionListener
{
    void OnPushEnter(IPushCollider sender, Water water, PhysicsBody body);
    void OnPushExit(IPushCollider sender);
}
