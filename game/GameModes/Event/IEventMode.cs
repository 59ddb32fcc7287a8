using System;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>The mode of an event of any kind.</summary>
public interface IEventMode : IGameMode
{
    /// <summary>Raised when the event has been driven and judged, before its results are shown.</summary>
    event Action<Event.EventData>? Scored;

    /// <param name="difficulty">Has no effect on practice, where there are no opponents.</param>
    /// <param name="skipIntro">Whether to leave out standings and fly-by.</param>
    static IEventMode Make(EventInfo info, DifficultyCalculator difficulty, bool skipIntro) =>
        info switch
        {
            FreestyleEventInfo freestyle => new GameModeFreestyle(freestyle, difficulty, skipIntro),
            DragEventInfo drag => new GameModeDrag(drag, difficulty, skipIntro),
            QuarterMileEventInfo strip => new GameModeQuarterMile(strip, difficulty, skipIntro),
            MudBoggingEventInfo bog => new GameModeMudBogging(bog, difficulty, skipIntro),
            PracticeEventInfo practice => new GameModePractice(practice, skipIntro),
            _ => throw new NotSupportedException($"EventInfo of type {info.GetType().Name} is not supported"),
        };
}
