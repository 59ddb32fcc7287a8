using System;

namespace FOZ;

/// <summary>The trucks that something fits, by their base and by where the engine sits.</summary>
[Flags]
public enum Compatibility
{
    VanBase = 1,
    NoCanopyBase = 2,
    RearMount = 4,
    FrontMount = 8,
    JeepBase = 16,
    CanopyBase = 32,

    All = VanBase | JeepBase | StandardBase | FrontMount | RearMount,
    AllFrontMount = JeepBase | StandardBase | FrontMount, // vans have their engine in the rear
    AllRearMount = VanBase | JeepBase | StandardBase | RearMount,
    NoCanopy = NoCanopyBase | FrontMount | RearMount,
    Canopy = CanopyBase | FrontMount | RearMount,
    StandardBase = NoCanopyBase | CanopyBase,
    Standard = StandardBase | FrontMount | RearMount,
    Van = VanBase | RearMount,
    Jeep = JeepBase | FrontMount,
    NotVan = All & ~VanBase,
}
