/*
 * Builds the cameras with which the test modes look at a truck, or a single plain camera for modes
 * without a director. Around derives the targets from the truck, collects the views in a
 * CameraDirector and then adapts the views from inside the truck through PutInside.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>The views of a truck that the test modes offer.</summary>
internal static class TestCameras
{
    private const float Lens = 60f;

    /// <param name="tvCameraPositions">The places of a further view, from the stands; null for none.</param>
    /// <param name="firstPerson">Replaces the usual first-person camera.</param>
    public static CameraDirector Around(
        VehicleTruck truck,
        QualitySettings quality,
        Placement[]? tvCameraPositions = null,
        CameraFixed? firstPerson = null
    )
    {
        Placement middle = CameraFocus.Of(truck);
        // A truck without a driver has no head bone, so the smooth camera then uses the chassis
        // view.
        Placement head = truck.GetComponentInChildren<DriverEntity>()?.HeadBone ?? truck.ChassisEntity.FirstPersonView;
        var smooth = new CameraStaticSmooth("Smooth Camera", head);
        // Null exactly when the caller brings a first-person camera. One of the two therefore
        // exists, and the last entry of the list is not null.
        var usual = firstPerson is null
            ? new CameraFixed("FirstPerson Camera", truck.ChassisEntity.FirstPersonView, Lens)
            : null;
        // Without TV positions the spread adds nothing, and the list has five views instead of
        // six.
        var director = new CameraDirector(
            quality,
            [
                new CameraFollowSimple(
                    "Follow Simple Camera",
                    middle,
                    height: 1.6f,
                    heightDamping: 3f,
                    rotationDamping: 4f,
                    distance: 6f
                ),
                new CameraFollow(
                    "Follow Camera",
                    middle,
                    distance: 5f,
                    height: 2f,
                    followDamping: 4f,
                    heightDamping: 3f,
                    rotationSnapTime: 1.3f,
                    freeRotation: false
                ),
                smooth,
                .. tvCameraPositions is null
                    ? []
                    : new[] { new CameraLookAtGroup("LookAt Camera", middle, 4f, tvCameraPositions) },
                new CameraFixed("Bonnet Camera", truck.ChassisEntity.BonnetView, Lens),
                firstPerson ?? usual,
            ]
        );
        PutInside(smooth);
        // A camera supplied by the caller is left as it is, with its own culling mask and near
        // plane.
        if (usual is not null)
            PutInside(usual);
        return director;
    }

    /// <summary>A camera that does nothing but draw the scene.</summary>
    public static SceneCamera Plain(Vector3 position = default)
    {
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.Placement.Position = position;
        camera.SceneObject.AddComponent<SoundListener>();
        return camera;
    }

    /// <summary>
    /// Clears one bit and keeps the others, so that objects meant for outside views are not drawn.
    /// Were that layer number 3, a mask of 15 would become 15 &amp; ~8 = 7. The near plane at 0.05
    /// keeps parts close to the eye from being cut away.
    /// </summary>
    private static void PutInside(Cameras.Behaviour view) =>
        (view.CullingMask, view.NearClipPlane) = (view.CullingMask & ~(1 << LayerTable.ThirdPersonOnly), 0.05f);
}
