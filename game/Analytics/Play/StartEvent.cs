/*
 * Records the start of an event by its key alone.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class StartEvent : Analytic
{
    public StartEvent(string eventKey)
        : base("start_event") => Add("eventKey", eventKey);
}
