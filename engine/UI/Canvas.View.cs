using System;
using System.Numerics;

namespace EngineLayer;

// Where a canvas stands, and how points of the screen are found on it.
public sealed partial class Canvas
{
    private SceneCamera? ViewCamera =>
        mode == CanvasMode.Overlay ? null
        : Camera.Exists() ? Camera
        : mode == CanvasMode.World && DrawnObjects.Cameras.Count > 0 ? DrawnObjects.Cameras[0]
        : null;

    /// <summary>Pixels of the screen per unit of the world, at the distance of the canvas.</summary>
    internal float PixelsPerWorldUnit => ViewCamera is { } camera ? camera.PixelHeight / ViewHeight(camera) : 1f;

    internal static Matrix4x4 PixelsToScreen =>
        Matrix4x4.CreateScale(2f / Window.Width, 2f / Window.Height, 0f) * Matrix4x4.CreateTranslation(-1f, -1f, 0f);

    /// <summary>
    /// The transformation from the world to the screen. Without a camera, a unit of the world is a pixel.
    /// </summary>
    internal Matrix4x4 ScreenProjection
    {
        get
        {
            if (ViewCamera is not { } camera)
                return PixelsToScreen;
            camera.UpdateView();
            Rect part = camera.Viewport;
            var toPart = Matrix4x4.CreateScale(part.Width, part.Height, 1f);
            (toPart.M41, toPart.M42) = (part.X * 2f + part.Width - 1f, part.Y * 2f + part.Height - 1f);
            return camera.View.ToClip * toPart;
        }
    }

    /// <summary>
    /// Where the line of sight through a point of the screen meets the plane of a rectangle, seen from its pivot.
    /// </summary>
    internal bool TryScreenToPlane(Vector2 screenPoint, RectPlacement place, out Vector2 local)
    {
        Ray sight = ViewCamera?.ScreenToRay(screenPoint) ?? new Ray(new Vector3(screenPoint, -1000f), Vector3.UnitZ);
        Vector3 origin = place.InversePoint(sight.Origin),
            direction = place.InverseVector(sight.Direction);
        bool isMet = MathF.Abs(direction.Z) > 1e-9f;
        Vector3 met = isMet ? origin - direction * (origin.Z / direction.Z) : default;
        local = new Vector2(met.X, met.Y);
        return isMet;
    }

    /// <summary>Whether a point of the screen lies on a graphic and is not clipped away.</summary>
    internal bool IsHit(Graphic graphic, Vector2 screenPoint)
    {
        var rect = graphic.Rect;
        if (
            !TryScreenToPlane(screenPoint, rect, out Vector2 local)
            || !rect.Rect.Contains(local)
            || !graphic.IsHitAt(local)
        )
            return false;
        int clip = graphic.State.Clip;
        return clip < 0
            || TryScreenToPlane(screenPoint, Rect, out Vector2 onCanvas) && clips[clip].Rect.Contains(onCanvas);
    }

    /// <summary>
    /// The middle of a control on the screen. If its list has scrolled it out of sight, the nearest point still in the
    /// list.
    /// </summary>
    internal Vector2 VisibleMiddleOf(Selectable control)
    {
        Vector3 middle = Rect.InversePoint(control.Rect.Point(new Vector3(control.Rect.Rect.Center, 0f)));
        if (control.TargetGraphic is { State.Clip: >= 0 and var clip, Depth: >= 0 } && clip < clips.Count)
            middle = new Vector3(
                Vector2.Clamp(new Vector2(middle.X, middle.Y), clips[clip].Rect.Min, clips[clip].Rect.Max),
                middle.Z
            );
        Vector3 onScreen = Rect.Point(middle);
        if (ViewCamera is { } camera)
            onScreen = camera.WorldToScreen(onScreen);
        return new Vector2(onScreen.X, onScreen.Y);
    }

    private static float ViewHeight(SceneCamera camera, float distance) =>
        camera.IsOrthographic
            ? camera.HalfHeight * 2f
            : 2f * distance * MathF.Tan(camera.FieldOfView * 0.5f * Numbers.DegreesToRadians);

    private float ViewHeight(SceneCamera camera) =>
        ViewHeight(
            camera,
            mode == CanvasMode.Camera
                ? PlaneDistance
                : MathF.Max(
                    camera.Near,
                    Vector3.Dot(Rect.Position - camera.Placement.Position, camera.Placement.Forward)
                )
        );

    private void FitScreen()
    {
        if (mode == CanvasMode.World)
            return;
        var camera = ViewCamera;
        var screen = camera is null
            ? new Vector2(Window.Width, Window.Height)
            : new Vector2(camera.PixelWidth, camera.PixelHeight);
        if (screen.X <= 0f || screen.Y <= 0f)
            return; // minimised
        if (GetComponent<CanvasScaler>() is { ActiveAndEnabled: true } scaler)
            ScaleFactor = scaler.ScaleFor(screen);

        var rect = Rect;
        var middle = camera is null
            ? new Vector3(screen * 0.5f, 0f)
            : camera.ViewportToWorld(new Vector3(0.5f, 0.5f, PlaneDistance));
        var scale = new Vector3(scaleFactor / PixelsPerWorldUnit);
        if (rect.SizeDelta != screen / scaleFactor)
            rect.SizeDelta = screen / scaleFactor;
        if (rect.LocalScale != scale)
            rect.LocalScale = scale;
        if (rect.Position != middle)
            rect.Position = middle;
        var turn = camera is null ? Quaternion.Identity : camera.Placement.Rotation;
        if (rect.LocalRotation != turn && rect.Rotation != turn)
            rect.Rotation = turn;
    }
}
