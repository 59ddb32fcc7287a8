using System;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// One sound in the mixer. The game says what it wants; the mixer's thread reads that once a block and follows it
/// smoothly: stopping, pausing and jumping all fade out first.
/// </summary>
internal abstract class Voice
{
    private const double NoJump = -1.0;

    private double position,
        jump = NoJump;
    private Glide left,
        right,
        pitch;
    private bool hasBegun;

    // What the game wants.
    public volatile float LeftGain,
        RightGain,
        Pitch = 1f;
    public volatile bool IsLooping,
        IsPaused,
        IsStopped;

    // Set before the start.
    public SoundBus Bus { get; set; } = null!;
    public int DelayFrames { get; set; }

    /// <summary>Set by the mixer when the sound has ended and won't be heard again.</summary>
    public volatile bool IsOver;

    /// <summary>Set by the mixer after that, when it has let go of the voice, which may then be used again.</summary>
    public volatile bool IsReleased;

    /// <summary>The position in the sound, in seconds.</summary>
    public double Position
    {
        get
        {
            double wanted = Volatile.Read(ref jump);
            return wanted != NoJump ? wanted : Volatile.Read(ref position);
        }
        set => Volatile.Write(ref jump, value);
    }

    /// <summary>Adds one block of this voice.</summary>
    /// <param name="output">Left and right take turns.</param>
    public void Mix(Span<float> output)
    {
        double wanted = Volatile.Read(ref jump);
        if (!hasBegun)
        {
            IsOver = IsStopped;
            if (IsPaused || IsStopped)
                return;
            DelayFrames -= VoiceMixer.BlockFrames;
            if (DelayFrames >= 0)
                return;
            if (wanted != NoJump)
                TakeJump(wanted);
            // Full from the first sample on: a fade would take the edge off every bang.
            left = new Glide(LeftGain);
            right = new Glide(RightGain);
            pitch = new Glide(Pitch);
            hasBegun = true;
        }
        else
        {
            bool fades = IsPaused || IsStopped || wanted != NoJump;
            left.Advance(fades ? 0f : LeftGain);
            right.Advance(fades ? 0f : RightGain);
            pitch.Advance(Pitch);
        }

        if (left is { From: 0f, To: 0f } && right is { From: 0f, To: 0f })
        {
            if (wanted != NoJump)
                TakeJump(wanted);
            IsOver = IsStopped || (!IsPaused && !Skip(pitch.To));
        }
        else
        {
            Span<float> frames = stackalloc float[VoiceMixer.BlockFrames * 2];
            IsOver = !Read(frames, pitch.From, pitch.To);
            Add(frames, output, left.From * Bus.From, left.To * Bus.To, right.From * Bus.From, right.To * Bus.To);
        }
        Volatile.Write(ref position, CurrentPosition);
    }

    /// <summary>Resets a released voice for its next sound.</summary>
    protected void Renew()
    {
        position = 0.0;
        jump = NoJump;
        hasBegun = false;
        IsPaused = IsStopped = IsOver = IsReleased = false;
        JumpTo(0.0);
    }

    /// <summary>The position in seconds, on the mixer's thread.</summary>
    protected abstract double CurrentPosition { get; }

    /// <summary>Fills one block with both channels in turn; false when the sound has ended in it.</summary>
    protected abstract bool Read(Span<float> frames, float fromPitch, float toPitch);

    /// <summary>Moves on by one block that nobody hears.</summary>
    protected abstract bool Skip(float pitch);

    protected abstract void JumpTo(double seconds);

    private void TakeJump(double wanted)
    {
        JumpTo(wanted);
        Volatile.Write(ref position, CurrentPosition);
        Interlocked.CompareExchange(ref jump, NoJump, wanted); // the game may have jumped again meanwhile
    }

    private static void Add(
        ReadOnlySpan<float> frames,
        Span<float> output,
        float fromLeft,
        float toLeft,
        float fromRight,
        float toRight
    )
    {
        float leftStep = (toLeft - fromLeft) / VoiceMixer.BlockFrames,
            rightStep = (toRight - fromRight) / VoiceMixer.BlockFrames;
        output = output[..frames.Length];
        for (int i = 0; i + 1 < frames.Length; i += 2)
        {
            fromLeft += leftStep;
            fromRight += rightStep;
            output[i] += frames[i] * fromLeft;
            output[i + 1] += frames[i + 1] * fromRight;
        }
    }
}
