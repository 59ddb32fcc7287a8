/*
 * Fills the report with the frame count, its share of the maximum and the average frame rate, then
 * leaves the decision to the listener. Each button just calls its listener method.
 */
using System.Globalization;

namespace FOZ;

/// <summary>Shows how smoothly a benchmark ran, and asks what to do with its settings.</summary>
public class BenchmarkResultsScreen : GameMenu<BenchmarkResultsUI>
{
    public const string AssetPath = "UI/BenchmarkResultsScreen";

    /// <param name="testTime">In seconds.</param>
    public BenchmarkResultsScreen(int frameCount, int maxFramecount, float testTime, IListener listener)
        : base(AssetPath)
    {
        // For example, 1712 of 1800 frames in 30 seconds give 95.11 percent and 57.07 frames per
        // second.
        Set(
            UI.reportText,
            "benchmark_results",
            frameCount,
            maxFramecount,
            Format(frameCount * 100f / maxFramecount),
            Format(frameCount / testTime)
        );
        UI.applyButton.Clicked += listener.Apply;
        UI.changeButton.Clicked += listener.Change;
        UI.discardButton.Clicked += listener.Discard;

        // Rounds to at most two decimals and drops trailing zeros, so 60 reads "60".
        static string Format(float value) => value.ToString("#.##", CultureInfo.CurrentCulture);
    }

    public interface IListener
    {
        void Apply();
        void Change();
        void Discard();
    }
}
