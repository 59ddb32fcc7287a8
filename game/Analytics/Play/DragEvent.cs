/*
 * Adds the knockout, the penalties and the times of each round to the common event figures.
 */
using FOZ.Phases;

namespace FOZ.Analytics.Events;

public sealed class DragEvent : EventPlayed
{
    public DragEvent(Event.EventData data, EventInfo info, Drag.DragCompletion races)
        : base("drag_event", data, info)
    {
        Add("knockout", races.knockout ?? "");
        Add("penaltyTime", races.playerPenaltyTime);
        Add("numberOfPenalties", races.numberOfPenalties);
        // The round's value indexes both arrays and its name ends the key, as in playerQualifier.
        for (var round = DragRoundType.Qualifier; round <= DragRoundType.Final; round++)
        {
            Add("player" + round, races.playerTimes[(int)round]);
            Add("opponent" + round, races.opponentTimes[(int)round]);
        }
    }
}
