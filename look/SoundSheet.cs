/*
 * Turns sample arrays into one PNG for comparing sounds by eye, and can capture such arrays from
 * the running mixer. Save lays out a grid, prints measures and lets DrawWave and DrawTones fill
 * each tile. Both get the samples of a pixel column from Column, so wave and tones line up in
 * time; DrawTones then passes them through Transform. Record sets the mixer's shared recording and
 * clears it at the end.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using SkiaSharp;

namespace FOZ.Look;

/// <summary>
/// Draws sounds side by side: the wave above, and below it the tones at each moment, from 30 Hz at the bottom to 20
/// kHz.
/// </summary>
internal static class SoundSheet
{
    private const int TileWidth = 640,
        WaveHeight = 90,
        TonesHeight = 190,
        TitleHeight = 26,
        TileHeight = WaveHeight + TonesHeight + TitleHeight + 8;
    /// <summary>
    /// Samples in one transform. Transform needs a power of two, and its results lie Signal.Rate /
    /// 2048 hertz apart.
    /// </summary>
    private const int Window = 2048;

    /// <summary>Draws the sounds, and prints their measures.</summary>
    public static void Save(string file, IReadOnlyList<(string Name, float[] Samples)> sounds)
    {
        // Needs at least one sound, because the columns are divided by below. Rows are rounded up:
        // 9 sounds give 3 columns and (9 + 2) / 3 = 3 rows, so 1920 by 942 pixels.
        int columns = Math.Min(sounds.Count, sounds.Count > 8 ? 3 : 2);
        using var bitmap = new SKBitmap(columns * TileWidth, (sounds.Count + columns - 1) / columns * TileHeight);
        using var canvas = new SKCanvas(bitmap);
        using var typeface = SKTypeface.FromFile(
            IOPath.Combine(AppContext.BaseDirectory, "content/Fonts/roboto-condensed-semibold.ttf")
        );
        canvas.Clear(new SKColor(14, 15, 18));
        Console.WriteLine($"{"", -36} seconds   loud   peak      DC   seam  below 250 Hz, to 2 kHz, above");
        for (int i = 0; i < sounds.Count; i++)
        {
            var (name, samples) = sounds[i];
            string measures = string.Create(
                CultureInfo.InvariantCulture,
                $"{(float)samples.Length / Signal.Rate, 7:0.00} {Loudness.Of(samples), 6:0.0} {samples.Max(MathF.Abs), 6:0.000} "
                    + $"{samples.Average(), 7:0.0000} {Loudness.SeamError(samples), 6:0.0}"
            );
            Console.WriteLine($"{name, -36} {measures} {BalanceOf(samples)}");
            int left = i % columns * TileWidth,
                top = i / columns * TileHeight;
            using var font = new SKFont(typeface, 15f);
            using var paint = new SKPaint { Color = SKColors.White };
            canvas.DrawText($"{name}  {measures}", left + 6, top + 18, SKTextAlign.Left, font, paint);
            DrawWave(canvas, samples, left, top + TitleHeight);
            DrawTones(bitmap, samples, left, top + TitleHeight + WaveHeight);
        }
        canvas.Flush();
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>
    /// Records one channel of whatever plays for a while, as it leaves the mixer. Needs an engine without a sound
    /// device.
    /// </summary>
    public static float[] Record(float seconds, Action<float>? everyFrame = null)
    {
        // The local keeps hold of the list after the mixer lets go of it. Channels alternate in
        // it, so the even places are the first one.
        var heard = SoundMixer.Recording = [];
        for (float time = 0f; time < seconds; time += 1f / 60f)
        {
            everyFrame?.Invoke(time);
            EngineLoop.Frame(1.0 / 60.0);
        }
        SoundMixer.Recording = null;
        return [.. heard.Where((_, i) => i % 2 == 0)];
    }

    /// <summary>The power of low, middle and high tones, in decibels of the whole.</summary>
    private static string BalanceOf(float[] samples)
    {
        // Each filter pair works on its own copy, so the samples are still unchanged when they are
        // drawn. Filtering twice makes the cut steeper; the middle is what remains of the whole.
        double all = Power(new Signal(samples)),
            low = Power(new Signal([.. samples]).LowPass(250f).LowPass(250f)),
            high = Power(new Signal([.. samples]).HighPass(2000f).HighPass(2000f));
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{Share(low), 10:0.0} {Share(all - low - high), 9:0.0} {Share(high), 6:0.0}"
        );

        // Half the power gives -3 dB. The floor of 1e-6 stops at -60 dB and also catches a middle
        // that came out negative.
        double Share(double power) => 10.0 * Math.Log10(Math.Max(power / all, 1e-6));
        static double Power(Signal signal) => signal.Samples.Sum(sample => (double)sample * sample) + 1e-12;
    }

    private static void DrawWave(SKCanvas canvas, float[] samples, int left, int top)
    {
        using var paint = new SKPaint { Color = new SKColor(255, 170, 60) };
        for (int x = 0; x < TileWidth - 8; x++)
        {
            // The bar spans the lowest to the highest sample of the column, at least a pixel, so
            // silence shows as a thin line. From -0.25 to 0.5 it is 0.75 * 45 = 33.75 pixels high.
            var part = Column(samples, x, atLeast: 1);
            float least = 1f,
                most = -1f;
            foreach (float sample in part)
                (least, most) = (MathF.Min(least, sample), MathF.Max(most, sample));
            float middle = top + WaveHeight / 2f;
            canvas.DrawRect(
                left + x,
                middle - most * WaveHeight / 2f,
                1f,
                MathF.Max(1f, (most - least) * WaveHeight / 2f),
                paint
            );
        }
    }

    private static void DrawTones(SKBitmap bitmap, float[] samples, int left, int top)
    {
        var tones = new Complex[Window];
        for (int x = 0; x < TileWidth - 8; x++)
        {
            var part = Column(samples, x, Window);
            // Fades the piece in and out (a Hann window), so that its cut edges don't smear over
            // all tones. Past the end of the sound it is filled with zeros; samples beyond the
            // window are left out.
            for (int i = 0; i < Window; i++)
                tones[i] = i < part.Length ? part[i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window)) : 0.0;
            Transform(tones);
            for (int y = 0; y < TonesHeight; y++)
            {
                // Rows are spaced by ratio, not by difference: the middle row, 95, lies at about
                // 775 Hz. The place among the results is fractional, hence the blend of two
                // neighbours.
                float hertz = 30f * MathF.Pow(20000f / 30f, 1f - (float)y / TonesHeight),
                    at = hertz * Window / Signal.Rate;
                // A sine of amplitude 1 peaks at Window / 4, as the fade halves it and its mirror
                // image takes half of the rest. The factor brings that back to 1, or 0 dB.
                double level =
                    Numbers.Lerp((float)tones[(int)at].Magnitude, (float)tones[(int)at + 1].Magnitude, at - (int)at)
                    * 4.0
                    / Window;
                // Black at -85 dB and below, full heat from -10 dB up; -47.5 dB gives 0.5.
                float heat = Numbers.Clamp01((float)(20.0 * Math.Log10(level + 1e-9) + 85.0) / 75f);
                bitmap.SetPixel(
                    left + x,
                    top + y,
                    new SKColor(
                        (byte)(255f * MathF.Min(1f, heat * 1.8f)),
                        (byte)(255f * heat * heat),
                        (byte)(110f * MathF.Sin(heat * MathF.PI))
                    )
                );
            }
        }
    }

    private static ReadOnlySpan<float> Column(float[] samples, int x, int atLeast)
    {
        // The product is a long, as an int would overflow for sounds of some millions of samples.
        // Each column ends where the next begins; a larger atLeast makes them overlap, but never
        // reaches past the last sample.
        int start = (int)((long)samples.Length * x / (TileWidth - 8)),
            end = (int)((long)samples.Length * (x + 1) / (TileWidth - 8));
        return samples.AsSpan(start, Math.Min(samples.Length - start, Math.Max(end - start, atLeast)));
    }

    // The fast Fourier transform, in place.
    private static void Transform(Complex[] values)
    {
        int bits = BitOperations.Log2((uint)values.Length);
        for (int i = 0; i < values.Length; i++)
        {
            // Puts each value at the place with its index bits reversed, as the merging below
            // expects: of 8 values, 1 (001) and 4 (100) change places. The comparison swaps each
            // pair only once.
            int mirrored = 0;
            for (int bit = 0; bit < bits; bit++)
                mirrored |= (i >> bit & 1) << (bits - 1 - bit);
            if (mirrored > i)
                (values[i], values[mirrored]) = (values[mirrored], values[i]);
        }
        for (int size = 2; size <= values.Length; size *= 2)
        {
            // Merges neighbouring halves into transforms of twice the size, until one covers
            // everything.
            var turn = Complex.FromPolarCoordinates(1.0, -Math.Tau / size);
            for (int start = 0; start < values.Length; start += size)
            {
                var factor = Complex.One;
                for (int i = start; i < start + size / 2; i++, factor *= turn)
                {
                    Complex even = values[i],
                        odd = values[i + size / 2] * factor;
                    (values[i], values[i + size / 2]) = (even + odd, even - odd);
                }
            }
        }
    }
}
