using System;

namespace FOZ.Content.Records;

/// <summary>What the places of an event are worth next to the first.</summary>
internal static class Prizes
{
    // The second, fourth, eighth and last place are also for whoever gives up a round of a knockout at once. A minute of that must never bring
    // more than one in which the whole of it is won.
    private static readonly float[] shares = [1f, 0.76f, 0.68f, 0.5f, 0.47f, 0.43f, 0.36f, 0.26f, 0.21f, 0.16f, 0.12f, 0.01f];

    /// <summary>Rounded to tens.</summary>
    public static EventReward[] From(int first) => Array.ConvertAll(shares, share => new EventReward((int)MathF.Round(first * share / 10f) * 10));
}
