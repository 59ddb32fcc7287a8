using EngineLayer;

namespace JUXFramework;

/// <summary>The root of a level or garage, with the effects that are to look different there.</summary>
public class BaseScene : Entity
{
    [Stored] protected EffectProfile? postProcessingOverrides;

    public EffectProfile? PostProcessingOverrides => postProcessingOverrides;
}
