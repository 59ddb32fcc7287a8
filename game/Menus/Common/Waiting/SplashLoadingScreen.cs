/*
 * Shows a load as a whole percentage beside a wheel. The updater of the base class feeds
 * SetLoadingProgress, while activation starts the fades as routines of the UI. The fades run in
 * real time, so they don't depend on game time.
 */
using System;
using System.Collections;
using System.Globalization;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Covers the first load of the garage: the logo stays, and a wheel with a percentage joins it.</summary>
public class SplashLoadingScreen : LoadingScreenBase
{
    public const string AssetPath = "UI/SplashLoadingScreen";

    private readonly float originalWheelAlpha;

    public SplashLoadingScreen(IProgressEvent progressTracker, bool dontDestroyOnLoad)
        : base(AssetPath, progressTracker, dontDestroyOnLoad) => originalWheelAlpha = UI.wheel.Alpha;

    private new SplashLoadingScreenUI UI => (SplashLoadingScreenUI)base.UI;

    public override void SetLoadingProgress(float value)
    {
        // The digits are formatted on the stack, which spares a new string in each frame. N0
        // rounds to whole numbers, so 0.456 becomes 46.
        Span<char> digits = stackalloc char[16];
        if ((value * 100f).TryFormat(digits, out int length, "N0", CultureInfo.CurrentCulture))
            UI.percentage.SetText(digits[..length]);
    }

    public void SetLogoAlpha(float alpha) => UI.logo.Alpha = alpha;

    /// <summary>
    /// The wheel may be built translucent, so its full strength is the alpha it had at the start.
    /// The text goes up to 1.
    /// </summary>
    public void SetProgressDisplayAlpha(float alpha) =>
        (UI.wheel.Alpha, UI.percentage.Alpha) = (originalWheelAlpha * alpha, alpha);

    public IEnumerator FadeInLogo(float fadeTime) => UITransitions.Run(fadeTime, SetLogoAlpha, inRealTime: true);

    public IEnumerator FadeInProgressDisplay(float fadeTime) =>
        UITransitions.Run(fadeTime, SetProgressDisplayAlpha, inRealTime: true);

    public IEnumerator FadeInLogoAndProgressDisplay(float logoFadeTime, float progressFadeTime)
    {
        // Both fades start at once, so waiting for one and then the other takes as long as the
        // longer of them.
        Routine logo = UI.StartRoutine(FadeInLogo(logoFadeTime)),
            progress = UI.StartRoutine(FadeInProgressDisplay(progressFadeTime));
        yield return logo;
        yield return progress;
    }

    protected override void OnSetActive(bool active)
    {
        // With a time of 0, Run skips its loop and goes straight to 1: the logo is there without a
        // fade, and only the wheel and the percentage come in gradually.
        if (active)
            UI.StartRoutine(FadeInLogoAndProgressDisplay(0f, 0.45f));
    }
}
