using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Shows a driver the course: a line on the ground ahead, and an arrow for one who has turned away from it.
/// </summary>
internal sealed class WayGuide
{
    private const float WRONG_ANGLE_THRESHOLD = 95f,
        CORRECT_ANGLE_THRESHOLD_MIN = 35f,
        CORRECT_ANGLE_THRESHOLD_PERFECT = 10f; // degrees
    private const float REQUIRED_INVALID_TIME = 0.5f,
        REQUIRED_VALID_TIME = 4f; // seconds
    private const float SightingDistance = 8f; // metres; from nearer, a little way beside the line would be a large angle

    private readonly Placement truck;
    private readonly TrackReferee referee;
    private readonly WaypointRenderer waypoints;
    private readonly ArrowHUD arrowHud = new();
    private LineManager? lineManager;
    private float validDirectionTime = Clock.Time,
        invalidDirectionTime;

    public WayGuide(RacingLine line, Level level, TrackReferee referee, Placement truck, bool loop)
    {
        this.truck = truck;
        this.referee = referee;
        waypoints = new WaypointRenderer(
            line.GetPreFinishLinePath(false),
            lineWidth: 0.6f,
            interpDistance: 1.5f,
            scrollSpeed: 1f,
            level.HeightMap,
            loop
        );
    }

    /// <summary>
    /// Shows the guide. All that takes time has been done before, since this is called at the green light.
    /// </summary>
    public void Begin() => lineManager = new LineManager(waypoints, referee, referee.Tracker, truck);

    // The angle is not taken from the camera: behind a truck that has turned round, it stands beyond the target and
    // would see nothing wrong.
    public void Update()
    {
        if (lineManager is null)
            return;
        Vector3 onTheWayHere = truck.Position - Vectors.Normalise(referee.Tracker.State.direction) * SightingDistance;
        arrowHud.SetArrowTarget(lineManager.TargetPosition, onTheWayHere, truck.Forward);
        float angle = MathF.Abs(arrowHud.Angle),
            now = Clock.Time;
        if (angle > WRONG_ANGLE_THRESHOLD && !arrowHud.ArrowVisible && now - validDirectionTime > REQUIRED_INVALID_TIME)
        {
            arrowHud.ShowArrow(true);
            invalidDirectionTime = now;
        }
        else if (
            angle <= CORRECT_ANGLE_THRESHOLD_PERFECT
            && arrowHud.ArrowVisible
            && now - invalidDirectionTime > REQUIRED_VALID_TIME
        )
            arrowHud.ShowArrow(false);
        else if (angle <= CORRECT_ANGLE_THRESHOLD_MIN)
            validDirectionTime = now;
    }

    public void Destroy()
    {
        arrowHud.Destroy();
        lineManager?.Destroy();
        waypoints.Destroy();
    }
}
