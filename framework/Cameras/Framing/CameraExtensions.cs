using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Ways to aim one of the engine's cameras at a box.</summary>
public static class CameraExtensions
{
    private static readonly Vector3 BOTTOM_LEFT = Vector3.Zero,
        BOTTOM_RIGHT = Vector3.UnitX;

    /// <summary>Draws once over a plain colour.</summary>
    public static void Clear(this SceneCamera source, Color color)
    {
        var clear = source.Clear;
        var background = source.ClearColor;
        source.Clear = CameraClear.Color;
        source.ClearColor = color;
        source.RenderNow();
        source.Clear = clear;
        source.ClearColor = background;
    }

    public static void FocusFromTop(this SceneCamera camera, Bounds bounds) =>
        camera.FocusFromTop(bounds, Vector3.UnitZ);

    /// <param name="lookDirection">The direction that is up in the picture.</param>
    public static void FocusFromTop(this SceneCamera camera, Bounds bounds, Vector3 lookDirection) =>
        camera.FocusFromDirection(bounds, -Vector3.UnitY, lookDirection);

    /// <summary>
    /// Aims at a box without perspective. Whichever way the camera looks, the view fits the box's width and length and
    /// is as deep as the box is high.
    /// </summary>
    public static void FocusFromDirection(this SceneCamera camera, Bounds bounds, Vector3 forward, Vector3 up)
    {
        camera.IsOrthographic = true;
        (camera.Near, camera.Far) = (0f, bounds.Size.Y);
        float shape = (float)camera.PixelWidth / camera.PixelHeight;
        camera.HalfHeight *= MathF.Max(shape, 1f / shape) * camera.GetCameraSizeOffset(bounds.Size.X, bounds.Size.Z);
        camera.Placement.SetPose(bounds.Center - forward * bounds.Extents.Y, Rotations.Look(forward, up));
    }

    /// <summary>Aims at a box without perspective, from the side that <paramref name="forward"/> points to.</summary>
    public static void OrthogonalFrameTarget(this SceneCamera camera, Bounds bounds, Vector3 forward)
    {
        Vector3 angles = Rotations.ToEuler(Rotations.FromTo(Vector3.UnitZ, forward));
        float reach = Maths.Max(bounds.Extents.X, bounds.Extents.Y, bounds.Extents.Z) * MathF.Sqrt(3f);
        camera.IsOrthographic = true;
        (camera.Near, camera.Far) = (0f, reach * 2f);
        camera.HalfHeight = reach * 0.5f;
        var place = camera.Placement;
        place.Position = bounds.Center + Vector3.UnitZ * reach;
        place.RotateAround(bounds.Center, Vector3.UnitY, angles.Y);
        place.LookAt(bounds.Center);
        place.RotateAround(bounds.Center, place.Right, angles.X);
    }

    public static void FocusFromTopPerspective(this SceneCamera camera, Bounds bounds, float fov, Vector3 lookDirection)
    {
        float distance =
            MathF.Max(bounds.Extents.X, bounds.Extents.Z) / MathF.Tan(fov * 0.5f * Numbers.DegreesToRadians);
        camera.FieldOfView = fov;
        camera.Far = distance + bounds.Size.Y;
        camera.Placement.SetPose(
            bounds.Center + Vector3.UnitY * (distance + bounds.Extents.Y),
            Rotations.Look(-Vector3.UnitY, lookDirection)
        );
    }

    /// <summary>
    /// The factor by which a view without perspective must grow to be as wide as the larger of two lengths.
    /// </summary>
    public static float GetCameraSizeOffset(this SceneCamera camera, float x, float y) =>
        MathF.Max(x, y) / Vector3.Distance(camera.ViewportToWorld(BOTTOM_LEFT), camera.ViewportToWorld(BOTTOM_RIGHT));

    /// <summary>The box round the camera and the corners of its near plane, at twice its size.</summary>
    public static Bounds GetBounds(this SceneCamera camera)
    {
        var bounds = new Bounds(camera.Placement.Position, Vector3.Zero);
        for (int corner = 0; corner < 4; corner++)
            bounds.Encapsulate(camera.ViewportToWorld(new Vector3(corner % 2, corner / 2, camera.Near)));
        return bounds with { Size = bounds.Size * 2f };
    }
}
