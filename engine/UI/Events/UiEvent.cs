namespace EngineLayer;

/// <summary>Something that happened to a screen element.</summary>
public class UiEvent
{
    /// <summary>A handler has dealt with it, and nobody else should.</summary>
    public bool Used { get; private set; }

    public void Use() => Used = true;

    internal void Renew() => Used = false;
}
