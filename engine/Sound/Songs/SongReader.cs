/*
 * Turns packed bits back into 16-bit stereo, a block at a time. For each channel the model reads
 * whole numbers, which are scaled by their band's step and transformed into samples. The channels
 * share one bit stream and each block builds on the last, so reading goes only forwards, or back
 * to the start by Restart.
 */
using System;

namespace EngineLayer;

/// <summary>Unpacks a song block by block, and makes no garbage.</summary>
internal sealed class SongReader
{
    private readonly int channels;
    private readonly BitReader bits;
    private readonly SongModel model;
    private readonly SongTransform[] transforms;
    private readonly int[] sizes = new int[SongModel.Bands], steps = new int[SongModel.Edges[^1]];
    private readonly float[] strengths = new float[SongTransform.Length];
    private readonly float[][] blocks;

    public SongReader(ReadOnlyMemory<byte> packed, int channels)
    {
        this.channels = channels;
        bits = new BitReader(packed);
        model = new SongModel(bits, channels);
        transforms = new SongTransform[channels];
        blocks = new float[channels][];
        for (int channel = 0; channel < channels; channel++) (transforms[channel], blocks[channel]) = (new SongTransform(), new float[SongTransform.Length]);
        Restart();
    }

    public void Restart()
    {
        bits.Restart();
        model.Reset();
        foreach (var transform in transforms) transform.Reset();
        // Restore gives the earlier of two overlapping blocks, here just the cleared past;
        // dropping it leaves the overlap that the first Read needs.
        ReadBlocks(); // of the silence before the song
    }

    /// <summary>The next <see cref="SongTransform.Length"/> frames, left and right in turn.</summary>
    public void Read(Span<short> frames)
    {
        ReadBlocks();
        float[] middle = blocks[0], side = blocks[^1];
        for (int i = 0; i < SongTransform.Length; i++)
        {
            // With one channel, side is the same array as middle and would cancel the right. With
            // two, 100 and 20 give 120 and 80.
            float difference = channels == 2 ? side[i] : 0f;
            (frames[i * 2], frames[i * 2 + 1]) = (Sample(middle[i] + difference), Sample(middle[i] - difference));
        }

        static short Sample(float value) => (short)Math.Clamp(MathF.Round(value), short.MinValue, short.MaxValue);
    }

    private void ReadBlocks()
    {
        for (int channel = 0; channel < channels; channel++)
        {
            model.Code(channel, sizes, steps);
            for (int band = 0; band < SongModel.Bands; band++)
            {
                float step = SongModel.StepOf(sizes[band]);
                // Size 8 means a step of 4, so 3 becomes 12. Strengths from the last edge on stay
                // 0.
                for (int i = SongModel.Edges[band]; i < SongModel.Edges[band + 1]; i++) strengths[i] = steps[i] * step;
            }
            transforms[channel].Restore(strengths, blocks[channel]);
        }
    }
}
