using System;

namespace FOZ.Content.Records;

/// <summary>The prizes for the places of an event, as shares of the first.</summary>
internal static class Prizes
{
    // Players who give up a round of a knockout at once also get the second, fourth, eighth or last place. A minute of
    // that must never bring more than a minute of winning the whole knockout.
    // csharpier-ignore
    private static readonly float[] shares =
        [1f, 0.76f, 0.68f, 0.5f, 0.47f, 0.43f, 0.36f, 0.26f, 0.21f, 0.16f, 0.12f, 0.01f];

    /// <summary>Returns the prizes for all places, rounded to tens.</summary>
    public static EventReward[] From(int first) =>
        Array.ConvertAll(shares, share => new EventReward((int)MathF.Round(first * share / 10f) * 10));
}
