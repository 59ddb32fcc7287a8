/*
 * Holds the parts of the mode carousel. GameModesTemplate fills the public fields during its build
 * and GameModeSelect reads them, mostly through the properties, so the build has to come first.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class GameModesUI : UI
{
    public UiText title = null!;
    public BackButton backButton = null!;
    public ButtonExtended selectButton = null!,
        rightButton = null!,
        leftButton = null!;
    /// <summary>
    /// The list area is the content of the scroll, to which the menu moves the cards on offer; the
    /// box target marks the middle for the tutorial.
    /// </summary>
    public RectPlacement listArea = null!,
        boxTarget = null!;
    public ScrollRectSnap scroll = null!;
    public ButtonExtended quaterMileIcon = null!,
        dragIcon = null!,
        freestyleIcon = null!,
        mudBoggingIcon = null!;
    public ButtonExtended practiceIcon = null!;
    public BubbleSelect bubbleSelect = null!;

    public BackButton BackButton => backButton;
    public ButtonExtended SelectButton => selectButton;
    public ButtonExtended RightButton => rightButton;
    public ButtonExtended LeftButton => leftButton;
    public RectPlacement ListArea => listArea;
    public RectPlacement BoxTarget => boxTarget;
    public ScrollRectSnap Scroll => scroll;
    public ButtonExtended QuarterMileIcon => quaterMileIcon;
    public ButtonExtended DragIcon => dragIcon;
    public ButtonExtended FreestyleIcon => freestyleIcon;
    public ButtonExtended MudBoggingIcon => mudBoggingIcon;
    public ButtonExtended PracticeIcon => practiceIcon;
    public BubbleSelect BubbleSelect => bubbleSelect;
}
