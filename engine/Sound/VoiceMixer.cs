using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Adds up all voices, 48,000 frames of two channels a second. Only one thread reads; the game hands voices over
/// without a lock, and then only says what it wants of them.
/// </summary>
internal sealed class VoiceMixer
{
    public const int Rate = 48000;
    public const int BlockFrames = 128;

    private readonly ConcurrentQueue<Voice> starting = new();
    private readonly List<Voice> voices = [];
    private readonly SoundBus[] buses;
    private readonly Limiter limiter = new();
    private readonly float[] block = new float[BlockFrames * 2];
    private int read = BlockFrames * 2; // of the block
    private int handedOver,
        taken; // voices, counted by the game and by the mixer

    public SoundBus Master { get; }

    public VoiceMixer(SoundBus master, params SoundBus[] buses) => (Master, this.buses) = (master, buses);

    /// <summary>Hands over voices, which begin in the same instant.</summary>
    public void Start(List<SoundPlay> plays)
    {
        foreach (var play in plays)
            starting.Enqueue(play.Voice!);
        Volatile.Write(ref handedOver, handedOver + plays.Count);
    }

    /// <summary>Fills the buffer with what comes next; left and right take turns.</summary>
    public void Read(Span<float> buffer)
    {
        while (buffer.Length > 0)
        {
            if (read == block.Length)
            {
                MixBlock();
                read = 0;
            }
            int count = Math.Min(buffer.Length, block.Length - read);
            block.AsSpan(read, count).CopyTo(buffer);
            buffer = buffer[count..];
            read += count;
        }
    }

    private void MixBlock()
    {
        int ready = Volatile.Read(ref handedOver);
        for (; taken != ready && starting.TryDequeue(out var started); taken++)
            voices.Add(started);
        Master.Advance();
        foreach (var bus in buses)
            bus.Advance();

        Array.Clear(block);
        int kept = 0;
        for (int i = 0; i < voices.Count; i++)
        {
            var voice = voices[i];
            voice.Mix(block);
            if (voice.IsOver)
                voice.IsReleased = true;
            else
                voices[kept++] = voice;
        }
        voices.RemoveRange(kept, voices.Count - kept);

        float gain = Master.From,
            step = (Master.To - gain) / BlockFrames;
        for (int i = 0; i + 1 < block.Length; i += 2)
        {
            gain += step;
            block[i] *= gain;
            block[i + 1] *= gain;
        }
        limiter.Process(block);
    }
}
