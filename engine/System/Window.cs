using System;
using System.ComponentModel;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>
/// The window of the game and what the desktop tells it. Without a window, only its size is available.
/// </summary>
public static unsafe class Window
{
    private static SDL_Window* window;
    private static SDL_GLContextState* context;
    private static bool verticalSync = true;
    private static DisplayMode? fullScreenMode;
    private static PosixSignalRegistration[] endings = [];

    /// <summary>The width in pixels, which on fine displays are more than the desktop's own units.</summary>
    public static int Width { get; private set; }
    public static int Height { get; private set; }

    /// <summary>Raised after the player, the desktop or the game has changed the size.</summary>
    public static event Action? Resized;

    /// <summary>
    /// Raised when the player closes the window, which ends the game. A listener with something to tell them first can
    /// cancel it.
    /// </summary>
    public static event Action<CancelEventArgs>? Closing;

    /// <summary>Whether the window fills the display, with <see cref="FullScreenMode"/>.</summary>
    public static bool FullScreen
    {
        get => window is not null && (SDL3.SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            if (window is null || value == FullScreen)
                return;
            if (!SDL3.SDL_SetWindowFullscreen(window, value))
                LogFailure("change to or from full screen");
            SDL3.SDL_SyncWindow(window);
        }
    }

    /// <summary>
    /// The size and refresh rate of the display in full screen, or the nearest that it can do. While this is null, the
    /// display stays as it is.
    /// </summary>
    public static DisplayMode? FullScreenMode
    {
        get => fullScreenMode;
        set
        {
            if (fullScreenMode == value)
                return;
            fullScreenMode = value;
            UseFullScreenMode();
        }
    }

    /// <summary>Whether to wait for the display before showing a picture, so that none is torn in two.</summary>
    public static bool VerticalSync
    {
        get => verticalSync;
        set
        {
            verticalSync = value;
            if (context is null)
                return;
            // 0 works everywhere; a driver without synchronisation is no reason to complain.
            if (Showing is null)
                SDL3.SDL_GL_SetSwapInterval(value ? 1 : 0);
            else
                Showing.VerticalSync = value;
        }
    }

    /// <summary>
    /// The thread that shows pictures. Only used where the driver would otherwise keep the main thread waiting.
    /// </summary>
    internal static ShowingThread? Showing { get; private set; }

    /// <summary>The window's handle for other parts of the engine, such as text input.</summary>
    internal static SDL_Window* Native => window;

    public static void SetSize(int width, int height)
    {
        if (window is null)
        {
            TakeSize(width, height);
            return;
        }
        float density = SDL3.SDL_GetWindowPixelDensity(window);
        if (density <= 0f)
            density = 1f;
        if (!SDL3.SDL_SetWindowSize(window, (int)MathF.Round(width / density), (int)MathF.Round(height / density)))
            LogFailure("change the size of the window");
        SDL3.SDL_SyncWindow(window);
        ReadSize();
    }

    /// <summary>
    /// Gives the window the shape of the display, and all the room that the desktop's panels and the window's frame
    /// leave.
    /// </summary>
    public static void FillDesktop()
    {
        if (window is null)
            return;
        var display = SDL3.SDL_GetDisplayForWindow(window);
        SDL_Rect whole,
            free;
        if (!SDL3.SDL_GetDisplayBounds(display, &whole) || !SDL3.SDL_GetDisplayUsableBounds(display, &free))
        {
            LogFailure("find out the usable size of the desktop");
            return;
        }
        int top,
            left,
            bottom,
            right;
        bool isFrameKnown = SDL3.SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        var frame = isFrameKnown ? new WindowFrame(left, top, right, bottom) : WindowFrame.Guess(whole);
        var place = frame.Fill(whole, free);
        if (!SDL3.SDL_SetWindowSize(window, place.w, place.h))
            LogFailure("change the size of the window");
        SDL3.SDL_SetWindowPosition(window, place.x, place.y); // some desktops choose the place themselves
        SDL3.SDL_SyncWindow(window);
        ReadSize();
    }

    /// <summary>Sets the size that screens see when there is no window.</summary>
    internal static void StartWithout(EngineOptions options) => (Width, Height) = (options.Width, options.Height);

    internal static void Open(EngineOptions options)
    {
        // Pictures can be made on machines without a desktop.
        if (options.Hidden && OperatingSystem.IsLinux())
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen");
        else
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);
        if (!PlatformEvents.TryStart(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlatformNotSupportedException($"There is no screen to open a window on: {SDL3.SDL_GetError()}");

        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL3.SDL_GL_SetAttribute(
            SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK,
            (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE
        );
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0); // the cameras bring their own

        var flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (options.Hidden)
            flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        else if (options.FullScreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        window = SDL3.SDL_CreateWindow(options.Title, options.Width, options.Height, flags);
        if (window is not null)
            context = SDL3.SDL_GL_CreateContext(window);
        if (context is null)
            throw new PlatformNotSupportedException(
                $"This game needs OpenGL 3.3, which the graphics driver does not offer. A newer driver may help. ({SDL3.SDL_GetError()})"
            );
        SDL3.SDL_GL_MakeCurrent(window, context);
        string? missing = GraphicsDevice.Open(static name => SDL3.SDL_GL_GetProcAddress(name));
        if (missing is not null)
            throw new PlatformNotSupportedException(missing);

        if (GraphicsDevice.IsSoftware)
            Showing = ShowingThread.TryStart(window, context);
        if (fullScreenMode is not null)
            UseFullScreenMode();
        ReadSize();
        VerticalSync = verticalSync && !options.Hidden;
        // The last one comes when the terminal is closed, and right after the second when the desktop's session ends.
        endings = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP], static signal =>
            PosixSignalRegistration.Create(signal, AskToQuit)
        );
    }

    internal static void Handle(in SDL_Event e)
    {
        if (e.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST)
            WindowPicture.TimesLost++;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: // also comes when the only window is to be closed
                var closing = new CancelEventArgs();
                Closing?.Invoke(closing);
                if (!closing.Cancel)
                    EngineLoop.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED: // the other screen may be finer
                ReadSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                EngineLoop.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Devices.LetGoOfPointers();
                EngineLoop.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                EngineLoop.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                EngineLoop.SetPaused(false);
                break;
        }
    }

    internal static void Show()
    {
        // Nobody sees a minimised window, and some drivers then wait for ever.
        if (EngineLoop.Paused)
            return;
        WindowPicture.Show();
        if (Showing is null)
            SDL3.SDL_GL_SwapWindow(window);
    }

    internal static void Hide()
    {
        if (window is not null)
            SDL3.SDL_HideWindow(window);
    }

    internal static void Close()
    {
        Array.ForEach(endings, static ending => ending.Dispose());
        endings = [];
        Showing?.Stop(context);
        Showing = null;
        GraphicsDevice.Close();
        if (context is not null)
            SDL3.SDL_GL_DestroyContext(context);
        if (window is not null)
            SDL3.SDL_DestroyWindow(window);
        context = null;
        window = null;
    }

    private static void UseFullScreenMode()
    {
        if (window is null)
            return;
        var mode = new SDL_DisplayMode();
        bool isFound =
            fullScreenMode is { } wish
            && SDL3.SDL_GetClosestFullscreenDisplayMode(
                SDL3.SDL_GetDisplayForWindow(window),
                wish.Width,
                wish.Height,
                wish.Refresh,
                true,
                &mode
            );
        if (fullScreenMode is not null && !isFound)
            LogFailure("find a display mode like " + fullScreenMode);
        if (!SDL3.SDL_SetWindowFullscreenMode(window, isFound ? &mode : null))
            LogFailure("change the display mode");
        SDL3.SDL_SyncWindow(window);
    }

    private static void ReadSize()
    {
        int width,
            height;
        if (SDL3.SDL_GetWindowSizeInPixels(window, &width, &height))
            TakeSize(width, height);
    }

    private static void TakeSize(int width, int height)
    {
        // A minimised window may report 0, which nothing can be laid out in.
        if (width <= 0 || height <= 0 || (width, height) == (Width, Height))
            return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }

    private static void AskToQuit(PosixSignalContext signal)
    {
        signal.Cancel = true; // the game ends by itself, after this frame
        MainThread.Post(static () => EngineLoop.Quit());
    }

    /// <param name="what">As in "could not ...".</param>
    internal static void LogFailure(string what) => EngineLog.Warning($"Could not {what}: {SDL3.SDL_GetError()}");
}
