namespace FOZ;

/// <summary>The options of a paused run, from which no benchmark can be started.</summary>
public class OptionsGame : Options
{
    public OptionsGame(IGlobalSettings settings, IListener optionsListener, IOptionsListener changedListener)
        : base(settings, optionsListener, changedListener) => optionsMenu.SetActive(false);

    protected override void OnGraphicsMenuCreate(OptionsGraphicsMenu menu) => menu.DisableMenuBenchmark();
}
