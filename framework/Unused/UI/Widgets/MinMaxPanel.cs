using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A panel that reaches from one marker down to the height of another.</summary>
public sealed class MinMaxPanel : Component
{
    public RectPlacement? min,
        max;

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (!min.Exists() || !max.Exists())
            return;
        var rect = SceneObject.Rect!;
        rect.Pivot = new Vector2(0.5f, 1f);
        rect.SetSizeAlong(1, MathF.Abs(max.LocalPosition.Y - min.LocalPosition.Y));
        rect.Position = max.Position;
    }
}
