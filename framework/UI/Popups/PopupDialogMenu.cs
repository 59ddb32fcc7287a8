using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A screen that blocks everything behind it, and comes and goes with an animation during which its buttons are
/// disabled.
/// </summary>
public class PopupDialogMenu<T> : Menu<T>
    where T : UI
{
    /// <summary>The states that the template's animator must have.</summary>
    public const string ENTER_NAME = "PopupEnter",
        EXIT_NAME = "PopupExit";

    private int motions; // begun so far; only the last one decides how the popup ends up

    public PopupDialogMenu(string path)
        : this(path, CanvasUtility.DefaultBlockingPanelColor) { }

    /// <param name="shade">The colour laid over everything behind the popup.</param>
    protected PopupDialogMenu(string path, Color shade)
        : base(path) => CanvasUtility.AddBlockingPanel(canvas, shade);

    /// <returns>Done when the buttons can be pressed, or the popup has been destroyed.</returns>
    public WaitForCoroutine Show()
    {
        ValidateUI();
        SetActive(true);
        return new WaitForCoroutine(Enter(), UI);
    }

    /// <returns>Done when the popup is hidden, or has been destroyed.</returns>
    public WaitForCoroutine Hide()
    {
        ValidateUI();
        return IsDestroyed ? WaitForCoroutine.None() : new WaitForCoroutine(Leave(), UI);
    }

    private IEnumerator Enter()
    {
        int motion = ++motions;
        SetButtonsInteractable(false);
        animatorInterceptor.Rebind();
        animatorInterceptor.Play(ENTER_NAME);
        yield return WaitForAnimator;
        if (motion == motions)
            SetButtonsInteractable(true);
    }

    private IEnumerator Leave()
    {
        int motion = ++motions;
        SetRaycasterActive(false);
        SetButtonsInteractable(false);
        animatorInterceptor.Play(EXIT_NAME);
        yield return WaitForAnimator;
        if (motion != motions)
            yield break; // it has been shown again
        SetActive(false);
        animatorInterceptor.Rebind(); // or it would stay faded out when it is shown without its motion
    }

    // A button that the dialog has switched off stays so.
    private void SetButtonsInteractable(bool interactable)
    {
        foreach (var button in UI.GetComponentsInChildren<UiButton>())
            if (button.ActiveAndEnabled)
                button.Interactable = interactable;
    }
}
