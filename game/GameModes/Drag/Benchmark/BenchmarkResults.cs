/*
 * Switches between two screens, the measured results and the graphics options, and turns the
 * player's choice into the way the phase ends. Apply and Discard end it without data, while Done
 * in the options ends it with SettingsChanged, from which the game mode starts another run.
 * Changes in the options take effect at once but are not saved, and currentSettings follows them.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Shows what the benchmark has measured. The player keeps the settings that it ran with, discards them, or changes
/// them for another run.
/// </summary>
public class BenchmarkResults : GameGlobalsPhase, BenchmarkResultsScreen.IListener, Options.IListener, IOptionsListener
{
    private readonly BenchmarkResultsScreen resultsScreen;
    private readonly OptionsBenchmark options;
    private readonly QualitySettings prevSettings;
    private QualitySettings currentSettings;

    public BenchmarkResults(
        DragBenchmark.Results results,
        QualitySettings currentSettings,
        QualitySettings prevSettings,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        (this.currentSettings, this.prevSettings) = (currentSettings, prevSettings);
        options = new OptionsBenchmark(settings, this, this);
        resultsScreen = new BenchmarkResultsScreen(results.Frames, results.TargetFrameCount, results.TestTime, this);
        // Comes last because it touches both screens, which must exist by then.
        ShowOptions(false);
    }

    public override void OnShow() { }

    public override void OnHide() { }

    public override void OnDestroy()
    {
        resultsScreen.Destroy();
        options.Destroy();
    }

    void BenchmarkResultsScreen.IListener.Change() => ShowOptions(true);

    void BenchmarkResultsScreen.IListener.Apply()
    {
        database.SaveQualitySettings(currentSettings);
        End();
    }

    void BenchmarkResultsScreen.IListener.Discard()
    {
        // Goes back to the settings from before the benchmark, this time with the flag to save
        // them.
        Global.OnQualityOptionsChanged(currentSettings, prevSettings, true);
        End();
    }

    void QualitySettings.IChanged.OnQualityOptionsChanged(
        QualitySettings oldQuality,
        QualitySettings newQuality,
        bool shouldSave
    )
    {
        // Runs before the field is replaced, because it needs the settings in force until now as
        // the old ones. The clones keep later edits of newQuality from reaching either the game or
        // this phase.
        Global.OnQualityOptionsChanged(currentSettings, newQuality.Clone(), false);
        currentSettings = newQuality.Clone();
    }

    Task Options.IListener.Done()
    {
        // prevSettings goes along unchanged, so a Discard after several runs still restores what
        // the player had before the first.
        End(new SettingsChanged(currentSettings, prevSettings));
        return Task.CompletedTask;
    }

    Task Options.IListener.Back()
    {
        ShowOptions(false);
        return Task.CompletedTask;
    }

    void Options.IListener.Benchmark(QualitySettings newSettings, QualitySettings previousSettings) { }

    private void ShowOptions(bool shown)
    {
        options.Show(shown);
        // The opposite of the options, so that one of the two screens is shown at a time.
        resultsScreen.SetActive(!shown);
    }

    public class SettingsChanged(QualitySettings newSettings, QualitySettings prevSettings) : PhaseData
    {
        public readonly QualitySettings newSettings = newSettings,
            prevSettings = prevSettings;
    }
}
