using EngineLayer;
using JUXFramework;

namespace FOZ;

public class RepairMenuUI : UI
{
    public BackButton cancelButton = null!;
    public ButtonExtended repairButton = null!;
    public RectPlacement bill = null!,
        adPanelContainer = null!;
    public UiText totalCost = null!,
        horsePowerChange = null!,
        repairPrecentage = null!,
        toolText = null!;

    /// <summary>How much is left of the parts, and what the repair adds.</summary>
    public SegmentBar condition = null!;

    public ColorGradient toolGradient { get; set; } = null!;

    public ColorGradient wearGradient { get; set; } = null!;
}
