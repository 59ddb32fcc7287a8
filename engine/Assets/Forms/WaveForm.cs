/*
 * Converts between 16-bit samples and WAV files. `Write` puts a header of fixed length before the
 * raw samples. `Read` makes no such assumption: it walks from chunk to chunk, skips those it does
 * not know, takes rate and channels from "fmt " and returns at the first "data" chunk that follows
 * a usable format.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>Wave files with 16 bits a sample. The samples of several channels are interleaved.</summary>
public static class WaveForm
{
    /// <summary>
    /// 12 bytes for "RIFF", length and "WAVE", 24 for the "fmt " chunk and 8 for the head of the
    /// "data" chunk.
    /// </summary>
    private const int HeaderLength = 44;

    public static byte[] Write(ReadOnlySpan<short> samples, int rate, int channels)
    {
        var data = MemoryMarshal.AsBytes(samples);
        byte[] file = new byte[HeaderLength + data.Length];
        "RIFF"u8.CopyTo(file);
        // The RIFF length leaves out the first 8 bytes, which are the tag and the length itself.
        WriteInt(4, file.Length - 8);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        WriteInt(16, 16);
        // Two 16-bit fields in one int: format 1 (PCM) in the low half, channels in the high half.
        // Stereo gives 0x00020001.
        WriteInt(20, 1 | channels << 16);
        WriteInt(24, rate);
        WriteInt(28, rate * channels * 2);
        // Again two fields: bytes per frame, then bits per sample. Stereo gives 4 and 16, or
        // 0x00100004.
        WriteInt(32, channels * 2 | 16 << 16);
        "data"u8.CopyTo(file.AsSpan(36));
        WriteInt(40, data.Length);
        data.CopyTo(file.AsSpan(HeaderLength));
        return file;

        void WriteInt(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
    }

    public static (short[] Samples, int Rate, int Channels) Read(string name, byte[] bytes)
    {
        ReadOnlySpan<byte> file = bytes;
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException($"\"{name}\" is not a WAV file.");
        int rate = 0,
            channels = 0;
        for (var rest = file[12..]; rest.Length >= 8; )
        {
            int length = BinaryPrimitives.ReadInt32LittleEndian(rest[4..]);
            // Comparing with what is left, rather than adding 8 to the length, cannot overflow. A
            // chunk that claims more than there is ends the walk and leads to the exception below.
            if (length < 0 || length > rest.Length - 8)
                break;
            var chunk = rest.Slice(8, length);
            if (rest[..4].SequenceEqual("fmt "u8) && length >= 16)
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                if (
                    BinaryPrimitives.ReadInt16LittleEndian(chunk) != 1
                    || BinaryPrimitives.ReadInt16LittleEndian(chunk[14..]) != 16
                )
                    throw new InvalidDataException($"\"{name}\" is not uncompressed 16-bit PCM.");
            }
            else if (rest[..4].SequenceEqual("data"u8) && channels > 0 && rate > 0)
            {
                // The cast drops an odd last byte: 5 bytes give 2 samples.
                return (MemoryMarshal.Cast<byte, short>(chunk).ToArray(), rate, channels);
            }
            // Chunks are padded to an even length: one of 5 bytes advances by 8 + 5 + 1 = 14. Min
            // covers a last chunk without its padding byte.
            rest = rest[Math.Min(8 + length + (length & 1), rest.Length)..];
        }
        throw new InvalidDataException($"\"{name}\" is damaged.");
    }
}
