using EngineLayer;

namespace JUXFramework.Noise;

public static class NoiseUtilities
{
    /// <summary>Paints noise into a texture, in greys.</summary>
    /// <param name="multiplier">The distance in the noise from one pixel to the next.</param>
    public static void GenerateTexture(Texture texture, float multiplier, INoise noise)
    {
        Color32[] pixels = texture.Pixels;
        for (int x = 0; x < texture.Width; x++)
        for (int y = 0; y < texture.Height; y++)
        {
            float grey = noise.GetNoise(x * multiplier, y * multiplier);
            pixels[x + y * texture.Width] = new Color(grey, grey, grey);
        }
        texture.Pixels = pixels;
    }
}
