using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Writes answers so that likely ones take little room: each narrows a range of numbers, and the file is one number in the last of them.</summary>
internal sealed class BitWriter : BitCoder
{
    private readonly List<byte> bytes = [];
    private ulong low;
    private uint range = uint.MaxValue;
    private byte held; // until it is sure that nothing is carried over into it
    private int heldFull; // bytes of 255 after it, which would pass it on

    public override bool Code(bool bit, ref ushort chance)
    {
        uint bound = (range >> ChanceBits) * chance;
        if (bit) (low, range) = (low + bound, range - bound);
        else range = bound;
        Learn(bit, ref chance);
        while (range < Narrow)
        {
            range <<= 8;
            Shift();
        }
        return bit;
    }

    public byte[] Finish()
    {
        for (int i = 0; i < 5; i++) Shift();
        return [.. bytes];
    }

    private void Shift()
    {
        if (low is < 0xFF000000 or > uint.MaxValue)
        {
            int carry = (int)(low >> 32);
            bytes.Add((byte)(held + carry));
            for (; heldFull > 0; heldFull--) bytes.Add((byte)(0xFF + carry));
            held = (byte)(low >> 24);
        }
        else heldFull++;
        low = (low & 0x00FFFFFF) << 8;
    }
}
