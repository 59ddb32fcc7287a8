/*
 * Builds the continue bar's screen: Build stores the button and its caption in the fields that
 * ContinueBar's constructor then hooks up and labels.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ContinueBarTemplate() : ScreenTemplate<ContinueBarUI>(ContinueBar.AssetPath)
{
    public override IMenu Sample() => new ContinueBar("menu_skip", Nobody<ContinueBar.IListener>());

    protected override void Build(RectPlacement screen, ContinueBarUI ui)
    {
        ui.continueButton = screen.MainButton("Continue");
        ui.continueText = ui.continueButton.Caption();
    }
}
