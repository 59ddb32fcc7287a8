using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The land around the farm: fields, then hills. Nobody drives there, so it is coarse.</summary>
public static class HomesteadFields
{
    private const float LevelUpTo = 90f; // the yard's own ground joins on at its border

    public static Ground Make()
    {
        return new Ground(256, 1280f).All((Vector2 place, ref GroundSpot spot) =>
        {
            float distance = place.Length(), hills = Landforms.Soft((distance - LevelUpTo) / 420f), far = Landforms.Soft((distance - 260f) / 380f);
            float rolling = GradientNoise.Layered(place.X * 0.006f, place.Y * 0.006f + 3f, 3);
            spot.Height = hills * (5f + rolling * 16f) + far * (30f + GradientNoise.Layered(place.X * 0.0032f + 5f, place.Y * 0.0032f, 3) * 60f);
            // A pit where the yard goes: its edge makes the triangles end exactly at the border.
            if (MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) < HomesteadGround.Size / 2f - 1f) spot.Height = -5f;
            spot.Grass = 1f;
            spot.Loose = 0.6f;
        });
    }
}
