/*
 * Holds the parts of the screen with the two card lists, set by DualEventTypeSelectTemplate and
 * read by DualEventTypeSelect. The top parts belong to the careers and the bottom parts to the
 * challenges. Both sets exist even when a list has no entries, because the template builds both
 * and leaves them hidden.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class DualEventTypeSelectUI : UI
{
    public BackButton backButton = null!;
    public ButtonExtended selectButton = null!,
        restartButton = null!,
        topLeftArrow = null!,
        topRightArrow = null!;
    public ButtonExtended bottomLeftArrow = null!,
        bottomRightArrow = null!;
    public ScrollRectSnap topScroll = null!,
        bottomScroll = null!;
    public RectPlacement topListings = null!,
        bottomListing = null!;
    public BubbleSelect bubbleSelect = null!;

    public BackButton BackButton => backButton;
    public ButtonExtended SelectButton => selectButton;
    public ButtonExtended RestartButton => restartButton;
    public ButtonExtended TopLeftArrow => topLeftArrow;
    public ButtonExtended TopRightArrow => topRightArrow;
    public ButtonExtended BottomLeftArrow => bottomLeftArrow;
    public ButtonExtended BottomRightArrow => bottomRightArrow;
    public ScrollRectSnap TopScroll => topScroll;
    public ScrollRectSnap BottomScroll => bottomScroll;
    public RectPlacement TopListings => topListings;
    /// <summary>
    /// Unlike the other properties, its name differs from its field, which has no s.
    /// </summary>
    public RectPlacement BottomListings => bottomListing;
    public BubbleSelect BubbleSelect => bubbleSelect;
}
