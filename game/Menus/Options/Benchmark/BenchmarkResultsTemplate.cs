/*
 * Builds the dialog for BenchmarkResultsScreen: a heading, the report and three answers. The
 * heading and answers get their text keys here, while the report's text comes from the screen's
 * constructor.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class BenchmarkResultsTemplate() : ScreenTemplate<BenchmarkResultsUI>(BenchmarkResultsScreen.AssetPath)
{
    public override IMenu Sample() =>
        new BenchmarkResultsScreen(1712, 1800, 30f, Nobody<BenchmarkResultsScreen.IListener>());

    protected override void Build(RectPlacement screen, BenchmarkResultsUI ui)
    {
        var dialog = screen.Dialog(1560f);
        dialog.Heading("", 88f, TextAlign.Center).Sized(0f, 110f).Says("menu_benchmark");
        ui.reportText = dialog.Message();
        var answers = dialog.Answers();
        ui.discardButton = answers.Answer<BackButton>("Discard").Says("benchmark_discard");
        ui.changeButton = answers.Answer("Change").Says("benchmark_change");
        // Apply takes the focus, so it is the answer selected at first.
        ui.applyButton = answers.Answer("Apply").Says("benchmark_apply").TakesFocus();
    }
}
