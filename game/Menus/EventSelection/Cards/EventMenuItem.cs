using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A card in a list that stands for a career stage or a challenge. Places count from 0; any but 0, 1 and 2 is no place.
/// </summary>
public abstract class EventMenuItem<T> : GameMenu<T>
    where T : EventMenuItemUI
{
    public const string UnlockTrigger = "unlock";

    protected EventMenuItem(EventInfo info, RectPlacement? parent, string assetPath, string keySuffix)
        : base(assetPath, GameMenuOption.VisibleByDefault)
    {
        EventInfo = info;
        Set(UI.Description, info.LanguageKey + keySuffix);
        UI.ProgressArea.SceneObject.SetActive(false);
        Set(UI.ProgressText, "none");
        Set(UI.ContinueText, "none");
        if (parent != null)
            rectTransform.AffixTo(parent);
    }

    public EventInfo EventInfo { get; }
    public bool Unlocked { get; private set; }
    public bool InProgress { get; private set; }
    public UiButton Button => UI.Button;

    public void Unlock(bool unlocked)
    {
        UI.LockIcon.SetActive(!unlocked);
        UI.CanvasGroup.Alpha = unlocked ? 1f : 0.5f;
        Unlocked = unlocked;
    }

    /// <summary>Only for show: the lock flies off, and <see cref="Unlocked"/> stays as it is.</summary>
    public void UnlockAnimated() => animatorInterceptor.SetTrigger(UnlockTrigger);

    public void SetInProgress(int progress, int total)
    {
        UI.ProgressArea.SceneObject.SetActive(true);
        InProgress = true;
        Set(UI.ProgressText, "event_progress", progress, total);
        Set(UI.ContinueText, "menu_continue");
    }

    public virtual Sprite GetAwardIcon(int place) =>
        place switch
        {
            0 => UI.FirstPlace,
            1 => UI.SecondPlace,
            2 => UI.ThirdPlace,
            _ => UI.NoPlace,
        };

    public virtual void SetAwardLevel(int place) =>
        (UI.AwardIcon.Sprite, UI.AwardIcon.Color) = (GetAwardIcon(place), Awards.MetalOf(place));
}
