using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Holds the one mode that the game is in and switches to the next. While that loads, no mode gets any calls, except
/// one that began the switch in its own Open: it keeps getting them until the next one opens.
/// </summary>
public sealed class GameModeMachine : Component
{
    private static GameModeMachine? instance;
    private static IGameMode? loading;

    // A failed switch leaves the old mode in place but partly shut down; the next switch takes only the remaining
    // steps.
    private static bool isLeft,
        isUnloaded;

    /// <summary>The full name of the first mode's class.</summary>
    [Stored]
    public string startGameMode = "";

    // Modes can be loaded without a machine in the scene, so its end can't be relied on to forget them.
    static GameModeMachine() => ShutDown.Add(Forget);

    /// <summary>
    /// Raised when a mode has failed to load or to open, so that none is open. A listener may begin another switch.
    /// </summary>
    public static event Action<IGameMode, Exception>? SwitchFailed;

    /// <summary>The current mode. During a switch it is still the old one; null until the first has loaded.</summary>
    public static IGameMode? Mode { get; private set; }

    /// <summary>Whether a switch is waiting for the next mode to load or the old one to clean up.</summary>
    public static bool IsLoading => loading is not null;

    /// <summary>Whether the current mode gets its calls.</summary>
    public static bool IsOpen { get; private set; }

    /// <summary>Begins to switch to a mode and returns at once. Not allowed while another switch is loading.</summary>
    public static void Load(IGameMode value)
    {
        if (value is null)
            throw new ArgumentNullException(null, "GameMode being switched to cannot be null");
        if (loading is not null)
            throw new InvalidOperationException(
                $"You cannot load a new mode during {loading.GetType().FullName}.Load(IProgressEvent progress), please move your load to Open instead."
            );
        Switch(Mode, value, Progress.CreateTracker("GameModeLoad"));
    }

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            Destroy(SceneObject);
            return;
        }
        instance = this;
        SceneList.Keep(SceneObject);
    }

    protected override void OnStarted()
    {
        if (string.IsNullOrEmpty(startGameMode))
            throw new ArgumentException("No value set. No gamemode will be started", nameof(startGameMode));
        var type = Types
            .GameModules.Select(module => module.GetType(startGameMode))
            .FirstOrDefault(found => found is not null);
        if (!type.Is<IGameMode>())
            throw new TypeLoadException(
                $"Type with name {startGameMode} could not be found or does not implement the {nameof(IGameMode)} interface"
            );
        Load((IGameMode)Activator.CreateInstance(type!)!);
    }

    protected override void OnFrame()
    {
        if (Current is not { } mode)
            return;
        mode.Update();
        if (QUI.IsShowing)
            mode.OnQUI();
    }

    protected override void OnStep() => Current?.FixedUpdate();

    protected override void OnDevDraw() => Current?.OnDrawGizmos();

    protected override void OnAppFocus(bool focused) => Current?.OnApplicationFocus(focused);

    protected override void OnAppPause(bool paused) => Current?.OnApplicationPause(paused);

    protected override void OnAppQuit() => Current?.OnApplicationQuit();

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(instance, this))
            Forget();
    }

    private static void Forget()
    {
        instance = null;
        Mode = null;
        loading = null;
        IsOpen = isLeft = isUnloaded = false;
        SwitchFailed = null;
    }

    private static IGameMode? Current => IsOpen ? Mode : null;

    // Nobody awaits a switch, so it logs its errors itself.
    private static async void Switch(IGameMode? previous, IGameMode next, IProgressEvent progress)
    {
        try
        {
            await TakeSteps(previous, next, progress);
        }
        catch (Exception exception)
        {
            if (exception is StorageInUseException)
                EngineLog.Warning(exception.Message); // a second copy of the game was started, which is no fault
            else
                EngineLog.Exception(exception);
            if (!IsLoading)
                SwitchFailed?.Invoke(next, exception);
        }
    }

    private static async Task TakeSteps(IGameMode? previous, IGameMode next, IProgressEvent progress)
    {
        loading = next;
        IsOpen = false;
        try
        {
            if (previous is not null && !isLeft)
            {
                isLeft = true;
                previous.Cancellation.Cancel();
                previous.Close();
            }
            next.Cancellation = new CancellationTokenSource();
            try
            {
                await next.Load(progress);
                if (previous is not null && !isUnloaded)
                {
                    isUnloaded = true;
                    await previous.Unload();
                }
            }
            catch
            {
                await Abandon(next);
                throw;
            }
        }
        finally
        {
            loading = null;
        }
        Mode = next;
        isLeft = false;
        isUnloaded = false;
        next.Open();
        IsOpen = true;
    }

    private static async Task Abandon(IGameMode mode)
    {
        mode.Cancellation.Cancel();
        try
        {
            await mode.Unload();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
        }
    }
}
