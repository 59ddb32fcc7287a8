/*
 * Lays out the parts that a freestyle run adds to the shared score display: a meter below the
 * clock with its three marks, a hint with the bonus text, and a flash. Complete only creates and
 * places them; FreestyleModeHUD later sets their colours and which are seen, and
 * FreestyleModeHUDUI moves the fill and marks.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class FreestyleHUDTemplate() : ScoreHUDTemplate<FreestyleModeHUDUI>(FreestyleModeHUD.AssetPath)
{
    public override IMenu Sample()
    {
        // The same threshold as in a run, 75 of 100 points.
        var hud = new FreestyleModeHUD(0.75f);
        hud.SetTime(74.3f);
        hud.SetPosition(4, 12);
        hud.SetScoreToBeat(412_900);
        hud.SetTotal(386_450);
        hud.SetBonusProgress(0.55f);
        hud.SetTrick(48_215, "Air", new TrickStatus("trick_air", "0.#").ShowDistance(23.4f), 4, true);
        return hud;
    }

    protected override void Complete(RectPlacement screen, FreestyleModeHUDUI ui, UiShape trickBackdrop)
    {
        ui.trickBackdrop = trickBackdrop;
        // Starts fully transparent and is seen only while Flash fades it out.
        ui.flash = screen.Shape("Flash", ThemeColors.Cash.WithAlpha(0f));

        var meter = screen
            .Shape("Meter", ThemeColors.Panel, Theme.Slant)
            .At(TextAlign.Top, -12f, BelowClock, HudPieces.ClockWidth, 22f)
            .Rect;
        ui.bonusProgress = meter.Image("Filling");
        ui.bonusProgress.Slant = Theme.Slant;
        ui.bonusProgress.FillFrom = ImageFill.FromLeft;
        // Starts empty, as does the bonus meter of a new run.
        ui.bonusProgress.FillAmount = 0f;
        ui.bonusThresholdMarker = Mark("Threshold", ThemeColors.Cash, 6f, 38f);
        ui.bonusMarker = Mark("Marker", ThemeColors.Text, 6f, 22f);
        ui.bonusMarkerActive = Mark("Bonus marker", ThemeColors.Text, 12f, 38f);

        var hint = screen.Piece("Hint").At(TextAlign.Top, 0f, BelowClock + 40f, 600f, 50f);
        ui.bonusHint = hint.Badge(ThemeColors.Panel, 34f);
        ui.bonusHint.Rect.Parent!.SceneObject.Rect!.At(TextAlign.Top, 0f, 0f, 0f, 46f);
        ui.bonusHint.Capitals = ui.bonusText.Capitals = false; // units keep their small letters

        // Every mark starts at the left edge, because PlaceOnMeter sets its X as a distance along
        // the bar.
        UiShape Mark(string name, Color color, float width, float height) =>
            meter.Shape(name, color, Theme.Slant).At(TextAlign.Left, 0f, 0f, width, height);
    }
}
