/*
 * Holds the controls that the template builds and the panel sets.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class RewardAdPanelUI : UI
{
    public ButtonExtended displayAdButton = null!;
    public UiText prefix = null!;
    public RectPlacement offer = null!;
}
