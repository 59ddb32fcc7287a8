namespace FOZ;

/// <summary>The graphics page alone, shown between two runs of the benchmark. Done starts the next run.</summary>
public class OptionsBenchmark : Options
{
    public OptionsBenchmark(IGlobalSettings settings, IListener optionsListener, IOptionsListener changedListener)
        : base(settings, optionsListener, changedListener)
    {
        activeMenu = MenuType.Graphics;
        optionsMenu.EnableBenchmarkingMode();
    }

    /// <summary>Settings that are only being tried out may still be discarded.</summary>
    protected override bool AppliesAndSaves => false;

    protected override void OnGraphicsMenuCreate(OptionsGraphicsMenu menu) => menu.DisableMenuBenchmark();
}
