/*
 * Routes both ways of opening into OpenOptionsPhase, which covers the menus without storing them,
 * so that Done can restore the former ones.
 */
using FOZ.Phases;

namespace FOZ;

// The options lie over the present phase, and end back into it.
public abstract partial class GameModeGarageBase : OptionsMenu.OpenListener, OptionsScreen.IListener
{
    /// <summary>
    /// Non-null while open, which stops a second screen; unless closing clears it, the options
    /// never open again.
    /// </summary>
    private OptionsScreen? optionsPhase;

    public void OpenOptions() => OpenOptionsPhase();

    void OptionsMenu.OpenListener.Open() => OpenOptionsPhase();

    void OptionsScreen.IListener.Done() => CloseOptionsPhase();

    protected void OpenOptionsPhase()
    {
        CoverMenus(GarageMenu.StillCamera);
        optionsPhase ??= GetOptionsPhase();
    }

    protected virtual OptionsScreen GetOptionsPhase() => new OptionsScreenGarage(this, Global, phase!, this);

    protected virtual void CloseOptionsPhase()
    {
        ResetPreviousMenuState();
        optionsPhase = null;
    }
}
