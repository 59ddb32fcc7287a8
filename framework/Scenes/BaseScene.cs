using EngineLayer;

namespace JUXFramework;

/// <summary>The root of a level or garage, with the camera effects that differ there.</summary>
public class BaseScene : Entity
{
    [Stored]
    protected EffectProfile? postProcessingOverrides;

    public EffectProfile? PostProcessingOverrides => postProcessingOverrides;
}
