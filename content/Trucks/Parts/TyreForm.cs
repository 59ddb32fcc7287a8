namespace FOZ.Content.Trucks;

/// <summary>How a tyre looks. All have the same radius, so that the gearing stays right.</summary>
/// <param name="Lugs">The number of lugs on each side.</param>
/// <param name="Slant">The slant of the lugs, in degrees.</param>
/// <param name="Thickness">The thickness of a lug, where 1 is usual; the same goes for the bulge of the walls.</param>
/// <param name="Blocks">The number of blocks that each lug is cut into.</param>
public sealed record TyreForm(int Lugs, float Slant, float Height, float Thickness, float Bulge, int Blocks = 1);
