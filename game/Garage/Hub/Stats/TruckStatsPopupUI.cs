/*
 * Hands the truck card's widgets from the template to TruckStatsPopup; they are null until Build
 * assigns them. It also lays out the head of the card, where the logo's size depends on whether a
 * name stands beside it.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class TruckStatsPopupUI : UI
{
    public StatBarUI Power { get; internal set; } = null!;
    public StatBarUI Traction { get; internal set; } = null!;
    public StatBarUI Wear { get; internal set; } = null!;
    public ButtonExtended ScreenshotButton { get; internal set; } = null!;
    public UiText PowerText { get; internal set; } = null!;
    public UiText TractionText { get; internal set; } = null!;
    public UiText WearText { get; internal set; } = null!;
    public UiText TruckNameText { get; internal set; } = null!;
    public RectPlacement LogoGroup { get; internal set; } = null!;
    public UiImage Logo { get; internal set; } = null!;

    /// <summary>A flash over the whole picture.</summary>
    public UiShape Flash { get; internal set; } = null!;

    /// <summary>A truck for sale has no name yet, and its logo takes all the room.</summary>
    public void ShowName(bool isShown)
    {
        TruckNameText.Enabled = isShown;
        (float width, float height) = isShown ? (190f, 76f) : (400f, 150f);
        LogoGroup.Sized(width, height);
        // The row stays 8 higher than the logo: 84 with a name, 158 without. The logo must already
        // have its parent here.
        LogoGroup.Parent!.SceneObject.Rect!.Sized(0f, height + 8f);
    }
}
