/*
 * Adds the score, gates and poles of a mud bogging result to the common event figures, under its
 * own record name.
 */
using FOZ.Phases;

namespace FOZ.Analytics.Events;

public sealed class MudboggingEvent : EventPlayed
{
    public MudboggingEvent(Event.EventData data, EventInfo info, MudBogging.Result result)
        : base("mudbogging_event", data, info)
    {
        Add("score", result.totalScore);
        Add("gatesPassed", result.gatesPassed);
        Add("polesSmashed", result.polesSmashed);
    }
}
