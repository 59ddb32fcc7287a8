using System;
using System.Threading.Tasks;
using SDL;

namespace EngineLayer;

/// <summary>
/// Start-up, frames and quitting. <see cref="Frame"/> is the one place that fixes the order of everything in a frame.
/// </summary>
public static class EngineLoop
{
    private const float HeadlessFrame = 1f / 60f;
    private const int UsualFrameCap = 60;

    private static StartKind kind = StartKind.Tool;
    private static int exitCode;

    /// <summary>False in the content tool: components then get no calls.</summary>
    public static bool Playing => kind != StartKind.Tool;

    /// <summary>Started, but not playing.</summary>
    public static bool IsTool => IsStarted && !Playing;

    public static bool HasWindow => kind == StartKind.Window;
    public static bool IsStarted { get; private set; }

    /// <summary>Whether nobody watches or listens.</summary>
    internal static bool IsUnattended { get; private set; }

    /// <summary>Whether frames are drawn. Tools that only want some of the pictures save the time for the others.</summary>
    public static bool DrawsFrames { get; set; } = true;

    public static bool IsQuitting { get; private set; }

    /// <summary>Whether the window has the keyboard focus.</summary>
    public static bool Focused { get; private set; } = true;

    /// <summary>Whether the window is minimised.</summary>
    public static bool Paused { get; private set; }

    /// <summary>
    /// Frames a second at most; 0 for no limit. Some rules count frames, so this is more than a matter of power.
    /// </summary>
    public static int FrameCap { get; set; } = UsualFrameCap;

    public static event Action? Quitting;

    /// <summary>Starts the engine on the calling thread, which becomes the main thread.</summary>
    public static void Start(EngineOptions options)
    {
        if (IsStarted)
            throw new InvalidOperationException("The engine is already running.");
        kind = options.Kind;
        IsUnattended = options.IsUnattended;
        DrawsFrames = !options.IsUnattended;
        IsQuitting = false;
        exitCode = 0;
        Focused = true;
        Paused = false;
        MainThread.Enter();
        TaskScheduler.UnobservedTaskException += LogDroppedTask;
        Folders.Start(options);
        Preferences.Start();
        Clock.Reset();
        IsStarted = true;
        try
        {
            if (HasWindow)
            {
                Window.Open(options);
                if (GraphicsDevice.IsSoftware)
                    Memory.Start();
            }
            DeviceInfo.Start(options);
            Renderer.Start(options);
            SoundMixer.Start(options);
            Devices.Start();
            PhysicsWorld.Start();
            if (HasWindow)
                SceneList.SecondsPerFrame = 0.004f;
            foreach (var step in options.StartUp)
                step();
        }
        catch
        {
            Stop();
            throw;
        }
    }

    /// <summary>
    /// Runs frames until the game quits; returns the exit code. Without a window, frames follow each other without a
    /// pause.
    /// </summary>
    public static int Run()
    {
        while (!HasWindow && !IsQuitting)
            Frame(HeadlessFrame);
        double last = Clock.MachineTime;
        while (!IsQuitting)
        {
            double now = Clock.MachineTime;
            Frame(now - last);
            last = now;
            WaitForNextFrame(now);
        }
        return exitCode;
    }

    /// <summary>Runs one frame of the given length.</summary>
    public static void Frame(double seconds)
    {
        MainThread.Adopt();
        FrameMeter.BeginFrame();

        // 1. The clocks, and what came from outside.
        Clock.BeginFrame(seconds);
        PlatformEvents.Read();
        Devices.BeginFrame();
        Removals.MarkDue();

        // 2. Physics steps, as many as fit.
        FrameMeter.BeginSteps();
        int steps = 0;
        if (Clock.TimeScale == 0f)
            TickInput();
        while (Clock.TryBeginStep())
        {
            PhysicsWorld.ShowTruePoses();
            TickInput();
            CallPasses.RunStartsDue();
            CallPasses.Step.Run();
            if (PhysicsWorld.AutoStep)
                PhysicsWorld.StepOnce();
            Clock.EndStep();
            steps++;
        }
        FrameMeter.EndSteps(steps);

        // 3. Bodies between two steps; then what the player does to the screens.
        PhysicsWorld.ShowBlendedPoses();
        CallPasses.RunStartsDue();
        UiEvents.Process();

        // 4. The frame's own work, including that of objects which a click has just made.
        CallPasses.RunStartsDue();
        CallPasses.Frame.Run();
        RoutineRunner.StepFrame();
        SceneList.ContinueLoads();
        MainThread.RunQueue();
        StateAnimator.AdvanceAll();
        TweenRun.AdvanceAll();
        ParticleEmitter.AdvanceAll();

        // 5. Followers, such as cameras; then sound, and the layout of what has changed.
        CallPasses.RunStartsDue();
        CallPasses.LateFrame.Run();
        SoundMixer.Update();
        Canvas.LayoutAll();

        // 6. The picture: it is drawn, can be read, and is shown.
        Renderer.DrawFrame();
        RoutineRunner.StepEndOfFrame();
        MainThread.RunEndOfFrame();
        bool wereObjectsRemoved = Removals.RemoveMarked();
        if (wereObjectsRemoved)
            CallPasses.ForgetLeavers();
        UnusedAssets.FreeAtEndOfFrame(wereObjectsRemoved);
        DeferredFile.WriteChanged();
        FrameMeter.BeginDriver();
        if (HasWindow)
            Window.Show();
        FrameMeter.EndDriver();
        FrameMeter.EndFrame();
    }

    /// <summary>Runs as many frames of 1/60 s as the time takes.</summary>
    public static void Advance(float seconds)
    {
        int frames = (int)Math.Round(seconds / HeadlessFrame);
        for (int i = 0; i < frames; i++)
            Frame(HeadlessFrame);
    }

    /// <summary>Asks the game to end. This call returns; the program ends after the frame.</summary>
    public static void Quit(int withExitCode = 0)
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        exitCode = withExitCode;
        CallPasses.AppQuit.Run();
        foreach (var listener in Delegate.EnumerateInvocationList(Quitting))
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    /// <summary>Ends everything, and makes ready for another start.</summary>
    public static void Stop()
    {
        if (!IsStarted)
            return;
        if (HasWindow)
            Window.Hide(); // some of what follows may take long, for example while content is being made
        SceneList.Reset();
        ShutDown.Run();
        Removals.Reset();
        CallPasses.Reset();
        RoutineRunner.Reset();
        TweenRun.Reset();
        Canvas.Reset();
        AssetStore.Stop();
        PhysicsWorld.Stop();
        Devices.Stop();
        SoundMixer.Stop();
        DeferredFile.Stop();
        Renderer.Stop();
        Quality.Reset();
        if (HasWindow)
            Window.Close();
        PlatformEvents.Stop();
        MainThread.Leave();
        TaskScheduler.UnobservedTaskException -= LogDroppedTask;
        FrameCap = UsualFrameCap;
        IsStarted = false;
        kind = StartKind.Tool;
    }

    internal static void SetFocus(bool focused)
    {
        if (Focused == focused)
            return;
        Focused = focused;
        CallPasses.AppFocus.Run();
    }

    internal static void SetPaused(bool paused)
    {
        if (Paused == paused)
            return;
        Paused = paused;
        CallPasses.AppPause.Run();
    }

    private static void TickInput()
    {
        CallPasses.RunStartsDue();
        Devices.BeginTick();
        CallPasses.InputTick.Run();
        Devices.EndTick();
    }

    private static void WaitForNextFrame(double frameBegan)
    {
        // A minimised window draws nothing that could hold up its frames.
        int cap =
            FrameCap > 0 ? FrameCap
            : Paused ? UsualFrameCap
            : 0;
        if (cap == 0)
            return;
        double spare = frameBegan + 1.0 / cap - Clock.MachineTime;
        // Sleeps except for the last moment: SDL finds out how late this machine wakes up.
        if (spare > 0.0)
            SDL3.SDL_DelayPrecise((ulong)(spare * 1e9));
    }

    private static void LogDroppedTask(object? sender, UnobservedTaskExceptionEventArgs args)
    {
        EngineLog.Exception(args.Exception);
        args.SetObserved();
    }
}
