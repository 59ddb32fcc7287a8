using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A window for models among the graphics of a screen: everything below its object is drawn in it, with light and depth
/// of its own. Models stand on the layer "UI"; their units are those of the canvas, and what stands at depth 0 keeps
/// its size.
/// </summary>
public sealed class UiModels : Graphic
{
    private const float FieldOfView = 25f;
    private const float LightDown = 35f,
        LightRight = 40f; // degrees, as seen by the player
    private const float LightIntensity = 3f;

    internal static readonly List<UiModels> Active = [];

    [Stored]
    private SceneObject? studio; // camera and lamp
    private RenderTexture? picture;

    internal override bool DrawsAlone => true;

    protected internal override Texture? Texture => picture;

    protected override void Fill(UiMesh mesh, Rect rect) =>
        mesh.AddPicture(rect, new Rect(0f, 0f, 1f, 1f), new Color32(255, 255, 255), UiVertexKind.Rendered);

    /// <summary>
    /// Makes the shaders for showing objects like those now in the world, such as truck parts. Otherwise the first
    /// window with one halts the game.
    /// </summary>
    public static void Rehearse()
    {
        if (!GraphicsDevice.IsOpen)
            return;
        var target = TargetPool.Take(1, 1, RenderTextureFormat.Rgba8, 24);
        using (Drawing.Into(target))
            ShaderWarmUp.DrawEachModel();
        TargetPool.Return(target);
    }

    /// <summary>The window that an object is shown in, if any.</summary>
    internal static Placement? StageOf(MeshRenderer renderer)
    {
        foreach (var window in Active)
            if (renderer.SceneObject.OwnPlacement.IsBelow(window.Rect))
                return window.Rect;
        return null;
    }

    /// <summary>Draws the models, before the screens that show them.</summary>
    internal void Render()
    {
        if (Canvas.RootAbove(Rect) is not { } canvas || Depth < 0 || !canvas.IsInSight(this))
            return;
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect.GetWorldCorners(corners);
        float width = Vector3.Distance(corners[0], corners[3]),
            height = Vector3.Distance(corners[0], corners[1]);
        float pixels = canvas.PixelsPerWorldUnit;
        int wide = (int)MathF.Ceiling(width * pixels),
            high = (int)MathF.Ceiling(height * pixels);
        if (wide < 1 || high < 1)
            return;
        if (!picture.Exists() || picture.Width != wide || picture.Height != high)
        {
            DestroyNow(picture);
            picture = new RenderTexture(wide, high, depthBits: 24) { Name = "Models of " + Name };
        }
        var camera = Studio().GetComponent<SceneCamera>()!;
        float distance = height * 0.5f / MathF.Tan(FieldOfView * 0.5f * Numbers.DegreesToRadians);
        Quaternion turn = Rect.Rotation;
        camera.Placement.SetPose((corners[0] + corners[2]) * 0.5f - turn.Rotate(Vector3.UnitZ) * distance, turn);
        camera.Near = distance * 0.05f;
        camera.Far = distance * 4f;
        camera.Target = picture;
        var sun = camera.Studio!.Value.Sun;
        sun.Placement.Rotation = turn * Rotations.Euler(LightDown, LightRight, 0f);
        sun.Intensity = LightIntensity;
        camera.RenderNow();
    }

    private SceneObject Studio()
    {
        if (!studio.Exists())
        {
            studio = new SceneObject("Studio");
            studio.Placement.SetParent(Rect, keepWorldPlacement: false);
            var made = studio.AddComponent<SceneCamera>();
            made.Enabled = false;
            made.FieldOfView = FieldOfView;
            made.LayerMask = 1 << LayerTable.UI;
            made.Samples = 4;
            made.Clear = CameraClear.Color;
            made.ClearColor = Color.Clear; // the screen shows through around the models
            var lamp = new SceneObject("Lamp");
            lamp.Placement.SetParent(studio.Placement, keepWorldPlacement: false);
            var sun = lamp.AddComponent<SceneLight>();
            sun.Enabled = false;
            sun.Kind = LightKind.Sun; // it shines here alone
        }
        var camera = studio.GetComponent<SceneCamera>()!;
        camera.Studio ??= (Rect, studio.GetComponentInChildren<SceneLight>(includeInactive: true)!);
        return studio;
    }

    private protected override void WhenActivated()
    {
        base.WhenActivated();
        Active.Add(this);
    }

    private protected override void WhenDeactivated()
    {
        base.WhenDeactivated();
        Active.Remove(this);
    }

    private protected override void WhenRemoved() => DestroyNow(picture);
}
