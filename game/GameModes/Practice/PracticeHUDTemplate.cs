/*
 * Builds the practice HUD from the general score layout and hides the whole clock group, by way of
 * the value's parent. Sample shows it with a made-up backflip.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PracticeHUDTemplate() : ScoreHUDTemplate<PracticeEventHUDUI>(PracticeEventHUD.AssetPath)
{
    public override IMenu Sample()
    {
        var hud = new PracticeEventHUD();
        hud.SetTrick(3180, "Backflip", "trick_backflip", 1, true);
        return hud;
    }

    protected override void Complete(RectPlacement screen, PracticeEventHUDUI ui, UiShape trickBackdrop) =>
        ui.timeValue.Placement.Parent!.SceneObject.SetActive(false);
}
