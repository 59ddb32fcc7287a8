/*
 * Shows one tutorial note at a chosen corner, edge or the middle of the screen, with or without a
 * button to go on. The constructors chain down to the one without a button, and each adds to it:
 * first the button and its action, then a reading delay. The note is placed when it becomes
 * active, not when it is made, since its place depends on the laid-out screen size. If there is a
 * delay, a routine then keeps the button shut until it is over.
 */
using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A note from the tutorial, laid over the real screen. Without a button, it stays until the player has done what it
/// says.
/// </summary>
public class TutorialInfoDialog : GameMenu<TutorialInfoDialogUI>
{
    public const string AssetPath = "UI/TutorialInfoDialog";

    private const float DevelopersDelay = 0.1f;

    /// <summary>
    /// Seconds that the button stays shut after each activation; 0, as left by the constructors
    /// without a delay, skips the wait.
    /// </summary>
    private readonly float delayTime;
    private readonly AnchorEdges edges;
    private readonly RectTransformAnchor pivotAnchor;

    public TutorialInfoDialog(LanguageKey message, RectTransformAnchor anchor, TextBoxMode mode)
        : base(AssetPath)
    {
        Set(UI.messageText, message);
        ShowContinue(false);
        pivotAnchor = anchor;
        edges =
            mode == TextBoxMode.Mini
                ? new AnchorEdges(0.04f, 0.96f, 0.96f, 0.04f, 0.5f)
                : new AnchorEdges(0.1f, 0.9f, 0.9f, 0.1f, 0.5f);
        if (mode != TextBoxMode.Mini)
            return;
        // Only Mini sets the box's size; Normal keeps the one from TutorialInfoDialogTemplate.
        UI.messageBox.SetSizeAlong(0, 1350f);
        UI.messageBox.SetSizeAlong(1, 450f);
    }

    public TutorialInfoDialog(
        LanguageKey message,
        LanguageKey continueText,
        RectTransformAnchor anchor,
        TextBoxMode mode,
        Action onClickAction
    )
        : this(message, anchor, mode)
    {
        ShowContinue(true);
        if (anchor.GetEdge().Y == 0f)
            UI.LieFlat();
        Set(UI.continueText, continueText);
        UI.continueButton.Clicked += Continue;
        UI.continueButtonArea.Clicked += Continue;

        void Continue()
        {
            // The action may destroy this dialog, so the check comes after it and the canvas is
            // touched only if it still exists.
            onClickAction();
            if (!IsDestroyed)
                DisableCanvas(); // a second click does nothing
        }
    }

    /// <param name="interactionDelay">The seconds that the player has for reading before the button works.</param>
    public TutorialInfoDialog(
        LanguageKey message,
        LanguageKey continueText,
        RectTransformAnchor anchor,
        float interactionDelay,
        TextBoxMode mode,
        Action onClickAction
    )
        : this(message, continueText, anchor, mode, onClickAction) =>
        delayTime = DeviceInfo.IsDevelopmentBuild ? DevelopersDelay : interactionDelay;

    public TutorialInfoDialog(
        LanguageKey message,
        LanguageKey continueText,
        RectTransformAnchor anchor,
        float interactionDelay,
        TextBoxMode mode,
        IListener listener
    )
        : this(message, continueText, anchor, interactionDelay, mode, listener.Continue) { }

    public TutorialInfoDialog(
        LanguageKey message,
        LanguageKey continueText,
        RectTransformAnchor anchor,
        TextBoxMode mode,
        IListener listener
    )
        : this(message, continueText, anchor, mode, listener.Continue) { }

    public interface IListener
    {
        void Continue();
    }

    public void DisableCanvas() => SetInteractable(false);

    public void SetPosition(RectTransformAnchor anchor)
    {
        GetPosition(anchor, out Vector2 pivot, out Vector2 position);
        // Panel and box share one pivot, and the panel is anchored to that same point of the box.
        // With no offset their corners coincide, so a short panel at the top right stays in that
        // corner and grows away from it.
        UI.messageBox.Pivot = UI.panel.Pivot = UI.panel.AnchorMin = UI.panel.AnchorMax = pivot;
        UI.messageBox.AnchoredPosition = position;
        UI.panel.AnchoredPosition = Vector2.Zero;
    }

    public void GetPosition(RectTransformAnchor anchor, out Vector2 pivot, out Vector2 position)
    {
        pivot = Enum.IsDefined(anchor)
            ? anchor.GetEdge()
            : throw new ArgumentException("Used an anchor type that is not supported: " + anchor);
        // On a 1920 by 1080 screen, a Mini note at BottomLeft has pivot (0, 0) and point (0.04,
        // 0.04), which becomes (-883.2, -496.8) from the middle.
        position = GetAnchoredPosition(
            new Vector2(Line(pivot.X, edges.left, edges.right), Line(pivot.Y, edges.bottom, edges.top))
        );

        float Line(float side, float low, float high) =>
            side < 0.5f ? low
            : side > 0.5f ? high
            : edges.center;
    }

    /// <summary>Converts shares of the screen to units from its middle.</summary>
    public Vector2 GetAnchoredPosition(Vector2 point) => (point - new Vector2(0.5f)) * rectTransform.Rect.Size;

    protected override void OnSetActive(bool active)
    {
        base.OnSetActive(active);
        if (!active)
            return;
        // Must come before SetPosition, which reads the size of rectTransform; an unfinished
        // layout would give a wrong offset.
        canvas!.LayoutNow();
        SetPosition(pivotAnchor);
        if (delayTime > 0f)
            UI.StartRoutine(LetThePlayerRead());
    }

    private void ShowContinue(bool shown)
    {
        UI.continueButton.Rect.Parent!.SceneObject.SetActive(shown);
        UI.continueButtonArea.SceneObject.SetActive(shown);
    }

    private IEnumerator LetThePlayerRead()
    {
        EnableContinue(false);
        yield return Wait.Seconds(delayTime);
        EnableContinue(true);
    }

    private void EnableContinue(bool enabled)
    {
        // Both ways to click must change together, or a click on the note would get round the
        // reading delay.
        UI.continueButton.FullyEnabled(enabled);
        UI.continueButtonArea.Interactable = enabled;
    }
}
