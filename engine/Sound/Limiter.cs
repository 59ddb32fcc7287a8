using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>
/// Turns the whole mix down for as long as it would be too loud for the device. It looks one block ahead, so the
/// loudness falls before the peak arrives.
/// </summary>
internal sealed class Limiter
{
    private const float Recovery = 0.02f; // share a block: about a tenth of a second back to full

    private readonly float[] held = new float[VoiceMixer.BlockFrames * 2];
    private float gain = 1f,
        heldLimit = 1f;

    /// <summary>Takes a block and gives back the one before it.</summary>
    public void Process(float[] block)
    {
        float peak = PeakOf(block);
        float limit = peak > 1f ? 1f / peak : 1f;

        float target = MathF.Min(MathF.Min(heldLimit, limit), gain + (1f - gain) * Recovery);
        if (target > 0.9999f)
            target = 1f;
        if (gain == 1f && target == 1f)
            Swap(block, held);
        else
            Fade(block, target);
        (gain, heldLimit) = (target, limit);
    }

    private void Fade(float[] block, float target)
    {
        float step = (target - gain) / VoiceMixer.BlockFrames;
        for (int i = 0; i + 1 < block.Length; i += 2)
        {
            gain += step;
            (held[i], block[i]) = (block[i], held[i] * gain);
            (held[i + 1], block[i + 1]) = (block[i + 1], held[i + 1] * gain);
        }
    }

    private static float PeakOf(ReadOnlySpan<float> block)
    {
        var peaks = Vector<float>.Zero;
        foreach (var samples in MemoryMarshal.Cast<float, Vector<float>>(block))
            peaks = Vector.Max(peaks, Vector.Abs(samples));
        float peak = 0f;
        for (int i = 0; i < Vector<float>.Count; i++)
            peak = MathF.Max(peak, peaks[i]);
        return peak;
    }

    private static void Swap(Span<float> one, Span<float> other)
    {
        var ones = MemoryMarshal.Cast<float, Vector<float>>(one);
        var others = MemoryMarshal.Cast<float, Vector<float>>(other);
        for (int i = 0; i < ones.Length; i++)
            (ones[i], others[i]) = (others[i], ones[i]);
    }
}
