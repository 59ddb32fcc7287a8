/*
 * Turns pictures into bare RGB bytes and back, and makes icons of them. ToBytes and FromBytes
 * mirror each other but leave out alpha, so it is lost on the way through a file. MakeIcon resizes
 * a picture again and again with Scale, which asks Covered what old columns and rows a new pixel
 * stands for, and joins the bytes of all results.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ;

/// <summary>Pictures as the photo files hold them: three bytes a pixel, the lowest row first.</summary>
internal static class RgbPixels
{
    public const int Channels = 3;

    public static byte[] ToBytes(Color32[] pixels)
    {
        var bytes = new byte[pixels.Length * Channels];
        for (int i = 0; i < pixels.Length; i++)
        {
            bytes[i * Channels] = pixels[i].r;
            bytes[i * Channels + 1] = pixels[i].g;
            bytes[i * Channels + 2] = pixels[i].b;
        }
        return bytes;
    }

    public static Color32[] FromBytes(byte[] bytes, int count)
    {
        // Fewer than count * 3 bytes end in an IndexOutOfRangeException, so callers check the
        // length first. Extra bytes are ignored, which lets an icon be read without its smaller
        // halves.
        var pixels = new Color32[count];
        for (int i = 0; i < count; i++)
            pixels[i] = new Color32(bytes[i * Channels], bytes[i * Channels + 1], bytes[i * Channels + 2]);
        return pixels;
    }

    /// <summary>The picture at the size of an icon, followed by its ever smaller halves.</summary>
    public static byte[] MakeIcon(Color32[] pixels, int width, int height)
    {
        var bytes = new List<byte>();
        int toWidth = Screenshots.ICON_HORIZONTAL_RESOLUTION;
        int toHeight = Screenshots.CalculateIconVerticalResolution(width, height);
        while (true)
        {
            // Each step starts from the previous result, not from the full picture. A 1920x1080
            // photo gives 350x196, 175x98, 87x49 and so on down to 1x1, where the loop ends.
            pixels = Scale(pixels, width, height, toWidth, toHeight);
            bytes.AddRange(ToBytes(pixels));
            if (pixels.Length == 1)
                return [.. bytes];
            (width, height) = (toWidth, toHeight);
            toWidth = Math.Max(1, width / 2);
            toHeight = Math.Max(1, height / 2);
        }
    }

    // Each new pixel is the mean of those it covers.
    private static Color32[] Scale(Color32[] pixels, int width, int height, int toWidth, int toHeight)
    {
        var result = new Color32[toWidth * toHeight];
        for (int i = 0; i < result.Length; i++)
        {
            var (left, right) = Covered(i % toWidth, toWidth, width);
            var (low, high) = Covered(i / toWidth, toHeight, height);
            int red = 0,
                green = 0,
                blue = 0,
                count = (right - left) * (high - low);
            for (int y = low; y < high; y++)
            {
                foreach (var pixel in pixels.AsSpan(y * width + left, right - left))
                {
                    red += pixel.r;
                    green += pixel.g;
                    blue += pixel.b;
                }
            }
            result[i] = new Color32((byte)(red / count), (byte)(green / count), (byte)(blue / count));
        }
        return result;
    }

    private static (int From, int To) Covered(int index, int newSize, int oldSize)
    {
        // Five old columns on two new ones give 0 to 2 and 2 to 5, the end being exclusive. When
        // enlarging, a range could come out empty, so it is made at least one long; Scale divides
        // by the count.
        int from = index * oldSize / newSize;
        return (from, Math.Max(from + 1, (index + 1) * oldSize / newSize));
    }
}
