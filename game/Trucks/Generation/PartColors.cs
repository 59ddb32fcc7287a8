using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Colours for generated parts, each with its place on the colour wheel.</summary>
internal static class PartColors
{
    public const int Channels = 4;

    public static (Color Color, Vector2 WheelPosition) Draw(SeededRandom random) =>
        GarageConstants.DefaultPartColors.GetRandomValue(random);

    /// <summary>Draws a colour for each channel.</summary>
    public static (Color Color, Vector2 WheelPosition)[] DrawSet(SeededRandom random) =>
        new (Color, Vector2)[Channels].FillWith(() => Draw(random));

    public static GlossPaintData DrawPaint(SeededRandom random)
    {
        var (color, wheelPosition) = Draw(random);
        return new GlossPaintData(color, wheelPosition);
    }

    /// <summary>Colours the part's channels, starting at channel 0.</summary>
    public static void SetColors(this IChanelColorable part, params (Color Color, Vector2 WheelPosition)[] colors)
    {
        for (int chanel = 0; chanel < colors.Length; chanel++)
            part.SetColor(chanel, colors[chanel].Color, colors[chanel].WheelPosition);
    }
}
