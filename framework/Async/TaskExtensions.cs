using System;
using System.Collections;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

public static class TaskExtensions
{
    /// <summary>
    /// Waits for the work until the token is cancelled; the work itself goes on. The wait fails only if the work does.
    /// </summary>
    public static Task CancelWith(this Task workTask, CancellationToken token) =>
        FirstOf(workTask, new TaskCompletionSource<object?>().CancelWith(token));

    /// <param name="delay">Real time.</param>
    public static Task CancelWith(this Task workTask, TimeSpan delay) =>
        FirstOf(workTask, new TaskCompletionSource<object?>().CancelWith(delay));

    /// <summary>A routine that lasts as long as the task and fails like it.</summary>
    public static IEnumerator AsIEnumerator(this Task task)
    {
        StartIfNew(task);
        while (!task.IsCompleted)
            yield return null;
        if (task.Exception is { } error)
            throw error;
    }

    /// <summary>A routine that lasts as long as the task and fails like it. Its last step yields the result.</summary>
    public static IEnumerator<T?> AsIEnumerator<T>(this Task<T> task)
    {
        StartIfNew(task);
        while (!task.IsCompleted)
            yield return default;
        if (task.Exception is { } error)
            throw error;
        if (!task.IsCanceled)
            yield return task.GetAwaiter().GetResult();
    }

    private static async Task FirstOf(Task work, TaskCompletionSource<object?> cancellation)
    {
        await Task.WhenAny(work, cancellation.Task);
        cancellation.TrySetResult(null);
        if (work.Exception is { } error)
            throw error;
    }

    private static void StartIfNew(Task task)
    {
        if (task.Status == TaskStatus.Created)
            task.Start();
    }
}
