using System;
using System.Collections.Generic;
using System.Threading;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Waits for a condition, optionally with a timeout or a way to cancel. <see cref="Result"/> tells how the wait ended.
/// Each object serves for one wait only.
/// </summary>
public class WaitFor(Func<bool> predicate) : WaitObject
{
    /// <summary>How a wait ended. Several of these can apply at once.</summary>
    [Flags]
    public enum ResultCode
    {
        None = 0,
        Completed = 2,
        Timeout = 4,
        Cancelled = 8,
    }

    private readonly Func<bool> workPredicate = predicate ?? throw new ArgumentNullException(nameof(predicate));
    private readonly List<Func<ResultCode>> checks = [];

    public ResultCode Result { get; private set; }

    public override bool keepWaiting
    {
        get
        {
            if (workPredicate())
            {
                Result = ResultCode.Completed;
                checks.Clear();
                return false;
            }
            foreach (var check in checks)
                Result |= check();
            return Result == ResultCode.None;
        }
    }

    /// <param name="timeout">Counts from this call on.</param>
    /// <param name="useUnscaledTime">Whether it goes on while the game is paused.</param>
    public WaitFor CancelWith(TimeSpan timeout, bool useUnscaledTime)
    {
        float start = Now(useUnscaledTime);
        float seconds = (float)timeout.TotalSeconds;
        return With(() => Now(useUnscaledTime) - start >= seconds ? ResultCode.Timeout : ResultCode.None);
    }

    public WaitFor CancelWith(CancellationToken token) => CancelWith(() => token.IsCancellationRequested);

    public WaitFor CancelWith(Func<bool> cancellationPredicate) =>
        With(() => cancellationPredicate() ? ResultCode.Cancelled : ResultCode.None);

    private static float Now(bool useUnscaledTime) => useUnscaledTime ? Clock.RealTime : Clock.Time;

    private WaitFor With(Func<ResultCode> check)
    {
        checks.Add(check);
        return this;
    }
}
