using System;
using System.IO;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Plays a packed clip. A worker unpacks about half a second ahead; the mixer only copies, since unpacking makes
/// garbage and takes its time.
/// </summary>
internal sealed class PackedVoice(PackedClip clip) : Voice
{
    private const int AheadFrames = 32768; // a power of two

    private readonly PackedClip clip = clip;
    private readonly short[] ahead = new short[AheadFrames * 2];
    private readonly short[] unpacked = new short[SongReader.PacketFrames * 2];
    private SongReader? reader; // made by the worker, since the file may have to be read

    // Frames since the start, one counter for each thread.
    private long written,
        read;

    private long leftInRound; // of the clip, for the worker
    private volatile bool isComplete;

    protected override double CurrentPosition =>
        (double)(IsLooping && clip.FrameCount > 0 ? read % clip.FrameCount : read) / PackedClip.Rate;

    /// <summary>Unpacks until there is enough ahead. Called by one thread at a time.</summary>
    public void UnpackAhead()
    {
        if (reader is null)
        {
            reader = clip.Open();
            leftInRound = clip.FrameCount;
        }
        while (!isComplete && written - Volatile.Read(ref read) <= AheadFrames - SongReader.PacketFrames)
        {
            if (leftInRound == 0)
            {
                if (!IsLooping || clip.FrameCount == 0)
                {
                    isComplete = true;
                    return;
                }
                reader.Restart();
                leftInRound = clip.FrameCount;
            }
            UnpackOne(reader);
        }
    }

    /// <summary>
    /// Unpacks on a thread of its own: while a venue loads, the shared ones can be busy for longer than there is music
    /// ahead.
    /// </summary>
    public void StartWorker() =>
        new Thread(UnpackUntilOver)
        {
            Name = "Music",
            IsBackground = true,
            Priority = ThreadPriority.AboveNormal,
        }.Start();

    private void UnpackUntilOver()
    {
        try
        {
            while (!IsOver && !IsStopped && !isComplete)
            {
                UnpackAhead();
                Thread.Sleep(100);
            }
        }
        catch (ObjectDisposedException) { } // the game ends, and has closed its packages
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            EngineLog.Exception(exception);
            isComplete = true;
        }
    }

    protected override bool Read(Span<float> frames, float fromPitch, float toPitch)
    {
        int count = (int)Math.Min(Available(), VoiceMixer.BlockFrames);
        for (int i = 0; i < count; i++)
        {
            int place = (int)((read + i) & (AheadFrames - 1)) * 2;
            frames[i * 2] = ahead[place] / 32768f;
            frames[i * 2 + 1] = ahead[place + 1] / 32768f;
        }
        frames[(count * 2)..].Clear();
        return MoveOn(count);
    }

    protected override bool Skip(float pitch) => MoveOn((int)Math.Min(Available(), VoiceMixer.BlockFrames));

    protected override void JumpTo(double seconds) { } // see SoundPlay.Time

    private long Available() => Volatile.Read(ref written) - read;

    private bool MoveOn(int count)
    {
        bool complete = isComplete; // before looking at what is left
        Volatile.Write(ref read, read + count);
        return !complete || Available() > 0;
    }

    private void UnpackOne(SongReader reader)
    {
        int count = (int)Math.Min(reader.Read(unpacked), leftInRound),
            right = clip.Channels - 1;
        for (int i = 0; i < count; i++)
        {
            int from = i * clip.Channels,
                to = (int)((written + i) & (AheadFrames - 1)) * 2;
            (ahead[to], ahead[to + 1]) = (unpacked[from], unpacked[from + right]);
        }
        leftInRound -= count;
        Volatile.Write(ref written, written + count);
    }
}
