using EngineLayer;

namespace JUXFramework;

/// <summary>A movement of the mouse that counts only while a button is held.</summary>
public class MouseDragBinding(MouseControl mouseButton, MouseControl mouseInput) : MouseBindingSource(mouseInput)
{
    // What the mouse did before the button went down belongs to no drag.
    protected bool IsDragging => Devices.IsDown(mouseButton) && !Devices.WentDown(mouseButton);

    public override float GetValue(InputDevice device) => IsDragging ? base.GetValue(device) : 0f;
}
