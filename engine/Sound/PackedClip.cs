using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using Concentus;
using Concentus.Enums;

namespace EngineLayer;

/// <summary>
/// A long piece of music, packed as Opus to about a tenth. It is unpacked while it plays, and so has no pitch and no
/// jumping.
/// </summary>
public sealed class PackedClip : SoundData
{
    public const int Rate = VoiceMixer.Rate;
    internal const int PacketFrames = Rate / 50;

    private const int HeaderLength = 20;
    private const int LongestPacket = 1275 * 3;

    private readonly byte[] file;
    private readonly (int Start, int Length)[] packets;

    public int Channels { get; }
    public int FrameCount { get; }
    public override float Length => (float)FrameCount / Rate;

    /// <summary>The unpacker gives so many frames before the first real one.</summary>
    internal int LeadIn { get; }
    internal int PacketCount => packets.Length;

    /// <param name="file">As <see cref="Pack"/> has made it.</param>
    public PackedClip(string name, byte[] file)
    {
        (Name, this.file) = (name, file);
        if (file.Length < HeaderLength || !file.AsSpan(0, 4).SequenceEqual("SONG"u8))
            throw new InvalidDataException($"\"{name}\" is no packed song.");
        Channels = ReadInt(4);
        FrameCount = ReadInt(8);
        LeadIn = ReadInt(12);
        int count = ReadInt(16), start = HeaderLength + count * 2;
        if (Channels is not (1 or 2) || FrameCount < 0 || LeadIn < 0 || count < 0 || count > (file.Length - HeaderLength) / 2)
            throw new InvalidDataException($"\"{name}\" is damaged.");
        packets = new (int, int)[count];
        for (int i = 0; i < count; i++)
        {
            int length = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(HeaderLength + i * 2));
            if (length > file.Length - start) throw new InvalidDataException($"\"{name}\" is cut off.");
            packets[i] = (start, length);
            start += length;
        }

        int ReadInt(int at) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at));
    }

    /// <summary>Packs 48,000 frames a second.</summary>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels, int bitsPerSecond = 128_000)
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false; // the same bytes on every machine
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = bitsPerSecond;

        int frames = samples.Length / channels, leadIn = encoder.Lookahead;
        int count = (frames + leadIn + PacketFrames - 1) / PacketFrames;
        var lengths = new List<int>(count);
        using var data = new MemoryStream();
        Span<short> frame = new short[PacketFrames * channels];
        byte[] packet = new byte[LongestPacket];
        for (int i = 0; i < count; i++)
        {
            frame.Clear();
            var rest = samples[Math.Min(i * frame.Length, samples.Length)..];
            rest[..Math.Min(rest.Length, frame.Length)].CopyTo(frame);
            int length = encoder.Encode(frame, PacketFrames, packet, packet.Length);
            lengths.Add(length);
            data.Write(packet, 0, length);
        }

        byte[] file = new byte[HeaderLength + count * 2 + data.Length];
        "SONG"u8.CopyTo(file);
        WriteInt(4, channels);
        WriteInt(8, frames);
        WriteInt(12, leadIn);
        WriteInt(16, count);
        for (int i = 0; i < count; i++) BinaryPrimitives.WriteUInt16LittleEndian(file.AsSpan(HeaderLength + i * 2), (ushort)lengths[i]);
        data.ToArray().CopyTo(file, HeaderLength + count * 2);
        return file;

        void WriteInt(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
    }

    internal ReadOnlySpan<byte> Packet(int number) => file.AsSpan(packets[number].Start, packets[number].Length);

    internal override Voice CreateVoice() => new PackedVoice(this);
}
