using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// A mode that the whole game is in, such as the garage or an event. <see cref="GameModeMachine"/> runs one mode at a
/// time, and each object only once.
/// </summary>
public interface IGameMode
{
    /// <summary>Set before the mode loads, cancelled when the game leaves it.</summary>
    CancellationTokenSource Cancellation { get; set; }
    GameModeState State { get; }

    /// <summary>The mode's part of the developer overlay.</summary>
    void OnQUI();
    void Update();
    void FixedUpdate();
    void OnDrawGizmos();
    void OnApplicationPause(bool paused);
    void OnApplicationFocus(bool focus);
    void OnApplicationQuit();

    /// <summary>Prepares everything while the loading screen shows the progress.</summary>
    Task Load(IProgressEvent progress);

    /// <summary>Cleans up, once the next mode has loaded.</summary>
    Task Unload();

    /// <summary>Called when the mode takes over.</summary>
    void Open();

    /// <summary>Called when the game leaves the mode, before the next one loads.</summary>
    void Close();
}
