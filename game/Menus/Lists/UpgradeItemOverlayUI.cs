/*
 * Carries the icons and the animator that UpgradeItemOverlayTemplate.Build assigns.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class UpgradeItemOverlayUI : UI
{
    public UiImage lockIcon = null!,
        noneIcon = null!,
        loadingIcon = null!;
    public StateAnimator animator = null!;
}
