/*
 * Holds the parts of the screen for choosing a backup. SaveSelectTemplate.Build assigns them, and
 * SaveSelectMenu uses them from its constructor on, so a part added here has to be assigned there
 * too.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SaveSelectUI : UI
{
    public BackButton CancelButton = null!;
    public UiButton LeftButton = null!,
        RightButton = null!,
        SelectButton = null!,
        DeleteButton = null!;
    public RectPlacement ImageFrame = null!;
    public Graphic LoadBackground = null!,
        NewProfileImage = null!;
    public UiText ImageMissingText = null!;
    public UISpinner ImageLoadSpinner = null!;
    public UiText DateText = null!,
        DescriptionText = null!,
        LocalText = null!;
    public BubbleSelect BubbleSelect = null!;
    public SwipeInputZone SwipeZone = null!;
}
