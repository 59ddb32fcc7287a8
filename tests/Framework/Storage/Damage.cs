using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.InteropServices;
using System.Text;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The damage that disks, networks and players with an editor do to files.</summary>
internal static class Damage
{
    private const int Inputs = 10_000;
    private const long MostBytes = 2_000_000; // the most that a reader may allocate for one small file

    private static readonly byte[][] pieces =
    [
        [0xFF, 0xFF, 0xFF, 0x7F],
        [0x00, 0x00, 0x00, 0x10],
        [0xFF, 0xFF, 0xFF, 0xFF],
        .. "{ } [ ] , $id $type $iref:0 999999999 \" \\ null".Split(' ').Select(Encoding.ASCII.GetBytes),
        "\"$type\": \"System.IO.FileInfo, System.Private.CoreLib\","u8.ToArray(),
    ];

    /// <summary>
    /// Gives a reader many copies of a file: cut, flipped, swelled, with absurd counts and foreign types.
    /// </summary>
    /// <param name="errors">The exceptions that the reader may throw.</param>
    public static void Try(byte[] good, Action<byte[]> read, params Type[] errors)
    {
        read(good); // what it sets up once does not count
        var random = new SeededRandom(3);
        for (int i = 0; i < Inputs; i++)
        {
            byte[] bad = Spoil(good, random);
            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                read(bad);
            }
            catch (Exception error) when (errors.Any(kind => kind.IsInstanceOfType(error))) { }
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, MostBytes);
        }
    }

    private static byte[] Spoil(byte[] good, SeededRandom random)
    {
        List<byte> bad = [.. good];
        for (int changes = random.Next(1, 4); changes > 0; changes--)
        {
            int place = random.Next(bad.Count),
                rest = bad.Count - place - 1;
            byte[] piece = pieces[random.Next(pieces.Length)];
            switch (random.Next(6))
            {
                case 0:
                    bad.InsertRange(place, piece);
                    break;
                case 1:
                    bad.RemoveRange(place, Math.Min(random.Next(40), rest));
                    break;
                case 2:
                    bad.RemoveRange(place + 1, rest);
                    break;
                case 3:
                    piece.AsSpan(0, Math.Min(piece.Length, rest)).CopyTo(CollectionsMarshal.AsSpan(bad)[place..]);
                    break;
                default:
                    bad[place] = (byte)random.Next(256);
                    break;
            }
        }
        return [.. bad];
    }
}
