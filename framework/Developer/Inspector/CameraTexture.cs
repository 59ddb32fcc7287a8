using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>
/// Takes reduced pictures of a camera or the screen, and spreads the reading over several frames. Create and dispose it
/// on the main thread.
/// </summary>
public sealed class CameraTexture : IDisposable
{
    private const int DepthBits = 16,
        Strips = 10;

    private readonly Material material = new("Hidden/RemoteIDE/Capture");
    private readonly SemaphoreSlim turn = new(1); // captures share the textures
    private RenderTexture? renderTexture,
        screenshotRenderTexture;
    private int width,
        height;
    private bool isDisposed;

    /// <summary>The camera to take pictures of; null stands for the screen.</summary>
    public SceneCamera? Camera { get; set; }

    public float Scale { get; set; } = 1f;

    /// <summary>The last picture.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>
    /// Takes one picture with the current camera and scale, once earlier ones are done. Can be called from any thread.
    /// </summary>
    public async Task<RawTexture> Update()
    {
        var camera = Camera;
        float scale = Scale;
        await turn.WaitAsync();
        try
        {
            return await await ZorvThread.Invoke(() => Capture(camera, scale));
        }
        finally
        {
            turn.Release();
        }
    }

    /// <summary>Makes the textures fit a source of this size.</summary>
    public void RebuildTextures(int actualWidth, int actualHeight) => RebuildTextures(actualWidth, actualHeight, Scale);

    public void Dispose()
    {
        isDisposed = true;
        EngineObject.Destroy(renderTexture);
        EngineObject.Destroy(screenshotRenderTexture);
        EngineObject.Destroy(Texture);
        EngineObject.Destroy(material);
    }

    private async Task<RawTexture> Capture(SceneCamera? camera, float scale)
    {
        await Wait.EndOfFrame;
        ObjectDisposedException.ThrowIf(isDisposed, this);
        if (renderTexture.Exists())
            renderTexture.Clear(default);

        if (camera == null)
        {
            RebuildTextures(Window.Width, Window.Height, scale);
            Drawing.CopyScreen(screenshotRenderTexture!);
            Drawing.Picture(screenshotRenderTexture!, renderTexture, material);
        }
        else if (camera.Target is { } own)
        {
            RebuildTextures(own.Width, own.Height, scale);
            Drawing.Picture(own, renderTexture);
        }
        else
        {
            RebuildTextures(camera.PixelWidth, camera.PixelHeight, scale);
            camera.Target = renderTexture;
            try
            {
                camera.RenderNow();
            }
            finally
            {
                camera.Target = null;
            }
        }

        await Texture!.ReadPixels(renderTexture!, width, height, Strips);
        ObjectDisposedException.ThrowIf(isDisposed, this);
        return new RawTexture([.. Texture!.Pixels], width, height); // a copy: the next capture begins while this one is still being encoded
    }

    private void RebuildTextures(int actualWidth, int actualHeight, float scale)
    {
        width = Math.Max(1, (int)(scale * actualWidth));
        height = Math.Max(1, (int)(scale * actualHeight));
        renderTexture = Fitting(renderTexture, width, height, NewTarget);
        Texture = Fitting(Texture, width, height, static (x, y) => new Texture(x, y, mipmaps: false));
        screenshotRenderTexture = Fitting(screenshotRenderTexture, Window.Width, Window.Height, NewTarget);
    }

    private static RenderTexture NewTarget(int width, int height) => new(width, height, depthBits: DepthBits);

    private static T Fitting<T>(T? present, int width, int height, Func<int, int, T> make)
        where T : Texture
    {
        if (present.Exists() && present.Width == width && present.Height == height)
            return present;
        EngineObject.Destroy(present);
        return make(width, height);
    }
}
