using System;

namespace FOZ;

/// <summary>The groups of parts that the garage hides together, to show the player a part behind them.</summary>
[Flags]
public enum PartLayers
{
    None = 0,
    Body = 1,
    Cab = 2,
    Frame = 4,
    Battery = 8,
    Intercooler = 16,
    Radiator = 32,
    RadiatorHose = 64,
    FuelTank = 128,
    Exhaust = 256,
    Turbo = 512,
    Suspension = 1024,

    Hull = Body | Cab | Frame,
    Cooling = Radiator | RadiatorHose,
    RoundTheBlock = Intercooler | Cooling | FuelTank | Exhaust | Turbo | Suspension,
}
