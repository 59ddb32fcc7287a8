/*
 * Decides whether two sets of truck flags fit: they must share an engine place and also a truck
 * base.
 */
namespace FOZ;

public static class CompatibiltyExtensions
{
    public static bool HasCompatibleMountType(this Compatibility a, Compatibility other) =>
        a.SharesFlag(other, Compatibility.FrontMount) || a.SharesFlag(other, Compatibility.RearMount);

    public static bool HasCompatibleVehicleType(this Compatibility a, Compatibility other) =>
        a.SharesFlag(other, Compatibility.VanBase)
        || a.SharesFlag(other, Compatibility.JeepBase)
        || a.SharesFlag(other, Compatibility.NoCanopyBase)
        || a.SharesFlag(other, Compatibility.CanopyBase);

    /// <summary>
    /// Van and Jeep share neither bit group, so they fail. Van and AllRearMount share RearMount and
    /// VanBase, so they fit. One shared group alone isn't enough.
    /// </summary>
    public static bool CompatibleWith(this Compatibility a, Compatibility other) =>
        a.HasCompatibleMountType(other) && a.HasCompatibleVehicleType(other);

    /// <summary>Whether all flags of the other are set.</summary>
    public static bool FastCheckFlag(this Compatibility a, Compatibility other) => (a & other) == other;

    private static bool SharesFlag(this Compatibility a, Compatibility other, Compatibility flag) =>
        (a & other & flag) != 0;
}
