/*
 * Gives the front and rear wheels their positions and collects them into arrays when created.
 * CarDynamics reads the length of allWheels in its own OnCreated, so this one must run first. The
 * other axles are counted but not gathered.
 */
using System.Linq;
using EngineLayer;

namespace JUXFramework;

/// <summary>All axles of a vehicle.</summary>
public sealed class Axles : Component
{
    /// <summary>The wheels of the front axle, then those of the rear axle.</summary>
    public Wheel[] allWheels = [];
    public Axle? frontAxle,
        rearAxle;
    public Axle?[] otherAxles = [];

    public int Count =>
        (frontAxle.Exists() ? 1 : 0) + (rearAxle.Exists() ? 1 : 0) + otherAxles.Count(axle => axle.Exists());

    protected override void OnCreated()
    {
        Gather(frontAxle, WheelPos.FRONT_LEFT);
        Gather(rearAxle, WheelPos.REAR_LEFT);
        allWheels = [.. frontAxle.Exists() ? frontAxle.wheels : [], .. rearAxle.Exists() ? rearAxle.wheels : []];
    }

    private static void Gather(Axle? axle, WheelPos left)
    {
        if (!axle.Exists())
            return;
        if (axle.leftWheel.Exists())
            axle.leftWheel.wheelPos = left;
        // Relies on each right position directly following its left one in WheelPos.
        if (axle.rightWheel.Exists())
            axle.rightWheel.wheelPos = left + 1;
        // Missing wheels are left out, so loops over the array need no check.
        axle.wheels = new[] { axle.leftWheel, axle.rightWheel }.Where(wheel => wheel.Exists()).ToArray()!;
        axle.camber = Numbers.Clamp(axle.camber, -10f, 10f);
    }
}
