/*
 * Adds the background that FullscreenSpinnerMenu switches on and off.
 */
using EngineLayer;

namespace FOZ;

public class FullscreenSpinnerUI : SpinnerMenuUI
{
    public RectPlacement background = null!;
}
