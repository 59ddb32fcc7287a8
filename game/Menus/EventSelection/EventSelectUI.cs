/*
 * Holds the parts of the venue screen that EventSelect works with. EventSelectTemplate fills the
 * public fields as it builds the screen, and the menu reads them through the properties, so none
 * of these may be used before the build has run.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class EventSelectUI : UI
{
    public BackButton backButton = null!;
    public ButtonExtended leftButton = null!,
        rightButton = null!,
        selectButton = null!;
    public RectPlacement imageFrame = null!,
        lockRegion = null!;
    public UiGroup canvasGroup = null!;
    public UiImage circuitImage = null!,
        logo = null!;

    public BackButton BackButton => backButton;
    public ButtonExtended LeftButton => leftButton;
    public ButtonExtended RightButton => rightButton;
    public ButtonExtended SelectButton => selectButton;
    public RectPlacement ImageFrame => imageFrame;
    public RectPlacement Lock => lockRegion;
    public UiGroup CanvasGroup => canvasGroup;
    public UiImage CircuitImage => circuitImage;
    public UiImage Logo => logo;
}
