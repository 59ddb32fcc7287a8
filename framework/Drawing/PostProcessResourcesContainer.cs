using EngineLayer;

namespace JUXFramework;

/// <summary>The effects that the game's cameras have where no volume of the scene says otherwise.</summary>
public class PostProcessResourcesContainer : DataAsset
{
    public const string Path = "Post Process Resources Container";

    [Stored] private EffectProfile postProcessResources = new();

    public EffectProfile PostProcessResources => postProcessResources;
}
