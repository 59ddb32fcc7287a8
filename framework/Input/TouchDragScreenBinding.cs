using EngineLayer;

namespace JUXFramework;

/// <summary>A finger's drag as a fraction of the screen's width or height.</summary>
public sealed class TouchDragScreenBinding(MouseControl direction) : TouchDragBinding(direction)
{
    public override float GetValue(InputDevice device)
    {
        bool isSideways = Direction is MouseControl.NegativeX or MouseControl.PositiveX;
        return base.GetValue(device) / (isSideways ? Window.Width : Window.Height);
    }
}
