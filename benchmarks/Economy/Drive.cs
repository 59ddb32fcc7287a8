namespace FOZ.Benchmarks;

/// <summary>What one real truck did on one real course.</summary>
/// <param name="Driver">The name of the player's skill.</param>
/// <param name="Power">The power of the truck, in kilowatts.</param>
/// <param name="Seconds">The time it took; in a race, with penalties.</param>
/// <param name="Points">The points in an arena or a bog.</param>
/// <param name="Dents">The mean damage of the truck's panels afterwards, 0 to 1.</param>
internal sealed record Drive(
    string Scene,
    string Driver,
    float Power,
    float Seconds,
    float Points,
    WearResults Wear,
    float Dents,
    Deeds Deeds
)
{
    /// <summary>The place of its truck among those that are measured, the weakest first.</summary>
    public int Truck { get; init; }

    /// <summary>Its number among those of the same truck, driver and course.</summary>
    public int Run { get; init; }
}
