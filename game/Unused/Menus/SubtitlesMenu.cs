/*
 * Shows the message of the current subtitle. Requests to show or clear go to a SubtitleManager,
 * which gets this menu as its listener and reports changes through OnActiveSubtitleChanged.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Shows what is being said.</summary>
public class SubtitlesMenu : GameMenu<SubtitlesUI>, SubtitleManager.IListener
{
    public const string AssetPath = "UI/SubtitlesMenu";

    private readonly SubtitleManager subtitleManager;

    public SubtitlesMenu()
        : base(AssetPath) => subtitleManager = new SubtitleManager(dontDestroyOnLoad: true, this);

    public void ShowSubtitle(ISubtitle subtitle) => subtitleManager.ShowSubtitle(subtitle);

    public void ShowSubtitle(ISubtitle subtitle, float duration, bool unscaledTime) =>
        subtitleManager.ShowSubtitle(subtitle, duration, unscaledTime);

    public void ShowSubtitles(bool unscaledTime, params (ISubtitle Subtitle, float Seconds)[] subtitleDurations) =>
        subtitleManager.ShowSubtitles(unscaledTime, subtitleDurations);

    public void Clear() => subtitleManager.Clear();

    public void OnActiveSubtitleChanged(ISubtitle subtitle)
    {
        // A report can arrive once the menu is destroyed, and its widgets must not be touched
        // then.
        if (IsDestroyed)
            return;
        Set(UI.SubtitleText, subtitle.Message);
        // The text is measured after it is set, so an empty message hides the plate.
        UI.SubtitleText.Rect.Parent!.SceneObject.SetActive(UI.SubtitleText.Text.Length > 0); // its plate
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The menu created the manager, so it also has to end it.
        subtitleManager.Destroy();
    }
}
