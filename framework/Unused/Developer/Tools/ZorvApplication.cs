using EngineLayer;

namespace JUXFramework;

/// <summary>Empty assets, by which a tool can name the main code or the plugins as what is to be imported again.</summary>
public static class ZorvApplication
{
    public sealed class ReimportTargetMain : DataAsset;

    public sealed class ReimportTargetPlugins : DataAsset;
}
