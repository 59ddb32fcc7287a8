namespace EngineLayer;

/// <summary>A shape that can be hit.</summary>
public abstract class Collider : Component;
