namespace FOZ.Content.Trucks;

/// <summary>What stands out over a wheel.</summary>
public enum FenderKind
{
    /// <summary>The flank itself, pressed outwards.</summary>
    Flare,
    /// <summary>A fat drop of its own, as lorries had them long ago.</summary>
    Pontoon,
    /// <summary>A folded sheet that one can stand on.</summary>
    Flat,
}
