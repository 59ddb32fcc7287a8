using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

public static class EventSystemExtensions
{
    private const float SuspiciousSeconds = 5f;

    private static readonly Dictionary<int, Task> pauseTasks = []; // by the id of the event system that waits

    static EventSystemExtensions() => ShutDown.Add(pauseTasks.Clear);

    /// <summary>
    /// Blocks all input to the screens until a task has ended, whether it succeeds or not; if calls overlap, until all
    /// their tasks have. The task must not wait for an answer on screen: none could come. Its errors are logged.
    /// </summary>
    public static void DisableUntilTaskCompletes(this UiEvents? source, Task? task)
    {
        if (task is null)
            return;
        task = LogError(task);
        if (!source.Exists() || task.IsCompleted)
            return;
        source.Enabled = false;
        if (pauseTasks.TryGetValue(source.Id, out Task? earlier))
            task = Task.WhenAll(earlier, task);
        pauseTasks[source.Id] = task;
        _ = ReenableEventSystem(source, task);
        WarnIfStuck(task);
    }

    [Conditional("DEBUG")]
    private static void WarnIfStuck(Task task)
    {
        AsyncErrorHandling.WrapErrors(Watch());

        async Task Watch()
        {
            await Wait.RealSeconds(SuspiciousSeconds);
            if (!task.IsCompleted)
                EngineLog.Warning(
                    $"A task has blocked all input for {SuspiciousSeconds} seconds. Is it waiting for the player to answer?"
                );
        }
    }

    // All that the player notices of an error is a button that does nothing.
    private static async Task LogError(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            EngineLog.Exception(error);
        }
    }

    private static async Task ReenableEventSystem(UiEvents eventSystem, Task task)
    {
        await task;
        if (pauseTasks[eventSystem.Id] != task)
            return; // a later call still waits
        pauseTasks.Remove(eventSystem.Id);
        if (eventSystem.Exists())
            eventSystem.Enabled = true;
    }
}
