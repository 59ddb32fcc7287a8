using System;

namespace FOZ.Content.Records;

/// <summary>What the places of an event are worth next to the first.</summary>
internal static class Prizes
{
    // The last place is also for whoever gives up at once, which must not pay better than driving.
    private static readonly float[] shares = [1f, 0.82f, 0.7f, 0.61f, 0.54f, 0.48f, 0.37f, 0.27f, 0.21f, 0.16f, 0.12f, 0.01f];

    /// <summary>Rounded to tens.</summary>
    public static EventReward[] From(int first) => Array.ConvertAll(shares, share => new EventReward((int)MathF.Round(first * share / 10f) * 10));
}
