/*
 * Leads from a distant view of the truck to the run's own camera, which is switched off meanwhile.
 * Approach holds a static camera, changes to a zooming one, then swings to where the target camera
 * stands. The swing's end and the skip button both go through HandOver, which switches the target
 * camera on and ends the phase.
 */
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Shows the player's truck from afar, closes in on it, and swings round to where the run's own camera waits. The
/// player may skip it.
/// </summary>
public class RaceStart : GameGlobalsPhase, ContinueBar.IListener
{
    // Seconds.
    private const float HoldTime = 1.2f,
        ZoomTime = 1.6f,
        ZoomToSwingTime = 2.1f,
        SwingTime = 1f;

    private readonly Placement focus;
    private readonly float targetFov;
    private readonly SceneObject fovTarget = new("FoVTarget");
    private readonly CameraDirector cameras,
        targetCamera;
    private readonly CameraLookAt staticCam;
    private readonly CameraFov fovCam;
    private readonly ContinueBar continueBar;

    public RaceStart(
        VehicleTruck truck,
        Placement cameraStart,
        float initialFov,
        float targetFov,
        CameraDirector targetCamera,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        focus = CameraFocus.Of(truck);
        this.targetFov = targetFov;
        this.targetCamera = targetCamera;
        targetCamera.SetActive(false);

        int inTheWay = LayerTable.Mask(LayerTable.Push, LayerTable.DestructableIgnoreAxle);
        // The zoom aims at the first thing on these layers between camera and truck, or at the
        // truck's focus if the line is free.
        fovTarget.Placement.Position = PhysicsWorld.Linecast(
            cameraStart.Position,
            focus.Position,
            out var hit,
            inTheWay
        )
            ? hit.Point
            : focus.Position;
        staticCam = new CameraLookAt("RaceStart Look At", focus, 1f) { FieldOfView = initialFov };
        staticCam.Move(cameraStart);
        fovCam = new CameraFov("RaceStart Fov", fovTarget.Placement, initialFov, targetFov, ZoomTime);
        cameras = new CameraDirector(settings.QualitySettings, staticCam, fovCam);
        continueBar = new ContinueBar("menu_skip", this);
        continueBar.SetActive(true);
        StartCoroutine(Approach());
    }

    public void ContinueButton()
    {
        targetCamera.ForceUpdate();
        HandOver();
    }

    public override void OnShow() => continueBar.SetActive(true);

    public override void OnHide() => continueBar.SetActive(false);

    public override void OnDestroy()
    {
        continueBar.Destroy();
        cameras.Destroy();
        // The target camera came from the caller and is left alone. Only what the constructor made
        // is destroyed.
        EngineObject.Destroy(fovTarget);
    }

    private IEnumerator Approach()
    {
        yield return Wait.Seconds(HoldTime);
        cameras.SelectCopyFrom(fovCam, staticCam);
        // Longer than the zoom of 1.6 s, so the close view stands still for 0.5 s. Unskipped, the
        // phase lasts 1.2 + 2.1 + 1 = 4.3 s.
        yield return Wait.Seconds(ZoomToSwingTime);
        // The target camera is switched off, so it is brought up to date before its position and
        // rotation are read as the end of the swing.
        targetCamera.ForceUpdate();
        // The static camera takes over the zoomed view, so that the swing starts from what is on
        // the screen.
        cameras.SelectCopyFrom(staticCam, fovCam);
        yield return cameras.TransitionAsync(
            targetCamera.position,
            targetCamera.rotation,
            targetFov,
            new RadialOrbitTransition(focus, SwingTime)
        );
        HandOver();
    }

    /// <summary>
    /// The target camera is switched on before the phase ends, so that the run has its camera from
    /// the start.
    /// </summary>
    private void HandOver()
    {
        targetCamera.SetActive(true);
        End();
    }
}
