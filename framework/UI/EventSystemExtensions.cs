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
    /// Keeps every press from the screens until a task has ended, well or badly. Where calls overlap, until the last one's has.
    /// The task must not wait for an answer on screen: none could come. An error of it is logged.
    /// </summary>
    public static void DisableUntilTaskCompletes(this UiEvents? source, Task? task)
    {
        if (task is null) return;
        task = LogError(task);
        if (!source.Exists() || task.IsCompleted) return;
        source.Enabled = false;
        if (pauseTasks.TryGetValue(source.Id, out Task? earlier)) task = Task.WhenAll(earlier, task);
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
                EngineLog.Warning($"The screens have taken no input for {SuspiciousSeconds} seconds. Does an awaited click wait for an answer?");
        }
    }

    // All that the player sees of it is a button that does nothing.
    private static async Task LogError(Task task)
    {
        try { await task; }
        catch (OperationCanceledException) { }
        catch (Exception error) { EngineLog.Exception(error); }
    }

    private static async Task ReenableEventSystem(UiEvents eventSystem, Task task)
    {
        await task;
        if (pauseTasks[eventSystem.Id] != task) return; // a later call still waits
        pauseTasks.Remove(eventSystem.Id);
        if (eventSystem.Exists()) eventSystem.Enabled = true;
    }
}
