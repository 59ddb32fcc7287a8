/*
 * Applies the chosen options while the screen is being constructed, before the body of a derived
 * constructor runs; scaled time matters only to a screen that has an animator.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Base of the game's own screens.</summary>
public class GameMenu<T> : Menu<T, GameGlobals>
    where T : UI
{
    public GameMenu(string assetPath, GameMenuOption options = GameMenuOption.None)
        : base(assetPath)
    {
        if (options.HasFlag(GameMenuOption.EnableBlur))
            CanvasUtility.AddBlockingPanel(canvas, Color.Clear).Rect!.Glass();
        if (options.HasFlag(GameMenuOption.VisibleByDefault))
            SetActive(true);
        if (options.HasFlag(GameMenuOption.UseScaledTime) && animatorInterceptor.HasAnimator())
            animatorInterceptor.UpdateMode = AnimatorUpdateMode.Normal;
    }
}
