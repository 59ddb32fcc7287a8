using FOZ.AI;

namespace FOZ;

/// <summary>A way of driving that knows how the truck stands to its line.</summary>
public abstract class GameAIVehicleState(VehicleTruck truck, RacingLine racingLine, DriverTraitInfo traits, IVehicleStateInfo state)
    : AIVehicleState(truck, racingLine, traits)
{
    protected readonly IVehicleStateInfo state = state;
}
