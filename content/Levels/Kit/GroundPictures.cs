/*
 * Samples a finished Ground once per pixel and turns what it finds into colours. Tint and Fields
 * return bare pixels, a row at a time, while Dirt wraps its picture in a SurfaceColorMap. The
 * results are snapshots, so shape the ground before calling; later changes to it don't show.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>The colours that lie over a ground's own: grass, straw, dung.</summary>
public static class GroundPictures
{
    public static readonly Color Mud = Color.Hex(0x302216);

    private static readonly Color packed = Color.Hex(0x6E5239), loose = Color.Hex(0x94765A), turf = Color.Hex(0x565A2C);

    // They multiply the colour of earth, which is why green is nearly all of it.
    private static readonly Color lush = new(0.55f, 0.78f, 0.55f), dry = new(0.82f, 0.9f, 0.7f);

    public static Color32[] Tint(Ground ground, int size)
    {
        var pixels = new Color32[size * size];
        // Rows run in parallel without a lock because each writes only its own stretch of pixels.
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                // Takes the pixel's middle, with the ground centred on the origin: 768 pixels over
                // 1536 m put pixel 0 at -767 m.
                Vector2 place = new Vector2((x + 0.5f) / size - 0.5f, (y + 0.5f) / size - 0.5f) * ground.Size;
                var spot = ground.At(place);
                float clumps = GradientNoise.Layered(place.X * 0.9f, place.Y * 0.9f, 3), wide = GradientNoise.Layered(place.X * 0.05f + 7f, place.Y * 0.05f, 3);
                // Without clumps the cover starts at Grass 1/3 and is full at 2/3; the noise
                // shifts both limits, which frays the edges of the grass.
                float cover = Numbers.Smooth((spot.Grass * 1.5f - 0.5f + clumps * 0.9f) / 0.5f);
                Color grass = Color.Lerp(lush, dry, 0.55f + wide * 1.3f + clumps * 0.4f);
                pixels[y * size + x] = Color.Lerp(Color.White, grass, cover);
            }
        });
        return pixels;
    }

    /// <summary>What wheels throw up, place by place.</summary>
    public static SurfaceColorMap Dirt(Ground ground)
    {
        const float Apart = 4f; // metres
        int size = (int)ground.Size;
        var picture = new Texture(size, size, mipmaps: false);
        for (int i = 0; i < size * size; i++)
        {
            // One pixel stands for one metre; the half puts samples at pixel centres, so a size of
            // 192 starts at -95.5.
            var spot = ground.At(new Vector2(i % size, i / size) - new Vector2(size / 2f - 0.5f));
            // Mud is mixed in last and so hides turf and dirt; its factor reaches 1 at Mud 2/3.
            picture.Pixels[i] = Color.Lerp(Color.Lerp(Color.Lerp(packed, loose, spot.Loose), turf, spot.Grass), Mud, spot.Mud * 1.5f);
        }
        return SurfaceColorMap.Create(picture, new Bounds(Vector3.Zero, new Vector3(ground.Size)), Apart);
    }

    /// <summary>Fields as one sees them from the farm: stubble, wheat, meadow, ploughed earth, each with its rows.</summary>
    public static Color32[] Fields(Ground ground, int size, Func<Vector2, int> fieldAt, Func<Vector2, bool> isHedge)
    {
        Color[] crops = [new(0.98f, 0.97f, 0.74f), new(0.66f, 0.84f, 0.6f), new(0.98f, 0.93f, 0.72f), new(0.78f, 0.9f, 0.64f), new(0.74f, 0.7f, 0.68f)];
        var pixels = new Color32[size * size];
        // Both callbacks run on several threads at once, so they must not change shared state.
        Parallel.For(0, size, y =>
        {
            for (int x = 0; x < size; x++)
            {
                Vector2 place = new Vector2((x + 0.5f) / size - 0.5f, (y + 0.5f) / size - 0.5f) * ground.Size;
                int field = fieldAt(place);
                // The second remainder keeps negative field numbers in range: -1 gives -1, then 4,
                // the last crop.
                Color crop = crops[(field % crops.Length + crops.Length) % crops.Length];
                Vector2 rows = GroundPath.Direction(field * 37f);
                // The sine repeats about every 9 m along the field's direction, so the rows lie
                // across it.
                float row = 0.5f + 0.5f * MathF.Sin(Vector2.Dot(place, rows) * 0.7f), cloud = GradientNoise.Layered(place.X * 0.02f, place.Y * 0.02f, 4);
                crop *= 0.9f + cloud * 0.35f + row * 0.07f;
                pixels[y * size + x] = isHedge(place) ? lush * 0.7f : crop;
            }
        });
        return pixels;
    }
}
