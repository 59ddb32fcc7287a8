/*
 * Runs a screen that shows a single venue: its logo, picture, circuit, lock and buttons. Button
 * presses go straight to the listener given to the constructor, while swipes come in through Left
 * and Right and are passed on if the matching arrow is interactable. The owner answers by calling
 * the setters, which swap the sprites and fade them while the UI is active. Three fields keep the
 * running fades, so that a new fade can replace the one before it.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shows one venue at a time. It decides nothing: the phase hears of every press, and says what to show.
/// </summary>
public abstract class EventSelect<T> : GameMenu<T>, SwipeInputZone.IListener
    where T : EventSelectUI
{
    private const float PictureSeconds = 0.4f,
        LogoSeconds = 0.3f,
        QuickSeconds = 0.25f;

    private readonly List<UiImage> eventImages = [];
    private readonly IListener listener;
    private Routine? circuitFade,
        logoFade,
        maskFade;

    protected EventSelect(string assetPath, IListener listener)
        : base(assetPath, GameMenuOption.EnableBlur)
    {
        this.listener = listener;
        UI.BackButton.onClickAsync += listener.Back;
        UI.LeftButton.Clicked += listener.Left;
        UI.RightButton.Clicked += listener.Right;
        UI.SelectButton.Clicked += listener.Select;
        SetText(UI.BackButton, "menu_back");
    }

    public interface IListener
    {
        Task Back();
        void Left();
        void Right();
        void Select();
    }

    public void Up() { }

    public void Down() { }

    // A swipe does the same as the arrow, so it does nothing while that is switched off.
    public void Left()
    {
        if (UI.LeftButton.Interactable)
            listener.Left();
    }

    public void Right()
    {
        if (UI.RightButton.Interactable)
            listener.Right();
    }

    public void SetEventImages(LevelInfo level)
    {
        SetEventLogo(Assets.Load<Sprite>(level.Logo), level.LevelSelectLogoScale, level.LevelSelectLogoOffset);
        // The circuit is found by name: a level whose Image is "x" takes its circuit from
        // "x_circuit".
        SetEventImage(Assets.Load<Sprite>(level.Image), Assets.Load<Sprite>(level.Image + "_circuit"));
    }

    public virtual void SetEventLogo(Sprite? logo, float scale, float offset)
    {
        UI.Logo.Rect.LocalScale = new Vector3(scale);
        ShowLogo(logo);
    }

    /// <summary>
    /// Makes a new image on each call and fades it in while the earlier one fades out. A null
    /// picture still gets an image, but a disabled one, so the old venue fades away to nothing.
    /// </summary>
    public void SetEventImage(Sprite? picture, Sprite? circuit)
    {
        FadeIn(UI.CircuitImage, circuit, ref circuitFade, QuickSeconds);

        UiImage next = UI.ImageFrame.Image("EventImage", picture);
        (next.KeepsAspect, next.Enabled) = (false, picture != null);
        foreach (UiImage old in eventImages)
        {
            // With the UI inactive there is no fade to wait for, so the old picture goes at once.
            if (UI.ActiveAndEnabled)
                UI.StartRoutine(FadeAndDestroy(old));
            else
                EngineObject.Destroy(old.SceneObject);
        }
        // This fade runs on the picture itself, so FadeAndDestroy, which runs on the UI, can stop
        // it without stopping itself.
        if (UI.ActiveAndEnabled)
            next.StartRoutine(UITransitions.Fade(next, 0f, 1f, PictureSeconds));
        // Pictures that are fading out leave the list, so the next call can't fade or destroy them
        // twice.
        eventImages.Clear();
        eventImages.Add(next);
    }

    public void Lock(bool locked)
    {
        UI.Lock.SceneObject.SetActive(locked);
        if (UI.ActiveAndEnabled)
            UI.StopStartCoroutine(ref maskFade, UITransitions.Fade(UI.CanvasGroup, locked ? 0.85f : 1f, QuickSeconds));
    }

    public void EnableSelect(bool enabled) => UI.SelectButton.FullyEnabled(enabled);

    public void EnableArrows(bool enabled)
    {
        UI.LeftButton.FullyEnabled(enabled);
        UI.RightButton.FullyEnabled(enabled);
    }

    protected void ShowLogo(Sprite? logo) => FadeIn(UI.Logo, logo, ref logoFade, LogoSeconds);

    /// <summary>
    /// The sprite changes even while the UI is inactive; just the fade is left out. A null sprite
    /// disables the image.
    /// </summary>
    private void FadeIn(UiImage image, Sprite? sprite, ref Routine? fade, float seconds)
    {
        image.Sprite = sprite;
        image.Enabled = sprite != null;
        if (UI.ActiveAndEnabled)
            UI.StopStartCoroutine(ref fade, UITransitions.Fade(image, 0f, 1f, seconds));
    }

    private static IEnumerator FadeAndDestroy(UiImage picture)
    {
        picture.StopAllRoutines(); // it may still be fading in
        yield return UITransitions.Fade(picture, 0f, PictureSeconds);
        EngineObject.Destroy(picture.SceneObject);
    }
}
