using System.Threading;
using SDL;

namespace EngineLayer;

/// <summary>
/// Shows finished pictures while the main thread goes on. A driver that draws with the processor lets whoever reads or shows a picture wait
/// until it is painted; here that is this thread alone, and meanwhile the next frame begins.
/// </summary>
internal sealed unsafe class ShowingThread
{
    private readonly SDL_Window* window, standIn;
    private readonly SDL_GLContextState* context;
    private readonly WindowPainter painter;
    private readonly Thread thread;
    private readonly SemaphoreSlim given = new(0), free = new(1);
    private RenderTexture? screen, world;
    private nint drawn;
    private bool isSynchronised;
    private volatile bool verticalSync;

    /// <param name="mainContext">Goes on in a window that nobody sees, since a context needs one.</param>
    private ShowingThread(SDL_Window* window, SDL_Window* standIn, SDL_GLContextState* context, SDL_GLContextState* mainContext)
    {
        this.window = window;
        this.standIn = standIn;
        this.context = context;
        painter = new WindowPainter();
        SDL3.SDL_GL_MakeCurrent(standIn, mainContext);
        thread = new Thread(Run) { Name = "Showing", IsBackground = true };
        thread.Start();
    }

    public bool VerticalSync { set => verticalSync = value; }

    /// <summary>Takes over a window whose context is current; null where the driver can't share it.</summary>
    public static ShowingThread? TryStart(SDL_Window* window, SDL_GLContextState* mainContext)
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 1);
        SDL_Window* standIn = SDL3.SDL_CreateWindow("", 16, 16, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        SDL_GLContextState* context = standIn is null ? null : SDL3.SDL_GL_CreateContext(window);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 0);
        if (context is not null) return new ShowingThread(window, standIn, context, mainContext);
        EngineLog.Warning($"Pictures are shown by the main thread, since the driver shares none: {SDL3.SDL_GetError()}");
        if (standIn is not null) SDL3.SDL_DestroyWindow(standIn);
        SDL3.SDL_GL_MakeCurrent(window, mainContext);
        return null;
    }

    /// <summary>Returns as soon as the picture before this one has been shown: its textures are then free.</summary>
    /// <param name="screen">Stays as it is until then.</param>
    /// <param name="world">What the cameras saw, to be laid beneath the screen; null where that has been done.</param>
    public void Show(RenderTexture screen, RenderTexture? world)
    {
        nint fence = WindowPainter.MarkDrawn();
        free.Wait();
        (this.screen, this.world, drawn) = (screen, world, fence);
        given.Release();
    }

    /// <summary>Returns once the picture, if it is the one on its way, has been shown.</summary>
    public void WaitFor(RenderTexture? picture)
    {
        if (!ReferenceEquals(picture, screen)) return;
        free.Wait();
        free.Release();
    }

    /// <summary>Gives the window back to the main thread.</summary>
    public void Stop(SDL_GLContextState* mainContext)
    {
        free.Wait();
        screen = null;
        given.Release();
        thread.Join();
        SDL3.SDL_GL_MakeCurrent(window, mainContext);
        SDL3.SDL_GL_DestroyContext(context);
        SDL3.SDL_DestroyWindow(standIn);
    }

    private void Run()
    {
        SDL3.SDL_GL_MakeCurrent(window, context);
        while (true)
        {
            given.Wait();
            if (screen is null) break;
            painter.Paint(drawn, screen, world);
            if (isSynchronised != verticalSync) SDL3.SDL_GL_SetSwapInterval((isSynchronised = verticalSync) ? 1 : 0);
            SDL3.SDL_GL_SwapWindow(window);
            free.Release();
        }
        SDL3.SDL_GL_MakeCurrent(null, null);
    }
}
