namespace FOZ;

/// <summary>A kind of crate, and how many of it the player has.</summary>
public class CrateListItemSettings(CrateInfo crate, int crateCount, object? payload)
    : ListItemSettings(crate.NameKey, DisplayState.None, null, DefaultViewSettings, payload)
{
    public CrateInfo Crate { get; } = crate;

    public int CrateCount => crateCount;

    public override bool Equals(object? obj) => obj is CrateListItemSettings other && Crate.Equals(other.Crate);

    public override int GetHashCode() => Crate.GetHashCode();
}
