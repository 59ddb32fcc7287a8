/*
 * Builds a lamp from two pictures of equal size, the lit one above the unlit one.
 */
using EngineLayer;

namespace FOZ;

internal sealed class DragLightTemplate() : ScreenTemplate<DragLightUI>(DragLightComponent.AssetPath, ScreenKind.Piece)
{
    /// <summary>
    /// The pictures measure 170 * 1.7 = 289 in a cell of 170, so their glow reaches over the
    /// neighbouring lamps.
    /// </summary>
    private const float Lamp = DragLightsTemplate.Lamp,
        WithGlow = Lamp * 1.7f;

    protected override void Build(RectPlacement screen, DragLightUI ui)
    {
        screen.At(TextAlign.Center, 0f, 0f, Lamp, Lamp).Sized(Lamp, Lamp);
        screen.Image("Off", DragLightsTemplate.Picture("off")).At(TextAlign.Center, 0f, 0f, WithGlow, WithGlow);
        // DragLightComponent replaces the green sprite with that of its own lamp.
        ui.lights = screen
            .Image("On", DragLightsTemplate.Picture("green"))
            .At(TextAlign.Center, 0f, 0f, WithGlow, WithGlow);
    }
}
