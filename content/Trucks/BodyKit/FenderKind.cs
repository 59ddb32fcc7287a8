namespace FOZ.Content.Trucks;

/// <summary>The form of what stands out over a wheel.</summary>
public enum FenderKind
{
    /// <summary>The flank itself, pressed outwards.</summary>
    Flare,

    /// <summary>A fat drop-shaped fender, as lorries had them long ago.</summary>
    Pontoon,

    /// <summary>A folded sheet that one can stand on.</summary>
    Flat,
}
