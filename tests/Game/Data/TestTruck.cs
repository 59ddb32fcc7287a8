namespace FOZ.UnitTests;

internal sealed record TestTruck(TruckType TruckType, Compatibility Compatibility, CylinderType Cylinders) : ITruckFit;
