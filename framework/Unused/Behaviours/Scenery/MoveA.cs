using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Bobs slowly about a height of one metre.</summary>
public class MoveA : Component
{
    /// <summary>Metres above the middle at this moment.</summary>
    internal static float Swing => 0.15f * MathF.Sin(0.5f * Clock.Time);

    protected override void OnFrame() => Placement.Position = Placement.Position with { Y = 1f + Swing };
}
