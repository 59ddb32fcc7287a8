using EngineLayer;

namespace FOZ;

/// <summary>What a card shows for each kind of event, or null where it shows nothing.</summary>
public sealed class LevelIconStore : Component
{
    public SceneObject? truckTug,
        quaterMile,
        wheelieKing,
        mudBogging,
        tractorPull,
        freestyle,
        drag;

    public SceneObject? TruckTug => truckTug;
    public SceneObject? QuarterMile => quaterMile;
    public SceneObject? WheelieKing => wheelieKing;
    public SceneObject? MudBogging => mudBogging;
    public SceneObject? TractorPull => tractorPull;
    public SceneObject? Freestyle => freestyle;
    public SceneObject? Drag => drag;
}
