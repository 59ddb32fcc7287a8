namespace FOZ.UnitTests.Records;

internal sealed record TestTruck(TruckType TruckType, Compatibility Compatibility, CylinderType Cylinders) : ITruckFit;
