using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>The television crew: always the nearest camera that can see the target, with a pause between cuts.</summary>
public class CameraLookAtGroup : CameraLookAt
{
    private const float SwitchCooldown = 1.6f; // seconds
    private const float Overlook = 1f; // metres above the target: a truck on its roof has its middle in the dirt

    private readonly Placement[] cameraLocations;
    private Placement location;
    private float lastSwitch;

    public CameraLookAtGroup(string name, Placement target, float damping, Placement[] cameraLocations) : base(name, target, damping)
    {
        this.cameraLocations = cameraLocations;
        location = cameraLocations[0];
        Move(location);
    }

    public override void Update(float timeDeltaTime)
    {
        base.Update(timeDeltaTime);
        if (!target.Exists()) return;
        if (Clock.Time - lastSwitch >= SwitchCooldown) CutToNearest(target.Position);
        LookAt(target);
    }

    private void CutToNearest(Vector3 point)
    {
        var nearest = location;
        var least = (IsHidden: true, Distance: float.PositiveInfinity);
        foreach (var place in cameraLocations)
        {
            bool isHidden = FollowMaths.IsHidden(place.Position, point + Vector3.UnitY * Overlook);
            float distance = ((place.Position - point) with { Y = 0f }).LengthSquared();
            if (isHidden == least.IsHidden ? distance < least.Distance : least.IsHidden) (nearest, least) = (place, (isHidden, distance));
        }
        if (ReferenceEquals(nearest, location)) return;
        (location, lastSwitch) = (nearest, Clock.Time);
        Position = location.Position;
    }
}
