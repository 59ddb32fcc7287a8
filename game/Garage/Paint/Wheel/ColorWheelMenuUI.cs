using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ColorWheelMenuUI : UI
{
    public BackButton BackButton { get; set; } = null!;
    public ButtonExtended BuyButton { get; set; } = null!;
    public ButtonExtended CancelButton { get; set; } = null!;
    public UiText Price { get; set; } = null!;
    public UiText PaintType { get; set; } = null!;

    /// <summary>Shows the paint that is being edited; a press changes its type.</summary>
    public PaintOrb CentralPaintOrb { get; set; } = null!;

    /// <summary>The hint for the key or pad button that does the same.</summary>
    public RectPlacement PaintTypeHint { get; set; } = null!;

    public ColourPickerMarker ColourMarker { get; set; } = null!;
    public PaintColourPicker ColourPicker { get; set; } = null!;

    /// <summary>The wheel and all that goes with it to one side of the screen.</summary>
    public RectPlacement Dock { get; set; } = null!;
}
