using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A line for developers that its owner can be told to draw, from within OnDevDraw.</summary>
[Serializable]
public struct DebugRay(Color defaultColor, bool enabledByDefault)
{
    public bool enabled = enabledByDefault;
    public Color color = defaultColor;

    public readonly void DrawRay(Vector3 origin, Vector3 direction) => DrawLine(origin, origin + direction);

    public readonly void DrawLine(Vector3 start, Vector3 end)
    {
        if (enabled)
            DevOverlay.Line(start, end, color);
    }
}
