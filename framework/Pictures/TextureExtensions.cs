using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

public static class TextureExtensions
{
    private const int MillisecondsBetweenStrips = 33;

    /// <summary>
    /// Copies what has been drawn into a texture, strip by strip, so that no frame has to wait for the whole picture.
    /// </summary>
    /// <param name="frames">The number of strips.</param>
    public static async Task ReadPixels(
        this Texture source,
        RenderTexture renderTexture,
        int width,
        int height,
        int frames
    )
    {
        int rowsInStrip = (height + frames - 1) / frames;
        var strip = new Color32[renderTexture.Width * rowsInStrip];
        for (int row = 0; row < height; row += rowsInStrip)
        {
            if (!source.Exists())
                return;
            int rows = Math.Min(rowsInStrip, height - row);
            renderTexture.Read(strip, row, rows);
            for (int i = 0; i < rows; i++)
                strip.AsSpan(i * renderTexture.Width, width).CopyTo(source.Pixels.AsSpan((row + i) * source.Width));
            await MainThread.Delay(MillisecondsBetweenStrips);
        }
        if (source.Exists())
            source.Pixels = source.Pixels; // tells the texture that they have changed
    }
}
