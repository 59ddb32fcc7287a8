using System;
using EngineLayer;

namespace JUXFramework.Editor;

/// <summary>Paints stretches of colour into a texture that is one pixel thick. The caller destroys it.</summary>
public class ColorBar(params ColorRange[] ranges)
{
    private const int ClearEnds = 5; // pixels

    public Texture GetHorizontal(int length) => Get(length, 1);

    public Texture GetVertical(int length) => Get(1, length);

    private Texture Get(int width, int height)
    {
        int length = Math.Max(width, height),
            position = ClearEnds;
        var colors = new Color32[length];
        foreach (ColorRange range in ranges)
        {
            int end = Math.Min(position + (int)Math.Clamp(range.Percent * length, 0f, length - 1), length - ClearEnds);
            for (; position < end; position++)
                colors[position] = range.Color;
        }
        return new Texture(width, height, mipmaps: false)
        {
            Filter = TextureFilter.Point,
            Wrap = TextureWrap.Clamp,
            Pixels = colors,
        };
    }
}
