/*
 * Holds the widgets that DecalCustomTextEditTemplate assigns and DecalCustomTextEditMenu then
 * uses; they are null until built.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalCustomTextEditUI : UI
{
    public UiText Message { get; set; } = null!;
    public AdvancedTextField InputField { get; set; } = null!;
    public ButtonExtended CancelButton { get; set; } = null!;
    public ButtonExtended DoneButton { get; set; } = null!;
}
