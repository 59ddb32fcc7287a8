using System;

namespace FOZ;

/// <summary>Truck bodies. A body panel names the one it is made for, or <see cref="All"/>.</summary>
[Flags]
public enum TruckType
{
    All = 1,
    CanopyTruck01 = 2,
    CanopyTruck02 = 4,
    Truck01 = 8,
    Truck02 = 16,
    Truck03 = 32,
    Truck04 = 64,
    Truck05 = 128,
    Truck06 = 256,
    PickUp01 = 512,
    Van01 = 1024,
    ZudeziZovadad = 2048,
    VoziDorud = 4096,
    StandardChassisTrucks =
        CanopyTruck01
        | CanopyTruck02
        | Truck01
        | Truck02
        | Truck03
        | Truck04
        | Truck05
        | PickUp01
        | ZudeziZovadad
        | VoziDorud,
}
