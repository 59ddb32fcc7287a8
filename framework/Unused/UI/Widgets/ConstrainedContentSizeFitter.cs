using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Takes the size of its content, within limits.</summary>
public sealed class ConstrainedContentSizeFitter : LayoutFitter
{
    public Vector2 min = new(float.NegativeInfinity),
        max = new(float.PositiveInfinity);

    protected override float Limit(int axis, float size) => MathF.Min(MathF.Max(size, min[axis]), max[axis]);
}
