using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Crumbs, furrows and clods that are too fine for wheels to feel. They are drawn near the camera and painted into the
/// ground's picture, while trucks roll over the ground without them; so they stay below the height of a tyre's lugs
/// wherever trucks drive.
/// </summary>
internal static class FineRelief
{
    private const float Track = 0.07f,
        Dirt = 0.15f,
        Turf = 0.08f,
        Berm = 0.22f; // metres

    /// <summary>
    /// Returns the height in metres over the ground that trucks feel; below 0 where wheels have pressed it down.
    /// </summary>
    /// <param name="softness">The soil's <see cref="Soil.Softness"/>.</param>
    public static float At(Vector2 place, in GroundSpot spot, float softness)
    {
        if (spot.IsCovered || spot.Patch > 0)
            return 0f;
        float crumbs = GradientNoise.Layered(place.X * 0.62f + 3f, place.Y * 0.62f, 3);
        // Torn earth has sharp crests, and level ground between them.
        float torn =
            1f - MathF.Min(MathF.Abs(GradientNoise.Layered(place.X * 0.33f, place.Y * 0.33f + 7f, 2)) * 3.4f, 1f);
        float firm = Numbers.Lerp(
            Numbers.Lerp(Track, Dirt, Numbers.Smooth((spot.Loose - 0.2f) / 0.5f)),
            Turf,
            spot.Grass
        );
        float relief = (crumbs + torn * torn * 0.45f - 0.1f) * firm;
        // Between the lines that wheels took, the earth stands up.
        float driven = (1f - spot.Loose) * (1f - spot.Grass);
        relief += driven * (0.25f - Numbers.Clamp01(spot.Worn * 1.4f)) * Track;
        relief += spot.Thrown * (0.4f + crumbs * 1.3f + torn * 0.4f) * Berm;
        return relief * softness * (1f - Numbers.Clamp01(spot.Mud * 2f));
    }
}
