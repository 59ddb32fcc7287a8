namespace FOZ.Content.Trucks;

/// <summary>
/// The labels on the parts of a truck. Each lies on the gear picture, four times as wide as it is high.
/// </summary>
public enum Label
{
    Zapwell,
    IronFoundry,
    BigBore,
    Stampede,
    StampedePro,
    Arena,
    Hurricane,
    FieldGear,
    ColdSnap,
    Volthouse,
    RaceFuel,
    Hot,
    Mudlark,
    Switches,
    Fire,
    Tonner,
}
