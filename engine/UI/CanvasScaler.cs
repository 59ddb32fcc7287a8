using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Scales the canvas of its object with the screen, so that screens can be built for one size.</summary>
public sealed class CanvasScaler : Component
{
    [Stored]
    private float? match;

    /// <summary>The size that screens are built for.</summary>
    [field: Stored]
    public Vector2 ReferenceSize { get; set; } = new(2560f, 1440f);

    /// <summary>Pixels of a picture to one unit of the canvas, for pictures in their natural size.</summary>
    [field: Stored]
    public float ReferencePixelsPerUnit { get; set; } = 100f;

    /// <summary>
    /// 0 follows the width of the screen, 1 its height. Unless it is set, it follows whichever is scarcer: then all of
    /// the reference size is visible on every screen.
    /// </summary>
    public float Match
    {
        get => match ?? (Window.Width * ReferenceSize.Y > Window.Height * ReferenceSize.X ? 1f : 0f);
        set => match = value;
    }

    /// <param name="screen">The size of the screen in pixels.</param>
    public float ScaleFor(Vector2 screen)
    {
        float byWidth = MathF.Log2(screen.X / ReferenceSize.X),
            byHeight = MathF.Log2(screen.Y / ReferenceSize.Y);
        return MathF.Pow(2f, Numbers.Lerp(byWidth, byHeight, Match));
    }
}
