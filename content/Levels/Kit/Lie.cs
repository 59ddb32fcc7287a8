using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Functions for the lie of the land.</summary>
public static class Lie
{
    /// <summary>Soft waves of about this length in metres, mostly between -0.4 and 0.4.</summary>
    public static float Noise(Vector2 place, float length, float seed = 0f, int layers = 2) =>
        GradientNoise.Layered(place.X / length + seed * 3.7f, place.Y / length + seed * 1.3f + 9f, layers);

    /// <summary>Sharp crests between wide valleys, from 0 to 1.</summary>
    public static float Ridges(Vector2 place, float length, float seed = 0f)
    {
        float crest = Numbers.Clamp01(1f - MathF.Abs(Noise(place, length, seed, 4)) * 2.2f);
        return crest * crest;
    }

    /// <summary>Goes softly from 0 to 1 as a value goes from one mark to the other.</summary>
    public static float Between(float from, float to, float value) => Numbers.Smooth((value - from) / (to - from));

    /// <summary>
    /// The rows of crops on a field, which run in another direction on each: from -1 between them to 1 on them.
    /// </summary>
    public static float Rows(Vector2 place, int field)
    {
        const float Apart = 8f; // metres, as narrow as a landscape's picture can show
        return MathF.Sin(Vector2.Dot(place, GroundPath.Direction(field * 67f)) * MathF.Tau / Apart)
            * Between(0.45f, 0.1f, MathF.Abs(Noise(place, 60f, field)));
    }

    /// <summary>Crooked fields: the number of the one at a place, and whether a hedge runs there.</summary>
    public static (int Number, bool IsHedge) Field(Vector2 place)
    {
        float bend = Noise(place, 250f) * 50f;
        float across = (place.X * 0.94f + place.Y * 0.34f + bend) / 150f + 20.4f,
            along = (place.Y * 0.94f - place.X * 0.34f - bend) / 110f + 20.3f;
        return ((int)across * 7 + (int)along * 3, MathF.Min(across % 1f, along % 1f) < 0.04f);
    }
}
