namespace FOZ;

/// <summary>Only the graphics page, between two runs of the benchmark: Done starts the next.</summary>
public class OptionsBenchmark : Options
{
    public OptionsBenchmark(IGlobalSettings settings, IListener optionsListener, IOptionsListener changedListener)
        : base(settings, optionsListener, changedListener)
    {
        activeMenu = MenuType.Graphics;
        optionsMenu.EnableBenchmarkingMode();
    }

    /// <summary>What is only tried out may still be given up.</summary>
    protected override bool AppliesAndSaves => false;

    protected override void OnGraphicsMenuCreate(OptionsGraphicsMenu menu) => menu.DisableMenuBenchmark();
}
