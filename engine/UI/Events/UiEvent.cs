namespace EngineLayer;

/// <summary>Something that happened to a screen element.</summary>
public class UiEvent
{
    /// <summary>Whether a handler has dealt with the event, so that no other one should.</summary>
    public bool Used { get; private set; }

    public void Use() => Used = true;

    internal void Renew() => Used = false;
}
