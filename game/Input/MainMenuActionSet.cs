using EngineLayer;

namespace FOZ;

/// <summary>One for the whole game: all menus share it.</summary>
public sealed class MainMenuActionSet : ActionSet
{
    public InputAction Back { get; }

    public MainMenuActionSet() : base(InputClock.Step)
    {
        Back = CreateAction("Back");
        Back.AddDefaultBinding(InputControl.Action2);
        Back.AddDefaultBinding(Key.Escape);
    }
}
