using EngineLayer;

namespace JUXFramework;

/// <summary>Goes round once in five minutes.</summary>
public class RotateRockGroup : Component
{
    protected override void OnFrame() => Placement.Rotate(0f, 1.2f * Clock.Delta, 0f);
}
