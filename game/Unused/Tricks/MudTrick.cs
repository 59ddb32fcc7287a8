/*
 * Counts muddy wheels through MudTrickBase, but lets a wheel that leaves the mud count for 8
 * further checks, not 16.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Being in mud. It earns nothing.</summary>
public class MudTrick : MudTrickBase
{
    private static readonly LanguageKey status = new("trick_mud");

    public MudTrick(Tricks.IVehicleTarget target)
        : base(target) => (Name, Priority, outOfMudSkipTolerance) = ("Mud", 1, 8);

    public override LanguageKey GetDisplayStatus() => status;
}
