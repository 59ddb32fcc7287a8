using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>A view into the world, from the place of its object along its forward axis.</summary>
public sealed class SceneCamera : Component
{
    [Stored]
    private float? aspect;

    private Rehearsal? rehearsal;

    internal override bool IsForDisplay => true;

    internal View View { get; } = new();
    internal StillPicture Still { get; } = new();

    /// <summary>Set for a camera that only sees the objects below this stage, lit by a sun of their own.</summary>
    internal (Placement Stage, SceneLight Sun)? Studio { get; set; }

    /// <summary>The vertical field of view, in degrees.</summary>
    [field: Stored]
    public float FieldOfView { get; set; } = 50f;

    /// <summary>Whether the camera has no perspective. <see cref="HalfHeight"/> then sets how much is seen.</summary>
    [field: Stored]
    public bool IsOrthographic { get; set; }

    [field: Stored]
    public float HalfHeight { get; set; } = 5f;

    [field: Stored]
    public float Near { get; set; } = 0.1f;

    [field: Stored]
    public float Far { get; set; } = 1000f;

    /// <summary>
    /// Moves the picture right and up by these shares of its size. Unlike turning the camera, this doesn't slant any
    /// lines.
    /// </summary>
    public Vector2 Shift { get; set; }

    /// <summary>
    /// Magnifies the picture by this factor, round its middle. <see cref="FieldOfView"/> does not include it.
    /// </summary>
    public float Zoom { get; set; } = 1f;

    /// <summary>
    /// The width divided by the height. Follows the target until it is set; see <see cref="ResetAspect"/>.
    /// </summary>
    public float Aspect
    {
        get => aspect ?? (float)PixelWidth / PixelHeight;
        set => aspect = value;
    }

    [field: Stored]
    public int LayerMask { get; set; } = LayerTable.AllLayers;

    /// <summary>How far things on each of the 32 layers are seen; 0 for as far as the camera sees.</summary>
    [field: Stored]
    public float[] LayerDistances
    {
        get;
        set =>
            field =
                value.Length == 32
                    ? value
                    : throw new ArgumentException($"Set 32 distances, not {value.Length}.", nameof(value));
    } = new float[32];

    [field: Stored]
    public CameraClear Clear { get; set; }

    [field: Stored]
    public Color ClearColor { get; set; } = Color.Black;

    /// <summary>Cameras with a lower order draw first.</summary>
    [field: Stored]
    public int Order { get; set; }

    /// <summary>The part of the target that is drawn, in shares of its size.</summary>
    [field: Stored]
    public Rect Viewport { get; set; } = new(0f, 0f, 1f, 1f);

    /// <summary>The texture that the camera draws into; null for the screen.</summary>
    [field: Stored]
    public RenderTexture? Target
    {
        get => field.Exists() ? field : null;
        set;
    }

    /// <summary>More than 1 smooths edges, as far as the quality settings allow it.</summary>
    [field: Stored]
    public int Samples { get; set; } = 2;

    /// <summary>
    /// Whether each picture is as fine as its target, even where the quality settings draw the world smaller. That
    /// takes longer, so it is for pictures that are looked at for more than a frame.
    /// </summary>
    public bool IsFine { get; set; }

    /// <summary>
    /// Whether clouds of particles fade where they touch objects even at the lowest quality, which otherwise leaves
    /// this out.
    /// </summary>
    [field: Stored]
    public bool NeedsDepthTexture { get; set; }

    /// <summary>A shader that replaces those of all surfaces, or of those with its render type.</summary>
    public Shader? ReplacementShader { get; set; }

    /// <summary>
    /// With this set, only surfaces whose shader has the same render type as the replacement are drawn.
    /// </summary>
    public bool ReplacesByRenderType { get; set; }

    public int PixelWidth => Math.Max(1, (int)MathF.Round((Target?.Width ?? Window.Width) * Viewport.Width));
    public int PixelHeight => Math.Max(1, (int)MathF.Round((Target?.Height ?? Window.Height) * Viewport.Height));

    private Vector2 PixelOrigin =>
        new((Target?.Width ?? Window.Width) * Viewport.X, (Target?.Height ?? Window.Height) * Viewport.Y);

    internal bool ClearsColors => Clear is not (CameraClear.DepthOnly or CameraClear.Nothing);

    /// <summary>Whether the camera overwrites everything that its target held before.</summary>
    internal bool PaintsAll => ClearsColors && Viewport == new Rect(0f, 0f, 1f, 1f);

    /// <summary>The transformation from view space to OpenGL's clip space.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            Matrix4x4 projection = View.ForOpenGl(
                IsOrthographic
                    ? Matrix4x4.CreateOrthographicLeftHanded(HalfHeight * 2f * Aspect, HalfHeight * 2f, Near, Far)
                    : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(
                        FieldOfView * Numbers.DegreesToRadians,
                        Aspect,
                        Near,
                        Far
                    )
            );
            (projection.M11, projection.M22) = (projection.M11 * Zoom, projection.M22 * Zoom);
            var (x, y) = (2f * Shift.X, 2f * Shift.Y);
            (projection.M31, projection.M32) = (x * projection.M34, y * projection.M34);
            (projection.M41, projection.M42) = (x * projection.M44, y * projection.M44);
            return projection;
        }
    }

    public void ResetAspect() => aspect = null;

    /// <summary>Draws immediately, even if the camera is disabled.</summary>
    public void RenderNow() => Renderer.Draw(this);

    /// <summary>
    /// Draws as <see cref="RenderNow"/> does, and also one of each kind of unseen object, invisibly small, so that none
    /// stalls the game later.
    /// </summary>
    /// <param name="seconds">Roughly how long to go on. The next call continues from there.</param>
    /// <returns>The progress, from 0 to 1.</returns>
    public float Rehearse(float seconds = float.PositiveInfinity)
    {
        rehearsal ??= new Rehearsal();
        rehearsal.Begin(seconds);
        Renderer.Draw(this, rehearsal: rehearsal);
        if (rehearsal.Done < 1f)
            return rehearsal.Done;
        rehearsal.HasShownAll = true;
        AssetStore.ForgetUnseenPixels();
        AssetStore.ClearCard(Clock.SceneLoadFrame);
        return 1f;
    }

    /// <summary>
    /// Draws the solid objects in view over a texture's contents, without light, sky or effects: for textures that hold
    /// data.
    /// </summary>
    public void Stamp(RenderTexture into) => Renderer.Stamp(this, into);

    // Conversions of points. z is the distance along the camera's forward axis.

    public Vector3 WorldToViewport(Vector3 world)
    {
        UpdateView();
        Vector4 clip = Vector4.Transform(new Vector4(world, 1f), View.ToClip);
        float distance = Vector3.Dot(world - View.Position, View.Forward);
        return clip.W == 0f
            ? new Vector3(0.5f, 0.5f, distance)
            : new Vector3(clip.X / clip.W * 0.5f + 0.5f, clip.Y / clip.W * 0.5f + 0.5f, distance);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        float halfWidth = IsOrthographic
            ? HalfHeight
            : MathF.Tan(FieldOfView * 0.5f * Numbers.DegreesToRadians) * point.Z;
        halfWidth /= Zoom;
        var local = new Vector3(
            ((point.X - Shift.X) * 2f - 1f) * halfWidth * Aspect,
            ((point.Y - Shift.Y) * 2f - 1f) * halfWidth,
            point.Z
        );
        return Placement.Position + Placement.Rotation.Rotate(local);
    }

    public Vector3 ViewportToScreen(Vector3 point) =>
        new(PixelOrigin.X + point.X * PixelWidth, PixelOrigin.Y + point.Y * PixelHeight, point.Z);

    public Vector3 ScreenToViewport(Vector3 point) =>
        new((point.X - PixelOrigin.X) / PixelWidth, (point.Y - PixelOrigin.Y) / PixelHeight, point.Z);

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    /// <summary>The ray from the near plane into the world through a point on the screen.</summary>
    public Ray ScreenToRay(Vector2 point)
    {
        Vector3 start = ScreenToWorld(new Vector3(point, Near)),
            end = ScreenToWorld(new Vector3(point, Far));
        return new Ray(start, Vectors.Normalise(end - start));
    }

    internal void UpdateView() => View.Set(Placement.Position, Placement.Forward, Placement.Up, Projection);

    /// <summary>Lets components on the camera's object change the finished picture, one after the other.</summary>
    internal void ChangeImage()
    {
        var components = SceneObject.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if ((components[i].Type.Calls & CallKinds.CameraImage) == 0 || !components[i].ActiveAndEnabled)
                continue;
            var whole = Target ?? WindowPicture.Finished;
            var source = TargetPool.Take(whole.Width, whole.Height, RenderTextureFormat.Rgba8, 24);
            Drawing.Picture(whole, source);
            try
            {
                components[i].OnCameraImage(source, whole);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, components[i]);
            }
            TargetPool.Return(source);
        }
    }

    internal void TellDone() => SceneObject.Tell(CallKinds.CameraDone, static component => component.OnCameraDone());

    private protected override void WhenActivated() => DrawnObjects.Cameras.Add(this);

    private protected override void WhenDeactivated()
    {
        DrawnObjects.Cameras.Remove(this);
        Still.Forget();
    }
}
