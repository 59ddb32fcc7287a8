using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalSelectUI : UI
{
    public BackButton backButton = null!;
    public ButtonExtended leftButton = null!,
        rightButton = null!;

    /// <summary>Its items are the columns.</summary>
    public ScrollRectSnapTransition scroll = null!;

    /// <summary>The shelf, which is as high as its rows, and what holds the columns.</summary>
    public RectPlacement itemBackground = null!,
        itemGroup = null!;

    public VirtualSelectableGrid controllerGroup = null!;

    /// <summary>The pad's button, on the label that it would press.</summary>
    public ControllerIcon selectIcon = null!;

    public UiText title = null!;
}
