using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A drag of the mouse in pixels. Negative Y reports upward movements as positive numbers, positive Y downward ones as
/// negative: the reverse of a finger's drag.
/// </summary>
public sealed class MouseDragScreenBinding(MouseControl mouseButton, MouseControl mouseInput)
    : MouseDragBinding(mouseButton, mouseInput)
{
    public override float GetValue(InputDevice device)
    {
        if (!IsDragging)
            return 0f;
        var movement = Devices.MouseMovement;
        return Control switch
        {
            MouseControl.NegativeX => MathF.Min(movement.X, 0f),
            MouseControl.PositiveX => MathF.Max(movement.X, 0f),
            MouseControl.NegativeY => MathF.Max(movement.Y, 0f),
            MouseControl.PositiveY => MathF.Min(movement.Y, 0f),
            _ => 0f,
        };
    }
}
