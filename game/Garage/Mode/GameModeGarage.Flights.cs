/*
 * Moves the camera along a curve between the truck's orbit and an anchor at a wall. The two
 * Perform methods choose the anchor and the shape of the arch, and Fly starts the coroutine that
 * works out the control points and waits for the move to end. On the way there the camera comes to
 * rest on the anchor; on the way back the orbit takes over again.
 */
using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The camera's flights from the truck to the wall of belts or of photos, and back. They arch over the truck.
public partial class GameModeGarage
{
    private void PerformBeltPan(bool panningToBelts) =>
        Fly(panningToBelts, garage.CareerBelts.CameraPosition, leadin: 1.5f, minHeight: 0f);

    private void PerformGalleryPan(bool panningToGallery)
    {
        Placement anchor = garage.PhotoGallery.CameraPosition;
        // A positive dot product means that orbit and anchor look less than 90 degrees apart, so
        // the wall lies past the truck and the path has to rise over it.
        bool isBeyondTruck = Vector3.Dot(CurrentCameraOrbit!.Forward, anchor.Forward) > 0f;
        Fly(panningToGallery, anchor, leadin: 0f, minHeight: isBeyondTruck ? 2f : 0f);
    }

    private void Fly(bool toWall, Placement anchor, float leadin, float minHeight) =>
        StartFlight(TransitionCameraToTransform(toWall, anchor, leadin, minHeight));

    private IEnumerator TransitionCameraToTransform(
        bool openingMenu,
        Placement camAnchor,
        float leadin,
        float minHeight
    )
    {
        // Kept and put back, so that the near clip plane stays the same whatever
        // HoldCameraForFlight does to it.
        float nearClip = cameraStatic.NearClipPlane;
        HoldCameraForFlight();
        cameraStatic.NearClipPlane = nearClip;

        CameraMenuOrbit orbit = CurrentCameraOrbit!;
        // An anchor 1.5 above the orbit with a minHeight of 2 gives 2, and overTruck then lies 4
        // above the orbit. An anchor below the orbit with a minHeight of 0 gives 0, so there is no
        // rise.
        float heightDelta = MathF.Max(camAnchor.Position.Y - orbit.Position.Y, minHeight);
        Vector3 overTruck = orbit.Position + Vector3.UnitY * heightDelta * 2f;
        // Takes out the sideways distance to the anchor, so that the camera comes in along the
        // anchor's line of sight and does not drift across the wall.
        Vector3 truckSide = overTruck - camAnchor.Right * Vector3.Dot(overTruck - camAnchor.Position, camAnchor.Right);
        Vector3 wallSide = camAnchor.Position - camAnchor.Forward * leadin;
        if (openingMenu)
        {
            Transition there = OverTrucks(new BezierLerpTransition(truckSide, wallSide, 0.8f));
            yield return garageCameras.TransitionAsync(
                camAnchor.Position,
                camAnchor.Rotation,
                StaticFieldOfView,
                there
            );
            cameraStatic.Move(camAnchor);
        }
        else
        {
            // The arch is flatter for players who turn back on the way, or they would first see more of the wall.
            float share =
                Vector3.Distance(cameraStatic.Position, orbit.Position)
                / Vector3.Distance(camAnchor.Position, orbit.Position);
            // share is 1 when the camera starts at the anchor and falls towards 0 near the orbit.
            // Turning back 3 units from the orbit, with the anchor 12 away, gives 0.25, so each
            // control point moves a quarter of the way to its place in the full arch.
            var back = new BezierLerpTransition(
                Vectors.Lerp(cameraStatic.Position, wallSide, share),
                Vectors.Lerp(orbit.Position, truckSide, share),
                0.5f
            );
            yield return garageCameras.TransitionAsync(
                orbit.Position,
                orbit.Rotation,
                StaticFieldOfView,
                OverTrucks(back)
            );
            garageCameras.Select(orbit);
        }
    }
}
