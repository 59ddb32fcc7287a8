namespace FOZ.Content.Trucks;

/// <summary>How a tyre looks. All have the same radius, so that the gearing stays right.</summary>
/// <param name="Lugs">On each side.</param>
/// <param name="Slant">Degrees.</param>
/// <param name="Thickness">Of a lug, where 1 is usual; the same goes for the bulge of the walls.</param>
/// <param name="Blocks">Each lug is cut into so many.</param>
public sealed record TyreForm(int Lugs, float Slant, float Height, float Thickness, float Bulge, int Blocks = 1);
