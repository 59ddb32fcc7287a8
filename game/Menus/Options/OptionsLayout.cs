using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Places the tab bar and the pages, which are separate screens and must look like one.</summary>
internal static class OptionsLayout
{
    public const float Width = 1640f,
        TabsTop = 250f,
        RowsBottom = 190f;
    public const int BarOrder = ScreenOrder.Overlay + 10,
        PageOrder = BarOrder + 1;

    private const float RowsTop = 370f;

    /// <summary>Adds the list of a page. The page's title is not shown, since its tab says the same.</summary>
    public static ScrollRectSnap Page(this RectPlacement screen, out UiText title, float reservedBelow = 0f)
    {
        title = screen.Heading("").Hidden();
        var area = screen.Piece("Page").Fill(top: RowsTop, bottom: RowsBottom + reservedBelow);
        area.AnchorMin = area.AnchorMin with { X = 0.5f };
        area.AnchorMax = area.AnchorMax with { X = 0.5f };
        area.SizeDelta = area.SizeDelta with { X = Width };
        return area.Rows().TakesFocus();
    }
}
