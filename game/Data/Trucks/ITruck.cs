namespace FOZ;

/// <summary>What decides which parts fit a truck.</summary>
public interface ITruck
{
    CylinderType Cylinders { get; }
    Compatibility Compatibility { get; }
    TruckType TruckType { get; }
}
