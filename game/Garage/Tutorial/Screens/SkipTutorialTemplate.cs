/*
 * Builds the screen with the tutorial's skip button, right-aligned in the top right corner, and
 * hands that button to SkipTutorialMenuUI.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class SkipTutorialTemplate()
    : ScreenTemplate<SkipTutorialMenuUI>(SkipTutorialMenu.AssetPath, ScreenKind.Hud)
{
    /// <summary>
    /// One more than the order of TutorialInfoDialogTemplate, so the two screens never tie.
    /// </summary>
    protected override int Order => ScreenOrder.Lesson + 1;

    public override IMenu Sample() => new SkipTutorialMenu(Nobody<SkipTutorialMenu.IListener>());

    // Above the wallet, where no other screen has anything.
    protected override void Build(RectPlacement screen, SkipTutorialMenuUI ui) =>
        ui.skipTutorial = screen
            .Row("Corner")
            .Aligned(TextAlign.Right)
            .At(TextAlign.TopRight, Theme.Margin, 6f, 900f, 76f)
            .HintButton("menu_skip_tutorial", ActionableType.Options, EngineLayer.Key.Tab);
}
