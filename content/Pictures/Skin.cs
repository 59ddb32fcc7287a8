using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Pictures;

/// <summary>
/// A surface built up in layers. Colour, gloss, metal and height change together, so that a scratch is bright, deep and
/// dull at the same place in every picture made from it.
/// </summary>
public sealed class Skin
{
    private readonly Vector4[] colors; // in sRGB, as painters mix them; w is the share of paint
    private readonly Vector2[] finish; // gloss, metal
    private readonly float[] heights,
        openness;

    public Skin(int width, int height, Substance ground)
    {
        (Width, Height) = (width, height);
        colors = new Vector4[width * height];
        finish = new Vector2[width * height];
        heights = new float[width * height];
        openness = new float[width * height];
        Array.Fill(colors, new Vector4(ground.Color.r, ground.Color.g, ground.Color.b, ground.Painted));
        Array.Fill(finish, new Vector2(ground.Gloss, ground.Metal));
        Array.Fill(openness, 1f);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Puts a layer on top.</summary>
    /// <param name="thickness">The thickness in pixels; negative for what is cut into the surface.</param>
    public Skin Lay(Substance substance, Mask where, float thickness = 0f)
    {
        var color = new Vector4(substance.Color.r, substance.Color.g, substance.Color.b, substance.Painted);
        var gloss = new Vector2(substance.Gloss, substance.Metal);
        return Each(where, (i, share) =>
        {
            share = Numbers.Clamp01(share);
            colors[i] = Vector4.Lerp(colors[i], color, share);
            finish[i] = Vector2.Lerp(finish[i], gloss, share);
            heights[i] += thickness * share;
        });
    }

    /// <summary>Lifts or sinks the surface without changing what it is.</summary>
    public Skin Raise(Mask where, float pixels) => Each(where, (i, share) => heights[i] += share * pixels);

    /// <summary>Makes the colour lighter where the mask is above a half, darker where it is below.</summary>
    public Skin Shade(Mask how, float strength) => Each(how, (i, value) =>
        {
            float factor = 1f + (value - 0.5f) * 2f * strength;
            colors[i] = new Vector4(colors[i].X * factor, colors[i].Y * factor, colors[i].Z * factor, colors[i].W);
        });

    /// <summary>Makes the surface glossier where the mask is above a half, duller where it is below.</summary>
    public Skin Polish(Mask how, float strength) =>
        Each(how, (i, value) => finish[i].X = Numbers.Clamp01(finish[i].X + (value - 0.5f) * 2f * strength));

    /// <summary>
    /// Lets dirt settle wherever the surface lies lower than its neighbourhood, and darkens those places.
    /// </summary>
    /// <param name="radius">Size of the neighbourhood in pixels.</param>
    /// <param name="depth">How many pixels deep counts as full of dirt.</param>
    public Skin Settle(Substance dirt, int radius, float depth, float amount = 1f)
    {
        var own = Mask.From(Width, Height, (x, y) => heights[y * Width + x]);
        var deep = own.Blurred(radius).With(own, (around, here) => Numbers.Clamp01((around - here) / depth));
        Each(deep, (i, share) => openness[i] *= 1f - 0.7f * share);
        return Lay(dirt, deep * amount);
    }

    /// <summary>Copies a smaller skin onto this one, its lower left corner at the given pixel.</summary>
    public Skin Paste(Skin piece, int left, int low)
    {
        for (int y = 0; y < piece.Height; y++)
        for (int x = 0; x < piece.Width; x++)
        {
            int from = y * piece.Width + x,
                to = (y + low) * Width + x + left;
            colors[to] = piece.colors[from];
            finish[to] = piece.finish[from];
            heights[to] = piece.heights[from];
            openness[to] = piece.openness[from];
        }
        return this;
    }

    /// <summary>The colour; alpha says how much paint goes over it.</summary>
    public Color32[] ColorPixels() =>
        Array.ConvertAll(colors, color => new Color32(
            ToByte(color.X),
            ToByte(color.Y),
            ToByte(color.Z),
            ToByte(color.W)
        ));

    /// <summary>Red: gloss, green: openness to light, blue: metal; middle grey changes nothing.</summary>
    public Color32[] GlossPixels()
    {
        var pixels = new Color32[finish.Length];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = new Color32(
                ToByte(0.25f + finish[i].X * 0.5f),
                ToByte(openness[i] * 0.5f),
                ToByte(0.5f + finish[i].Y * 0.5f)
            );
        return pixels;
    }

    /// <summary>The slopes of the surface as a normal map.</summary>
    public Color32[] NormalPixels()
    {
        var pixels = new Color32[heights.Length];
        Parallel.For(0, Height, y =>
        {
            int above = (y + 1) % Height * Width,
                below = (y + Height - 1) % Height * Width;
            for (int x = 0; x < Width; x++)
            {
                float across = heights[y * Width + (x + 1) % Width] - heights[y * Width + (x + Width - 1) % Width];
                float up = heights[above + x] - heights[below + x];
                Vector3 normal =
                    Vector3.Normalize(new Vector3(-across * 0.5f, -up * 0.5f, 1f)) * 0.5f + new Vector3(0.5f);
                pixels[y * Width + x] = new Color32(ToByte(normal.X), ToByte(normal.Y), ToByte(normal.Z));
            }
        });
        return pixels;
    }

    private Skin Each(Mask mask, Action<int, float> change)
    {
        if (mask.Width != Width || mask.Height != Height)
            throw new ArgumentException(
                $"A mask of {mask.Width} x {mask.Height} doesn't fit a skin of {Width} x {Height}.",
                nameof(mask)
            );
        Parallel.For(0, Height, y =>
        {
            for (int i = y * Width; i < (y + 1) * Width; i++)
                change(i, mask.Values[i]);
        });
        return this;
    }

    private static byte ToByte(float value) => (byte)(Numbers.Clamp01(value) * 255f + 0.5f);
}
