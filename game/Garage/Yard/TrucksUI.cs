/*
 * Holds the parts of the yard's screen for TruckSelection to use. TruckSelectionTemplate.Build
 * assigns them; the null! initialisers only silence the compiler, so a part read before Build has
 * run is null. The setters are internal, so code in other assemblies can read the parts but not
 * replace them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class TrucksUI : UI
{
    public ButtonExtended BuyButton { get; internal set; } = null!;
    public BackButton BackButton { get; internal set; } = null!;
    public ButtonExtended OptionsButton { get; internal set; } = null!;
    public BubbleSelect Bubbles { get; internal set; } = null!;
    public UiText Price { get; internal set; } = null!;
    public UiText DeliveryText { get; internal set; } = null!;
    public UiText Timer { get; internal set; } = null!;
    public UiText SubText { get; internal set; } = null!;

    /// <summary>Shown to subscribers.</summary>
    public SceneObject SubArea { get; internal set; } = null!;

    public Color SubColour { get; internal set; }
    public UiImage TimerUnderline { get; internal set; } = null!;
    public SceneObject LoadingIcon { get; internal set; } = null!;
    public SceneObject RewardAdGroup { get; internal set; } = null!;
    public RectPlacement AdPanelContainer { get; internal set; } = null!;
}
