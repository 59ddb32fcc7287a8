/*
 * Holds the widgets of a bill line, which RepairRowTemplate assigns and RepairRow then drives.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class RepairRowUI : UI
{
    public UiText description = null!,
        price = null!;
    public UiToggle toggle = null!;
    public Graphic highlightPanel = null!;

    /// <summary>The square of the checkbox.</summary>
    public RectPlacement box = null!;
}
