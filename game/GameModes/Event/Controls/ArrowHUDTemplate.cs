/*
 * Builds the arrow's disc; the whole disc is what ArrowHUD scales, while only the piece with the
 * two icons turns.
 */
using EngineLayer;

namespace FOZ;

internal sealed class ArrowHUDTemplate() : ScreenTemplate<ArrowHUDUI>(ArrowHUD.AssetPath, ScreenKind.Hud)
{
    protected override void Build(RectPlacement screen, ArrowHUDUI ui)
    {
        var disc = screen.Shape("Disc", ThemeColors.Panel).At(TextAlign.Center, 0f, 280f, 220f, 220f);
        // Half of the 220 side, which makes the square a circle.
        disc.Radius = 110f;
        var arrow = disc.Rect.Piece("Arrow");
        arrow.Icon(Icon.Up, 150f, ThemeColors.Accent).At(TextAlign.Center, 0f, 32f, 150f, 150f);
        arrow.Icon(Icon.Up, 120f, ThemeColors.Accent.WithAlpha(0.55f)).At(TextAlign.Center, 0f, -26f, 120f, 120f);
        (ui.arrowScale, ui.arrowTransform) = (disc.Rect, arrow);
    }
}
