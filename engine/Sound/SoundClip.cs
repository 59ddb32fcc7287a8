using System;

namespace EngineLayer;

/// <summary>A sound of 16 bits a sample, ready to be played. With two channels their samples take turns.</summary>
public sealed class SoundClip : SoundData
{
    internal short[] Data { get; }

    public ReadOnlySpan<short> Samples => Data;

    /// <summary>Samples a second in each channel.</summary>
    public int Rate { get; }
    public int Channels { get; }
    public int FrameCount { get; }
    public override float Length => (float)FrameCount / Rate;

    public SoundClip(string name, short[] samples, int rate, int channels)
    {
        if (channels is not (1 or 2))
            throw new ArgumentOutOfRangeException(
                nameof(channels),
                channels,
                $"\"{name}\" must have one or two channels."
            );
        if (rate <= 0)
            throw new ArgumentOutOfRangeException(nameof(rate), rate, $"\"{name}\" has no sample rate.");
        Name = name;
        Data = samples;
        Rate = rate;
        Channels = channels;
        FrameCount = samples.Length / channels;
    }

    internal override Voice CreateVoice() => new ClipVoice(this);
}
