/*
 * Carries the parts of the fatal error screen from FatalErrorMenuTemplate to FatalErrorMenu.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class FatalErrorMenuUI : UI
{
    public UiText message = null!,
        folder = null!;
    public ProgressBarMasked progress = null!;
    public UiButton copyButton = null!,
        quitButton = null!;
}
