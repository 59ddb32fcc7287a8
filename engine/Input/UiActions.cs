namespace EngineLayer;

/// <summary>The actions that control screens without a pointer.</summary>
internal sealed class UiActions : ActionSet
{
    public readonly InputAxis Horizontal,
        Vertical;
    public readonly InputAction Submit,
        Cancel;

    public UiActions()
        : base(InputClock.Frame)
    {
        // The arrow keys, Return and Escape are controls of the keyboard.
        var left = Create("Left", InputControl.LeftStickLeft, InputControl.DPadLeft);
        var right = Create("Right", InputControl.LeftStickRight, InputControl.DPadRight);
        var down = Create("Down", InputControl.LeftStickDown, InputControl.DPadDown);
        var up = Create("Up", InputControl.LeftStickUp, InputControl.DPadUp);
        Horizontal = CreateAxis(left, right);
        Vertical = CreateAxis(down, up);
        Submit = Create("Submit", InputControl.Action1);
        Submit.AddBinding(Key.KeypadEnter);
        Cancel = Create("Cancel", InputControl.Action2);
    }

    private InputAction Create(string name, params InputControl[] controls)
    {
        var action = CreateAction(name);
        foreach (var control in controls)
            action.AddBinding(control);
        return action;
    }
}
