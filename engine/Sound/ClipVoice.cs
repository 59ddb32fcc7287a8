using System;

namespace EngineLayer;

/// <summary>Plays a clip at any pitch.</summary>
internal sealed class ClipVoice : Voice
{
    // Positions are frames with 32 bits behind the point: exact over hours, and quick to split.
    private const double One = 4294967296.0;
    private const float Fraction = 1f / 4294967296f;
    private const float SampleScale = 1f / 32768f;

    private SoundClip clip = null!;
    private short[] samples = [];
    private int channels,
        frameCount;
    private double stepAtPitch1;
    private long position;

    public ClipVoice(SoundClip clip) => Load(clip);

    /// <summary>Makes a voice that is free from the start.</summary>
    public ClipVoice() => IsOver = IsReleased = true;

    protected override double CurrentPosition => position / One / clip.Rate;

    /// <summary>Loads another clip, which is only possible while the mixer doesn't hold the voice.</summary>
    public void Load(SoundClip next)
    {
        clip = next;
        samples = next.Data;
        (channels, frameCount) = (next.Channels, next.FrameCount);
        stepAtPitch1 = next.Rate / (double)VoiceMixer.Rate * One;
        Renew();
    }

    protected override void JumpTo(double seconds) =>
        position = (long)(Math.Clamp(seconds * clip.Rate, 0.0, frameCount) * One);

    protected override bool Skip(float pitch)
    {
        position += (long)(stepAtPitch1 * pitch) * VoiceMixer.BlockFrames;
        return Wrap();
    }

    protected override bool Read(Span<float> frames, float fromPitch, float toPitch)
    {
        long step = (long)(stepAtPitch1 * fromPitch);
        long change = ((long)(stepAtPitch1 * toPitch) - step) / VoiceMixer.BlockFrames;
        long last = position + Math.Max(step, step + change * VoiceMixer.BlockFrames) * VoiceMixer.BlockFrames;

        // The curve through four neighbours needs one before and two after; away from the ends they are all there.
        if (position >= 1L << 32 && (last >> 32) + 2 < frameCount)
        {
            if (channels == 1)
                ReadMono(frames, step, change);
            else
                ReadStereo(frames, step, change);
            return true;
        }

        for (int i = 0; i < frames.Length; i += 2)
        {
            if (!Wrap())
            {
                frames[i..].Clear();
                return false;
            }
            int frame = (int)(position >> 32);
            float t = (uint)position * Fraction;
            frames[i] = Curve(At(frame - 1, 0), At(frame, 0), At(frame + 1, 0), At(frame + 2, 0), t);
            frames[i + 1] =
                channels == 1
                    ? frames[i]
                    : Curve(At(frame - 1, 1), At(frame, 1), At(frame + 1, 1), At(frame + 2, 1), t);
            position += step += change;
        }
        return true;
    }

    private void ReadMono(Span<float> frames, long step, long change)
    {
        long at = position;
        for (int i = 0; i + 1 < frames.Length; i += 2)
        {
            var near = samples.AsSpan((int)(at >> 32) - 1, 4);
            frames[i] = frames[i + 1] = Curve(near[0], near[1], near[2], near[3], (uint)at * Fraction);
            at += step += change;
        }
        position = at;
    }

    private void ReadStereo(Span<float> frames, long step, long change)
    {
        long at = position;
        for (int i = 0; i + 1 < frames.Length; i += 2)
        {
            var near = samples.AsSpan(((int)(at >> 32) - 1) * 2, 8);
            float t = (uint)at * Fraction;
            frames[i] = Curve(near[0], near[2], near[4], near[6], t);
            frames[i + 1] = Curve(near[1], near[3], near[5], near[7], t);
            at += step += change;
        }
        position = at;
    }

    /// <summary>Takes loops back to the beginning; returns false at the end of other sounds.</summary>
    private bool Wrap()
    {
        long end = (long)frameCount << 32;
        if (position < end)
            return true;
        if (!IsLooping || frameCount == 0)
            return false;
        position %= end;
        return true;
    }

    private float At(int frame, int channel)
    {
        if ((uint)frame >= (uint)frameCount)
        {
            if (!IsLooping)
                return 0f;
            frame = (frame + frameCount) % frameCount;
        }
        return samples[frame * channels + channel];
    }

    // A cubic through the middle two with the slopes of their neighbours: far cleaner than straight lines at low pitch.
    private static float Curve(float before, float from, float to, float after, float t)
    {
        float slope = 0.5f * (to - before);
        float bend = before - 2.5f * from + 2f * to - 0.5f * after;
        float twist = 0.5f * (after - before) + 1.5f * (from - to);
        return (((twist * t + bend) * t + slope) * t + from) * SampleScale;
    }
}
