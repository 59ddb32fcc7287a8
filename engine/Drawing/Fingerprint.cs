using System;
using System.Numerics;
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

    /// <summary>
    /// Adds where an object with this box stands, to half a millimetre. A truck at rest settles by less than that for
    /// seconds, which is invisible.
    /// </summary>
    public void AddPlace(in Bounds box, in Matrix4x4 toWorld)
    {
        Vector3 half = box.Extents;
        AddSteps(Vector3.Transform(box.Center, toWorld));
        AddSteps(new Vector3(toWorld.M11, toWorld.M12, toWorld.M13) * half.X);
        AddSteps(new Vector3(toWorld.M21, toWorld.M22, toWorld.M23) * half.Y);
        AddSteps(new Vector3(toWorld.M31, toWorld.M32, toWorld.M33) * half.Z);
    }

    public readonly bool Equals(Fingerprint other) => value == other.value;

    private void AddSteps(Vector3 metres)
    {
        const float StepsInMetre = 2000f;
        Vector3 steps = metres * StepsInMetre;
        Add((int)MathF.Round(steps.X), (int)MathF.Round(steps.Y));
        Add((int)MathF.Round(steps.Z));
    }
}
