/*
 * Shows the progress as the fill of the bar's picture and, if there is one, of its mask.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>A progress bar that uncovers a picture.</summary>
public class ProgressBarMasked : ProgressBar
{
    public UiImage barGraphic = null!;
    public UiImage? mask;

    protected override void OnProgressChanged()
    {
        barGraphic.FillAmount = Progress;
        if (mask.Exists())
            mask.FillAmount = Progress;
    }
}
