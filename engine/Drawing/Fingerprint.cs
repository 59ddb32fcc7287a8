using System;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>
/// A hash of everything that went into a picture. While it stays the same, drawing again would show nothing new.
/// </summary>
internal struct Fingerprint : IEquatable<Fingerprint>
{
    private ulong value;

    public void Add(ulong part)
    {
        value = (value ^ part) * 0x9E3779B97F4A7C15;
        value ^= value >> 32;
    }

    public void Add(int part) => Add((ulong)(uint)part);

    public void Add(int first, int second) => Add((ulong)(uint)first << 32 | (uint)second);

    /// <summary>Adds all fields of a plain value, whose size must be a multiple of eight bytes.</summary>
    public void Add<T>(in T part)
        where T : unmanaged
    {
        foreach (ulong word in MemoryMarshal.Cast<T, ulong>(new ReadOnlySpan<T>(in part)))
            Add(word);
    }

    public readonly bool Equals(Fingerprint other) => value == other.value;
}
