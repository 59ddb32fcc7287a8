namespace FOZ.Content.Trucks;

/// <summary>Headlamps. Pods stand on the fenders, the others sit beside the grill.</summary>
public enum LampKind
{
    Round,
    Twin,
    Square,
    Slit,
    Pod,
}
