using EngineLayer;

namespace JUXFramework;

/// <summary>Sinks while a <see cref="MoveA"/> rises.</summary>
public class MoveB : Component
{
    protected override void OnFrame() => Placement.Position = Placement.Position with { Y = 1f - MoveA.Swing };
}
