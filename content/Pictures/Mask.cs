using System;
using System.Threading.Tasks;
using EngineLayer;
using SkiaSharp;

namespace FOZ.Content.Pictures;

/// <summary>
/// Tells where a layer of a picture shows, and how much: one number for each pixel, usually 0..1, row 0 at the bottom.
/// Masks are put together like formulas; all methods give a new one.
/// </summary>
public sealed class Mask(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public float[] Values { get; } = new float[width * height];

    public float this[int x, int y] => Values[y * Width + x];

    /// <summary>Computes each pixel by a rule, several rows at the same time.</summary>
    public static Mask From(int width, int height, Func<int, int, float> rule)
    {
        var mask = new Mask(width, height);
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
                mask.Values[y * width + x] = rule(x, y);
        });
        return mask;
    }

    /// <summary>Clouds from several layers of noise, around 0.5. The picture repeats without a seam.</summary>
    /// <param name="cellsAcross">Clouds of the coarsest layer from left to right.</param>
    /// <param name="cellsUp">
    /// Clouds of the coarsest layer from bottom to top; few one way and many the other give a grain.
    /// </param>
    public static Mask Noise(
        int width,
        int height,
        int cellsAcross,
        int cellsUp,
        int layers = 4,
        uint seed = 1,
        float gain = 0.5f
    ) => From(width, height, (x, y) =>
        {
            float sum = 0f,
                strength = 1f,
                total = 0f;
            for (int layer = 0; layer < layers; layer++)
            {
                int across = cellsAcross << layer,
                    up = cellsUp << layer;
                sum +=
                    TileNoise.Sample(
                        (x + 0.5f) / width * across,
                        (y + 0.5f) / height * up,
                        across,
                        up,
                        seed + (uint)layer * 101
                    ) * strength;
                total += strength;
                strength *= gain;
            }
            return 0.5f + sum / total * 0.75f;
        });

    /// <summary>
    /// Distance to the nearest of scattered points: 0 at the points, 1 far from them. For pebbles, cells, cracks.
    /// </summary>
    public static Mask Cells(int width, int height, int cellsAcross, int cellsUp, uint seed = 1) =>
        From(width, height, (x, y) =>
            TileNoise.Cell((x + 0.5f) / width * cellsAcross, (y + 0.5f) / height * cellsUp, cellsAcross, cellsUp, seed)
        );

    /// <summary>
    /// A mask drawn as vectors, white on black. The canvas measures the whole picture, with y downwards.
    /// </summary>
    public static Mask Drawn(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Gray8, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Black);
            draw(canvas);
        }
        byte[] bytes = bitmap.Bytes;
        int stride = bitmap.RowBytes;
        return From(width, height, (x, y) => bytes[(height - 1 - y) * stride + x] / 255f);
    }

    /// <summary>
    /// Fine lines as sand, keys and boots leave them, mostly along the picture's length. They wrap round its edges.
    /// </summary>
    /// <param name="length">The length of the longest line, as a share of the width.</param>
    public static Mask Scratches(int width, int height, int count, float length, uint seed = 1, float slant = 0.15f)
    {
        var random = new SeededRandom(seed);
        return Drawn(width, height, canvas =>
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                IsStroke = true,
                BlendMode = SKBlendMode.Plus,
            };
            for (int i = 0; i < count; i++)
            {
                float x = random.NextFloat() * width,
                    y = random.NextFloat() * height,
                    reach = length * width * (0.2f + 0.8f * random.NextFloat());
                float rise = reach * random.Next(-slant, slant),
                    bend = reach * random.Next(-0.05f, 0.05f);
                paint.StrokeWidth = random.Next(0.5f, 1.4f);
                byte light = (byte)random.Next(40, 220);
                paint.Color = new SKColor(light, light, light);
                for (int side = -1; side <= 1; side++)
                for (int up = -1; up <= 1; up++)
                {
                    using var builder = new SKPathBuilder();
                    builder.MoveTo(x + side * width, y + up * height);
                    builder.QuadTo(
                        x + side * width + reach / 2f,
                        y + up * height + bend,
                        x + side * width + reach,
                        y + up * height + rise
                    );
                    using var path = builder.Detach();
                    canvas.DrawPath(path, paint);
                }
            }
        });
    }

    public Mask With(Func<float, float> change) => From(Width, Height, (x, y) => change(this[x, y]));

    public Mask With(Mask other, Func<float, float, float> join) =>
        From(Width, Height, (x, y) => join(this[x, y], other[x, y]));

    public static Mask operator *(Mask a, Mask b) => a.With(b, (x, y) => x * y);

    public static Mask operator *(Mask a, float b) => a.With(x => x * b);

    public static Mask operator +(Mask a, Mask b) => a.With(b, (x, y) => x + y);

    public static Mask operator !(Mask a) => a.With(x => 1f - x);

    /// <summary>0 up to <paramref name="from"/>, 1 from <paramref name="to"/> on, soft between: turns clouds into patches with
    /// an edge.</summary>
    public Mask Edge(float from, float to) => With(value => Numbers.Smooth((value - from) / (to - from)));

    /// <summary>
    /// The mean of the square around each pixel, twice over, which looks round. The picture's edges meet.
    /// </summary>
    public Mask Blurred(int radius)
    {
        var result = this;
        for (int pass = 0; pass < 2; pass++)
            result = result.Smeared(radius, along: true).Smeared(radius, along: false);
        return result;
    }

    private Mask Smeared(int radius, bool along)
    {
        var result = new Mask(Width, Height);
        int lines = along ? Height : Width,
            length = along ? Width : Height,
            step = along ? 1 : Width,
            lineStep = along ? Width : 1;
        Parallel.For(0, lines, line =>
        {
            int start = line * lineStep;
            float sum = 0f;
            for (int i = -radius; i <= radius; i++)
                sum += Values[start + (i % length + length) % length * step];
            for (int i = 0; i < length; i++)
            {
                result.Values[start + i * step] = sum / (radius * 2 + 1);
                sum +=
                    Values[start + (i + radius + 1) % length * step]
                    - Values[start + ((i - radius) % length + length) % length * step];
            }
        });
        return result;
    }
}
