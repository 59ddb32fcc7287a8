namespace FOZ;

/// <summary>The options of a paused run, from which no benchmark can be started.</summary>
public class OptionsGame : Options
{
    public OptionsGame(GeneralSettings general, QualitySettings quality, AudioSettings audio, ControlsSettings controls, DeveloperSettings developerSettings,
        IListener optionsListener, IOptionsListener changedListener)
        : base(general, quality, audio, controls, developerSettings, optionsListener, changedListener) => optionsMenu.SetActive(false);

    protected override void OnGraphicsMenuCreate(OptionsGraphicsMenu menu) => menu.DisableMenuBenchmark();
}
