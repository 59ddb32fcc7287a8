/*
 * Creates an input action for each button type and binds it to the matching control. Buttons lists
 * them in the enumeration's order, each with its type, so that a reader can tell which prompt an
 * action belongs to.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>One action for each button that a prompt can show.</summary>
internal sealed class PromptActionSet : ActionSet
{
    private readonly List<(ActionableType Type, InputAction Action)> buttons = [];

    public PromptActionSet() : base(InputClock.Frame)
    {
        // The loop relies on the numbers 1 to 19 having no gaps. RightStick, 20, is left out.
        for (var type = ActionableType.Left; type <= ActionableType.RightStickButton; type++)
        {
            var control = ControlOf(type);
            var action = CreateAction(control.ToString());
            action.AddBinding(control);
            if (type == ActionableType.Confirm) action.AddBinding(EngineLayer.Key.KeypadEnter);
            buttons.Add((type, action));
        }
    }

    public IReadOnlyList<(ActionableType Type, InputAction Action)> Buttons => buttons;

    /// <summary>
    /// Left becomes LeftStickLeft, while LeftBumper keeps its name. Enum.Parse throws for a name
    /// that InputControl lacks.
    /// </summary>
    private static InputControl ControlOf(ActionableType type) => type switch
    {
        <= ActionableType.Down => Enum.Parse<InputControl>("LeftStick" + type),
        ActionableType.Action1 => InputControl.Action1, // two names each, of which either could come out
        ActionableType.Action2 => InputControl.Action2,
        _ => Enum.Parse<InputControl>(type.ToString()),
    };
}
