using System;
using System.Buffers.Binary;
using System.IO;
using Concentus;
using Concentus.Enums;

namespace EngineLayer;

/// <summary>
/// A long piece of music, packed as Opus to about a tenth. As it is unpacked while it plays, its pitch can't change and
/// it can't jump.
/// </summary>
public sealed class PackedClip : SoundData
{
    public const int Rate = VoiceMixer.Rate;

    private const int HeaderLength = 24,
        Version = 3;
    private const int LongestPacket = 1275 * 3; // the most that the format allows

    private readonly int leadIn;
    private byte[]? file;

    public int Channels { get; }
    public int FrameCount { get; }
    public override float Length => (float)FrameCount / Rate;

    /// <summary>Reads the file again, on any thread. If set, a song is in memory only while it plays.</summary>
    internal Func<byte[]>? ReadAgain
    {
        get;
        set
        {
            field = value;
            if (value is not null)
                file = null;
        }
    }

    /// <param name="file">The bytes of the file, as made by <see cref="Pack"/>.</param>
    public PackedClip(string name, byte[] file)
    {
        Name = name;
        this.file = file;
        if (file.Length < HeaderLength || !file.AsSpan(0, 4).SequenceEqual("SONG"u8))
            throw new InvalidDataException($"\"{name}\" is not a packed song.");
        if (ReadInt(4) != Version)
            throw new InvalidDataException(
                $"\"{name}\" has format version {ReadInt(4)}, but the game reads {Version}."
            );
        Channels = ReadInt(8);
        FrameCount = ReadInt(12);
        leadIn = ReadInt(16);
        if (Channels is not (1 or 2) || FrameCount < 0 || leadIn < 0)
            throw new InvalidDataException($"\"{name}\" is damaged.");
        if (ReadInt(20) != file.Length - HeaderLength)
            throw new InvalidDataException($"\"{name}\" is cut off.");

        int ReadInt(int at) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at));
    }

    /// <summary>Packs 48,000 frames a second.</summary>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels, int bitsPerSecond = 128_000)
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false; // the same bytes on every machine
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = bitsPerSecond;

        using var packets = new MemoryStream();
        using var writer = new BinaryWriter(packets);
        short[] frames = new short[SongReader.PacketFrames * channels];
        byte[] packet = new byte[LongestPacket];
        int frameCount = samples.Length / channels,
            leadIn = encoder.Lookahead;
        for (int first = 0; first < frameCount + leadIn; first += SongReader.PacketFrames)
        {
            var rest = samples[Math.Min(first * channels, samples.Length)..];
            int count = Math.Min(rest.Length, frames.Length);
            rest[..count].CopyTo(frames);
            frames.AsSpan(count).Clear();
            int length = encoder.Encode(frames, SongReader.PacketFrames, packet, packet.Length);
            writer.Write((ushort)length);
            writer.Write(packet, 0, length);
        }

        byte[] file = new byte[HeaderLength + packets.Length];
        "SONG"u8.CopyTo(file);
        int at = 4;
        foreach (int value in (ReadOnlySpan<int>)[Version, channels, frameCount, leadIn, (int)packets.Length])
        {
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
            at += sizeof(int);
        }
        packets.ToArray().CopyTo(file, HeaderLength);
        return file;
    }

    /// <summary>Opens the song for reading. This may read the file, which takes its time.</summary>
    internal SongReader Open() => new((file ?? ReadAgain!()).AsMemory(HeaderLength), Channels, leadIn);

    internal override Voice CreateVoice() => new PackedVoice(this);
}
