/*
 * Checks JPEG encoding, pixel access in raw textures, reading back render textures and drawing
 * noise into a texture. Encoding and reading back are tasks that go on while the engine runs, so
 * the tests drive them with `RunUntilDone` or by advancing the engine. JPEG loses detail, so
 * decoded pictures are compared by their average error; the other pixels are compared exactly.
 */
using System;
using System.IO;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Noise;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PictureTests : HeadlessTest
{
    // Soft hills of colour with one hard edge; the size need not be a multiple of eight.
    private static RawTexture Picture(int width, int height)
    {
        var pixels = new Color32[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            float x = i % width / (float)width,
                y = i / width / (float)height;
            pixels[i] = new Color(x, y, MathF.Sin(x * 9f) * 0.5f + 0.5f);
            if (x < 0.3f && y < 0.3f)
                pixels[i] = new Color32(255, 0, 0);
        }
        return new RawTexture(pixels, width, height);
    }

    /// <summary>
    /// The limits are mean differences per colour channel, on a scale to 255. A mean lets single
    /// pixels beside the hard edge be further off.
    /// </summary>
    [Theory]
    [InlineData(100f, 1.0)]
    [InlineData(75f, 3.0)]
    [InlineData(0f, 40.0)]
    public void EncodedJpegsCanBeDecodedCloseToTheOriginal(float quality, double allowedError)
    {
        // 93 is 11 * 8 + 5 and 58 is 7 * 8 + 2, so both directions end in a partial block.
        RawTexture picture = Picture(93, 58);
        var encoder = new JPGEncoder(quality);
        var stream = new MemoryStream();
        RunUntilDone(encoder.Encode(stream, Picture(8, 8))); // an encoder can be used again
        // Without this the first picture's bytes would stay in front of the second. It also needs
        // the encoder to leave the stream open.
        stream.SetLength(0);
        RunUntilDone(encoder.Encode(stream, picture));

        Texture read = PictureFile.Decode(stream.ToArray());
        Assert.Equal((93, 58), (read.Width, read.Height));
        double error = Enumerable
            .Range(0, 93 * 58)
            .Average(i =>
            {
                Color32 a = picture.GetColor32(i % 93, i / 93),
                    b = read.Pixels[i];
                return (Math.Abs(a.r - b.r) + Math.Abs(a.g - b.g) + Math.Abs(a.b - b.b)) / 3.0;
            });
        Assert.True(error < allowedError, $"off by {error}");
    }

    [Fact]
    public void EncodingALargePictureDoesNotBlockTheFrame()
    {
        var stream = new MemoryStream();
        var task = new JPGEncoder(75f).Encode(stream, Picture(512, 800));
        // No frame has run since the call, so the task must have given back control before
        // finishing.
        Assert.False(task.IsCompleted);
        RunUntilDone(task);
        Assert.Equal(800, PictureFile.Decode(stream.ToArray()).Height);
    }

    /// <summary>
    /// The picture is one pixel wide and two high, and the second pixel is read. With three bytes
    /// each it starts at the fourth byte and gets full alpha; with one byte each, that byte fills
    /// all four channels.
    /// </summary>
    [Theory]
    [InlineData(TextureFormat.ARGB32, 6, 7, 8, 5)]
    [InlineData(TextureFormat.RGBA32, 5, 6, 7, 8)]
    [InlineData(TextureFormat.RGB24, 4, 5, 6, 255)]
    [InlineData(TextureFormat.Alpha8, 2, 2, 2, 2)]
    public void PixelBytesAreReadInEachTextureFormat(TextureFormat format, byte r, byte g, byte b, byte a) =>
        Assert.Equal(new Color32(r, g, b, a), new RawTexture([1, 2, 3, 4, 5, 6, 7, 8], 1, 2, format).GetColor32(0, 1));

    [Fact]
    public void PixelsOutsideAPictureAreClampedOrWrapped()
    {
        var picture = new RawTexture([new(0, 0, 0), new(100, 0, 0), new(0, 100, 0), new(100, 100, 0)], 2, 2);
        // Whole coordinates are clamped to the corner (0, 1), while the float ones below wrap
        // round to (1, 1).
        Assert.Equal(new Color32(0, 100, 0), picture.GetColor32(-5, 9));
        Assert.Equal(new Color32(100, 100, 0), (Color32)picture.GetPixel(-1f, 3f));
        // Here coordinates run from 0 to 1: 0.25 * 2 = 0.5 lies halfway between the pixels in both
        // directions, so all four are averaged.
        Assert.Equal(new Color32(50, 50, 0), (Color32)picture.GetPixelBilinear(0.25f, 0.25f));
        // `GetColors32` goes column by column, so entry 1 is the pixel above the first, unlike in
        // the array passed in.
        Assert.Equal(new Color32(0, 100, 0), picture.GetColors32()[1]);
        // 11 is 9 above the lower limit, three whole ranges of 3, so it lands on 2.
        Assert.Equal((3f, 2f), (RawTexture.Mod(-1f, 4f), RawTexture.WrapBetween(11f, 2f, 5f)));
    }

    [Fact]
    public void RenderTexturesAreReadBackInStrips()
    {
        var drawn = new RenderTexture(10, 7);
        drawn.Clear(Color.Red);
        var texture = new Texture(10, 7);
        var task = texture.ReadPixels(drawn, 10, 7, 3);
        // The first strip is copied during the call itself; the last pixel has to wait for later
        // frames.
        Assert.Equal((new Color32(255, 0, 0), default), (texture.Pixels[0], texture.Pixels[69]));
        EngineLoop.Advance(0.3f);
        Assert.True(task.IsCompletedSuccessfully);
        Assert.All(texture.Pixels, pixel => Assert.Equal(new Color32(255, 0, 0), pixel));
        Assert.Equal(texture.Pixels, drawn.ToTexture2D().Pixels);
    }

    [Fact]
    public void ANoiseTextureMatchesItsGenerator()
    {
        var noise = new ZorvPerlinGenerator(10f, 1, 0.5f, 1);
        var texture = new Texture(3, 2);
        NoiseUtilities.GenerateTexture(texture, 0.5f, noise);
        // Pixel 5 is column 2 of row 1 at a width of 3. Times the scale of 0.5 that is the noise
        // at (1, 0.5).
        float grey = noise.GetNoise(1f, 0.5f);
        Assert.Equal((Color32)new Color(grey, grey, grey), texture.Pixels[5]);
        Assert.Throws<NotSupportedException>(() => noise.GetNoise(1f, 2f, 3f));
    }
}
