using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A dolly zoom: the camera moves away while its lens closes in, so the target keeps its size and the world behind it
/// swells.
/// </summary>
public class CameraFov : Cameras.Behaviour
{
    private readonly Placement target;
    private readonly float? startFov;
    private readonly float targetFov,
        time;
    private float elapsed,
        initial;
    private Vector3 startPosition;

    public CameraFov(string name, Placement target, float startFov, float targetFov, float time)
        : this(name, target, targetFov, time) => this.startFov = startFov;

    /// <summary>Begins with the camera's current field of view.</summary>
    public CameraFov(string name, Placement target, float targetFov, float time)
        : base(name)
    {
        this.target = target;
        this.targetFov = targetFov;
        this.time = time;
    }

    public override void OnSelect()
    {
        initial = startFov ?? FieldOfView;
        startPosition = Position;
        elapsed = 0f;
        FieldOfView = initial;
    }

    public override void Update(float timeDeltaTime)
    {
        elapsed += timeDeltaTime;
        FieldOfView = Numbers.Lerp(initial, targetFov, Numbers.Smooth(elapsed / time));
        Position = target.Position + (startPosition - target.Position) * (initial / FieldOfView);
        LookAt(target);
    }
}
