/*
 * Adds up the horizontal distance between successive positions while the vehicle is airborne;
 * IsActive measures each step and must run before Sample, which only hands it over.
 */
using System.Numerics;
using JUXFramework;

namespace FOZ.Stats;

/// <summary>Metres flown, as seen from above.</summary>
public sealed class AirTime(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    private Vector3? positionPrevious;
    private float way;

    public override bool IsActive()
    {
        Vector3 position = Target.GetPosition().RemoveY();
        way = Vector3.Distance(positionPrevious ?? position, position);
        // Stored on the ground too, so the first airborne step starts from the last check and not
        // from an earlier landing.
        positionPrevious = position;
        return Target.GetAirbourneTime() > 0f;
    }

    protected override float Sample() => way;
}
