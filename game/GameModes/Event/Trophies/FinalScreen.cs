/*
 * Fills the trophy screen for a zero-based position and drives its animator. The constructor sets
 * the TopThree flag, and PlayTrophyAnimation then pulls the trigger that picks the winning or
 * losing state by it. ShowAll cuts the animation short, and the listener hears of the button and
 * of the end of the animation.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Presents the trophy for a place.</summary>
public abstract class FinalScreen<T> : GameMenu<T>
    where T : FinalScreenUI
{
    protected readonly IListener listener;
    protected readonly bool topThreeFinish;
    protected bool isInHaste;

    /// <param name="position">0 for the winner.</param>
    protected FinalScreen(int position, bool nextUnlocked, IListener listener, string assetPath)
        : base(assetPath)
    {
        this.listener = listener;
        // Positions 0, 1 and 2 count; 3, which is fourth place, gets the losing animation.
        topThreeFinish = position < 3;
        UI.nextUnlockText.SceneObject.SetActive(nextUnlocked);
        UI.nextButton.Clicked += listener.Next;
        animatorInterceptor.SetBool(FinalScreenUI.TopThree, topThreeFinish);
        UI.trophyImage.Sprite = TrophyOf(position);
        Set(UI.placeText, "event_place", (position + 1).AsPlace());
        Set(UI.titleText, "championship_complete");
        SetText(UI.nextButton, "menu_next");
    }

    public bool IsUnveiling => !isInHaste && !HasShownAll;
    protected virtual bool HasShownAll => IsAnimationComplete();

    public void ShowAll()
    {
        // Makes IsUnveiling false at once, without waiting for the animator to reach the end.
        isInHaste = true;
        if (!IsAnimationComplete())
            animatorInterceptor.Play(topThreeFinish ? FinalScreenUI.Won : FinalScreenUI.Lost, 1f);
    }

    public virtual void PlayTrophyAnimation()
    {
        animatorInterceptor.SetTrigger(FinalScreenUI.Play);
        UI.DelayUntil(listener.OnPresentationComplete, IsAnimationComplete);
    }

    /// <summary>
    /// With four slots, position 6 is clamped to index 3, the trophy shared by the lower places.
    /// </summary>
    protected Sprite TrophyOf(int position) => UI.trophySlots[Math.Clamp(position, 0, UI.trophySlots.Length - 1)];

    protected bool IsAnimationComplete() =>
        animatorInterceptor.GetCurrentAnimatorStateInfo(0)
            is { Name: FinalScreenUI.Won or FinalScreenUI.Lost, NormalisedTime: > 0.95f };

    public interface IListener
    {
        void Next();
        void OnPresentationComplete();
    }
}
