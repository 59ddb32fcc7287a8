/*
 * Gives four actions a left stick and a directional pad control each and joins them into one axis
 * pair, so that screens can read a single direction.
 */
namespace EngineLayer;

/// <summary>The actions that move the selection on screens.</summary>
internal sealed class UiActions : ActionSet
{
    public readonly InputAxisPair Direction;

    public UiActions()
        : base(InputClock.Frame)
    {
        // The arrow keys are controls of the keyboard.
        var left = Create("Left", InputControl.LeftStickLeft, InputControl.DPadLeft);
        var right = Create("Right", InputControl.LeftStickRight, InputControl.DPadRight);
        var down = Create("Down", InputControl.LeftStickDown, InputControl.DPadDown);
        var up = Create("Up", InputControl.LeftStickUp, InputControl.DPadUp);
        // The four arguments share one type, so the compiler would not notice a swapped pair:
        // left, right, down, up.
        Direction = CreateAxisPair(left, right, down, up);
    }

    private InputAction Create(string name, params InputControl[] controls)
    {
        var action = CreateAction(name);
        foreach (var control in controls)
            action.AddBinding(control);
        return action;
    }
}
