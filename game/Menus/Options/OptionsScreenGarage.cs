/*
 * Runs the options phase with an OptionsGarage, which the base constructor gets through
 * GetOptions, with the phase itself as the menu's listener.
 */
using JUXFramework;

namespace FOZ.Phases;

public class OptionsScreenGarage(
    IOptionsListener changedListener,
    IGlobalSettings settings,
    IPhaseOwner owner,
    OptionsScreen.IListener listener
) : OptionsScreen<OptionsGarage>(changedListener, settings, owner, listener)
{
    protected override OptionsGarage GetOptions(
        IOptionsListener changedListener,
        IGlobalSettings settings,
        Options.IListener listener
    ) => new(settings, listener, changedListener);
}
