using System;
using EngineLayer;

namespace JUXFramework.Noise;

/// <summary>Noise of about 0..1 in several layers, the same for the same seed. Mud ruts are made of it.</summary>
public class ZorvPerlinGenerator : INoise
{
    private readonly float seedXOffset,
        seedYOffset;
    private readonly float stretchLength; // ten hills of the coarsest layer
    private readonly int octaves;
    private readonly float persistence; // strength of a layer against the coarser one before it

    public ZorvPerlinGenerator(float stretchLength, int octaves, float persistence, int seed)
    {
        this.stretchLength = stretchLength;
        this.octaves = octaves;
        this.persistence = persistence;
        var random = new SeededRandom(seed);
        seedXOffset = (float)(random.NextDouble() * stretchLength);
        seedYOffset = (float)(random.NextDouble() * stretchLength);
    }

    public virtual float GetNoise(float x) => OctavePerlin((seedXOffset + x) / stretchLength * 10f, 0f);

    public virtual float GetNoise(float x, float y) =>
        OctavePerlin((seedXOffset + x) / stretchLength * 10f, (seedYOffset + y) / stretchLength * 10f);

    public virtual float GetNoise(float x, float y, float z) =>
        throw new NotSupportedException("ZorvPerlinGenerator cannot be used to generate 3D noise");

    public float OctavePerlin(float x, float y)
    {
        float frequency = 1f,
            amplitude = 1f,
            sum = 0f,
            total = 0f;
        for (int octave = 0; octave < octaves; octave++)
        {
            sum += amplitude * Numbers.Noise(frequency * (seedXOffset + x), frequency * (seedYOffset + y));
            total += amplitude;
            amplitude *= persistence;
            frequency *= 2f;
        }
        return sum / total;
    }
}
