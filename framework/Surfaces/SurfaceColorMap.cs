using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>The colour of the dirt all over a ground, so that a truck throws up what it drives on.</summary>
public sealed class SurfaceColorMap : DataAsset
{
    [Stored]
    private Color[] _surfaceColors = [];

    [Stored]
    private int _width,
        _height;

    public int width => _width;
    public int height => _height;

    /// <param name="texture">The ground seen from above.</param>
    /// <param name="sampleSize">Metres that one colour stands for.</param>
    public static SurfaceColorMap Create(Texture texture, Bounds bounds, float sampleSize)
    {
        int columns = Math.Max(1, (int)MathF.Ceiling(bounds.Size.X / sampleSize));
        int rows = Math.Max(1, (int)MathF.Ceiling(bounds.Size.Z / sampleSize));
        var map = new SurfaceColorMap
        {
            _width = columns,
            _height = rows,
            _surfaceColors = new Color[columns * rows],
        };
        for (int y = 0; y < rows; y++)
        for (int x = 0; x < columns; x++)
            map._surfaceColors[x + y * columns] = GetAverageColorWithinRange(
                texture,
                (float)x / columns,
                (x + 1f) / columns,
                (float)y / rows,
                (y + 1f) / rows
            );
        return map;
    }

    /// <summary>
    /// The average colour of a part of a texture, given as shares of its width and height, both ends included.
    /// </summary>
    public static Color GetAverageColorWithinRange(Texture texture, float xStart, float xEnd, float zStart, float zEnd)
    {
        int left = (int)(texture.Width * xStart),
            right = Math.Min((int)(texture.Width * xEnd), texture.Width - 1);
        int low = (int)(texture.Height * zStart),
            high = Math.Min((int)(texture.Height * zEnd), texture.Height - 1);
        var pixels = texture.Pixels;
        Vector4 sum = default;
        for (int y = low; y <= high; y++)
        for (int x = left; x <= right; x++)
            sum += (Vector4)(Color)pixels[x + y * texture.Width];
        int count = Math.Max(0, right - left + 1) * Math.Max(0, high - low + 1);
        return count == 0 ? Color.Black : ((Color)(sum / count)).WithAlpha(1f);
    }

    public Color GetPixel(int x, int y) => _surfaceColors[x + y * _width];

    /// <param name="x">0 to 1 over the ground.</param>
    /// <param name="y">0 to 1 over the ground.</param>
    public Color GetColorAtPosition(float x, float y) =>
        GetPixel(Math.Clamp((int)(x * _width), 0, _width - 1), Math.Clamp((int)(y * _height), 0, _height - 1));
}
