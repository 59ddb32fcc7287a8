namespace FOZ;

/// <summary>Which parts fit which truck. Content is judged by its flags alone; a part that is to be mounted also by what it needs.</summary>
public static class PartInfoExtensions
{
    public static bool CompatibleWith(this BodyInfo part, ITruck truck) =>
        (part.Truck == truck.TruckType || part.Truck == TruckType.All) && part.Compatibility.CompatibleWith(truck.Compatibility);

    public static bool CompatibleWith(this EngineInfo part, ITruck truck) => part.Compatibility.CompatibleWith(truck.Compatibility);

    public static bool CompatibleWith(this PartInfo? part, ITruck truck) => part switch
    {
        BodyInfo body => body.CompatibleWith(truck),
        EngineInfo engine => engine.CompatibleWith(truck),
        _ => false,
    };

    public static bool CompatibleWith(this BodyData part, ITruck truck) => part.Info.CompatibleWith(truck);

    /// <summary>Four cylinders can't feed two barrels.</summary>
    public static bool CompatibleWith(this CarburetorData part, ITruck truck) =>
        part.Info.CarburetorType != CarburetorType.Double || truck.Cylinders != CylinderType.Four;

    public static bool CompatibleWith(this EngineData part, ITruck truck) => part.Info.CompatibleWith(truck) && part switch
    {
        ExhaustData exhaust => exhaust.Info.RequiredMount == MountPoint.EngineBlock,
        BlowerData blower => blower.Info.RequiredMount == MountPoint.Carburetor,
        _ => true,
    };

    public static bool CompatibleWith(this PartData? part, ITruck truck) => part switch
    {
        BodyData body => body.CompatibleWith(truck),
        CarburetorData carburetor => carburetor.CompatibleWith(truck),
        EngineData engine => engine.CompatibleWith(truck),
        _ => false,
    };
}
