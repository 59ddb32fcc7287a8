using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.App;

/// <summary>Time stands still as long as it is there.</summary>
internal sealed class PauseMenu : Component, ICancelHandler
{
    private readonly ITimescaleSource standstill = Timescale.Set(0f);
    private readonly int firstFrame = Clock.FrameCount;
    private Action resume = null!;

    public static PauseMenu Show(string place, Action resume, Action startOver, Action leave)
    {
        var root = new SceneObject("Pause", isRect: true);
        var screen = root.Screen(order: 50);
        screen.Piece("Glass").SceneObject.AddComponent<UiBlur>().Color = ThemeColors.Glass;
        screen.Title("PAUSED", place);
        screen.DrivingHints();
        var menu = root.AddComponent<PauseMenu>();
        menu.resume = resume;
        screen.Choices(("RESUME", "", resume), ("START OVER", "", startOver), ("BACK TO TITLE", "", leave));
        return menu;
    }

    public void Close()
    {
        standstill.Dispose();
        Destroy(SceneObject);
    }

    // The key that has opened the menu also means cancel, and reaches the screens later in the same frame.
    public void OnCancel(UiEvent e)
    {
        if (Clock.FrameCount != firstFrame) resume();
    }

    // Also when the game leaves the place out of the pause.
    protected override void OnDestroyed() => standstill.Dispose();
}
