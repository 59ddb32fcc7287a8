/*
 * Refreshes the indicators from the OnScreenKeyboardUI found among its parents. Each late frame
 * packs caps, page, text length and device into a tuple, and redraws only when that differs from
 * the last one. KeyboardTemplate fills the public fields, which must be set before the first such
 * frame.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shows the state of the on-screen keyboard: caps lock, the other page, the room that is left, and what to press.
/// </summary>
internal sealed class KeyboardLook : Component
{
    public Graphic capsLamp = null!;
    public UiText counter = null!,
        pageLabel = null!;
    public UiImage hint = null!;

    private OnScreenKeyboardUI ui = null!;
    /// <summary>
    /// Null until the first late frame, so that one always draws.
    /// </summary>
    private (bool Caps, OnScreenKeyboardMenu.KeyboardMode Mode, int Length, InputDevice Device)? shown;

    protected override void OnStarted()
    {
        ui = GetComponentInParents<OnScreenKeyboardUI>()!;
        Placement.LocalScale = new Vector3(0.92f);
        Placement.scaleTo(0.16f, 1f, Ease.BackOut);
    }

    protected override void OnLateFrame()
    {
        int length = ui.PreviewField.Text.Length,
            limit = ui.PreviewField.Limit;
        var now = (ui.CapsEnabled, ui.Mode, length, Devices.Active);
        if (shown == now)
            return;
        shown = now;

        capsLamp.Color = ui.CapsEnabled ? ThemeColors.Good : ThemeColors.Edge.WithAlpha(0.5f);
        pageLabel.Text = ui.NextMode switch
        {
            OnScreenKeyboardMenu.KeyboardMode.Alphanumeric => "ABC",
            OnScreenKeyboardMenu.KeyboardMode.Native => ui.NativePageName!,
            _ => "#+é",
        };
        counter.Text = limit > 0 ? $"{length} / {limit}" : "";
        // With a limit of 24, 23 characters are still quiet and 24 turn bad. Without a limit the
        // text is empty, so the colour doesn't show.
        counter.Color = length < limit ? ThemeColors.Quiet : ThemeColors.Bad;

        hint.SceneObject.SetActive(Devices.IsPadInUse);
        if (Devices.IsPadInUse)
            hint.Sprite = Actionables.GetDeviceIconSet(Devices.Active)!.GetIcon(ActionableType.Confirm);
    }
}
