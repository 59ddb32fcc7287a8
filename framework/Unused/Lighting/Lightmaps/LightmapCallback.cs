using EngineLayer;

namespace JUXFramework;

/// <summary>Called by a tool that bakes lightmaps.</summary>
public class LightmapCallback : Component
{
    public virtual void OnLightmappingStarted() { }

    public virtual void OnLightmappingCompleted() { }
}
