using System;
using JUXFramework;

namespace FOZ;

/// <summary>Steps the statistics of one run in every frame, and reports those that have something to count.</summary>
public class TrackedStatistics : ZorvBehaviour
{
    private readonly Tricks.IVehicleTarget target;
    private readonly StatBind[] trackedStats;

    public TrackedStatistics(Tricks.IVehicleTarget target, StatBind[] trackedStats)
        : base("Tracked Statistics")
    {
        this.target = target ?? throw new ArgumentNullException(nameof(target));
        this.trackedStats = trackedStats;
        AddEventUpdate();
    }

    public bool Enabled { get; set; }

    private int statCount => trackedStats.Length;

    /// <summary>The total of a statistic, or 0 when none of exactly this class is tracked.</summary>
    public float GetStatTotal<T>()
        where T : Stat
    {
        foreach (var bind in trackedStats)
            if (bind.stat.GetType() == typeof(T))
                return bind.stat.GetValue();
        return 0f;
    }

    public override void Update()
    {
        if (!Enabled || !target.GetEnabled())
            return;
        for (int i = 0; i < statCount; i++)
        {
            var stat = trackedStats[i].stat;
            if (!stat.IsActive())
                continue;
            stat.Update();
            trackedStats[i].action?.Invoke(stat.GetValue(), stat.GetDeltaValue());
        }
    }

    /// <param name="action">Is given the sum so far and what this frame added.</param>
    public sealed class StatBind(Stat stat, Action<float, float>? action)
    {
        public readonly Stat stat = stat;
        public readonly Action<float, float>? action = action;
    }
}
