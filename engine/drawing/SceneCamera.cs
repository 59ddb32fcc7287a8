namespace EngineLayer;

/// <summary>A view into the world.</summary>
public sealed class SceneCamera : Component;
