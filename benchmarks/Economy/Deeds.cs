namespace FOZ.Benchmarks;

/// <summary>
/// The deeds that count towards the achievements that take long. Times are in seconds, distances in metres.
/// </summary>
internal sealed record Deeds(float Way, float Flown, float InMud, float InWater, float Accelerations, float Caravans)
{
    public static Deeds None { get; } = new(0f, 0f, 0f, 0f, 0f, 0f);

    public Deeds With(Deeds run, int times) =>
        new(
            Way + run.Way * times,
            Flown + run.Flown * times,
            InMud + run.InMud * times,
            InWater + run.InWater * times,
            Accelerations + run.Accelerations * times,
            Caravans + run.Caravans * times
        );
}
