using System;
using Silk.NET.OpenGL;

namespace EngineLayer;

/// <summary>
/// The picture that a frame draws for the window. If a separate thread shows finished pictures, two take turns: this
/// frame paints one while that thread shows the other.
/// </summary>
internal static class WindowPicture
{
    private static readonly Material layBeneath = new("Hidden/Lay Beneath");

    private static RenderTexture? screen,
        lastScreen,
        lastWorld;
    private static Fingerprint screens; // the last picture's, except for what its camera sees; default unless one camera painted it all
    private static bool isKept;

    /// <summary>The picture that goes to the window when the frame ends.</summary>
    public static RenderTexture Screen
    {
        get
        {
            if (screen.Exists() && screen.Width == Window.Width && screen.Height == Window.Height)
                return screen;
            Window.Showing?.WaitFor(screen);
            EngineObject.DestroyNow(screen);
            TargetPool.Release(); // while the window is being resized, textures of every size in between would pile up
            return screen = new RenderTexture(Window.Width, Window.Height, depthBits: 24) { Name = "Screen" };
        }
    }

    /// <summary>
    /// The camera's picture, if the showing thread is to smooth it and lay it beneath the screen; otherwise null.
    /// </summary>
    public static RenderTexture? World { get; set; }

    /// <summary>The screen with everything that has been drawn so far, for reading.</summary>
    public static RenderTexture Finished
    {
        get
        {
            if (World is null)
                return Screen;
            Window.Showing!.WaitFor(screen);
            var picture = EdgeSmoother.Smooth(World);
            World = null;
            Drawing.Picture(picture, into: null, layBeneath);
            TargetPool.Return(picture);
            return Screen;
        }
    }

    /// <summary>How often the desktop may have painted over the window, or changed it.</summary>
    public static int TimesLost { get; set; }

    /// <summary>
    /// Begins a frame's picture. If a separate thread shows it, the processor does the drawing, so anything that would
    /// look the same is left out.
    /// </summary>
    /// <param name="painter">The camera that covers the whole screen alone, if there is one.</param>
    /// <param name="isAlone">Whether no other camera draws, not even into a texture.</param>
    public static Savings Begin(SceneCamera? painter, bool isAlone)
    {
        if (Window.Showing is null)
            return default;
        Change();
        Fingerprint former = screens;
        screens = default;
        if (painter is null)
            return default;
        if (isAlone)
        {
            screens = UiRenderer.Print;
            screens.Add(painter.Id, TimesLost);
        }
        return new Savings(MayWorldWait: true, MayStay: isAlone && screens.Equals(former));
    }

    // Takes the picture of the frame before the last one, which has been shown by now.
    private static void Change()
    {
        if (lastWorld is not null)
            TargetPool.Return(lastWorld);
        (screen, lastScreen) = (lastScreen, screen);
        (World, lastWorld) = (null, World);
    }

    /// <summary>Undoes the change: the last picture is still right, and stays in the window.</summary>
    public static void Keep()
    {
        (screen, lastScreen) = (lastScreen, screen);
        isKept = true;
    }

    /// <summary>Puts the finished picture into the window.</summary>
    public static void Show()
    {
        if (isKept)
        {
            isKept = false;
            return;
        }
        if (Window.Showing is { } thread)
        {
            thread.Show(Screen, World);
            return;
        }
        var gl = GraphicsDevice.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Screen.FramebufferForReading);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(
            0,
            0,
            Screen.Width,
            Screen.Height,
            0,
            0,
            Screen.Width,
            Screen.Height,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
        GraphicsDevice.ForgetFramebuffer();
    }

    public static void Stop()
    {
        Window.Showing?.WaitFor(screen);
        foreach (var texture in (ReadOnlySpan<RenderTexture?>)[screen, World, lastScreen, lastWorld])
            EngineObject.DestroyNow(texture);
        screen = World = lastScreen = lastWorld = null;
    }

    /// <summary>What the camera that paints a frame's picture may leave out.</summary>
    /// <param name="MayWorldWait">
    /// Whether smoothing the camera's picture and laying it beneath the screen can be left to the showing thread.
    /// </param>
    /// <param name="MayStay">Whether the last picture is still right, provided that the camera sees the same.</param>
    internal readonly record struct Savings(bool MayWorldWait, bool MayStay);
}
