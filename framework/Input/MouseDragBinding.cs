using EngineLayer;

namespace JUXFramework;

/// <summary>A movement of the mouse that counts only while a button is held.</summary>
public class MouseDragBinding(MouseControl mouseButton, MouseControl mouseInput) : MouseBindingSource(mouseInput)
{
    // Movement before the button went down doesn't belong to the drag.
    protected bool IsDragging => Devices.IsDown(mouseButton) && !Devices.WentDown(mouseButton);

    public override float GetValue(InputDevice device) => IsDragging ? base.GetValue(device) : 0f;
}
