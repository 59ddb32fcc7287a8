using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The colours that lie over a ground's own: grass, straw, dung.</summary>
public static class GroundPictures
{
    // They multiply the colour of earth, which is why green is nearly all of it.
    private static readonly Color lush = new(0.60f, 0.93f, 0.50f), dry = new(0.98f, 1f, 0.66f);

    public static Color32[] Tint(Ground ground, int size)
    {
        var pixels = new Color32[size * size];
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                Vector2 place = new Vector2((x + 0.5f) / size - 0.5f, (y + 0.5f) / size - 0.5f) * ground.Size;
                var spot = ground.At(place);
                float clumps = GradientNoise.Layered(place.X * 0.9f, place.Y * 0.9f, 3), wide = GradientNoise.Layered(place.X * 0.05f + 7f, place.Y * 0.05f, 3);
                float cover = Landforms.Soft((spot.Grass * 1.5f - 0.5f + clumps * 0.9f) / 0.5f);
                Color grass = Color.Lerp(lush, dry, 0.55f + wide * 1.3f + clumps * 0.4f);
                pixels[y * size + x] = Color.Lerp(Color.White, grass, cover);
            }
        });
        return pixels;
    }
}
