namespace EngineLayer;

/// <summary>Leads one source of a device to one of its controls.</summary>
public sealed class ControlMapping
{
    /// <summary>What the device itself calls it.</summary>
    public string Handle { get; init; } = "";

    public InputControl Target { get; init; }
    public required IControlSource Source { get; init; }

    /// <summary>The part of the source's way that counts; it may run backwards.</summary>
    public (float From, float To) SourceRange { get; init; } = (0f, 1f);
    public (float From, float To) TargetRange { get; init; } = (0f, 1f);

    /// <summary>A pedal reads 0 until it is first moved, which would count as half pressed.</summary>
    public bool IgnoreInitialZero { get; init; }
}
