using System;
using System.Threading;
using Concentus;

namespace EngineLayer;

/// <summary>
/// Plays a packed clip. A worker unpacks about half a second ahead; the mixer only copies, since unpacking makes garbage and
/// takes its time.
/// </summary>
internal sealed class PackedVoice : Voice
{
    private const int AheadFrames = 32768; // a power of two

    private readonly PackedClip clip;
    private readonly IOpusDecoder decoder;
    private readonly short[] ahead = new short[AheadFrames * 2];
    private readonly short[] unpacked;

    // Frames since the start, one counter for each thread.
    private long written, read;

    private int nextPacket, toDrop;
    private long leftInRound; // of the clip, for the worker
    private volatile bool isComplete;

    public PackedVoice(PackedClip clip)
    {
        this.clip = clip;
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        decoder = OpusCodecFactory.CreateDecoder(PackedClip.Rate, clip.Channels);
        unpacked = new short[PackedClip.PacketFrames * clip.Channels];
        Rewind();
    }

    protected override double CurrentPosition =>
        (double)(IsLooping && clip.FrameCount > 0 ? read % clip.FrameCount : read) / PackedClip.Rate;

    /// <summary>Unpacks until there is enough ahead. Called by one thread at a time.</summary>
    public void UnpackAhead()
    {
        while (!isComplete && written - Volatile.Read(ref read) <= AheadFrames - PackedClip.PacketFrames)
        {
            if (leftInRound == 0 || nextPacket == clip.PacketCount)
            {
                if (!IsLooping || clip.FrameCount == 0)
                {
                    isComplete = true;
                    return;
                }
                Rewind();
            }
            UnpackOne();
        }
    }

    /// <summary>On a thread of its own: while a venue loads, the shared ones can be busy for longer than there is music ahead.</summary>
    public void StartWorker() =>
        new Thread(UnpackUntilOver) { Name = "Music", IsBackground = true, Priority = ThreadPriority.AboveNormal }.Start();

    private void UnpackUntilOver()
    {
        while (!IsOver && !IsStopped && !isComplete)
        {
            UnpackAhead();
            Thread.Sleep(100);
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

    private void Rewind()
    {
        decoder.ResetState();
        nextPacket = 0;
        toDrop = clip.LeadIn;
        leftInRound = clip.FrameCount;
    }

    private void UnpackOne()
    {
        int count = decoder.Decode(clip.Packet(nextPacket++), unpacked, PackedClip.PacketFrames, false);
        int dropped = Math.Min(toDrop, count);
        toDrop -= dropped;
        int used = (int)Math.Min(count - dropped, leftInRound), right = clip.Channels - 1;
        for (int i = 0; i < used; i++)
        {
            int from = (dropped + i) * clip.Channels, to = (int)((written + i) & (AheadFrames - 1)) * 2;
            (ahead[to], ahead[to + 1]) = (unpacked[from], unpacked[from + right]);
        }
        leftInRound -= used;
        Volatile.Write(ref written, written + used);
    }
}
