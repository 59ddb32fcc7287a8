using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A switch that shows its state by its pictures alone, from the moment that a finger is on it.</summary>
public class InGameToggleButton : ButtonToggle
{
    protected override void OnCreated()
    {
        Transition = StateTransition.Sprite;
        base.OnCreated();
    }
}
