using EngineLayer;

namespace FOZ;

public class DecalPaintMenuUI : ColorWheelMenuUI
{
    /// <summary>Brightness, or the width of an outline.</summary>
    public UiSlider ColorSlider { get; set; } = null!;

    public UiText SliderName { get; set; } = null!;
}
