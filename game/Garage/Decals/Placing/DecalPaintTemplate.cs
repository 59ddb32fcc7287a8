/*
 * Builds the colour wheel screen for decals and hangs a slider below its dock. Sample fills it
 * with a solid decal paint and a brightness slider at the middle of its range from 0 to 1.
 */
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

internal sealed class DecalPaintTemplate() : ScreenTemplate<DecalPaintMenuUI>(DecalPaintMenu.AssetPath)
{
    public override IMenu Sample()
    {
        var paint = new PaintUtility(new SamplePaint(PaintMode.Decal, "projector_solid"));
        var menu = new DecalPaintMenu(paint, Nobody<DecalPaintMenu.IListener>(), animateFromLeft: false);
        menu.SetPosition(paint.GetMarkerPosition(0));
        menu.SetPaintName(paint.PaintNameKey);
        menu.SetSliderName("decal_brightness");
        menu.SetSliderValue(0.5f);
        menu.UpdatePaintCost(0);
        return menu;
    }

    protected override void Build(RectPlacement screen, DecalPaintMenuUI ui)
    {
        // Comes first, because the slider is placed in ui.Dock, which nothing else here sets.
        screen.ColorWheel(ui, "decal_tool_colour", "decal_next_style");
        var slider = ui.ColorSlider = ui
            .Dock.Pressable<UiSlider>("Slider", out var look)
            .At(TextAlign.Bottom, 0f, -124f, 740f, 96f)
            .PassedBy();
        look.Swell = 1f;
        slider
            .Rect.Row("Keys")
            .Aligned(TextAlign.Left)
            .At(TextAlign.TopLeft, 8f, -66f, 130f, 60f)
            .Prompt(ActionableType.RightStick, Key.A, Key.D);
        // Left empty here, since the menu names the slider through SetSliderName according to what
        // it controls.
        ui.SliderName = look.AddContent(slider.Rect.Label("", 42f).Along(TextAlign.Left, 230f, 44f));
        slider.Rect.Piece("Track").At(TextAlign.Right, 56f, 0f, 390f, 20f).Track(slider, look);
        (slider.Min, slider.Max) = (0f, 1f);
    }
}
