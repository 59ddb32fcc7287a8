using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Puts its children into the middles of equal sectors of an arc.</summary>
public sealed class RadialMenuLayout : Component, ILayoutDriver
{
    /// <summary>Whether to turn each child by its angle.</summary>
    public bool rotate;
    public float radius;

    /// <summary>In degrees, anticlockwise from the right.</summary>
    public float startOffset,
        angleRange = 360f,
        rotationOffset;

    public float RotationOffset => rotationOffset;

    bool ILayoutDriver.DrivesChildren => true;

    void ILayoutDriver.SetWidth() => Arrange();

    void ILayoutDriver.SetHeight() { }

    protected override void OnEnabled() => Arrange();

    private void Arrange()
    {
        var children = Placement.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = (RectPlacement)children[i];
            float degrees = startOffset + angleRange / children.Count * (i + 0.5f);
            var (sine, cosine) = MathF.SinCos(degrees * Numbers.DegreesToRadians);
            child.AnchorMin = child.AnchorMax = child.Pivot = new Vector2(0.5f);
            child.AnchoredPosition = radius * new Vector2(cosine, sine);
            if (rotate)
                child.LocalRotation = Rotations.Euler(0f, 0f, degrees + rotationOffset);
        }
    }
}
