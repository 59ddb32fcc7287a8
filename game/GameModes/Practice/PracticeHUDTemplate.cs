using JUXFramework;

namespace FOZ;

internal sealed class PracticeHUDTemplate() : ScoreHUDTemplate<PracticeEventHUDUI>(PracticeEventHUD.AssetPath)
{
    public override IMenu Sample()
    {
        var hud = new PracticeEventHUD();
        hud.SetTime(3412f);
        hud.SetTrick(3180, "Backflip", "trick_backflip", 1, true);
        return hud;
    }
}
