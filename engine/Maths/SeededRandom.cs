using System;
using System.Numerics;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// A small random source with a fixed algorithm (xoshiro128**). Stored seeds depend on its draws, so they must never
/// change. One instance belongs to one thread at a time.
/// </summary>
public sealed class SeededRandom
{
    private static int made;
    private uint s0,
        s1,
        s2,
        s3;

    public SeededRandom(uint seed) => Seed(seed);

    public SeededRandom(int seed)
        : this((uint)seed) { }

    /// <summary>Seeded from the clock; two made in the same moment still differ.</summary>
    public SeededRandom()
        : this((uint)HashCode.Combine(Environment.TickCount64, Interlocked.Increment(ref made))) { }

    public void Seed(uint seed)
    {
        ulong state = seed;
        s0 = Scramble(ref state);
        s1 = Scramble(ref state);
        s2 = Scramble(ref state);
        s3 = Scramble(ref state);
    }

    public uint NextUInt()
    {
        uint result = BitOperations.RotateLeft(s1 * 5, 7) * 9;
        uint shifted = s1 << 9;
        s2 ^= s0;
        s3 ^= s1;
        s1 ^= s2;
        s0 ^= s3;
        s2 ^= shifted;
        s3 = BitOperations.RotateLeft(s3, 11);
        return result;
    }

    /// <summary>0 up to 2147483646.</summary>
    public int Next() => Next(int.MaxValue);

    /// <summary>From 0 up to, not including, <paramref name="max"/>.</summary>
    public int Next(int max) => Next(0, max);

    /// <summary>A whole number from <paramref name="min"/> up to, not including, <paramref name="max"/>.</summary>
    public int Next(int min, int max)
    {
        if (max <= min)
            return min;
        uint range = (uint)((long)max - min);
        return (int)(min + (long)((ulong)NextUInt() * range >> 32));
    }

    /// <summary>0..1, both ends included.</summary>
    public float NextFloat() => (NextUInt() >> 8) / 16777215f;

    /// <summary>From 0 up to, not including, 1.</summary>
    public double NextDouble() => NextUInt() / 4294967296.0;

    /// <summary>Between the two, both ends included.</summary>
    public float Next(float min, float max) => min + (max - min) * NextFloat();

    public bool Chance(float probability) => NextFloat() < probability;

    public Vector3 InsideSphere()
    {
        while (true)
        {
            var point = new Vector3(Next(-1f, 1f), Next(-1f, 1f), Next(-1f, 1f));
            if (point.LengthSquared() <= 1f)
                return point;
        }
    }

    public Vector3 OnSphere()
    {
        while (true)
        {
            var point = InsideSphere();
            if (point.LengthSquared() > 1e-6f)
                return Vector3.Normalize(point);
        }
    }

    public Vector2 InsideCircle()
    {
        while (true)
        {
            var point = new Vector2(Next(-1f, 1f), Next(-1f, 1f));
            if (point.LengthSquared() <= 1f)
                return point;
        }
    }

    private static uint Scramble(ref ulong state)
    {
        ulong z = state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return (uint)((z ^ z >> 31) >> 32);
    }
}
