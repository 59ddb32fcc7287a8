using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Films like a television crew: always from the place nearest to the target, with a pause between cuts.
/// </summary>
public class CameraLookAtGroup : CameraLookAt
{
    private const float SwitchCooldown = 1.6f; // seconds

    private readonly Placement[] cameraLocations;
    private Placement location;
    private float lastSwitch;

    public CameraLookAtGroup(string name, Placement target, float damping, Placement[] cameraLocations)
        : base(name, target, damping)
    {
        this.cameraLocations = cameraLocations;
        location = cameraLocations[0];
        Move(location);
    }

    public override void Update(float timeDeltaTime)
    {
        base.Update(timeDeltaTime);
        if (!target.Exists())
            return;
        if (Clock.Time - lastSwitch >= SwitchCooldown)
            CutToNearest(target.Position);
        LookAt(target);
    }

    /// <summary>
    /// Whether a place may be filmed from. Those that may not are passed over; if none may, the camera stays where it
    /// is.
    /// </summary>
    /// <param name="isFilming">Whether the current view is from this place.</param>
    protected virtual bool MayFilm(Placement place, bool isFilming) => true;

    private void CutToNearest(Vector3 point)
    {
        var nearest = location;
        float least = MayFilm(location, isFilming: true) ? DistanceTo(location) : float.PositiveInfinity;
        foreach (var place in cameraLocations)
        {
            float distance = DistanceTo(place);
            if (distance < least && !ReferenceEquals(place, location) && MayFilm(place, isFilming: false))
                (nearest, least) = (place, distance);
        }
        if (ReferenceEquals(nearest, location))
            return;
        location = nearest;
        lastSwitch = Clock.Time;
        Position = location.Position;

        float DistanceTo(Placement place) => ((place.Position - point) with { Y = 0f }).LengthSquared();
    }
}
