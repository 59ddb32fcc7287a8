using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public abstract partial class Event
{
    /// <summary>Fields of view in degrees. The driver's takes in the gauges below and the sky above.</summary>
    public const float DrivingLens = 60f,
        DriversLens = 66f;

    protected const float CAMERA_SWITCH_DELAY = 0.2f;

    private const float InsideNearClip = 0.05f;
    private const float NearestOrbit = 5f; // metres from the middle of a truck: its nose is half as far away

    protected CameraDirector cameras = null!;

    /// <summary>The cameras, indexed by <see cref="VehicleCameraMode"/>.</summary>
    protected Cameras.Behaviour[] cameraBehaviours = [];

    private CameraFixed firstPersonCamera = null!,
        bonnetCamera = null!;
    private CameraStaticSmooth driverHeadCam = null!;
    private DriverEntity? playerDriver;
    private bool holdsBearing;

    void EventController.IEventTarget.SwitchCameras() => OnSwitchCameras();

    protected virtual void OnSwitchCameras() =>
        SelectCamera((VehicleCameraMode)(((int)settings.CameraMode + 1) % cameraBehaviours.Length), true);

    /// <param name="updateSettings">Whether to make it the player's choice.</param>
    protected void SelectCamera(VehicleCameraMode desired, bool updateSettings)
    {
        desired = Available(desired);
        if (updateSettings)
            settings.CameraMode = desired;
        if (desired == VehicleCameraMode.Driver)
            driverHeadCam.Move(playerDriver!.HeadBone); // or it would fly in from where it was last
        cameras.Select((int)desired);
    }

    /// <summary>
    /// Every run begins behind the truck. For a player who drives with another camera, this moves there in time for the
    /// lights.
    /// </summary>
    protected IEnumerator MoveToChosenCamera()
    {
        if (settings.CameraMode is VehicleCameraMode.FollowSimple or VehicleCameraMode.Follow)
            yield break;
        yield return Wait.Seconds(CAMERA_SWITCH_DELAY);
        var chosen = cameraBehaviours[(int)Available(settings.CameraMode)];
        chosen.Update(1f);
        cameras.TransitionTo(chosen, new HermiteLerpTransition(Vector3.UnitY, -Vector3.UnitY, 1f));
    }

    /// <summary>
    /// Moves a view from the truck itself behind it, since the pictures after a run are taken from outside. The same
    /// goes for the television cameras: without their lens, a truck that soon comes to a stop would stay small.
    /// </summary>
    protected void LeaveTruck()
    {
        if (
            cameras.Current is not TelevisionCamera
            && cameras.Current != driverHeadCam
            && cameras.Current != firstPersonCamera
            && cameras.Current != bonnetCamera
        )
            return;
        SelectCamera(VehicleCameraMode.FollowSimple, false);
        cameras.ForceUpdate(); // it still stands where it was last used
    }

    /// <summary>Keeps the chase cameras from turning with the truck, so that the player sees it turn.</summary>
    protected void HoldBearing(bool holds)
    {
        if (holdsBearing == holds)
            return;
        holdsBearing = holds;
        foreach (var behaviour in cameraBehaviours)
            if (behaviour is CameraFollowSimple simple)
                simple.Frozen = holds;
            else if (behaviour is CameraFollow following)
                following.Frozen = holds;
    }

    /// <summary>A camera that circles the truck, and sets off to the side where there is room.</summary>
    protected CameraOrbit GetBestVisualCameraOrbit(float distance, float speed)
    {
        var truck = CameraFocus.Of(playerTruck);
        Vector3 ahead = truck.Forward.FlattenAndNormalize(),
            side = Vector3.Cross(Vector3.UnitY, ahead); // not its own right: it may lie on its roof
        float right = RoomOn(side),
            left = RoomOn(-side);
        float room = MathF.Max(left, right),
            groundHeight = room < distance ? 1.5f : 1f;
        return new FinishOrbit(
            nameof(GetBestVisualCameraOrbit),
            truck,
            MathF.Max(room, NearestOrbit),
            groundHeight,
            left > right ? -speed : speed
        );

        // Also half way there: walls stand askew, and the camera comes round from ahead.
        float RoomOn(Vector3 direction) => MathF.Min(RoomTowards(direction), RoomTowards(direction + ahead));

        float RoomTowards(Vector3 direction) =>
            PhysicsWorld.Raycast(new Ray(truck.Position, direction), distance, out var hit, FinishCamera.BlockingLayers)
                ? hit.Distance
                : distance;
    }

    protected void ShowFinishOrbit()
    {
        var orbit = GetBestVisualCameraOrbit(8f, 20f);
        cameras.Add(orbit);
        cameras.Select(orbit);
    }

    private VehicleCameraMode Available(VehicleCameraMode mode) =>
        mode == VehicleCameraMode.Driver && playerDriver == null ? VehicleCameraMode.TV : mode;

    private CameraDirector GetEventCameras(VehicleTruck truck, Placement[] tvCameraPositions)
    {
        driverHeadCam = new CameraStaticSmooth(
            "Smooth Camera",
            playerDriver?.HeadBone,
            Vector3.Zero,
            Quaternion.Identity,
            false,
            false,
            false,
            65f
        )
        {
            FieldOfView = DriversLens,
        };
        bonnetCamera = new CameraFixed("Bonnet Camera", truck.ChassisEntity.BonnetView, DrivingLens);
        firstPersonCamera = new CameraFixed("FirstPerson Camera", truck.ChassisEntity.FirstPersonView, DrivingLens);
        cameraBehaviours =
        [
            new FarChaseCamera("Follow Simple Camera", truck),
            new NearChaseCamera("Follow Camera", truck),
            driverHeadCam,
            new TelevisionCamera("LookAt Camera", truck, tvCameraPositions),
            bonnetCamera,
            firstPersonCamera,
        ];
        var director = new CameraDirector(settings.QualitySettings, cameraBehaviours);
        foreach (var inside in (ReadOnlySpan<Cameras.Behaviour>)[driverHeadCam, firstPersonCamera])
        {
            inside.CullingMask &= ~(1 << LayerTable.ThirdPersonOnly);
            inside.NearClipPlane = InsideNearClip;
        }
        return director;
    }
}
