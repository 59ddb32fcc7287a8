using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The land around the farm: fields, then hills. Nobody drives there, so it is coarse.</summary>
public static class HomesteadFields
{
    private const float LevelUpTo = 90f; // the yard's own ground joins on at its border

    /// <summary>Fields are bounded by crooked lines of trees.</summary>
    public static bool IsHedge(Vector2 place)
    {
        var (across, along) = Cell(place);
        return MathF.Min(Numbers.Repeat(across, 1f), Numbers.Repeat(along, 1f)) < 0.035f;
    }

    /// <summary>The number of the field at a place, from which its crop follows.</summary>
    public static int FieldAt(Vector2 place)
    {
        var (across, along) = Cell(place);
        return (int)MathF.Floor(across) * 7 + (int)MathF.Floor(along) * 3;
    }

    private static (float, float) Cell(Vector2 place)
    {
        float bend = GradientNoise.Layered(place.X * 0.004f, place.Y * 0.004f + 2f, 2) * 50f;
        return ((place.X * 0.94f + place.Y * 0.34f + bend) / 150f + 0.4f, (place.Y * 0.94f - place.X * 0.34f - bend) / 110f + 0.3f);
    }

    public static Ground Make()
    {
        return new Ground(256, 1280f).All((Vector2 place, ref GroundSpot spot) =>
        {
            float distance = place.Length(), hills = Numbers.Smooth((distance - LevelUpTo) / 420f), far = Numbers.Smooth((distance - 260f) / 380f);
            float rolling = GradientNoise.Layered(place.X * 0.006f, place.Y * 0.006f + 3f, 3);
            spot.Height = hills * (5f + rolling * 16f) + far * (30f + GradientNoise.Layered(place.X * 0.0032f + 5f, place.Y * 0.0032f, 3) * 60f);
            // A pit where the yard goes: its edge makes the triangles end exactly at the border.
            if (MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) < HomesteadGround.Size / 2f - 1f) spot.Height = -5f;
            spot.Grass = 1f;
            spot.Loose = 0.6f;
        });
    }
}
