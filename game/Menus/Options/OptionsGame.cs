using System.Collections;

namespace FOZ;

/// <summary>The options of a paused run, from which no benchmark can be started.</summary>
public class OptionsGame : Options
{
    public OptionsGame(IGlobalSettings settings, IListener optionsListener, IOptionsListener changedListener)
        : base(settings, optionsListener, changedListener) => optionsMenu.SetActive(false);

    protected override void OnGraphicsMenuCreate(OptionsGraphicsMenu menu) => menu.DisableMenuBenchmark();

    /// <summary>
    /// Lets the pause menu appear first. The next picture may take long, and a press made before the menu could be seen
    /// would not count: a player who presses Escape twice wants to drive on.
    /// </summary>
    protected override void ReportQuality(QualitySettings former, QualitySettings chosen)
    {
        ForgivingDatabase.Instance.SaveQualitySettings(chosen);
        StartCoroutine(ReportNextFrame(former, chosen));
    }

    private IEnumerator ReportNextFrame(QualitySettings former, QualitySettings chosen)
    {
        yield return null;
        Report(listener => listener.OnQualityOptionsChanged(former, chosen, shouldSave: false));
    }
}
