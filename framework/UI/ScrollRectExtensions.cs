using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class ScrollRectExtensions
{
    private const float SlowestVelocity = 1f; // a view that scrolls slower than this stands still

    /// <summary>Where the content will come to rest if it is left alone from now on.</summary>
    public static Vector2 PredictStoppingPosition(this UiScrollView scrollRect)
    {
        Vector2 position = scrollRect.Content!.AnchoredPosition;
        int axis = scrollRect.Horizontal ? 0 : 1;
        float velocity = scrollRect.Velocity[axis],
            slowing = MathF.Pow(scrollRect.DecelerationRate, Clock.StepLength);
        if (!float.IsFinite(velocity) || !(slowing < 1f))
            return position; // it would never rest
        while ((velocity *= slowing) is >= SlowestVelocity or <= -SlowestVelocity)
            position[axis] += Clock.StepLength * velocity;
        return position;
    }
}
