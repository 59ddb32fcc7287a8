using System;
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>An event that can be one of a series.</summary>
public interface ITrackEvent;

/// <summary>The frame for a series of events. It only counts them.</summary>
public class GameModeEvents : GameGlobalsGameModePhase
{
    protected int eventIndex;

    public GameModeEvents(List<ITrackEvent> events) { }

    public override void OnEnd(IPhase sender, IData data) => eventIndex++;

    public override void OnData(IPhase sender, IData data) =>
        throw new NotImplementedException("A series of events can't handle data.");

    protected virtual void UpdateScoreTally() { }
}
