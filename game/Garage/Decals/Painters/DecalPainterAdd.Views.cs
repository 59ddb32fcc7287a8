using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The cameras, and how the decal follows them.
public partial class DecalPainterAdd
{
    private const float AUTO_ALIGN_VERTICAL_LIMIT = 0.75f,
        AUTO_ALIGN_HORIZONTAL_LIMIT = 0.4f;
    private const float RayLength = 1000f,
        ViewChangeSeconds = 0.1f,
        ShareOfWayToTruck = 0.25f,
        LossBySize = 0.25f; // how much of a text may be lost to keep it at its full size

    private static readonly Direction[] ORTHO_DIRECTIONS =
    [
        Direction.Left,
        Direction.Back,
        Direction.Right,
        Direction.Front,
        Direction.Top,
    ];

    private Direction orthoDirection;
    private DecalCameraMode cameraMode;

    public DecalCameraMode CameraMode => cameraMode;

    /// <summary>The side of the truck that the square view shows, or showed last.</summary>
    public Direction OrthoDirection => orthoDirection;

    private Cameras.Behaviour CurrentCamera =>
        cameraMode == DecalCameraMode.Orthographic ? decalOrthoCamera : orbitCamera;
    private Quaternion ViewRotation => CurrentCamera.Rotation * Rotations.Euler(0f, 0f, desiredCameraZrotation);

    /// <summary>The heading of the truck, since not all trucks stand square to the room.</summary>
    private Quaternion Heading => Rotations.Euler(0f, Rotations.ToEuler(decalAnchor.Rotation).Y, 0f);

    public override void LateUpdate()
    {
        if (projector is null)
            return;
        UpdateDecalProjector();
        UpdateMirroredDecal();
        EndMove();
        if (GestureMode == GestureMode.Camera && !Projector.IsBefore(decalRaycastCollider))
            PutAt(middleOfView); // the truck ends elsewhere from here
    }

    public void ChangeCameraMode(DecalCameraMode mode, bool skipTransition)
    {
        if (mode == cameraMode)
            return;
        if (mode == DecalCameraMode.Orthographic)
            decalOrthoCamera.Move(orbitCamera.Position, orbitCamera.Rotation);
        else
            orbitCamera.Move(decalOrthoCamera.Position, decalOrthoCamera.Rotation);

        cameraMode = mode;
        InternalCameraSelect(mode);
        if (mode == DecalCameraMode.Orthographic)
            MoveOrthoCameraToDirection(GetSideOfDecal(), skipTransition);
    }

    /// <summary>
    /// Goes from the orbit to the side of the truck that has the decal, and from there around the truck and above it.
    /// </summary>
    public void MoveToNextOrthographicView(bool skipTransition)
    {
        if (cameraMode == DecalCameraMode.Orbit)
            ChangeCameraMode(DecalCameraMode.Orthographic, skipTransition);
        else
            MoveOrthoCameraToDirection(
                ORTHO_DIRECTIONS[(Array.IndexOf(ORTHO_DIRECTIONS, orthoDirection) + 1) % ORTHO_DIRECTIONS.Length],
                skipTransition
            );
    }

    /// <summary>The middle of the decal on the screen, in pixels.</summary>
    public Vector2 GetDecalScreenPos() => cameraDirector.WorldToScreenPoint(GetDecalMiddle()).XY();

    protected override void InternalCameraSelect(DecalCameraMode mode)
    {
        base.InternalCameraSelect(mode);
        if (mode == DecalCameraMode.Orthographic && GestureMode == GestureMode.Camera)
            EnableMode(GestureMode.Move); // a square view stands still
        else
            GateInput();
    }

    /// <summary>The middle of the decal on the truck, or beside it when the decal misses the truck.</summary>
    private Vector3 GetDecalMiddle()
    {
        var ray = new Ray(CurrentDecal.GetWorldProjectorPosition(decalAnchor), Projector.Forward);
        return decalRaycastCollider.Raycast(ray, RayLength, out RayHit hit)
            ? hit.Point
            : ray.PointAt(Vector3.Dot(decalAnchor.Position - ray.Origin, ray.Direction));
    }

    private void BeginInView()
    {
        CurrentDecal.LocalRotation = AngleAlongTruck();
        orbitCamera.SetNormalizedDistance(CurrentDecal.NormalizedCameraDistance);
        orthoDirection = GetClosestCameraAlignment(orbitCamera);
        StorePose();
        if (CurrentDecal.ProjectorMoveOffset != middleOfView)
            return; // it already has a place
        var paint = new PaintInView(vehicleTruck, decalRaycastCollider, CurrentCamera.Position, ViewRotation);
        Texture picture = GetPicture();
        Vector2 halfSize = CurrentDecal.DecalScale * new Vector2((float)picture.Width / picture.Height, 1f);
        // A text can be longer than any truck.
        ReadOnlySpan<float> sizes = CurrentDecal is DecalTextPlacement ? [1f, 0.85f, 0.7f, 0.55f, 0.4f] : [1f];
        var (best, metres, most) = (1f, Vector2.Zero, float.NegativeInfinity);
        foreach (float size in sizes)
        {
            var (place, rating) = paint.FindRoom(size * halfSize, CurrentDecal.LocalRotation);
            rating -= LossBySize * (1f - size);
            if (rating > most)
                (best, metres, most) = (size, place, rating);
        }
        CurrentDecal.DecalScale *= best;
        CurrentDecal.ProjectorMoveOffset += metres / (2f * DecalExtensions.PROJECTOR_OFFSET_FROM_CAMERA);
    }

    private void ReturnToView()
    {
        cameraMode = CurrentDecal.IsOrthographic ? DecalCameraMode.Orthographic : DecalCameraMode.Orbit;
        orbitCamera.SetPosition(CurrentDecal.GetWorldCameraPosition(decalAnchor), setRotation: true);
        orthoDirection = GetClosestCameraAlignment(orbitCamera);
        AlignCamerasWithDecal(
            CurrentDecal,
            decalOrthoCamera,
            orbitCamera,
            shouldRemoveZ: !CurrentDecal.IsOrthographic || orthoDirection != Direction.Top
        );

        // The baked rotation counts, even if the stored angle says something else.
        Vector3 up = Quaternion
            .Inverse(ViewRotation)
            .Rotate(CurrentDecal.GetWorldProjectorRotation(decalAnchor).Rotate(Vector3.UnitY));
        CurrentDecal.LocalRotation = float.RadiansToDegrees(MathF.Atan2(-up.X, up.Y));
    }

    /// <summary>
    /// How the length of the truck slopes on the screen, when one of its sides is in view: a new decal begins level
    /// with it.
    /// </summary>
    private float AngleAlongTruck()
    {
        float sideways = Vector3.Dot(orbitCamera.Forward, decalAnchor.Right);
        if (
            MathF.Abs(sideways) <= AUTO_ALIGN_HORIZONTAL_LIMIT
            || MathF.Abs(orbitCamera.Forward.Y) >= AUTO_ALIGN_VERTICAL_LIMIT
        )
            return 0f;
        if (
            !decalRaycastCollider.Raycast(
                new Ray(cameraDirector.position, cameraDirector.forward),
                RayLength,
                out RayHit hit
            )
        )
            return 0f;
        Vector3 backwards =
            cameraDirector.WorldToScreenPoint(hit.Point - 0.1f * decalAnchor.Forward)
            - cameraDirector.WorldToScreenPoint(hit.Point);
        return float.RadiansToDegrees(MathF.Atan2(backwards.Y, MathF.Abs(backwards.X))) * MathF.Sign(sideways);
    }

    private Direction GetClosestCameraAlignment(CameraMenuOrbit orbit) => GetClosestSide(-orbit.Forward);

    /// <summary>
    /// The side that the decal lies on. The nearest to the camera may be another, such as a front with hardly any paint.
    /// It only decides on slopes between two sides, and where the decal misses the truck.
    /// </summary>
    private Direction GetSideOfDecal() =>
        decalRaycastCollider.Raycast(new Ray(Projector.Position, Projector.Forward), RayLength, out RayHit hit)
            ? GetClosestSide(hit.Normal - orbitCamera.Forward)
            : GetClosestCameraAlignment(orbitCamera);

    private Direction GetClosestSide(Vector3 way) =>
        ORTHO_DIRECTIONS.MaxBy(side => Vector3.Dot(Heading.Rotate(side.ToVector()), way));

    private void MoveOrthoCameraToDirection(Direction dir, bool skipTransition)
    {
        Vector3 axis = Heading.Rotate(dir.ToVector());
        if (!orbitCamera.TryGetPointOnRestrictor(axis, out Vector3 wall, out _))
            wall = decalAnchor.Position + axis * CameraMenuOrbit.NEAR_ZOOM_DISTANCE;
        Vector3 position = Vector3.Lerp(wall, decalAnchor.Position, ShareOfWayToTruck);

        // From above, the truck lies along the width of the screen.
        Quaternion rotation =
            Heading * (dir == Direction.Top ? Rotations.Euler(90f, 90f, 0f) : Rotations.Look(-dir.ToVector()));
        if (!skipTransition)
            cameraDirector.TransitionTo(
                position,
                rotation,
                60f,
                new MenuCameraTransition(decalAnchor, ViewChangeSeconds)
            );
        decalOrthoCamera.SetPositionAndRotation(position, rotation);
        orbitCamera.Move(wall, rotation);
        CurrentDecal.ProjectorMoveOffset = new Vector2(0.5f);
        orthoDirection = dir;
    }

    /// <summary>
    /// Sets the projector from the record, as a bake will do, so that what is seen now is what stays.
    /// </summary>
    private void UpdateDecalProjector()
    {
        StorePose();
        UpdateDecalProjectorPosition();
        UpdateDecalProjectorRotation();
    }

    private void UpdateDecalProjectorPosition() =>
        Projector.Position = CurrentDecal.GetWorldProjectorPosition(decalAnchor);

    private void UpdateDecalProjectorRotation() =>
        Projector.Rotation = CurrentDecal.GetWorldProjectorRotation(decalAnchor);

    private Quaternion GetTargetProjectorRotation() =>
        ViewRotation * Rotations.Euler(0f, 0f, CurrentDecal.LocalRotation);

    private void StorePose()
    {
        SaveCameraPositionAndRotation();
        CurrentDecal.SetLocalProjectorRotation(decalAnchor, GetTargetProjectorRotation());
    }

    private void SaveCameraPositionAndRotation()
    {
        CurrentDecal.SetLocalCameraPosition(decalAnchor, CurrentCamera.Position);
        CurrentDecal.SetLocalCameraRotation(decalAnchor, ViewRotation);
        CurrentDecal.NormalizedCameraDistance = orbitCamera.NormalizedCameraDist;
    }
}
