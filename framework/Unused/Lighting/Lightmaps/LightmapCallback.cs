using EngineLayer;

namespace JUXFramework;

/// <summary>Is told by a tool that bakes light into pictures.</summary>
public class LightmapCallback : Component
{
    public virtual void OnLightmappingStarted() { }
    public virtual void OnLightmappingCompleted() { }
}
