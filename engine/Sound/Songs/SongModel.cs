using System;

namespace EngineLayer;

/// <summary>
/// How the blocks of a song are told to a <see cref="BitCoder"/>: strengths as whole numbers of steps, and the size of a step for each band
/// of frequencies. What is likely is judged by the neighbours, in the same block and in the one before.
/// </summary>
internal sealed class SongModel(BitCoder coder, int channels)
{
    /// <summary>Where bands begin. Above the last one, at 20 kHz, nothing is kept.</summary>
    public static readonly int[] Edges =
        [0, 4, 8, 12, 16, 20, 24, 28, 32, 40, 48, 56, 64, 76, 88, 104, 120, 140, 164, 192, 224, 260, 300, 344, 388, 432];

    public static int Bands => Edges.Length - 1;

    private const int Surroundings = 14, Counted = 18; // larger numbers are told by their length
    private const int Kinds = Counted + 16;

    private readonly ushort[] chances = new ushort[channels * (Surroundings + Bands * 2) * Kinds];
    private readonly int[] sizesBefore = new int[channels * Bands], before = new int[channels * (SongTransform.Length + 2)];

    /// <summary>Begins anew, with nothing foretold.</summary>
    public void Reset()
    {
        Array.Fill(chances, BitCoder.Even);
        Array.Clear(sizesBefore);
        Array.Clear(before);
    }

    /// <summary>One block of one channel. Reading fills the spans, writing leaves them as they are.</summary>
    /// <param name="sizes">Of a band's steps, as <see cref="StepOf"/> takes them.</param>
    /// <param name="steps">One number for each frequency up to the last edge.</param>
    public void Code(int channel, Span<int> sizes, Span<int> steps)
    {
        int first = channel * (Surroundings + Bands * 2);
        Span<int> former = before.AsSpan(channel * (SongTransform.Length + 2), SongTransform.Length + 2); // with one more at each end
        for (int band = 0; band < Bands; band++)
        {
            ref int last = ref sizesBefore[channel * Bands + band];
            int change = sizes[band] - last;
            int size = Count(Math.Abs(change), first + Surroundings + band * 2);
            if (size != 0 && coder.Code(change < 0, ref chances[(first + Surroundings + band * 2 + 1) * Kinds])) size = -size;
            last = sizes[band] = last + size;
        }

        int one = 0, two = 0, left = 0; // the two numbers below, and what the one below was in the block before
        for (int i = 0; i < Edges[^1]; i++)
        {
            int here = former[i + 1], around = one * 2 + two + here * 2 + left + former[i + 2];
            int number = Count(Math.Abs(steps[i]), first + Surrounding(around));
            (left, former[i + 1], two, one) = (here, number, one, number);
            ushort even = BitCoder.Even;
            steps[i] = number != 0 && coder.Code(steps[i] < 0, ref even) ? -number : number;
        }
    }

    /// <summary>In units of a sample. Each size is a quarter louder than the one before.</summary>
    public static float StepOf(int size) => MathF.Pow(2f, size / 4f);

    private static int Surrounding(int sum) => sum switch
    {
        < 5 => sum,
        < 7 => 5,
        < 9 => 6,
        < 12 => 7,
        < 16 => 8,
        < 23 => 9,
        < 36 => 10,
        < 60 => 11,
        < 100 => 12,
        _ => 13,
    };

    private int Count(int number, int kind)
    {
        var chance = chances.AsSpan(kind * Kinds, Kinds);
        int count = 0;
        while (count < Counted && coder.Code(number > count, ref chance[count])) count++;
        if (count < Counted) return count;

        // From here on: how many digits the rest has, then the digits below the first.
        int rest = number - Counted + 1, digits = 1;
        while (digits < 15 && coder.Code(rest >> digits != 0, ref chance[Counted + digits])) digits++;
        int read = 1;
        for (int digit = digits - 2; digit >= 0; digit--)
        {
            ushort even = BitCoder.Even;
            read = read * 2 + (coder.Code((rest >> digit & 1) != 0, ref even) ? 1 : 0);
        }
        return read + Counted - 1;
    }
}
