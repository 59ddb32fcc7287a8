namespace FOZ;

/// <summary>What decides which parts fit a truck.</summary>
public interface ITruckFit
{
    CylinderType Cylinders { get; }
    Compatibility Compatibility { get; }
    TruckType TruckType { get; }
}
