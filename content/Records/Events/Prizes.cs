using System;

namespace FOZ.Content.Records;

/// <summary>What the places of an event are worth next to the first.</summary>
internal static class Prizes
{
    private static readonly float[] shares = [1f, 0.75f, 0.6f, 0.48f, 0.38f, 0.3f, 0.24f, 0.19f, 0.15f, 0.12f, 0.09f, 0.07f];

    /// <summary>Rounded to tens.</summary>
    public static EventReward[] From(int first) => Array.ConvertAll(shares, share => new EventReward((int)MathF.Round(first * share / 10f) * 10));
}
