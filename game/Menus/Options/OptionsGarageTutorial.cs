/*
 * Behaves just like OptionsGarage, but is a type of its own.
 */
namespace FOZ;

public class OptionsGarageTutorial(
    IGlobalSettings settings,
    Options.IListener optionsListener,
    IOptionsListener changedListener
) : OptionsGarage(settings, optionsListener, changedListener);
