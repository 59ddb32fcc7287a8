using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Keeps the band of arrows ahead of the player's truck.</summary>
public class LineManager : ZorvBehaviour
{
    /// <summary>
    /// Metres: how far the band reaches, and how far ahead a truck that has strayed is led back onto the line.
    /// </summary>
    public const float DISTANCE_LOOK_AHEAD = 60f,
        CONNECTION_DISTANCE = 8f;

    private const float FadeSeconds = 2f;

    private readonly WaypointRenderer? waypoints;
    private readonly TrackProgressTracker tracker;
    private readonly Placement target;

    /// <summary>Where the guide joins the line.</summary>
    public Vector3 TargetPosition { get; private set; }

    public TrackReferee? Referee { get; }

    public LineManager(
        WaypointRenderer? waypoints,
        TrackReferee? referee,
        TrackProgressTracker tracker,
        Placement target
    )
        : base("Line Manager")
    {
        this.waypoints = waypoints;
        this.tracker = tracker;
        this.target = target;
        Referee = referee;
        AddEventUpdate();
        if (waypoints is not null)
            StartCoroutine(FadeIn(waypoints));
    }

    public override void Update()
    {
        if (target == null || waypoints == null)
            return;
        waypoints!.RegenerateGuidePath(
            target,
            DISTANCE_LOOK_AHEAD,
            CONNECTION_DISTANCE,
            tracker.CurrentProgress,
            tracker.MaxProgress
        );
        TargetPosition = waypoints.ConnectionPoint;
    }

    private static IEnumerator FadeIn(WaypointRenderer band)
    {
        for (float start = Clock.Time; Clock.Time - start < FadeSeconds; )
        {
            band.SetAlpha((Clock.Time - start) / FadeSeconds);
            yield return null;
        }
        band.SetAlpha(1f);
    }
}
