using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

public class DecalGamePadController : DecalKeyboardController
{
    private const float CONTROLLER_SCALE_MULTIPLIER = 0.05f,
        DEAD_ZONE = 0.8f;
    private const float MOVEMENT_MULTIPLIER = 2f,
        Lines = 360f; // pixels a step on a screen with this many lines; as fast on any other

    // For a player with a pad it doesn't matter where the mouse was left.
    protected override bool IsBlockedByScreen =>
        actionSet.LastInputType != BindingSourceType.Device && base.IsBlockedByScreen;

    public DecalGamePadController(bool enabled, IDecalTarget target)
        : base(enabled, target)
    {
        actionSet.PanLeftStickLeft.AddBinding(InputControl.LeftStickLeft);
        actionSet.PanLeftStickRight.AddBinding(InputControl.LeftStickRight);
        actionSet.PanLeftStickUp.AddBinding(InputControl.LeftStickUp);
        actionSet.PanLeftStickDown.AddBinding(InputControl.LeftStickDown);
    }

    protected override void MoveDecal()
    {
        Vector2 stick = actionSet.PanLeftStick.Value;
        if (stick != Vector2.Zero)
            target.MoveDecal(stick * (MOVEMENT_MULTIPLIER * Window.Height / Lines));
        else
            base.MoveDecal();
    }

    protected override void ScaleDecal()
    {
        Vector2 stick = actionSet.PanLeftStick.Value;
        if (stick != Vector2.Zero)
            target.ScaleDecal(stick.Y * CONTROLLER_SCALE_MULTIPLIER);
        else
            base.ScaleDecal();
    }

    // The stick is led around its edge like the hand of a clock.
    protected override void RotateDecal()
    {
        Vector2 now = actionSet.PanLeftStick.Value,
            before = actionSet.PanLeftStick.LastValue;
        if (now.Length() <= DEAD_ZONE || before.Length() <= DEAD_ZONE)
        {
            base.RotateDecal();
            return;
        }
        float clockwise = now.X * before.Y - now.Y * before.X;
        target.RotateDecal(-float.RadiansToDegrees(MathF.Atan2(clockwise, Vector2.Dot(now, before))));
    }
}
