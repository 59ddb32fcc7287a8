using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>How far a single finger went in one direction, in pixels: negative to the left and downwards.</summary>
/// <param name="direction">The direction of the mouse's movement that the drag stands for.</param>
public class TouchDragBinding(MouseControl direction) : CustomBindingSource("")
{
    private ulong measuredTick;

    protected MouseControl Direction => direction;

    /// <summary>Only the first call within an update returns the drag; the others return 0.</summary>
    public override float GetValue(InputDevice device)
    {
        var touches = Devices.Touches;
        if (touches.Count != 1 || measuredTick == Devices.UpdateTick)
            return 0f;
        measuredTick = Devices.UpdateTick;
        var touch = touches[0];
        if (touch.Phase is TouchPhase.Began or TouchPhase.Ended)
            return 0f;
        return direction switch
        {
            MouseControl.NegativeX => MathF.Min(touch.Movement.X, 0f),
            MouseControl.PositiveX => MathF.Max(touch.Movement.X, 0f),
            MouseControl.NegativeY => MathF.Min(touch.Movement.Y, 0f),
            MouseControl.PositiveY => MathF.Max(touch.Movement.Y, 0f),
            _ => 0f,
        };
    }

    public override bool GetState(InputDevice device) => Devices.Touches.Count == 1;
}
