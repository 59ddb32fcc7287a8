using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

public static class Screenshot
{
    /// <summary>
    /// Takes a picture of what the cameras see, in the shape of the screen and no higher than it. The caller destroys
    /// the picture.
    /// </summary>
    public static Texture Capture(IEnumerable<SceneCamera> cameras, int textureHeight)
    {
        ArgumentNullException.ThrowIfNull(cameras);
        int height = Math.Min(Window.Height, textureHeight);
        var target = new RenderTexture(
            (int)MathF.Round((float)Window.Width / Window.Height * height),
            height,
            depthBits: 24
        );
        try
        {
            foreach (SceneCamera camera in cameras)
            {
                RenderTexture? own = camera.Target;
                camera.Target = target;
                try
                {
                    camera.RenderNow();
                }
                finally
                {
                    camera.Target = own;
                }
            }
            return target.ToTexture2D(TextureFormat.RGB24);
        }
        finally
        {
            target.Release();
            EngineObject.Destroy(target);
        }
    }
}
