using FOZ.Phases;
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

/// <summary>An event has been driven or given up. Each kind of run adds its own figures.</summary>
public class EventPlayed : Analytic
{
    public EventPlayed(Event.EventData data, EventInfo info)
        : this("event_completed", data, info) { }

    protected EventPlayed(string name, Event.EventData data, EventInfo info)
        : base(name)
    {
        Add("eventKey", info.Key);
        Add("endReason", data.EndReason.ToString());
        Add("eventTime", data.EventTime);
        Add("rank", data.PlayerRank);
        Add("respawns", data.RespawnCount);
        Add("camera", data.FinalCamPosition.ToString());
    }
}
