using EngineLayer;

namespace JUXFramework;

/// <summary>Empty assets with which a tool can mark the main code or the plugins to be imported again.</summary>
public static class ZorvApplication
{
    public sealed class ReimportTargetMain : DataAsset;

    public sealed class ReimportTargetPlugins : DataAsset;
}
