using System.Collections;
using EngineLayer;

namespace FOZ;

public class OptionsGarage(
    IGlobalSettings settings,
    Options.IListener optionsListener,
    IOptionsListener changedListener
) : Options(settings, optionsListener, changedListener)
{
    /// <summary>
    /// Waits for the end of the frame, so that the press that has opened the options doesn't reach them too.
    /// </summary>
    public override void Show(bool show)
    {
        // The screen that was there is gone before that: without the pane, the bare garage would flash up for a frame.
        if (show)
            optionsMenu.ShowPane();
        StartCoroutine(ShowLater(show));
    }

    private IEnumerator ShowLater(bool show)
    {
        yield return Wait.EndOfFrame;
        base.Show(show);
    }
}
