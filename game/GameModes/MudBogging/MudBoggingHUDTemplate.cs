using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class MudBoggingHUDTemplate() : ScoreHUDTemplate<MudBoggingModeHUDUI>(MudBoggingModeHUD.AssetPath)
{
    public override IMenu Sample()
    {
        var hud = new MudBoggingModeHUD();
        hud.SetTime(41.7f);
        hud.SetPosition(6, 12);
        hud.SetTotal(180);
        hud.SetTimeBonus(1.8f);
        hud.SetPenaltyTime("event_off_track", 1.6f);
        return hud;
    }

    protected override void Complete(RectPlacement screen, MudBoggingModeHUDUI ui, UiShape trickBackdrop)
    {
        ui.statusSplash = trickBackdrop;
        ui.penaltyTime = screen.PenaltyClock();
        ui.penaltySplash = ui.penaltyTime.Placement.Parent!.SceneObject;
    }
}
