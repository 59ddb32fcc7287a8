using System;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Writes pictures as baseline JPEG with colours at full resolution.</summary>
/// <param name="quality">1 to 100.</param>
public class JPGEncoder(float quality)
{
    private readonly int quality = (int)Math.Clamp(quality, 1f, 100f);

    /// <summary>Writes one picture from the stream's position on. The stream stays open.</summary>
    /// <param name="maxTimePerYield">Makes no difference: another thread does the work.</param>
    public async Task Encode(Stream stream, RawTexture image, int maxTimePerYield = 4) =>
        stream.Write(
            await Task.Run(() =>
            {
                var pixels = new Color32[image.width * image.height];
                for (int i = 0; i < pixels.Length; i++)
                    pixels[i] = image.GetColor32(i % image.width, i / image.width);
                return PictureFile.EncodeJpeg(pixels, image.width, image.height, quality, hasFullColour: true);
            })
        );
}
