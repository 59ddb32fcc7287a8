/*
 * Decides whether a part can go on a truck, as a set of overloads with one name. The overloads for
 * PartInfo and PartData look at the runtime type and pass the part to the overload for that kind;
 * null or an unlisted kind doesn't fit. Infos are checked by their flags, and mounted parts add
 * rules about mounts or cylinders.
 */
namespace FOZ;

/// <summary>
/// Which parts fit which truck. Content is judged by its flags alone; a part that is to be mounted also by what it
/// needs.
/// </summary>
public static class PartInfoExtensions
{
    /// <summary>
    /// A body must be made for this truck type or for all of them, and its flags must fit as well.
    /// </summary>
    public static bool CompatibleWith(this BodyInfo part, ITruckFit truck) =>
        (part.Truck == truck.TruckType || part.Truck == TruckType.All)
        && part.Compatibility.CompatibleWith(truck.Compatibility);

    public static bool CompatibleWith(this EngineInfo part, ITruckFit truck) =>
        part.Compatibility.CompatibleWith(truck.Compatibility);

    public static bool CompatibleWith(this PartInfo? part, ITruckFit truck) =>
        part switch
        {
            BodyInfo body => body.CompatibleWith(truck),
            EngineInfo engine => engine.CompatibleWith(truck),
            _ => false,
        };

    public static bool CompatibleWith(this BodyData part, ITruckFit truck) => part.Info.CompatibleWith(truck);

    /// <summary>Four cylinders can't feed two barrels.</summary>
    public static bool CompatibleWith(this CarburetorData part, ITruckFit truck) =>
        part.Info.CarburetorType != CarburetorType.Double || truck.Cylinders != CylinderType.Four;

    /// <summary>
    /// On top of the flags, exhausts and blowers need one exact mount: the comparison is by
    /// equality, so a value that combines the wanted mount with another fails.
    /// </summary>
    public static bool CompatibleWith(this EngineData part, ITruckFit truck) =>
        part.Info.CompatibleWith(truck)
        && part switch
        {
            ExhaustData exhaust => exhaust.Info.RequiredMount == MountPoint.EngineBlock,
            BlowerData blower => blower.Info.RequiredMount == MountPoint.Carburetor,
            _ => true,
        };

    public static bool CompatibleWith(this PartData? part, ITruckFit truck) =>
        part switch
        {
            BodyData body => body.CompatibleWith(truck),
            CarburetorData carburetor => carburetor.CompatibleWith(truck),
            EngineData engine => engine.CompatibleWith(truck),
            _ => false,
        };
}
