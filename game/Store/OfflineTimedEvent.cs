using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Something that happens at fixed times of day (UTC). What was missed while the game was closed happens once, within
/// the constructor. A clock that is put back brings nothing a second time. Only when it lies more than a day before the
/// last refresh does the schedule start afresh, with one refresh: else a date that was once wrong would stop it for
/// good.
/// </summary>
public sealed class OfflineTimedEvent
{
    private static readonly TimeSpan day = TimeSpan.FromDays(1);

    private readonly Action<DateTime> onRefresh;
    private readonly TimeSpan[] refreshTimes;
    private readonly Func<DateTime> utcNow;
    private DateTime last,
        next;
    private int refreshes;
    private bool isCancelled;

    /// <param name="onRefresh">Is given the time to store as the last refresh.</param>
    public OfflineTimedEvent(
        Action<DateTime> onRefresh,
        DateTime lastRefreshTimeUtc,
        IEnumerable<TimeSpan> refreshTimes,
        Func<DateTime>? utcNow = null
    )
    {
        this.onRefresh = onRefresh;
        this.refreshTimes = [.. refreshTimes.Where(time => time >= TimeSpan.Zero && time < day).Order()];
        this.utcNow = utcNow ?? (static () => DateTime.UtcNow);
        Schedule(lastRefreshTimeUtc);
        RefreshIfDue();
        AsyncErrorHandling.WrapErrors(Watch());
    }

    public TimeSpan TimeLeft => IsDue ? TimeSpan.Zero : next - utcNow();

    private bool IsDue
    {
        get
        {
            var now = utcNow();
            return now >= next || last - now > day;
        }
    }

    public void Cancel() => isCancelled = true;

    /// <summary>Ends with the next refresh, or when either the token or the event is cancelled.</summary>
    /// <param name="onTimeUpdate">Called at once, and whenever another second has gone.</param>
    public async Task Countdown(
        Action<TimeSpan>? onTimeUpdate,
        Action? onCancel,
        Action? onComplete,
        CancellationToken token
    )
    {
        int before = refreshes;
        while (!IsOver())
        {
            long seconds = (long)TimeLeft.TotalSeconds;
            onTimeUpdate?.Invoke(TimeLeft);
            await Wait.Until(() => IsOver() || (long)TimeLeft.TotalSeconds != seconds);
        }
        if (token.IsCancellationRequested || refreshes == before)
            onCancel?.Invoke();
        else
            onComplete?.Invoke();

        bool IsOver() => token.IsCancellationRequested || isCancelled || refreshes != before;
    }

    private async Task Watch()
    {
        while (!isCancelled)
        {
            await Wait.Until(() => isCancelled || IsDue);
            RefreshIfDue();
        }
    }

    private void RefreshIfDue()
    {
        if (isCancelled || !IsDue)
            return;
        Schedule(utcNow());
        refreshes++;
        onRefresh(last);
    }

    private void Schedule(DateTime after)
    {
        last = after;
        next = DateTime.MaxValue;
        if (refreshTimes.Length == 0 || after >= DateTime.MaxValue.Date)
            return;
        next = after.Date + refreshTimes.FirstOrDefault(time => time > after.TimeOfDay, day + refreshTimes[0]);
    }
}
