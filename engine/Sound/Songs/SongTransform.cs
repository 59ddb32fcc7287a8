using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Turns blocks of samples into the strengths of their frequencies, and back. Each block fades into the next, so that no seam is heard:
/// strengths therefore tell of two blocks at once (a modified cosine transform). Loudness stays the same on the way.
/// </summary>
internal sealed class SongTransform
{
    /// <summary>Samples in a block, and frequencies, 47 Hz apart.</summary>
    public const int Length = 512;

    private const int Half = Length / 2;

    private static readonly float[] rise = new float[Length]; // of a block that fades in; backwards it fades out, and the squares of both make 1
    private static readonly Complex[] before = new Complex[Half], after = new Complex[Half], turns = new Complex[Half / 2];

    private readonly float[] last = new float[Length], folded = new float[Length];
    private readonly Complex[] pairs = new Complex[Half];

    static SongTransform()
    {
        for (int i = 0; i < Length; i++)
        {
            double sine = Math.Sin(Math.PI * (i + 0.5) / (2 * Length));
            rise[i] = (float)Math.Sin(Math.PI / 2 * sine * sine);
        }
        for (int i = 0; i < Half; i++) (before[i], after[i]) = (Turn((4 * i + 1) / (8.0 * Length)) * Math.Sqrt(2.0 / Length), Turn(i / (2.0 * Length)));
        for (int i = 0; i < Half / 2; i++) turns[i] = Turn(i / (double)Half);

        static Complex Turn(double share) => new(Math.Cos(2 * Math.PI * share), -Math.Sin(2 * Math.PI * share));
    }

    /// <summary>Begins anew, after silence.</summary>
    public void Reset() => Array.Clear(last);

    /// <summary>Takes the next block; the strengths tell of this one and the one before.</summary>
    public void Analyse(ReadOnlySpan<float> block, Span<float> strengths)
    {
        for (int i = 0; i < Half; i++)
        {
            int j = Length - 1 - i;
            strengths[i] = -block[Half - 1 - i] * rise[Half + i] - block[Half + i] * rise[Half - 1 - i];
            strengths[Half + i] = last[i] * rise[i] - last[j] * rise[j];
        }
        block.CopyTo(last);
        Cosines(strengths);
    }

    /// <summary>Gives the earlier of the two blocks that the strengths tell of.</summary>
    public void Restore(ReadOnlySpan<float> strengths, Span<float> block)
    {
        strengths.CopyTo(folded);
        Cosines(folded);
        for (int i = 0; i < Half; i++)
        {
            int j = Length - 1 - i;
            block[i] = last[i] + folded[Half + i] * rise[i];
            block[Half + i] = last[Half + i] - folded[j] * rise[Half + i];
            last[i] = -folded[Half - 1 - i] * rise[j];
            last[Half + i] = -folded[i] * rise[Half - 1 - i];
        }
    }

    // Each result is the sum of all values, times a cosine of its own frequency. The same again brings the values back.
    private void Cosines(Span<float> values)
    {
        for (int i = 0; i < Half; i++) pairs[i] = new Complex(values[2 * i], values[Length - 1 - 2 * i]) * before[i];
        SumUp(pairs);
        for (int i = 0; i < Half; i++)
        {
            Complex sum = pairs[i] * after[i];
            (values[2 * i], values[Length - 1 - 2 * i]) = ((float)sum.Real, (float)-sum.Imaginary);
        }
    }

    /// <summary>A fast Fourier transform in place.</summary>
    private static void SumUp(Complex[] values)
    {
        int bits = BitOperations.Log2((uint)values.Length);
        for (int i = 0, j = 0; i < values.Length; i++)
        {
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
            // Counts up from the highest bit.
            int bit = 1 << bits - 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j |= bit;
        }
        for (int size = 1; size < values.Length; size *= 2)
            for (int i = 0; i < size; i++)
            {
                Complex turn = turns[i * (values.Length / 2 / size)];
                for (int a = i; a < values.Length; a += 2 * size)
                {
                    Complex other = values[a + size] * turn;
                    (values[a], values[a + size]) = (values[a] + other, values[a] - other);
                }
            }
    }
}
