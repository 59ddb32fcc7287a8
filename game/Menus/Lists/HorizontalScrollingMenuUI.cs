/*
 * Holds the arrows, the scroll list and the parent of the entries, which HorizontalScrollingMenu
 * uses from its constructor on.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class HorizontalScrollingMenuUI : UI
{
    public ButtonExtended LeftArrow { get; set; } = null!;

    public ButtonExtended RightArrow { get; set; } = null!;

    public ScrollRectSnap ScrollRect { get; set; } = null!;

    /// <summary>Holds the entries.</summary>
    public RectPlacement ListParent { get; set; } = null!;
}
