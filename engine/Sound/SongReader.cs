using System;
using System.Buffers.Binary;
using Concentus;

namespace EngineLayer;

/// <summary>Unpacks a song, packet by packet.</summary>
internal sealed class SongReader
{
    public const int PacketFrames = VoiceMixer.Rate / 50;

    private readonly ReadOnlyMemory<byte> packets; // each preceded by its length
    private readonly int channels,
        leadIn;
    private readonly IOpusDecoder decoder;
    private int next,
        toDrop;

    /// <param name="leadIn">How many frames of silence the format begins with.</param>
    public SongReader(ReadOnlyMemory<byte> packets, int channels, int leadIn)
    {
        this.packets = packets;
        this.channels = channels;
        this.leadIn = leadIn;
        OpusCodecFactory.AttemptToUseNativeLibrary = false; // players need not have one
        decoder = OpusCodecFactory.CreateDecoder(VoiceMixer.Rate, channels);
        Restart();
    }

    public void Restart()
    {
        decoder.ResetState();
        next = 0;
        toDrop = leadIn;
    }

    /// <param name="frames">Must have room for <see cref="PacketFrames"/>; the channels take turns.</param>
    /// <returns>The number of frames read.</returns>
    public int Read(Span<short> frames)
    {
        var rest = packets.Span[next..];
        int length = BinaryPrimitives.ReadUInt16LittleEndian(rest);
        next += sizeof(ushort) + length;
        int count = decoder.Decode(rest.Slice(sizeof(ushort), length), frames, PacketFrames, false),
            dropped = Math.Min(toDrop, count);
        toDrop -= dropped;
        frames[(dropped * channels)..(count * channels)].CopyTo(frames);
        return count - dropped;
    }
}
