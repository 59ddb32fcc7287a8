namespace EngineLayer;

/// <summary>
/// Values that the game reads from its packages: settings, tables, profiles. The stored fields are written as JSON, and absent
/// ones keep what the constructor gave them.
/// </summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>All values have been read.</summary>
    protected internal virtual void OnLoaded() { }
}
