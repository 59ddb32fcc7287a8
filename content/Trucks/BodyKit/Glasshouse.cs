namespace FOZ.Content.Trucks;

/// <summary>
/// A part with a roof that stands on the flanks: the top of a cab, a canopy, the box of a van. In metres.
/// </summary>
/// <param name="Back">Where it meets the flanks at the back; <paramref name="Front"/> says the same of the front.</param>
public sealed record Glasshouse(float Back, float Front, float RoofBack, float RoofFront, float Height)
{
    /// <summary>The end of a side window that reaches to the corner.</summary>
    public const float Corner = 9f;

    /// <summary>The name of a canopy in the shop.</summary>
    public string Name { get; init; } = "";
    public float RoofHalfWidth { get; init; } = 0.83f;

    /// <summary>
    /// Radii: of the upright corners, and of the roof's edge. Two that join have next to none at that end.
    /// </summary>
    public float FrontCorner { get; init; } = 0.1f;
    public float BackCorner { get; init; } = 0.1f;
    public float Rounding { get; init; } = 0.09f;

    /// <summary>How far the middle of the roof rises, and the middle of the windscreen stands out.</summary>
    public float Crown { get; init; } = 0.05f;
    public float Bow { get; init; }

    /// <summary>The side windows, from back to front.</summary>
    public (float Back, float Front)[] SideWindows { get; init; } = [];

    /// <summary>Shares of the wall's height between which there is glass.</summary>
    public (float Low, float High) Glazing { get; init; } = (0.08f, 0.96f);
    public bool HasWindscreen { get; init; }
    public bool HasBackWindow { get; init; } = true;
    public Trim[] Trim { get; init; } = [];
}
