using System;
using System.Collections;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// What the camera looks at, and how it gets there.
public abstract partial class GameModeGarageBase
{
    private const float CAMERA_TRANSITION_TIME_SNAPBACK = 0.35f,
        CAMERA_TRANSITION_TIME_TO_SLOT = 0.45f;
    private const float CAMERA_BARNFIND_FAR_CLIP = 330f;
    private const float SNAPBACK_DOT_TOLERANCE = 0.9f;
    private const float LargestOrbit = 8f; // metres; a camera farther from its truck is at a tool
    private const float PART_CAMERA_SIZE = 45f,
        PART_CAMERA_MIN_DISTANCE = 0.2f,
        PART_CAMERA_MAX_DISTANCE = 5f;
    private const float PartFlightSeconds = 0.5f,
        PartNearClip = 0.02f,
        FlightNearClip = 0.01f;
    private const float PaintViewWidening = 1.25f; // the colour wheel takes a third of the screen

    private static readonly Type[] wholeTruck = [typeof(BodyData), typeof(TyreData), typeof(ChassisData)];

    /// <summary>Whether the camera is on its way. A flight may have several legs, with a frame between them.</summary>
    protected bool IsInFlight => garageCameras.IsTransitioning || transitionCoroutine is { keepWaiting: true };

    private int previousSlotIndex;
    private bool isOnPart; // whether the camera looks at a part from close by, where no menu lies
    private Framing? partFraming; // null for a part that has room between the menus anyway
    private Routine? transitionCoroutine;

    protected void FocusOnVehicleSlot(int slotIndex, bool immediate)
    {
        StopFlight();
        VehicleTruck? vehicle = vehicles[slotIndex];
        if (vehicle.Exists())
        {
            vehicle.TransparentForType(null);
            garage.DecalCameraRestrictor.transform.Position = garage.VehicleSpawns[slotIndex].Position with
            {
                Y = garage.GetHeightOffset(slotIndex),
            };
        }
        if (immediate)
            CutToSlot(slotIndex);
        else
            StartFlight(
                TransitionToSlot(
                    slotIndex,
                    previousSlotIndex,
                    CAMERA_TRANSITION_TIME_SNAPBACK,
                    CAMERA_TRANSITION_TIME_TO_SLOT
                )
            );

        Global.Shadows.SetTarget(vehicle.Exists() ? vehicle.Placement : garage.VehicleSpawns[slotIndex]);
        Global.Shadows.OverrideDistance = garage.ShadowDistance;
        Truck? truck = profile.Trucks[slotIndex];
        RefreshTruckStats(truck, showTruckName: true);
        truckStats.ShowScreenshotButton(true);
        previousSlotIndex = slotIndex;
        Bug.Breadcrumb(
            "Garage Truck Selection Changed",
            "truckID",
            (truck?.TruckID ?? 0).ToString(CultureInfo.InvariantCulture),
            "truckInfoID",
            (truck?.Info.Id ?? 0).ToString(CultureInfo.InvariantCulture),
            "truckType",
            (truck?.TruckType ?? TruckType.All).ToString()
        );
    }

    protected void FocusOnTruck() =>
        FocusOnPartType(profile.Trucks.Selected!.Chassis!, paintMode: false, transparentParts: false);

    /// <param name="paintMode">Whether to keep the camera still.</param>
    /// <param name="transparentParts">Whether the player sees through what is in the way.</param>
    protected void FocusOnPartType(ICameraFocusable focusPart, bool paintMode, bool transparentParts)
    {
        StopFlight();
        controller.IsEnabled = !paintMode;
        cameraStatic.NearClipPlane = PartNearClip;
        float lens = garageCameras.fieldOfView;
        HoldCamera();
        VehicleTruck vehicle = CurrentTruck!;
        try
        {
            Type partType = focusPart.GetFocusType()
                ?? throw new InvalidOperationException($"{focusPart} has no part type to focus on.");
            if (transparentParts)
                vehicle.TransparentForType(partType);
            if (partType == typeof(BodyData) || partType.Is<ChassisData>())
            {
                // These are as large as the truck itself, and seen from its own orbit.
                FlyToPart(ResetOrbit(profile.Trucks.SelectedIndex)!, lens);
                return;
            }
            garageCameras.Framing = partFraming = null;
            isOnPart = true;
            if (partOrbit is null)
            {
                partOrbit = new CameraPartFocusBounds(
                    "Part Camera",
                    vehicle,
                    partType,
                    garageCameras.GetCamera(),
                    cameraRestrictor,
                    paintMode,
                    PART_CAMERA_SIZE,
                    CAMERA_SPEED.X,
                    CAMERA_SPEED.Y,
                    PART_CAMERA_MIN_DISTANCE,
                    PART_CAMERA_MAX_DISTANCE,
                    CAMERA_MIN_ANGLE,
                    CAMERA_MAX_ANGLE,
                    canZoom: false
                );
                garageCameras.Add(partOrbit);
            }
            partOrbit.SetPart(vehicle, partType, garageCameras.GetCamera(), cameraRestrictor, paintMode);
            partOrbit.FieldOfView = cameraStatic.FieldOfView * (paintMode ? PaintViewWidening : 1f);
            if (partType.Is<TyreData>()) // the menus would hide a part of the nearer one
                garageCameras.Framing = partFraming = new Framing(
                    vehicle.GetPartEntities(partType, true).Select(static tyre => tyre.Placement.Bounds()),
                    partOrbit,
                    paintMode ? besideColors : besideCardBelowCab
                );
            FlyToPart(partOrbit, lens);
        }
        catch (InvalidOperationException nothingToFrame)
        {
            EngineLog.Exception(nothingToFrame);
            FlyToPart(cameraStatic, lens);
        }
    }

    /// <summary>Flies on from the picture that the static camera holds.</summary>
    /// <param name="lens">The field of view that the flight begins with: that of painting is wider.</param>
    private void FlyToPart(Cameras.Behaviour view, float lens)
    {
        float own = cameraStatic.FieldOfView;
        cameraStatic.FieldOfView = lens;
        Transition straight = new LerpTransition(PartFlightSeconds) { Smoothing = true };
        garageCameras.TransitionTo(view, IsTruckInWay(view.Position) ? OverTrucks(straight) : straight);
        cameraStatic.FieldOfView = own;
    }

    private bool IsTruckInWay(Vector3 end)
    {
        Bounds truck = CurrentTruck!.Bounds(enabledOnly: true);
        return Enumerable
            .Range(1, 19)
            .Any(twentieth => truck.Contains(Vector3.Lerp(cameraStatic.Position, end, twentieth / 20f)));
    }

    /// <summary>
    /// Shows the whole truck again. Each phase begins with it, or a player who has zoomed in would see the truck cut
    /// off.
    /// </summary>
    private void ZoomOut()
    {
        if (CurrentCameraOrbit is not { NormalizedCameraDist: < 1f } orbit)
            return;
        bool isInUse = garageCameras.Current == orbit;
        if (isInUse)
            HoldCameraForFlight();
        orbit.SetNormalizedDistance(1f); // at once, since flights lead to where it stands
        if (isInUse)
            garageCameras.TransitionTo(orbit, new LerpTransition(CAMERA_TRANSITION_TIME_SNAPBACK) { Smoothing = true });
    }

    /// <summary>Keeps the truck in view beside the menus, as seen from its own orbit.</summary>
    private void FrameTruck()
    {
        garageCameras.Framing = isOnPart ? partFraming : null;
        if (freeParts is null || isOnPart || CurrentTruck is not { } truck || !truck.Exists())
            return;
        if (CurrentCameraOrbit is not { } orbit)
            return;
        // From close by, the truck reaches past the camera, and the picture would be moved off it altogether.
        var fromAfar = (CameraMenuOrbit)orbit.Clone();
        fromAfar.SetNormalizedDistance(1f);
        garageCameras.Framing = new Framing(
            wholeTruck
                .SelectMany(type => truck.GetPartEntities(type, true))
                .Select(static part => part.Placement.Bounds()),
            fromAfar,
            freeParts
        );
    }

    protected void FocusOnStoreTruck(TruckYard.Area area, bool immediate)
    {
        var (view, fieldOfView) = area switch
        {
            TruckYard.Area.Barn => (truckYard.BarnFindCamera, truckYard.BarnFindFov),
            TruckYard.Area.ProYard => (truckYard.ProYardCamera, truckYard.ProYardFov),
            _ => throw new InvalidOperationException($"Unable to focus on store truck at location {area}"),
        };
        StopFlight();
        FocusOnTarget(view, fieldOfView);
        cameraStatic.LayerCullDistances = CameraDirector.GetSkyboxCullDistances(CAMERA_BARNFIND_FAR_CLIP);
        garageCameras.Select(cameraStatic);
        Global.Shadows.SetTarget(SpawnOf(area));
    }

    /// <summary>Moves the static camera, which may not be the one in use.</summary>
    protected void FocusOnTarget(Placement target, float fov)
    {
        cameraStatic.Move(target);
        cameraStatic.FieldOfView = fov;
        // Flights see closer things, and the view of a tool ends at the next wall.
        cameraStatic.NearClipPlane = CameraDirector.NearClip;
        cameraStatic.FarClipPlane = CameraDirector.FarClip;
        cameraStatic.LayerCullDistances = RoomCullDistances();
    }

    /// <inheritdoc cref="FocusOnTarget"/>
    protected void FocusOnPoint(Vector3 position, Vector3 lookAt, bool immediate) =>
        FocusOnPoint(position, Rotations.Look(lookAt - position, Vector3.UnitY));

    /// <inheritdoc cref="FocusOnTarget"/>
    protected void FocusOnPoint(Vector3 position, Quaternion rotation) => cameraStatic.Move(position, rotation);

    /// <summary>Starts a flight of the camera, and stops any earlier one.</summary>
    protected void StartFlight(IEnumerator flight)
    {
        StopFlight();
        transitionCoroutine = StartCoroutine(flight);
    }

    /// <summary>
    /// Stops the flight of the camera. Must be called before anything else takes the camera, or the flight would take
    /// it back.
    /// </summary>
    protected void StopFlight()
    {
        if (transitionCoroutine is null)
            return;
        StopCoroutine(transitionCoroutine);
        transitionCoroutine = null;
        SetButtonsInteractable(true, previousSlotIndex);
    }

    private void SetButtonsInteractable(bool state, int truckIndex)
    {
        if (phase is not GarageEntry { IsDestroyed: false } hub)
            return;
        hub.EnableArrows(state);
        hub.SetBuyButton(state && profile.Trucks.IsEmpty(truckIndex));
    }

    /// <summary>Keeps a flight from leading through the trucks that stand in the room.</summary>
    protected Transition OverTrucks(Transition way) =>
        new OverTrucksTransition(
            way,
            [.. vehicles.OfType<VehicleTruck>().Select(static truck => truck.Bounds(enabledOnly: true))]
        );

    private void CutToSlot(int slotIndex)
    {
        FocusOnTarget(garage.CameraPositions[slotIndex], StaticFieldOfView);
        garageCameras.Select(ResetOrbit(slotIndex) ?? (Cameras.Behaviour)cameraStatic);
    }

    private CameraMenuOrbit? ResetOrbit(int slotIndex)
    {
        CameraMenuOrbit? orbit = cameraOrbits[slotIndex];
        orbit?.SetPosition(garage.CameraPositions[slotIndex].Position, setRotation: true);
        orbit?.SetNormalizedDistance(1f);
        isOnPart = false;
        FrameTruck();
        return orbit;
    }

    // From behind a truck the straight way to the next slot leads through it, so the camera first swings round to the
    // front. At a distant tool, that circle would lead through other trucks and out of the room, so the camera leaves the
    // row of trucks, and then flies along it.
    private IEnumerator TransitionToSlot(int slotIndex, int previousSlotIndex, float radialOrbitTime, float dollyTime)
    {
        SetButtonsInteractable(false, previousSlotIndex);
        HoldCameraForFlight();
        Placement front = garage.CameraPositions[previousSlotIndex],
            view = garage.CameraPositions[slotIndex];
        Transition dolly = new MenuCameraTransition(garage.VehicleSpawns[slotIndex], dollyTime);
        if (
            cameraOrbits[previousSlotIndex] is { Target: var seen }
            && Vector3.Distance(cameraStatic.Position, seen.Position) > LargestOrbit
        )
        {
            Vector3 besideRow = view.Position with { X = cameraStatic.Position.X };
            dolly = OverTrucks(new BezierLerpTransition(besideRow, besideRow, dollyTime) { Smoothing = true });
        }
        else if (
            cameraOrbits[previousSlotIndex] is { Target.Position: var truck }
            && Vector3.Dot(Vectors.Normalise(cameraStatic.Position - truck), Vectors.Normalise(front.Position - truck))
                < SNAPBACK_DOT_TOLERANCE
        )
        {
            var swing = new RadialOrbitTransition(vehicles[previousSlotIndex]!.Placement, radialOrbitTime);
            yield return garageCameras.TransitionAsync(front.Position, front.Rotation, cameraStatic.FieldOfView, swing);
            cameraStatic.Move(front);
        }

        garageCameras.Current.NearClipPlane = FlightNearClip;
        if (ResetOrbit(slotIndex) is { } orbit)
            yield return garageCameras.TransitionAsync(orbit, dolly);
        else
        {
            yield return garageCameras.TransitionAsync(view.Position, view.Rotation, StaticFieldOfView, dolly);
            FocusOnTarget(view, StaticFieldOfView);
        }
        transitionCoroutine = null;
        SetButtonsInteractable(true, slotIndex);
    }
}
