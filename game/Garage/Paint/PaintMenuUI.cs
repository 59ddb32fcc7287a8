using EngineLayer;
using JUXFramework;

namespace FOZ;

public class PaintMenuUI : ColorWheelMenuUI
{
    /// <summary>One for each area of a part.</summary>
    public PaintOrb[] PaintOrbs { get; set; } = [];

    public UiGroup PaintOrbArea { get; set; } = null!;
    public ButtonToggle PrimaryColor { get; set; } = null!;
    public ButtonToggle AlternateColor { get; set; } = null!;
    public VirtualSelectableGroup PaintOrbGroup { get; set; } = null!;
    public VirtualSelectableGroup ColorGroup { get; set; } = null!;

    /// <summary>Each goes on to the next member of one of the two groups.</summary>
    public ButtonExtended NextOrb { get; set; } = null!;

    public ButtonExtended NextColor { get; set; } = null!;
    public RectPlacement BarGroup { get; set; } = null!;
    public UiGroup PaintWheelGroup { get; set; } = null!;
}
