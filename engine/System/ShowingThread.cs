using System.Threading;
using SDL;

namespace EngineLayer;

/// <summary>
/// Shows finished pictures while the main thread goes on. A driver that draws with the processor makes each thread that reads or shows a picture wait
/// until it is painted. Here only this thread waits, and meanwhile the next frame begins.
/// <para>
/// While such a driver works for one thread, it looks at what it does for another, and sometimes reads what has just been freed. So only one thread
/// calls it at a time: the main thread, which gives this one a turn between two of its own calls. Only waiting needs no turn.
/// </para>
/// </summary>
internal sealed unsafe class ShowingThread
{
    private readonly SDL_Window* window,
        standIn;
    private readonly SDL_GLContextState* context;
    private readonly WindowPainter painter;
    private readonly Thread thread;
    private readonly object gate = new(); // for the next three, and for news of them
    private volatile bool isAsking;
    private bool hasTurn,
        isAtWork = true;

    private RenderTexture? screen,
        world;
    private nint drawn;
    private bool isSynchronised;
    private volatile bool verticalSync;

    /// <param name="mainContext">
    /// The main thread's context. It moves to an invisible window, since a context needs one.
    /// </param>
    private ShowingThread(
        SDL_Window* window,
        SDL_Window* standIn,
        SDL_GLContextState* context,
        SDL_GLContextState* mainContext
    )
    {
        this.window = window;
        this.standIn = standIn;
        this.context = context;
        painter = new WindowPainter();
        if (!SDL3.SDL_GL_MakeCurrent(standIn, mainContext))
            Window.LogFailure("draw into the hidden window");
        thread = new Thread(Run) { Name = "Showing", IsBackground = true };
        thread.Start();
        WaitUntilDone();
    }

    public bool VerticalSync
    {
        set => verticalSync = value;
    }

    /// <summary>Takes over a window whose context is current; null where the driver can't share it.</summary>
    public static ShowingThread? TryStart(SDL_Window* window, SDL_GLContextState* mainContext)
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 1);
        SDL_Window* standIn = SDL3.SDL_CreateWindow(
            "",
            16,
            16,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN
        );
        SDL_GLContextState* context = standIn is null ? null : SDL3.SDL_GL_CreateContext(window);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 0);
        if (context is not null)
            return new ShowingThread(window, standIn, context, mainContext);
        EngineLog.Warning(
            $"Frames are shown by the main thread, since the driver can't share a graphics context: {SDL3.SDL_GetError()}"
        );
        if (standIn is not null)
            SDL3.SDL_DestroyWindow(standIn);
        SDL3.SDL_GL_MakeCurrent(window, mainContext);
        return null;
    }

    /// <summary>
    /// Shows a picture. Returns as soon as the one before it has been shown, whose textures are then free.
    /// </summary>
    /// <param name="screen">The finished screen, which must not change until it has been shown.</param>
    /// <param name="world">What the cameras saw, to be laid beneath the screen; null where that has been done.</param>
    public void Show(RenderTexture screen, RenderTexture? world)
    {
        nint mark = WindowPainter.MarkDrawn();
        WaitUntilDone();
        this.screen = screen;
        this.world = world;
        drawn = mark;
        Begin();
        // Without a world the next frame may take long, such as one that loads an event, and gives no turns.
        if (world is null)
            WaitUntilDone();
    }

    /// <summary>Returns once the picture, if it is the one on its way, has been shown.</summary>
    public void WaitFor(RenderTexture? picture)
    {
        if (ReferenceEquals(picture, screen))
            WaitUntilDone();
    }

    /// <summary>
    /// Lets the showing thread call the driver if it has asked to. The main thread calls this often, between two calls
    /// of its own.
    /// </summary>
    public void GiveTurn()
    {
        if (!isAsking)
            return;
        lock (gate)
            GiveTurnNow();
    }

    /// <summary>Gives the window back to the main thread.</summary>
    public void Stop(SDL_GLContextState* mainContext)
    {
        WaitUntilDone();
        screen = null;
        Begin();
        thread.Join();
        if (!SDL3.SDL_GL_MakeCurrent(window, mainContext))
            Window.LogFailure("draw in the window again");
        SDL3.SDL_GL_DestroyContext(context);
        SDL3.SDL_DestroyWindow(standIn);
    }

    private void Begin()
    {
        lock (gate)
        {
            isAtWork = true;
            Monitor.PulseAll(gate);
        }
    }

    private void WaitUntilDone()
    {
        lock (gate)
        {
            while (isAtWork)
            {
                if (isAsking)
                    GiveTurnNow();
                else
                    Monitor.Wait(gate);
            }
        }
    }

    private void GiveTurnNow()
    {
        (isAsking, hasTurn) = (false, true);
        Monitor.PulseAll(gate);
        while (hasTurn)
            Monitor.Wait(gate);
    }

    private void Run()
    {
        TakeTurn();
        if (!SDL3.SDL_GL_MakeCurrent(window, context))
            Window.LogFailure("draw in the window");
        EndTurn();
        bool wasShown = true;
        while (WaitForPicture())
        {
            WindowPainter.WaitFor(drawn);
            TakeTurn();
            nint painted = painter.Paint(screen!, world);
            EndTurn();
            WindowPainter.WaitFor(painted);
            TakeTurn();
            WindowPainter.Forget(drawn, painted);
            if (isSynchronised != verticalSync)
                SDL3.SDL_GL_SetSwapInterval((isSynchronised = verticalSync) ? 1 : 0);
            bool isShown = SDL3.SDL_GL_SwapWindow(window);
            if (!isShown && wasShown)
                Window.LogFailure("show a picture"); // once, not for each that follows
            wasShown = isShown;
            EndTurn();
        }
        SDL3.SDL_GL_MakeCurrent(null, null); // the main thread waits for this one to end
    }

    /// <returns>False when there will be no more.</returns>
    private bool WaitForPicture()
    {
        lock (gate)
        {
            isAtWork = false;
            Monitor.PulseAll(gate);
            while (!isAtWork)
                Monitor.Wait(gate);
        }
        return screen is not null;
    }

    private void TakeTurn()
    {
        lock (gate)
        {
            isAsking = true;
            Monitor.PulseAll(gate);
            while (!hasTurn)
                Monitor.Wait(gate);
        }
    }

    private void EndTurn()
    {
        lock (gate)
        {
            hasTurn = false;
            Monitor.PulseAll(gate);
        }
    }
}
