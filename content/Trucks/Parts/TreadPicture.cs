using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Trucks;

/// <summary>
/// The marks that a tyre's lugs leave in the ground, as a relief: two rows that slant forwards, half a step apart.
/// </summary>
public static class TreadPicture
{
    public const int Size = 256;

    private const float Lugs = 10f; // in one picture, which covers two metres of track
    private const float Slant = 1.1f, // steps from the middle to the edge
        Depth = 9f; // pixels

    public static Color32[] Pixels()
    {
        var pixels = new Color32[Size * Size];
        for (int y = 0; y < Size; y++)
        for (int x = 0; x < Size; x++)
        {
            float slopeX = HeightAt(x + 1, y) - HeightAt(x - 1, y),
                slopeY = HeightAt(x, y + 1) - HeightAt(x, y - 1);
            Vector3 normal =
                Vector3.Normalize(new Vector3(-slopeX * Depth * 0.5f, -slopeY * Depth * 0.5f, 1f)) * 0.5f
                + new Vector3(0.5f);
            pixels[y * Size + x] = new Color(normal.X, normal.Y, normal.Z);
        }
        return pixels;
    }

    private static float HeightAt(int x, int y)
    {
        float across = (x + 0.5f) / Size * 2f - 1f,
            along = (float)y / Size * Lugs;
        float step = Numbers.Repeat(along + MathF.Abs(across) * Slant + (across < 0f ? 0.5f : 0f), 1f);
        float lug = Numbers.Smooth((0.32f - MathF.Abs(step - 0.5f)) / 0.14f);
        return -lug
            * Numbers.Smooth((0.95f - MathF.Abs(across)) / 0.1f)
            * Numbers.Smooth((MathF.Abs(across) - 0.04f) / 0.08f);
    }
}
