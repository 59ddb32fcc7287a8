/*
 * Sums the straight-line distance between the positions of successive samples, height included.
 */
using System.Numerics;

namespace FOZ.Stats;

/// <summary>Metres by any means, the jump of a respawn included.</summary>
public sealed class DistanceTravelled(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    private Vector3? positionPrevious;

    public override bool IsActive() => Target.GetEnabled();

    protected override float Sample()
    {
        // The first sample has no earlier position, so it measures from the current one to itself
        // and adds 0.
        Vector3 position = Target.GetPosition(),
            before = positionPrevious ?? position;
        positionPrevious = position;
        return Vector3.Distance(before, position);
    }
}
