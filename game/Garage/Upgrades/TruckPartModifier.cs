using JUXFramework;

namespace FOZ.Phases;

/// <summary>Base of the phases that change the parts of one truck.</summary>
public abstract class TruckPartModifier(Truck truck, IPhaseData data, IPhaseOwner owner) : GaragePhase(data, owner)
{
    protected readonly Truck truck = truck;
}
