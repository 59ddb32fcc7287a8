namespace EngineLayer;

/// <summary>Maps one source of a device to one of its controls.</summary>
public sealed class ControlMapping
{
    /// <summary>The control's name on the device itself.</summary>
    public string Handle { get; init; } = "";

    public InputControl Target { get; init; }
    public required IControlSource Source { get; init; }

    /// <summary>The part of the source's range that counts. It may run backwards.</summary>
    public (float From, float To) SourceRange { get; init; } = (0f, 1f);
    public (float From, float To) TargetRange { get; init; } = (0f, 1f);

    /// <summary>
    /// Whether 0 is ignored until the source first moves. A pedal reads 0 until then, which would count as half
    /// pressed.
    /// </summary>
    public bool IgnoreInitialZero { get; init; }
}
