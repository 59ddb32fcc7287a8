using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Writes pictures as baseline JPEG with colours at full resolution, a few milliseconds at a time. One encoder can write many
/// pictures, but only one after another.
/// </summary>
public partial class JPGEncoder
{
    private readonly byte[] YTable, UVTable; // divisors, in the order in which the file lists them
    private readonly float[] fdtbl_Y, fdtbl_UV; // one over them and over the scale that the transform leaves behind
    private readonly float[] YDU = new float[64], UDU = new float[64], VDU = new float[64];
    private readonly int[] DU = new int[64];
    private readonly List<byte> byteout = [];
    private uint bits; // not yet written, the lowest last
    private int bitCount;

    /// <param name="quality">1 to 100.</param>
    public JPGEncoder(float quality)
    {
        quality = Maths.Clamp(quality, 1f, 100f);
        int scale = (int)(quality < 50f ? 5000f / quality : 200f - 2f * quality); // in percent
        (YTable, fdtbl_Y) = MakeDivisors(LuminanceDivisors, scale);
        (UVTable, fdtbl_UV) = MakeDivisors(ChrominanceDivisors, scale);
    }

    /// <summary>Writes one picture from the stream's position on. The stream stays open.</summary>
    /// <param name="maxTimePerYield">After so many milliseconds the frame, or other work, gets its turn.</param>
    public async Task Encode(Stream stream, RawTexture image, int maxTimePerYield = 4)
    {
        byteout.Clear();
        (bits, bitCount) = (0, 0);
        WriteHeader(image.width, image.height);

        int lastY = 0, lastU = 0, lastV = 0;
        var watch = Stopwatch.StartNew();
        for (int top = 0; top < image.height; top += 8)
        {
            for (int left = 0; left < image.width; left += 8)
            {
                ReadBlock(image, left, top);
                lastY = WriteBlock(YDU, fdtbl_Y, lastY, luminanceDC, luminanceAC);
                lastU = WriteBlock(UDU, fdtbl_UV, lastU, chrominanceDC, chrominanceAC);
                lastV = WriteBlock(VDU, fdtbl_UV, lastV, chrominanceDC, chrominanceAC);
            }
            Flush(stream);
            if (watch.ElapsedMilliseconds <= maxTimePerYield) continue;
            await Task.Yield();
            watch.Restart();
        }

        WriteBits(0x7F, 7); // fills the last byte
        (bits, bitCount) = (0, 0);
        Write(0xFF, 0xD9);
        Flush(stream);
    }

    private void WriteHeader(int width, int height)
    {
        Write(0xFF, 0xD8);
        Write(0xFF, 0xE0, 0, 16, (byte)'J', (byte)'F', (byte)'I', (byte)'F', 0, 1, 1, 0, 0, 1, 0, 1, 0, 0);
        Write(0xFF, 0xDB, 0, 132, 0);
        Write(YTable);
        Write(1);
        Write(UVTable);
        Write(0xFF, 0xC0, 0, 17, 8, (byte)(height >> 8), (byte)height, (byte)(width >> 8), (byte)width, 3, 1, 0x11, 0, 2, 0x11, 1, 3, 0x11, 1);
        Write(0xFF, 0xC4, 418 >> 8, 418 & 255);
        WriteCodes(0x00, LuminanceDCCounts, DCValues);
        WriteCodes(0x10, LuminanceACCounts, LuminanceACValues);
        WriteCodes(0x01, ChrominanceDCCounts, DCValues);
        WriteCodes(0x11, ChrominanceACCounts, ChrominanceACValues);
        Write(0xFF, 0xDA, 0, 12, 3, 1, 0x00, 2, 0x11, 3, 0x11, 0, 63, 0);
    }

    private void WriteCodes(byte number, ReadOnlySpan<byte> counts, ReadOnlySpan<byte> values)
    {
        Write(number);
        Write(counts);
        Write(values);
    }

    private void ReadBlock(RawTexture image, int left, int top)
    {
        for (int i = 0; i < 64; i++)
        {
            // The file begins at the top, a texture at the bottom.
            Color32 color = image.GetColor32(left + (i & 7), image.height - 1 - (top + (i >> 3)));
            YDU[i] = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b - 128f;
            UDU[i] = -0.16874f * color.r - 0.33126f * color.g + 0.5f * color.b;
            VDU[i] = 0.5f * color.r - 0.41869f * color.g - 0.08131f * color.b;
        }
    }

    private int WriteBlock(float[] block, float[] factors, int lastDC, BitString[] codesDC, BitString[] codesAC)
    {
        for (int row = 0; row < 64; row += 8) Transform(block, row, 1);
        for (int column = 0; column < 8; column++) Transform(block, column, 8);
        for (int i = 0; i < 64; i++) DU[ZigZag[i]] = (int)(block[i] * factors[i]);

        WriteValue(codesDC, 0, DU[0] - lastDC);
        int end = Array.FindLastIndex(DU, value => value != 0);
        for (int i = 1, zeros = 0; i <= end; i++)
        {
            if (DU[i] == 0)
            {
                zeros++;
                continue;
            }
            for (; zeros >= 16; zeros -= 16) WriteCode(codesAC[0xF0]);
            WriteValue(codesAC, zeros << 4, DU[i]);
            zeros = 0;
        }
        if (end < 63) WriteCode(codesAC[0]);
        return DU[0];
    }

    // Eight values into as many waves, after Arai, Agui and Nakajima. Each comes out larger by a factor of its own.
    private static void Transform(float[] d, int start, int step)
    {
        ref float d0 = ref d[start], d1 = ref d[start + step], d2 = ref d[start + 2 * step], d3 = ref d[start + 3 * step];
        ref float d4 = ref d[start + 4 * step], d5 = ref d[start + 5 * step], d6 = ref d[start + 6 * step], d7 = ref d[start + 7 * step];
        float sum07 = d0 + d7, sum16 = d1 + d6, sum25 = d2 + d5, sum34 = d3 + d4;
        float rest07 = d0 - d7, rest16 = d1 - d6, rest25 = d2 - d5, rest34 = d3 - d4;

        float outer = sum07 + sum34, inner = sum16 + sum25, outerRest = sum07 - sum34;
        float turned = (sum16 - sum25 + outerRest) * 0.707106781f;
        d0 = outer + inner;
        d4 = outer - inner;
        d2 = outerRest + turned;
        d6 = outerRest - turned;

        float low = rest34 + rest25, middle = (rest25 + rest16) * 0.707106781f, high = rest16 + rest07;
        float both = (low - high) * 0.382683433f, lowTurned = 0.541196100f * low + both, highTurned = 1.306562965f * high + both;
        float plus = rest07 + middle, minus = rest07 - middle;
        d5 = minus + lowTurned;
        d3 = minus - lowTurned;
        d1 = plus + highTurned;
        d7 = plus - highTurned;
    }

    // A code for the number of bits, then the bits themselves; below 0 they are those of the number less one.
    private void WriteValue(BitString[] codes, int zeros, int value)
    {
        int length = 32 - BitOperations.LeadingZeroCount((uint)Math.Abs(value));
        WriteCode(codes[zeros + length]);
        WriteBits((value < 0 ? value - 1 : value) & (1 << length) - 1, length);
    }

    private void WriteCode(BitString code) => WriteBits(code.val, code.len);

    private void WriteBits(int value, int length)
    {
        bits = bits << length | (uint)value;
        for (bitCount += length; bitCount >= 8; bitCount -= 8)
        {
            byte next = (byte)(bits >> bitCount - 8);
            byteout.Add(next);
            if (next == 0xFF) byteout.Add(0); // or it would read as a marker
        }
    }

    private void Write(params ReadOnlySpan<byte> bytes) => byteout.AddRange(bytes);

    private void Flush(Stream stream)
    {
        stream.Write(CollectionsMarshal.AsSpan(byteout));
        byteout.Clear();
    }
}
