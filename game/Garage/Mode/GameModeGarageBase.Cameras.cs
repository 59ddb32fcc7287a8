using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// One static camera that is moved wherever it is needed, an orbit around each truck, and one camera for parts.
public abstract partial class GameModeGarageBase : CameraController.ICameraTarget
{
    protected const float StaticFieldOfView = 60f;

    private const float CAMERA_MIN_ANGLE = 0f,
        CAMERA_MAX_ANGLE = 89f;

    private static readonly Vector2 CAMERA_SPEED = new(0.5f, 0.5f);

    protected CameraDirector garageCameras = null!;
    protected CameraStatic cameraStatic = null!;
    protected CameraMenuOrbit?[] cameraOrbits = [];
    protected CameraController controller = null!;

    private CameraPartFocusBounds? partOrbit;

    /// <summary>The orbit around the truck in view; null at an empty slot.</summary>
    protected CameraMenuOrbit? CurrentCameraOrbit => cameraOrbits.ElementAtOrDefault(profile.Trucks.SelectedIndex);

    /// <summary>The shell that keeps the cameras inside the room; it is moved to the slot in view.</summary>
    protected Collider cameraRestrictor => garage.DecalCameraRestrictor.RestrictorCollider;

    public void MoveCamera(Vector2 position)
    {
        partOrbit?.UpdateCameraVelocity(position);
        CurrentCameraOrbit?.UpdateCameraVelocity(position);
    }

    public void ZoomCamera(float distance)
    {
        if (partOrbit is { CanZoom: true })
            partOrbit.NormalizedCameraDist -= distance;
        if (CurrentCameraOrbit is { CanZoom: true } orbit)
            orbit.NormalizedCameraDist -= distance;
    }

    /// <param name="restingSpeed">In metres a second.</param>
    public async Task WaitForCameraRest(CancellationToken token, float restingSpeed)
    {
        while (State != GameModeState.Closed && !token.IsCancellationRequested)
        {
            Vector3 before = garageCameras.position;
            await MainThread.NextFrame();
            if (State == GameModeState.Closed)
                return;
            if (
                !garageCameras.IsTransitioning
                && Vector3.Distance(before, garageCameras.position) <= restingSpeed * Clock.UnscaledDelta
            )
                return;
        }
    }

    protected void SetupAllOrbitCameras()
    {
        for (int slot = 0; slot < cameraOrbits.Length; slot++)
        {
            if (vehicles[slot].Exists())
                SetupOrbitCamera(slot);
            else
                RemoveOrbitCamera(slot);
        }
    }

    protected void SetupOrbitCamera(int index)
    {
        RemoveOrbitCamera(index);
        Placement target = vehicles[index]!.DecalAnchor;
        Vector3 start = garage.CameraPositions[index].Position;

        // The orbit finds its place on the shell, which may stand at another slot.
        Placement shell = cameraRestrictor.Placement;
        Vector3 shellPosition = shell.Position;
        shell.Position = vehicles[index]!.Placement.Position with { Y = garage.GetHeightOffset(index) };
        var orbit = new CameraMenuOrbit(
            "Orbit",
            target,
            cameraRestrictor,
            blanketColliders[index]!,
            start,
            normalizedCameraDist: 1f,
            CAMERA_MIN_ANGLE,
            CAMERA_MAX_ANGLE,
            CAMERA_SPEED.X,
            CAMERA_SPEED.Y,
            canZoom: true
        );
        cameraOrbits[index] = orbit;
        garageCameras.Add(orbit);
        orbit.LayerCullDistances = RoomCullDistances(); // the director gives each new camera those of the open air
        if (orbit.TryGetPointOnRestrictor(start - target.Position, out Vector3 point, out _))
            orbit.SetPosition(point, setRotation: true);
        shell.Position = shellPosition;
        UpdateOrbitCameraAngle(index);
    }

    /// <summary>Keeps the orbit from dipping below the floor at the far edge of the shell.</summary>
    protected void UpdateOrbitCameraAngle(int index)
    {
        if (cameraOrbits[index] is not { } orbit)
            return;
        Vector3 target = orbit.Target.Position;
        float floor = PhysicsWorld.Raycast(new Ray(target, -Vector3.UnitY), 10f, out RayHit hit, 1 << LayerTable.Garage)
            ? hit.Point.Y
            : 0f;
        float lowestHeight =
            MathF.Sin(float.DegreesToRadians(orbit.FieldOfView)) * CameraMenuOrbit.MaximumNearClipValue;
        float aboveTarget = MathF.Max(0f, floor + lowestHeight - target.Y);
        orbit.SetYMinLimit(float.RadiansToDegrees(MathF.Atan2(aboveTarget, cameraRestrictor.Bounds.Extents.Length())));
    }

    /// <summary>Lets the static camera take over from where the picture is now.</summary>
    protected void HoldCamera()
    {
        cameraStatic.Move(garageCameras.position, garageCameras.rotation);
        garageCameras.Select(cameraStatic);
    }

    /// <summary>
    /// Holds the camera where it is, with its current lens, because a flight may begin while the one before it is still
    /// under way.
    /// </summary>
    protected void HoldCameraForFlight()
    {
        var present = (Cameras.State)garageCameras.Current.Clone();
        present.Position = garageCameras.position;
        present.Rotation = garageCameras.rotation;
        garageCameras.SelectCopyFrom(cameraStatic, present);
    }

    // The touch controller serves mouse and pad as well, and a computer may have a touch screen.
    private CameraController MakeController() =>
        CameraController.GetController(
            ControlType.Touch,
            enabled: false,
            useLeftStick: false,
            Global.ControlsSettings.InvertYAxis,
            this
        );

    private float[] RoomCullDistances() => CameraDirector.GetSkyboxCullDistances(garage.CameraFarClip);

    private void SetupStaticCamera()
    {
        cameraStatic = new CameraStatic(
            "Garage Starting Camera",
            garage.CameraPositions[profile.Trucks.SelectedIndex],
            StaticFieldOfView
        );
        cameraStatic.CullingMask |= 1 << LayerTable.Trees;
        garageCameras = new CameraDirector(Global.QualitySettings, cameraStatic);
    }

    private void RemoveOrbitCamera(int index)
    {
        if (cameraOrbits[index] is not { } orbit)
            return;
        if (garageCameras.Current == orbit)
            HoldCamera();
        garageCameras.Remove(orbit);
        orbit.Destroy();
        cameraOrbits[index] = null;
    }
}
