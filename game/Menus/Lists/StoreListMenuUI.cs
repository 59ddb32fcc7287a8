/*
 * Carries the controls that ShopLayout.Shelf assigns. StoreListMenu needs BackButton as early as
 * its constructor, and ItemGroup is the content of Scroll.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class StoreListMenuUI : UI
{
    public BackButton BackButton { get; set; } = null!;

    public UiButton LeftButton { get; set; } = null!;

    public UiButton RightButton { get; set; } = null!;

    public ScrollRectSnapTransition Scroll { get; set; } = null!;

    /// <summary>Holds the entries.</summary>
    public RectPlacement ItemGroup { get; set; } = null!;
}
