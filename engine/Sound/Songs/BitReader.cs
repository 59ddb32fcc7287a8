using System;

namespace EngineLayer;

/// <summary>Reads what a <see cref="BitWriter"/> has written. Beyond the end there are zeros.</summary>
internal sealed class BitReader(ReadOnlyMemory<byte> bytes) : BitCoder
{
    private int next;
    private uint range, code;

    /// <summary>Call it before the first question.</summary>
    public void Restart()
    {
        (next, range, code) = (0, uint.MaxValue, 0);
        for (int i = 0; i < 5; i++) code = code << 8 | Byte();
    }

    public override bool Code(bool bit, ref ushort chance)
    {
        uint bound = (range >> ChanceBits) * chance;
        bit = code >= bound;
        if (bit) (code, range) = (code - bound, range - bound);
        else range = bound;
        Learn(bit, ref chance);
        while (range < Narrow) (range, code) = (range << 8, code << 8 | Byte());
        return bit;
    }

    private uint Byte() => next < bytes.Length ? bytes.Span[next++] : 0u;
}
