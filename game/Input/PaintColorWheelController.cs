/*
 * Turns two sticks, or keys that stand in for them, into marker movements. The constructor binds
 * the controls to a private action set, which joins each four directions into one stick value.
 * FixedUpdate reads both sticks, scales them by the sensitivity and hands them to the listener as
 * deltas. Keeping a marker within its bounds is left to the listener.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

/// <summary>Moves the marker of the colour wheel with one stick and the one beside it with the other.</summary>
public sealed class PaintColorWheelController : Controller
{
    private const float SENSITIVITY_MULTIPLIER = 10f;

    private readonly PaintColorWheelControllerActionSet actionSet;
    private readonly IPaintTarget listener;
    private readonly float sensitivity;

    /// <param name="sensitivity">The player's setting, 0 to 1.</param>
    public PaintColorWheelController(bool enabled, IPaintTarget listener, float sensitivity)
        : base(enabled)
    {
        this.listener = listener;
        // Maps the setting to a factor from 1 to 11: 0 gives 1, 0.5 gives 6 and 1 gives 11. The
        // added 1 keeps the markers moving at the lowest setting.
        this.sensitivity = SENSITIVITY_MULTIPLIER * sensitivity + 1f;
        actionSet = Own(new PaintColorWheelControllerActionSet());
        actionSet.Left.AddBinding(InputControl.LeftStickLeft);
        actionSet.Right.AddBinding(InputControl.LeftStickRight);
        actionSet.Up.AddBinding(InputControl.LeftStickUp);
        actionSet.Down.AddBinding(InputControl.LeftStickDown);
        actionSet.AltLeft.AddBinding(InputControl.RightStickLeft);
        actionSet.AltRight.AddBinding(InputControl.RightStickRight);
        actionSet.AltUp.AddBinding(InputControl.RightStickUp);
        actionSet.AltDown.AddBinding(InputControl.RightStickDown);
        // AltUp and AltDown get no key.
        actionSet.AltLeft.AddBinding(Key.A); // the arrow keys are the left stick
        actionSet.AltRight.AddBinding(Key.D);
    }

    /// <summary>
    /// Needs no check of IsEnabled, because the sticks read zero while off and zero is not passed
    /// on. The delta is per physics step and not scaled by time: a stick value of (0.5, 0) at
    /// factor 6 sends (3, 0) in every step, so another step rate would change the speed.
    /// </summary>
    public override void FixedUpdate()
    {
        Vector2 move = actionSet.Move.Value,
            altMove = actionSet.AltMove.Value; // zero while the controller is off
        if (move != Vector2.Zero)
            listener.OnMove(move * sensitivity);
        if (altMove != Vector2.Zero)
            listener.OnAltMove(altMove * sensitivity);
    }

    public interface IPaintTarget : IGameTarget
    {
        void OnMove(Vector2 delta);
        void OnAltMove(Vector2 delta);
    }

    private sealed class PaintColorWheelControllerActionSet : ActionSet
    {
        public readonly InputAction Left,
            Right,
            Up,
            Down,
            AltLeft,
            AltRight,
            AltUp,
            AltDown;
        public readonly InputAxisPair Move,
            AltMove;

        public PaintColorWheelControllerActionSet()
            : base(InputClock.Step)
        {
            Left = CreateAction("Left");
            Right = CreateAction("Right");
            Up = CreateAction("Up");
            Down = CreateAction("Down");
            // The four actions must exist before they are joined. Each pair starts with its
            // negative end, so Down comes before Up here, unlike in the fields above; swapping
            // them would turn the vertical direction round.
            Move = CreateStick(Left, Right, Down, Up);
            AltLeft = CreateAction("AltLeft");
            AltRight = CreateAction("AltRight");
            AltUp = CreateAction("AltUp");
            AltDown = CreateAction("AltDown");
            AltMove = CreateStick(AltLeft, AltRight, AltDown, AltUp);
        }
    }
}
