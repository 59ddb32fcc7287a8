/*
 * Shows the graphics settings through OptionsPage and adds two buttons: one restores the defaults
 * here, the other goes to the listener.
 */
namespace FOZ;

public class OptionsGraphicsMenu : OptionsPage<QualitySettings, OptionsGraphicsMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsGraphicsMenu";

    public OptionsGraphicsMenu(QualitySettings quality, IListener menuListener)
        : base(AssetPath, "options_graphics", quality, QualitySettings.Options)
    {
        UI.restoreDefaults.Clicked += () =>
        {
            quality.RestoreDefaults();
            // The rows don't follow the settings by themselves and would keep the old values.
            Refresh();
        };
        UI.benchmark.Clicked += menuListener.Benchmark;
    }

    public interface IListener
    {
        void Benchmark();
    }

    /// <summary>
    /// Lasts through later refreshes, which touch only the rows in UI.options.
    /// </summary>
    public void DisableMenuBenchmark() => ShowRow(UI.benchmark, false);
}
