using System;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.ThreadSafe;

/// <summary>
/// Runs code from worker threads on the main thread. If an action fails, the log names the place that invoked it.
/// </summary>
public static class ZorvThread
{
    private static readonly TaskCompletionSource<bool> tcs = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private static SynchronizationContext? mainThread;

    /// <summary>
    /// Whether this is the main thread. A worker without a context never counts as it, even before the start-up step
    /// has run.
    /// </summary>
    public static bool IsRunningOnZorvThread => mainThread is not null && SynchronizationContext.Current == mainThread;

    /// <summary>Start-up step.</summary>
    public static void Setup()
    {
        mainThread ??= SynchronizationContext.Current;
        tcs.TrySetResult(true);
    }

    /// <summary>
    /// Runs an action on the main thread. The task completes when the action has run, even if it failed.
    /// </summary>
    public static Task Invoke(
        Action? action,
        [CallerMemberName] string memberName = "",
        [CallerFilePath] string callerFilePath = "",
        [CallerLineNumber] int callerLineNumber = 0
    )
    {
        if (action is null)
            return Task.CompletedTask;
        return Invoke<object?>(
            () =>
            {
                try
                {
                    action();
                }
                catch (Exception exception)
                {
                    EngineLog.Error(
                        string.Format(
                            CultureInfo.InvariantCulture,
                            "{0}: {1}\n{2}\n{3}() at ({4}:{5})",
                            exception.GetType().FullName,
                            exception.Message,
                            exception.StackTrace,
                            memberName,
                            callerFilePath,
                            callerLineNumber
                        )
                    );
                }
                return null;
            },
            memberName,
            callerFilePath,
            callerLineNumber
        );
    }

    /// <summary>
    /// Runs a function on the main thread: inside the call if that is the current thread, else within the next frame.
    /// Its exception fails the task.
    /// </summary>
    public static async Task<T> Invoke<T>(
        Func<T> function,
        [CallerMemberName] string memberName = "",
        [CallerFilePath] string callerFilePath = "",
        [CallerLineNumber] int callerLineNumber = 0
    )
    {
        if (IsRunningOnZorvThread)
            return function();
        await tcs.Task.ConfigureAwait(false);

        // Without this flag the caller's next lines would run on the main thread, inside the posted callback.
        var result = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        mainThread!.Post(
            _ =>
            {
                try
                {
                    result.SetResult(function());
                }
                catch (Exception exception)
                {
                    result.SetException(exception);
                }
            },
            null
        );
        return await result.Task.ConfigureAwait(false);
    }

    public static Task Throw(Exception exception) => Invoke(() => throw exception);
}
