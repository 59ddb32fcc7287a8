/*
 * Photographs an object with a temporary orthogonal camera that draws into a new render texture.
 * The short Render measures the object and passes default settings to the long one, which creates
 * the camera, frames the bounds and destroys the camera again. Both switch the object on for their
 * work and then put its former state back.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Takes a picture of one object from the front, with nothing behind it. The caller destroys the picture.
/// </summary>
public static class GameObjectToTexture
{
    private const int DEFAULT_WIDTH = 512,
        DEFAULT_HEIGHT = 512;

    public static RenderTexture Render(SceneObject obj, int cullingMask)
    {
        bool wasActive = obj.Active;
        obj.SetActive(true); // what is hidden has no size
        var bounds = obj.CalculateCombinedBounds();
        obj.SetActive(wasActive);
        return Render(
            obj,
            bounds,
            cullingMask,
            DEFAULT_WIDTH,
            DEFAULT_HEIGHT,
            16,
            Platform.Current.AlphaRenderTextureFormat
        );
    }

    public static RenderTexture Render(
        SceneObject obj,
        Bounds bounds,
        int cullingMask,
        int width,
        int height,
        int depth,
        RenderTextureFormat format
    )
    {
        // Repeats the switching of the short overload, which has restored the state by now;
        // callers may also come here directly with bounds of their own.
        bool wasActive = obj.Active;
        obj.SetActive(true);
        var picture = new RenderTexture(width, height, format, depth);
        var camera = new SceneObject(nameof(GameObjectToTexture)).AddComponent<SceneCamera>();
        camera.LayerMask = cullingMask;
        camera.Target = picture;
        camera.OrthogonalFrameTarget(bounds, Vector3.UnitZ);
        CameraExtensions.Clear(camera, Color.Clear);
        EngineObject.DestroyNow(camera.SceneObject);
        obj.SetActive(wasActive);
        return picture;
    }
}
