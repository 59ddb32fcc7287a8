using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>Brings back a truck that has fallen off the edge of its ground.</summary>
public sealed class Homing : Component
{
    private const float LongestFall = 40f; // metres

    private VehicleTruck truck = null!;
    private Vector3 home;

    public static void Keep(VehicleTruck truck, Vector3 home)
    {
        var homing = truck.SceneObject.AddComponent<Homing>();
        homing.truck = truck;
        homing.home = home;
    }

    protected override void OnStep()
    {
        if (Placement.Position.Y < home.Y - LongestFall)
            truck.Respawn(home, Quaternion.Identity);
    }
}
