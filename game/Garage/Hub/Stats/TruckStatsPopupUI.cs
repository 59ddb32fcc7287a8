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

    /// <summary>Over the whole picture.</summary>
    public UiShape Flash { get; internal set; } = null!;
}
