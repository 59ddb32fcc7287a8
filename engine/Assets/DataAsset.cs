namespace EngineLayer;

/// <summary>
/// Values that the game reads from its packages: settings, tables, profiles. The stored fields are written as JSON; a
/// field that is missing there keeps the value from the constructor.
/// </summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>Called when all values have been read.</summary>
    protected internal virtual void OnLoaded() { }
}
