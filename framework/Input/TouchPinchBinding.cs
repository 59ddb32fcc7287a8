using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Two fingers that move apart (positive, to zoom in) or together (negative).</summary>
/// <param name="movingIn">
/// Whether it responds to fingers that move apart; otherwise to those that move together.
/// </param>
public sealed class TouchPinchBinding(bool movingIn) : CustomBindingSource("")
{
    private const float PINCH_SCALE_MULTIPLIER = 0.004f; // per pixel

    public override float GetValue(InputDevice device)
    {
        var touches = Devices.Touches;
        if (touches.Count != 2)
            return 0f;
        var (first, second) = (touches[0], touches[1]);
        if (first.Phase == TouchPhase.Began || second.Phase == TouchPhase.Began)
            return 0f;
        float distance = Vector2.Distance(first.Position, second.Position);
        float distanceBefore = Vector2.Distance(first.Position - first.Movement, second.Position - second.Movement);
        float change = distance - distanceBefore;
        return (movingIn ? MathF.Max(change, 0f) : MathF.Min(change, 0f)) * PINCH_SCALE_MULTIPLIER;
    }

    public override bool GetState(InputDevice device) => Devices.Touches.Count == 2;
}
