/*
 * Gives a TaskCompletionSource a second way to complete, on a cancelled token or after a delay.
 * The CancelWith overloads lead to two private watchers, which race the source's own task against
 * their signal. A source that completes first keeps its own outcome. The source comes back to the
 * caller, so calls can be chained.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Completes a completion source early, with the default value unless a factory is given. It never counts as cancelled,
/// so the code that awaits it carries on as usual.
/// </summary>
public static class TaskCompletionSourceExtensions
{
    public static TaskCompletionSource<T> CancelWith<T>(this TaskCompletionSource<T> tcs, CancellationToken token) =>
        tcs.CancelWith(Empty<T>, token);

    public static TaskCompletionSource<T> CancelWith<T>(
        this TaskCompletionSource<T> tcs,
        params CancellationToken[] tokens
    ) => tcs.CancelWith(Empty<T>, tokens);

    public static TaskCompletionSource<T> CancelWith<T>(this TaskCompletionSource<T> tcs, TimeSpan delay) =>
        tcs.CancelWith(Empty<T>, delay);

    public static TaskCompletionSource<T> CancelWith<T>(
        this TaskCompletionSource<T> tcs,
        Func<T> cancellationValueFactory,
        params CancellationToken[]? tokens
    )
    {
        // Each token gets its own watcher, and the first one cancelled settles the source; a null
        // array adds none.
        foreach (var token in tokens ?? [])
            tcs.CancelWith(cancellationValueFactory, token);
        return tcs;
    }

    /// <summary>If the token is already cancelled, the source has completed when this returns.</summary>
    public static TaskCompletionSource<T> CancelWith<T>(
        this TaskCompletionSource<T> tcs,
        Func<T> cancellationValueFactory,
        CancellationToken token
    )
    {
        // A null source is handed back as it is, and CancellationToken.None gets no watcher
        // because it can never fire.
        if (tcs is not null && token.CanBeCanceled)
            CompleteWhenCancelled(tcs, cancellationValueFactory, token);
        return tcs!;
    }

    /// <param name="delay">Real time.</param>
    public static TaskCompletionSource<T> CancelWith<T>(
        this TaskCompletionSource<T> tcs,
        Func<T> cancellationValueFactory,
        TimeSpan delay
    )
    {
        if (tcs is not null)
            CompleteAfter(tcs, cancellationValueFactory, delay);
        return tcs!;
    }

    private static T Empty<T>() => default!;

    private static async void CompleteWhenCancelled<T>(
        TaskCompletionSource<T> tcs,
        Func<T> value,
        CancellationToken token
    )
    {
        var cancelled = new TaskCompletionSource();
        // Register calls back at once if the token is already cancelled, so the await below
        // doesn't suspend. Disposal keeps a long-lived token from holding the callback.
        using var registration = token.Register(() => cancelled.TrySetResult());
        await Task.WhenAny(tcs.Task, cancelled.Task);
        // Spares the factory call for a finished source; TrySetResult copes with one that
        // completes in between.
        if (!tcs.Task.IsCompleted)
            tcs.TrySetResult(value());
    }

    private static async void CompleteAfter<T>(TaskCompletionSource<T> tcs, Func<T> value, TimeSpan delay)
    {
        using var ended = new CancellationTokenSource();
        await Task.WhenAny(tcs.Task, MainThread.Delay(delay, ended.Token));
        // Ends the delay early when the source finished first.
        ended.Cancel();
        if (!tcs.Task.IsCompleted)
            tcs.TrySetResult(value());
    }
}
