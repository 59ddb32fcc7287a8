using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A straight flight that is over as soon as the camera is in place, wherever it looks.</summary>
public class MenuCameraTransition(Placement? lookAt, float time) : LerpTransition(time)
{
    private const float NearEnough = 0.01f; // metres

    public Placement? lookAt = lookAt;

    protected override bool DoesMatch(Cameras.State current, Cameras.State end) =>
        Vector3.Distance(current.Position, end.Position) < NearEnough;
}
