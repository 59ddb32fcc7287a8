using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class ScreenFocus
{
    private const float WideScreen = 16f / 9f,
        Margin = 0.8f;

    /// <summary>
    /// Where a camera must stand for an object to fill a band of the screen, given in shares of its width.
    /// </summary>
    /// <param name="paddingPercentage">Has no effect.</param>
    public static Vector3 FocusOnTarget(
        Placement target,
        SceneCamera camera,
        float screenPercentageStart,
        float screenPercentageEnd,
        float paddingPercentage
    )
    {
        var bounds = target.Bounds();
        float angle = (screenPercentageEnd - screenPercentageStart) * camera.FieldOfView * Numbers.DegreesToRadians;
        float distance = bounds.Extents.Length() / MathF.Tan(angle);
        float offCentre = MathF.Abs(1f - (screenPercentageStart + screenPercentageEnd));
        float aside = offCentre * MathF.Tan(angle * WideScreen) * distance * Margin;
        float back = distance + (1f - offCentre) * distance * Margin;
        return bounds.Center - camera.Placement.Forward * back + Vector3.UnitX * aside;
    }
}
