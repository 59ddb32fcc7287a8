using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The middle of a truck, for cameras to look at: its own origin lies on the ground between its wheels.
/// </summary>
public sealed class CameraFocus : Component
{
    private const float Height = 1.7f; // metres

    public static Placement Of(VehicleTruck truck)
    {
        if (truck.GetComponentInChildren<CameraFocus>() is { } known)
            return known.Placement;
        var focus = new SceneObject("Camera focus").AddComponent<CameraFocus>().Placement;
        focus.SetParent(truck.Placement, keepWorldPlacement: false);
        focus.LocalPosition = Vector3.UnitY * Height;
        return focus;
    }
}
