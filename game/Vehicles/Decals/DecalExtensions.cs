using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Converts between the world and the poses that a decal stores, which are relative to the truck's decal anchor.
/// </summary>
public static class DecalExtensions
{
    /// <summary>
    /// How far the projector can move sideways and upwards from the camera that places it, in metres.
    /// </summary>
    public static readonly Vector2 PROJECTOR_OFFSET_FROM_CAMERA = new(2.3f, 1.5f);

    public static Vector3 GetWorldCameraPosition(this DecalPlacement decal, Placement anchor) =>
        anchor.Point(decal.LocalCameraPosition);

    public static Quaternion GetWorldCameraRotation(this DecalPlacement decal, Placement anchor) =>
        anchor.Rotation * decal.LocalCameraRotation;

    public static Quaternion GetWorldProjectorRotation(this DecalPlacement decal, Placement anchor) =>
        anchor.Rotation * decal.LocalProjectorRotation;

    public static void SetLocalCameraPosition(this DecalPlacement decal, Placement anchor, Vector3 position) =>
        decal.LocalCameraPosition = anchor.InversePoint(position);

    public static void SetLocalCameraRotation(this DecalPlacement decal, Placement anchor, Quaternion rotation) =>
        decal.LocalCameraRotation = Quaternion.Inverse(anchor.Rotation) * rotation;

    public static void SetLocalProjectorRotation(this DecalPlacement decal, Placement anchor, Quaternion rotation) =>
        decal.LocalProjectorRotation = Quaternion.Inverse(anchor.Rotation) * rotation;

    /// <summary>The position of the projector, which stands in the plane of the camera.</summary>
    public static Vector3 GetWorldProjectorPosition(
        this DecalPlacement decal,
        Vector3 cameraPosition,
        Quaternion cameraRotation
    )
    {
        Vector2 offset = (decal.ProjectorMoveOffset * 2f - Vector2.One) * PROJECTOR_OFFSET_FROM_CAMERA;
        return cameraPosition + cameraRotation.Rotate(new Vector3(offset, 0f));
    }

    public static Vector3 GetWorldProjectorPosition(this DecalPlacement decal, Placement anchor) =>
        decal.GetWorldProjectorPosition(decal.GetWorldCameraPosition(anchor), decal.GetWorldCameraRotation(anchor));

    /// <summary>The position of the mirrored projector on the other side of the truck.</summary>
    public static Vector3 GetReflectedWorldProjectorPosition(
        this DecalPlacement decal,
        Placement anchor,
        Vector3 cameraPosition,
        Quaternion cameraRotation
    ) =>
        anchor.Position
        + Vector3.Reflect(
            decal.GetWorldProjectorPosition(cameraPosition, cameraRotation) - anchor.Position,
            anchor.Right
        );

    public static Vector3 GetReflectedWorldProjectorPosition(this DecalPlacement decal, Placement anchor) =>
        decal.GetReflectedWorldProjectorPosition(
            anchor,
            decal.GetWorldCameraPosition(anchor),
            decal.GetWorldCameraRotation(anchor)
        );

    /// <summary>
    /// The rotation of the mirrored projector. Both its line of sight and its top are mirrored, so it is right however
    /// the truck stands, even from above.
    /// </summary>
    public static Quaternion GetReflectedWorldProjectorRotation(this DecalPlacement decal, Placement anchor)
    {
        Quaternion local = decal.LocalProjectorRotation;
        return anchor.Rotation * new Quaternion(local.X, -local.Y, -local.Z, local.W);
    }
}
