using System.Collections;
using EngineLayer;

namespace FOZ;

public class OptionsGarage(IGlobalSettings settings, Options.IListener optionsListener, IOptionsListener changedListener)
    : Options(settings, optionsListener, changedListener)
{
    /// <summary>At the end of the frame, so that the press that has opened the options is not theirs too.</summary>
    public override void Show(bool show) => StartCoroutine(ShowLater(show));

    private IEnumerator ShowLater(bool show)
    {
        yield return Wait.EndOfFrame;
        base.Show(show);
    }
}
