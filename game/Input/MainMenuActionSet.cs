using EngineLayer;

namespace FOZ;

/// <summary>One for the whole game: all menus share it.</summary>
public sealed class MainMenuActionSet : ActionSet
{
    public InputAction Back { get; }

    /// <summary>
    /// The input tick in which a back button has answered: one press leads back one step, whatever that step uncovers.
    /// </summary>
    internal ulong? SpentOnTick { get; set; }

    public MainMenuActionSet()
        : base(InputClock.Step)
    {
        Back = CreateAction("Back");
        Back.AddBinding(InputControl.Action2);
        Back.AddBinding(Key.Escape);
    }
}
