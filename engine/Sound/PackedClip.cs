using System;
using System.Buffers.Binary;
using System.IO;

namespace EngineLayer;

/// <summary>A long piece of music, packed to about an eighth. It is unpacked while it plays, and so has no pitch and no jumping.</summary>
public sealed class PackedClip : SoundData
{
    public const int Rate = VoiceMixer.Rate;

    private const int HeaderLength = 20, Version = 2;

    private byte[]? file;

    public int Channels { get; }
    public int FrameCount { get; }
    public override float Length => (float)FrameCount / Rate;

    /// <param name="file">As <see cref="Pack"/> has made it.</param>
    public PackedClip(string name, byte[] file)
    {
        (Name, this.file) = (name, file);
        if (file.Length < HeaderLength || !file.AsSpan(0, 4).SequenceEqual("SONG"u8))
            throw new InvalidDataException($"\"{name}\" is no packed song.");
        if (ReadInt(4) != Version) throw new InvalidDataException($"\"{name}\" is stored in form {ReadInt(4)}; this version reads form {Version}.");
        (Channels, FrameCount) = (ReadInt(8), ReadInt(12));
        if (Channels is not (1 or 2) || FrameCount < 0) throw new InvalidDataException($"\"{name}\" is damaged.");
        if (ReadInt(16) != file.Length - HeaderLength) throw new InvalidDataException($"\"{name}\" is cut off.");

        int ReadInt(int at) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at));
    }

    /// <summary>Packs 48,000 frames a second.</summary>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels)
    {
        byte[] packed = new SongWriter(channels).Write(samples), file = new byte[HeaderLength + packed.Length];
        "SONG"u8.CopyTo(file);
        int at = 4;
        foreach (int value in (ReadOnlySpan<int>)[Version, channels, samples.Length / channels, packed.Length])
        {
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
            at += sizeof(int);
        }
        packed.CopyTo(file, HeaderLength);
        return file;
    }

    /// <summary>Where the file can be had anew, on any thread. With it a song is in memory only while it plays.</summary>
    internal Func<byte[]>? ReadAgain
    {
        get;
        set
        {
            field = value;
            if (value is not null) file = null;
        }
    }

    /// <summary>May read the file, which takes its time.</summary>
    internal SongReader Open() => new((file ?? ReadAgain!()).AsMemory(HeaderLength), Channels);

    internal override Voice CreateVoice() => new PackedVoice(this);
}
