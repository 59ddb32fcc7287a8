using EngineLayer;

namespace JUXFramework;

/// <summary>The effects of the game's cameras where no volume in the scene overrides them.</summary>
public class PostProcessResourcesContainer : DataAsset
{
    public const string Path = "Post Process Resources Container";

    [Stored]
    private EffectProfile postProcessResources = new();

    public EffectProfile PostProcessResources => postProcessResources;
}
