/*
 * Computes square pictures of factors that multiply a ground's own colour, so white leaves it as
 * it is. Tint takes its colours from what the ground says of each spot, Fields from a field number
 * that the caller supplies. Both turn a pixel into a place around the ground's middle and fill the
 * rows in parallel, so the two functions given to Fields must bear being called from several
 * threads at once.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>The colours that lie over a ground's own: grass, straw, dung.</summary>
public static class GroundPictures
{
    // They multiply the colour of earth, which is why green is nearly all of it.
    private static readonly Color lush = new(0.66f, 0.83f, 0.60f), dry = new(0.92f, 0.96f, 0.78f);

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
                // With clumps at 0 the inner value is 0 at Grass 1/3 and 1 at Grass 2/3; the
                // clumps shift that border, so it frays.
                float cover = Numbers.Smooth((spot.Grass * 1.5f - 0.5f + clumps * 0.9f) / 0.5f);
                Color grass = Color.Lerp(lush, dry, 0.55f + wide * 1.3f + clumps * 0.4f);
                pixels[y * size + x] = Color.Lerp(Color.White, grass, cover);
            }
        });
        return pixels;
    }

    /// <summary>Fields as one sees them from the farm: stubble, wheat, meadow, ploughed earth, each with its rows.</summary>
    public static Color32[] Fields(Ground ground, int size, Func<Vector2, int> fieldAt, Func<Vector2, bool> isHedge)
    {
        Color[] crops = [new(0.98f, 0.97f, 0.74f), new(0.66f, 0.84f, 0.6f), new(0.98f, 0.93f, 0.72f), new(0.78f, 0.9f, 0.64f), new(0.74f, 0.7f, 0.68f)];
        var pixels = new Color32[size * size];
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                Vector2 place = new Vector2((x + 0.5f) / size - 0.5f, (y + 0.5f) / size - 0.5f) * ground.Size;
                int field = fieldAt(place);
                // A remainder keeps its sign in C#, so a field of -1 becomes -1 + 5 = 4 here
                // instead of an index below 0.
                Color crop = crops[(field % crops.Length + crops.Length) % crops.Length];
                Vector2 rows = GroundPath.Direction(field * 37f);
                float row = 0.5f + 0.5f * MathF.Sin(Vector2.Dot(place, rows) * 0.7f), cloud = GradientNoise.Layered(place.X * 0.02f, place.Y * 0.02f, 4);
                crop *= 0.9f + cloud * 0.35f + row * 0.07f;
                pixels[y * size + x] = isHedge(place) ? lush * 0.7f : crop;
            }
        });
        return pixels;
    }
}
