/*
 * Lays out the dialog that names a new truck: a message with an error background, a text field and
 * one button. It also limits the length of the name and supplies the animation that NameTruck
 * plays after a bad name.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class NameTruckTemplate() : ScreenTemplate<NameTruckUI>(NameTruck.AssetPath, ScreenKind.Popup)
{
    private const int LongestName = 24; // what a row of the standings can show

    public override IMenu Sample() =>
        new NameTruck(isTutorial: false, "popup_name_truck", Nobody<NameTruck.IListener>());

    protected override void Build(RectPlacement screen, NameTruckUI ui)
    {
        var dialog = screen.Dialog(1200f);
        var head = dialog.Piece("Head").Sized(0f, 130f);
        ui.redBackground = head.Shape("Error", ThemeColors.Bad.WithAlpha(0.35f), Theme.Slant).Rect;
        ui.message = head.Label("", 58f, TextAlign.Center);
        ui.inputField = dialog.Field<AdvancedTextField>("", size: 64f).Sized(0f, 120f).TakesFocus();
        // Decides on each character by the length so far: with 23 characters one more is let in,
        // with 24 the answer is '\0', meaning none.
        ui.inputField.Validate = static (text, _, character) => text.Length < LongestName ? character : '\0';
        ui.inputField.SceneObject.AddComponent<HeldBack>().onlyFromPads = true; // an early press may still be meant for the purchase
        // NameTruck writes the default name into this placeholder and reads it back, so it must be
        // a UiText.
        ui.defaultMessage = (UiText)ui.inputField.Placeholder!;
        ui.inputField.TakenBy = ui.doneButton = dialog.Answers().Answer("Done").HeldBack();

        // The state must carry this name, because NameTruck.Bounce plays it by name.
        var bounce = new MotionState(NameTruck.BounceState, ThemeMotions.Punch(ThemeMotions.Sheet, 0.22f, 1.05f));
        ui.GetComponent<StateAnimator>()!.Plan = ThemeMotions.Popup(bounce);
    }
}
