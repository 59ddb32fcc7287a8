using System;
using System.Collections;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>A banner that slides in with one message at a time, and blocks nothing.</summary>
public class NotificationDropdown() : Menu<NotificationDropdownUI>(AssetPath)
{
    public const string AssetPath = "UI/Generic/NotificationDropdown";

    /// <summary>Required in the template's animator: two bools, a trigger and a state.</summary>
    public const string VisibleName = "Visible",
        DismissName = "Dismiss",
        HideImmediateName = "HideImmediate",
        ExitName = "NotificationExit";

    private Routine? hideCoroutine,
        dismissCoroutine,
        unshowCoroutine,
        replaceCoroutine;

    private bool UseScaledTime { get; init; } = true;

    private bool IsLeaving =>
        animatorInterceptor.GetCurrentAnimatorStateInfo(0) is { Name: ExitName, NormalisedTime: < 1f };

    /// <summary>Shows a message for some seconds, and removes the banner after it.</summary>
    public static async Task CreatePopup(
        LanguageKey message,
        bool progress,
        bool animate,
        float activeTime,
        bool useScaledTime
    )
    {
        var dropdown = new NotificationDropdown { UseScaledTime = useScaledTime };
        try
        {
            dropdown.Popup(message, progress, animate, activeTime);
            await dropdown.GetTimeWaiter(activeTime + 1f);
            if (!dropdown.IsDestroyed)
                await dropdown.WaitForAnimator;
        }
        finally
        {
            dropdown.Destroy();
        }
    }

    /// <summary>Shows a message for as long as some work takes, however that ends.</summary>
    public static async Task<T> CreatePopup<T>(LanguageKey message, Task<T> waitForTask, bool useScaledTime)
    {
        var dropdown = new NotificationDropdown { UseScaledTime = useScaledTime };
        try
        {
            dropdown.Popup(message, progress: true, animate: true);
            T result = await waitForTask;
            if (!dropdown.IsDestroyed)
                await dropdown.WaitForAnimator;
            return result;
        }
        finally
        {
            dropdown.Destroy();
        }
    }

    /// <param name="progress">Whether to show a spinner.</param>
    /// <param name="animate">
    /// Whether a message that is already up slides out first. If not, only the text changes.
    /// </param>
    public void Popup(LanguageKey message, bool progress, bool animate)
    {
        bool wasReplacing = replaceCoroutine is { Done: false };
        foreach (var routine in (ReadOnlySpan<Routine?>)[unshowCoroutine, dismissCoroutine, replaceCoroutine])
            UI.StopRoutine(routine);
        UI.progressIndicator.SetActive(progress);
        if (animate && (animatorInterceptor.GetBool(VisibleName) || IsLeaving))
        {
            Hide();
            replaceCoroutine = UI.StartRoutine(Replace(message));
            return;
        }

        SetActive(true);
        Set(UI.messageText, message);
        if (animate || wasReplacing)
            animatorInterceptor.SetBool(VisibleName, true);
    }

    public void Popup(LanguageKey message, bool progress, bool animate, float activeTime)
    {
        Popup(message, progress, animate);
        unshowCoroutine = UI.StartRoutine(After(GetTimeWaiter(activeTime), Hide));
    }

    public void Hide()
    {
        UI.StopRoutine(replaceCoroutine); // or its message would come up afterwards, and stay
        animatorInterceptor.SetBool(VisibleName, false);
    }

    public void Dismiss()
    {
        animatorInterceptor.SetBool(DismissName, true);
        Hide();
        UI.StopStartCoroutine(
            ref dismissCoroutine,
            After(WaitForAnimator, () => animatorInterceptor.SetBool(DismissName, false))
        );
    }

    /// <summary>Dismisses the banner after some seconds, whatever message it shows by then.</summary>
    public void Dismiss(float seconds) =>
        UI.StopStartCoroutine(ref hideCoroutine, After(GetTimeWaiter(seconds), Dismiss));

    protected override void OnSetActive(bool active)
    {
        if (active)
            UI.messageCanvasGroup.alphaPulse(0.1f, 0.5f, 1f, Ease.Linear, 1f);
        else
            HideImmediate();
    }

    private static IEnumerator After(WaitObject wait, Action action)
    {
        yield return wait;
        action();
    }

    private void HideImmediate()
    {
        Hide();
        animatorInterceptor.SetTrigger(HideImmediateName);
    }

    private WaitSeconds GetTimeWaiter(float time) => UseScaledTime ? Wait.Seconds(time) : Wait.RealSeconds(time);

    private IEnumerator Replace(LanguageKey message)
    {
        // Lets the animator begin its exit, if the old message was visible at all. In this frame, it may already have
        // been updated.
        yield return null;
        yield return null;
        if (IsLeaving)
            yield return WaitForAnimator;
        Set(UI.messageText, message);
        animatorInterceptor.SetBool(VisibleName, true);
    }
}
