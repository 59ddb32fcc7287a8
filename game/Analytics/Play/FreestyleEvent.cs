/*
 * Adds score, times, destruction and tricks to the common event figures.
 */
using FOZ.Phases;

namespace FOZ.Analytics.Events;

public sealed class FreestyleEvent : EventPlayed
{
    public FreestyleEvent(Event.EventData data, EventInfo info, Freestyle.FreestyleCompleted run)
        : base("freestyle_event", data, info)
    {
        Add("score", run.score);
        Add("bonusTime", run.bonusTime);
        // An event of 150 seconds with 30 of bonus gives 120.
        Add("standardTime", data.EventTime - run.bonusTime);
        Add("itemsDestroyed", run.itemsDestroyed);
        Add("itemsRemaining", run.totalDestructables - run.itemsDestroyed);
        // Each kind of trick becomes its own field, holding its score.
        foreach (var (kind, stat) in run.trickCounts)
            Add(kind.Name, stat.score);
    }
}
