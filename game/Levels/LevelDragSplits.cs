using EngineLayer;

namespace FOZ;

/// <summary>The lights beside the splits of both lanes of a race.</summary>
public class LevelDragSplits : Component
{
    public EventDragSplits track1Lights = new(),
        track2Lights = new();

    public EventDragSplits Track1Lights => track1Lights;
    public EventDragSplits Track2Lights => track2Lights;
}
