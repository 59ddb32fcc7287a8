/*
 * Runs the options phase with an OptionsGarageTutorial, which the base constructor gets through
 * GetOptions, with the phase itself as the menu's listener.
 */
using JUXFramework;

namespace FOZ.Phases;

public class OptionsScreenTutorial(
    IOptionsListener changedListener,
    IGlobalSettings settings,
    IPhaseOwner owner,
    OptionsScreen.IListener listener
) : OptionsScreen<OptionsGarageTutorial>(changedListener, settings, owner, listener)
{
    protected override OptionsGarageTutorial GetOptions(
        IOptionsListener changedListener,
        IGlobalSettings settings,
        Options.IListener listener
    ) => new(settings, listener, changedListener);
}
