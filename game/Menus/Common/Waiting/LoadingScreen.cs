/*
 * Fills in the tip once, in the constructor. After that the updater of the base class calls
 * SetLoadingProgress, which moves the bar.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A loading screen with a tip, its picture and a progress bar.</summary>
public class LoadingScreen : LoadingScreenBase
{
    public const string AssetPath = "UI/LoadingScreen";

    public LoadingScreen(IProgressEvent progressTracker, bool dontDestroyOnLoad, TipInfo? tip)
        : base(AssetPath, progressTracker, dontDestroyOnLoad)
    {
        Set(UI.tip, tip?.LanguageKey ?? "none");
        Set(UI.tipText, tip is null ? "none" : "menu_tip");
        // Without a tip the picture is hidden rather than left blank.
        UI.backgroundImage.SceneObject.SetActive(tip is not null);
        if (tip is not null)
            UI.backgroundImage.Picture = Assets.Load<Sprite>(tip.ImageSource)?.Texture;
        UI.loadingBar.Progress = 0f;
    }

    /// <summary>
    /// Hides the property of the base class to save casts. The screen at AssetPath must therefore
    /// carry a LoadingScreenUI.
    /// </summary>
    private new LoadingScreenUI UI => (LoadingScreenUI)base.UI;

    public override void SetLoadingProgress(float value) => UI.loadingBar.Progress = value;
}
