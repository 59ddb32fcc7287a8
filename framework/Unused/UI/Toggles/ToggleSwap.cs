/*
 * Shows either the check mark or the target graphic, depending on IsOn. ShowState notes the value
 * it has drawn, and OnLateFrame compares that with IsOn, so a new value is drawn even if no change
 * of state came with it. Tint and sprite transitions switch the two graphics; with others both
 * stay as they are.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>A toggle that shows its check mark while it is on, and its target graphic while it is off.</summary>
public class ToggleSwap : UiToggle
{
    private bool shownAsOn;

    protected override void OnLateFrame()
    {
        if (IsOn != shownAsOn)
            ShowState(State, atOnce: false);
    }

    protected override void ShowState(SelectableState state, bool atOnce)
    {
        shownAsOn = IsOn;
        // Comes before the early return, so listeners hear of each state even when a graphic is
        // missing.
        StateShown?.Invoke(state, atOnce);
        if (Transition == StateTransition.Trigger)
            ButtonMixedTransition.Trigger(this, state);
        if (
            Transition is not (StateTransition.Tint or StateTransition.Sprite)
            || !CheckMark.Exists()
            || !TargetGraphic.Exists()
        )
            return;

        var (shown, hidden) = IsOn ? (CheckMark, TargetGraphic) : (TargetGraphic, CheckMark);
        (shown.Enabled, hidden.Enabled) = (true, false);
        if (Transition == StateTransition.Sprite)
        {
            if (shown is UiImage image)
                image.OverrideSprite = state == SelectableState.Normal ? null : Sprites.Of(state);
            return;
        }

        // When on, the normal state borrows the highlighted tint; other states keep their own.
        Color tint = Tints.Of(IsOn && state == SelectableState.Normal ? SelectableState.Highlighted : state);
        shown.FadeTint(tint, atOnce ? 0f : FadeSeconds);
        hidden.FadeTint(tint.WithAlpha(0f), atOnce ? 0f : FadeSeconds);
    }
}
