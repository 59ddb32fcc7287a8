using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A small card that drops in to name the song, with buttons to pause and to skip it.</summary>
public class TrackSelectorPopup : GameMenu<TrackSelectorPopupUI>
{
    public const string AssetPath = "UI/TrackSelectorPopup";

    internal const string VisibleFlag = "Visible",
        DismissFlag = "Dismiss",
        HideTrigger = "HideImmediate",
        ExitState = "TrackSelectorExit";

    private Routine? hideCoroutine,
        dismissCoroutine,
        unshowCoroutine,
        replaceCoroutine;

    public TrackSelectorPopup(IListener listener)
        : base(AssetPath)
    {
        UI.PausePlayButton.Clicked += listener.PausePlay;
        UI.NextTrackButton.Clicked += listener.NextTrack;
        UI.BackgroundButton.Clicked += Hide;
        SetPausePlayState(true);
    }

    public interface IListener
    {
        void PausePlay();
        void NextTrack();
        void PreviousTrack();
    }

    public void SetPausePlayState(bool playing)
    {
        UI.PlayButtonImage.SceneObject.SetActive(!playing);
        UI.StopButtonImage.SceneObject.SetActive(playing);
        UI.BackgroundButton.Interactable = playing; // a hidden card couldn't resume the music
    }

    /// <param name="animate">Lets the song that is shown leave first.</param>
    public void Popup(AudioTrack track, bool animate)
    {
        foreach (Routine? pending in (Routine?[])[hideCoroutine, dismissCoroutine, unshowCoroutine, replaceCoroutine])
            UI.StopRoutine(pending);
        animatorInterceptor.SetBool(DismissFlag, false);
        if (animate && animatorInterceptor.GetBool(VisibleFlag))
        {
            Hide();
            replaceCoroutine = UI.StartRoutine(WaitForHide(track));
            return;
        }
        SetActive(true);
        Fill(track);
        if (animate)
            SetVisible(true);
    }

    /// <param name="activeTime">Seconds until it leaves by itself.</param>
    public void Popup(AudioTrack track, bool animate, float activeTime)
    {
        Popup(track, animate);
        unshowCoroutine = UI.StartRoutine(HideWithDelay(activeTime));
    }

    public void Hide() => SetVisible(false);

    /// <summary>Keeps the card from leaving by itself.</summary>
    public void Stay() => UI.StopRoutine(unshowCoroutine);

    /// <summary>Makes the card leave to the side.</summary>
    public void Dismiss()
    {
        animatorInterceptor.SetBool(DismissFlag, true);
        Hide();
        UI.StopRoutine(dismissCoroutine);
        dismissCoroutine = UI.StartRoutine(WaitForDismiss());
    }

    /// <summary>Waits for so much real time first, which also passes in a pause.</summary>
    public void HideAfter(float delaySeconds) => unshowCoroutine = UI.StartRoutine(DelayHide(delaySeconds));

    /// <inheritdoc cref="HideAfter"/>
    public void DismissAfter(float delaySeconds) => hideCoroutine = UI.StartRoutine(DelayDismiss(delaySeconds));

    protected override void OnSetActive(bool active)
    {
        if (!active)
            HideImmediate();
    }

    private void HideImmediate()
    {
        Hide();
        animatorInterceptor.SetTrigger(HideTrigger);
    }

    // Faded out, it must not catch the clicks that are meant for what lies below.
    private void SetVisible(bool visible)
    {
        animatorInterceptor.SetBool(VisibleFlag, visible);
        SetRaycasterActive(visible);
    }

    private void Fill(AudioTrack track)
    {
        UI.AlbumArt.Sprite = track.LoadAlbumArt();
        UI.TrackText.Text = track.TrackName;
        UI.ArtistText.Text = track.ArtistName;
    }

    private IEnumerator WaitForHide(AudioTrack track)
    {
        // Two songs in one frame: the card has not begun to come, so it never leaves.
        while (
            animatorInterceptor.GetCurrentAnimatorStateInfo(0).Name
                is not (ExitState or TrackSelectorTemplate.HiddenState)
        )
            yield return null;
        yield return WaitForAnimator;
        Fill(track);
        SetVisible(true);
    }

    private IEnumerator WaitForDismiss()
    {
        yield return null;
        yield return WaitForAnimator;
        animatorInterceptor.SetBool(DismissFlag, false);
    }

    private IEnumerator HideWithDelay(float time)
    {
        yield return Wait.Seconds(time);
        Hide();
    }

    private IEnumerator DelayHide(float delaySeconds)
    {
        yield return Wait.RealSeconds(delaySeconds);
        Hide();
    }

    private IEnumerator DelayDismiss(float delaySeconds)
    {
        yield return Wait.RealSeconds(delaySeconds);
        Dismiss();
    }
}
