using FOZ.AI;

namespace FOZ;

/// <summary>A way of driving that knows where the truck is in relation to its line.</summary>
public abstract class GameAIVehicleState(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : AIVehicleState(truck, racingLine, traits)
{
    protected readonly IVehicleStateInfo state = state;
}
