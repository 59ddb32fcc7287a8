using System;
using System.IO;
using System.IO.Hashing;
using System.Text;

namespace FOZ.Content;

/// <summary>
/// A checksum over a whole package, kept as the archive's comment, which is its last bytes. Testing it unpacks nothing,
/// so every start can afford to.
/// </summary>
internal static class PackageSeal
{
    /// <summary>The comment that keeps the checksum's place while the archive is written.</summary>
    public const string Blank = "0000000000000000";

    public static void Close(Stream package) => package.Write(SumUpToSeal(package));

    public static bool IsWhole(Stream package)
    {
        if (package.Length < Blank.Length)
            return false;
        byte[] sum = SumUpToSeal(package);
        Span<byte> stored = stackalloc byte[Blank.Length];
        package.ReadExactly(stored);
        return stored.SequenceEqual(sum);
    }

    private static byte[] SumUpToSeal(Stream package)
    {
        var sum = new XxHash3();
        byte[] piece = new byte[1 << 16];
        package.Position = 0;
        for (long left = package.Length - Blank.Length; left > 0; left -= piece.Length)
        {
            Span<byte> read = piece.AsSpan(0, (int)Math.Min(left, piece.Length));
            package.ReadExactly(read);
            sum.Append(read);
        }
        return Encoding.ASCII.GetBytes(Convert.ToHexString(sum.GetCurrentHash()));
    }
}
