using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Draws things once into a tiny picture, so that they are on the graphics card before the frame that first shows them.
/// </summary>
public static class PreLoader
{
    /// <summary>The length of one frame, in seconds.</summary>
    public const float DEFAULT_LOAD_TIME = 1f / 60f;

    private const float LeastSize = 0.01f; // a view can't be fitted to a box without depth
    private const float PartLength = 0.03f; // seconds, short enough for a progress bar to keep moving

    private static readonly Vector3 home = new(10000f);
    private static SceneCamera? camera;
    private static MeshRenderer texturePlane = null!;

    // It is never enabled: it draws when it is told to.
    private static SceneCamera Camera => camera.Exists() ? camera : Create();

    public static void WarmUp(params Sprite[] sprites) => WarmUp(Array.ConvertAll(sprites, sprite => sprite.Texture));

    public static void WarmUp(params Texture[] textures)
    {
        (Camera.Far, Camera.HalfHeight) = (2f, 0.5f);
        texturePlane.SceneObject.SetActive(true);
        foreach (var texture in textures)
        {
            texturePlane.SharedMaterial!.MainTexture = texture;
            Camera.RenderNow();
        }
        texturePlane.SharedMaterial!.MainTexture = null;
        texturePlane.SceneObject.SetActive(false);
    }

    /// <param name="moveObjectToCamera">
    /// Whether to draw the object alone, far from everything, and then put it back.
    /// </param>
    public static void WarmUp(SceneObject item, bool moveObjectToCamera)
    {
        Vector3 position = item.Placement.LocalPosition;
        if (moveObjectToCamera)
            item.Placement.Position = home;
        Render(item.CalculateCombinedBounds());
        if (moveObjectToCamera)
            item.Placement.LocalPosition = position;
    }

    public static void WarmUp(SceneObject[] items, bool moveObjectsToCamera)
    {
        if (moveObjectsToCamera)
            Array.ForEach(items, item => WarmUp(item, true));
        else if (items.Length > 0)
            Render(items.Select(item => item.CalculateCombinedBounds()).Encapsulate());
    }

    public static void WarmUp(params Scene[] scenes) => Array.ForEach(scenes, scene => WarmUp(scene.Roots, false));

    /// <param name="loadTime">Seconds after which it waits for the next frame.</param>
    public static IEnumerator WarmUpAsync(IEnumerable<SceneObject> items, float loadTime, bool moveObjectToCamera)
    {
        float began = Clock.SpentInFrame;
        foreach (var item in items)
        {
            WarmUp(item, moveObjectToCamera);
            if (Clock.SpentInFrame - began < loadTime)
                continue;
            yield return null;
            began = Clock.SpentInFrame;
        }
    }

    /// <summary>Warms up one object in each frame.</summary>
    public static IEnumerator WarmUpAsync(IEnumerable<SceneObject> items, bool moveObjectToCamera) =>
        WarmUpAsync(items, 0f, moveObjectToCamera);

    /// <summary>
    /// Finishes a load: frees the memory that it needed, and draws the world once, unseen, as the player will see it.
    /// Many drivers finish a shader only when it first draws, which takes much memory and would halt the first frame
    /// after the loading screen.
    /// </summary>
    public static void Rehearse(Placement viewpoint)
    {
        foreach (float _ in RehearseInParts(viewpoint, float.PositiveInfinity, hasPhotos: true)) { }
    }

    /// <summary>
    /// Does the same as <see cref="Rehearse"/> in parts, so that a progress bar can move meanwhile. Something must hide
    /// the scene until it is done.
    /// </summary>
    /// <param name="hasPhotos">
    /// Whether the world is also shown without effects there: in photos and on a big screen.
    /// </param>
    public static async Task RehearseAsync(Placement viewpoint, IProgressEvent progress, bool hasPhotos)
    {
        if (EngineLoop.HasWindow)
            await MainThread.NextFrame(); // first let the player see what hides the scene
        if (!viewpoint.Exists())
            return;
        foreach (float done in RehearseInParts(viewpoint, PartLength, hasPhotos))
        {
            progress.SetProgressSafe(done);
            await MainThread.NextFrame();
            if (!viewpoint.Exists())
                return; // its scene has gone
        }
        progress.SetProgressSafe(1f);
    }

    /// <param name="partLength">The approximate length of a part, in seconds.</param>
    /// <returns>The progress, from 0 to 1.</returns>
    private static IEnumerable<float> RehearseInParts(Placement viewpoint, float partLength, bool hasPhotos)
    {
        if (!EngineLoop.HasWindow)
            yield break;
        Memory.GiveBack();
        Drawing.SendMeshes();
        Memory.GiveBack(); // the meshes are on the graphics card now, and textures and shaders follow
        var stage = new SceneObject("Rehearsal");
        try
        {
            var standIn = stage.AddComponent<SceneCamera>();
            standIn.Enabled = false; // it draws when it is told to
            var effects = stage.AddComponent<PostLayer>();
            standIn.FieldOfView = 90f;
            int views = hasPhotos && Quality.Effects ? 3 : 2; // drawing without effects uses other shaders
            for (int view = 0; view < views; view++)
            {
                effects.Enabled = view < 2;
                float turn = view == 0 ? 0f : 180f,
                    done;
                standIn.Placement.SetPose(viewpoint.Position, Rotations.Euler(0f, turn, 0f) * viewpoint.Rotation);
                do
                {
                    done = standIn.Rehearse(partLength); // onto the screen, which the frame's own picture covers before anybody sees it
                    yield return (view + done) / views;
                } while (done < 1f);
            }
            Drawing.WaitForCard();
        }
        finally
        {
            if (stage.Exists())
                EngineObject.DestroyNow(stage);
        }
        Memory.GiveBack(); // the memory that making the shaders needed
    }

    private static void Render(Bounds bounds)
    {
        Vector3 size = Vector3.Max(bounds.Size, new Vector3(LeastSize));
        RenderBothSides(bounds.Center, Vector3.UnitY, size.Y, MathF.Max(size.X, size.Z), Vector3.UnitZ);
        RenderBothSides(bounds.Center, Vector3.UnitX, size.X, MathF.Max(size.Z, size.Y), Vector3.UnitY);
        RenderBothSides(bounds.Center, Vector3.UnitZ, size.Z, MathF.Max(size.X, size.Y), Vector3.UnitY);
        Camera.Placement.SetPose(home, Quaternion.Identity);
    }

    private static void RenderBothSides(Vector3 centre, Vector3 axis, float depth, float width, Vector3 up)
    {
        (Camera.Far, Camera.HalfHeight) = (depth, width * 0.5f);
        foreach (var side in (ReadOnlySpan<Vector3>)[axis, -axis])
        {
            Camera.Placement.SetPose(centre + side * (depth * 0.5f), Rotations.Look(-side, up));
            Camera.RenderNow();
        }
    }

    private static SceneCamera Create()
    {
        var holder = new SceneObject("Pre-Load Camera");
        SceneList.Keep(holder);
        holder.Placement.Position = home;
        camera = holder.AddComponent<SceneCamera>();
        camera.Enabled = false;
        camera.IsOrthographic = true;
        camera.Near = 0f;
        camera.Clear = CameraClear.DepthOnly;
        camera.Target = new RenderTexture(16, 16) { Name = "Preloader" };

        var plane = new SceneObject("Texture Plane", active: false);
        plane.Placement.Parent = holder.Placement;
        plane.Placement.LocalPosition = Vector3.UnitZ;
        plane.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
        texturePlane = plane.AddComponent<MeshRenderer>();
        texturePlane.SharedMaterial = new Material("Standard");
        return camera;
    }
}
