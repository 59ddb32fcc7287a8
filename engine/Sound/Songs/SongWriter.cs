using System;

namespace EngineLayer;

/// <summary>
/// Packs songs. What is rounded away becomes noise, and noise is not heard beside louder sound of about the same pitch: so steps are as coarse
/// as each band allows at each moment.
/// </summary>
internal sealed class SongWriter(int channels)
{
    // How much quieter than the sound around it noise must be, in decibels: the ear is keener on low notes.
    private const float LowDistance = 27f, HighDistance = 13f, LeastLoudness = -4f;

    private const float HardestAttack = 50f;

    private readonly SongTransform[] transforms = Array.ConvertAll(new int[channels], static _ => new SongTransform());

    /// <param name="samples">48,000 a second in each channel; with two channels their samples take turns.</param>
    public byte[] Write(ReadOnlySpan<short> samples)
    {
        var bits = new BitWriter();
        var model = new SongModel(bits, channels);
        model.Reset();
        int frames = samples.Length / channels, count = (frames + SongTransform.Length - 1) / SongTransform.Length + 1;
        var (block, strengths) = (new float[channels][], new float[channels][]);
        for (int channel = 0; channel < channels; channel++) (block[channel], strengths[channel]) = (new float[SongTransform.Length], new float[SongTransform.Length]);
        Span<float> noise = stackalloc float[SongModel.Bands];
        Span<int> sizes = stackalloc int[SongModel.Bands], steps = stackalloc int[SongModel.Edges[^1]];
        float calm = 0f, lastAttack = 0f;
        for (int number = 0; number < count; number++)
        {
            Split(samples, number * SongTransform.Length, block);
            for (int channel = 0; channel < channels; channel++) transforms[channel].Analyse(block[channel], strengths[channel]);
            float attack = AttackIn(block[0], ref calm);
            for (int band = 0; band < noise.Length; band++) noise[band] = BearableNoise(band, strengths, MathF.Max(attack, lastAttack));
            lastAttack = attack;
            for (int channel = 0; channel < channels; channel++)
            {
                for (int band = 0; band < noise.Length; band++)
                {
                    sizes[band] = (int)MathF.Floor(2f * MathF.Log2(12f * noise[band])); // a step's noise is a twelfth of its square
                    float step = SongModel.StepOf(sizes[band]);
                    for (int i = SongModel.Edges[band]; i < SongModel.Edges[band + 1]; i++) steps[i] = (int)MathF.Round(strengths[channel][i] / step);
                }
                model.Code(channel, sizes, steps);
            }
        }
        return bits.Finish();
    }

    // Into what both sides have in common, and the difference.
    private void Split(ReadOnlySpan<short> samples, int first, float[][] block)
    {
        for (int i = 0; i < SongTransform.Length; i++)
        {
            int at = (first + i) * channels;
            float left = at < samples.Length ? samples[at] : 0f, right = at < samples.Length ? samples[at + channels - 1] : 0f;
            block[0][i] = (left + right) / 2f;
            if (channels == 2) block[1][i] = (left - right) / 2f;
        }
    }

    /// <summary>Noise is spread over two blocks, so before a beat it would be heard alone.</summary>
    /// <param name="calm">The power just before this block.</param>
    /// <returns>In decibels, how much louder it gets.</returns>
    private static float AttackIn(ReadOnlySpan<float> block, ref float calm)
    {
        const int parts = 8;
        float rise = 0f;
        for (int part = 0; part < parts; part++)
        {
            float power = 1f;
            foreach (float sample in block.Slice(part * SongTransform.Length / parts, SongTransform.Length / parts)) power += sample * sample;
            if (calm > 0f) rise = MathF.Max(rise, 10f * MathF.Log10(power / calm));
            calm = calm > 0f ? calm * 0.7f + power * 0.3f : power;
        }
        return Math.Clamp(rise - 3f, 0f, HardestAttack);
    }

    // The power of one frequency's share. Both channels may have as much, since both are heard from both sides.
    private float BearableNoise(int band, float[][] strengths, float attack)
    {
        var (first, end) = (SongModel.Edges[band], SongModel.Edges[band + 1]);
        float power = 0f;
        foreach (float[] channel in strengths)
            for (int i = first; i < end; i++) power += channel[i] * channel[i];
        float distance = Numbers.Lerp(LowDistance, HighDistance, band / (SongModel.Bands - 1f)) + attack;
        return MathF.Max(power / (end - first) * MathF.Pow(10f, -distance / 10f), MathF.Pow(10f, LeastLoudness / 10f));
    }
}
