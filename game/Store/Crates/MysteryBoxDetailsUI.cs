/*
 * Holds the parts of the crate list screen for the menu to use; MysteryBoxDetailsTemplate.Build
 * assigns them, and until it has, they are null despite their non-nullable types.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class MysteryBoxDetailsUI : UI
{
    public BackButton backButton = null!;
    public ButtonExtended openButton = null!,
        extraCratesButton = null!;
    public RectPlacement list = null!,
        timerPanel = null!,
        adsPanel = null!;
    public GameObjectDisplayPanel model = null!;
    public UiText crateName = null!,
        description = null!,
        count = null!,
        timerCaption = null!,
        timer = null!;
}
