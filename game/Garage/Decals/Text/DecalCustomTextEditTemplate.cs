/*
 * Builds the popup for typing a decal's words, with a message, a limited text field and two
 * answers. The texts stay empty here because DecalCustomTextEditMenu sets them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalCustomTextEditTemplate()
    : ScreenTemplate<DecalCustomTextEditUI>(DecalCustomTextEditMenu.AssetPath, ScreenKind.Popup)
{
    private const int LongestText = 32; // more letters would be too coarse in the decal's picture

    public override IMenu Sample() =>
        new DecalCustomTextEditMenu("Mud Hen", Nobody<DecalCustomTextEditMenu.IListener>());

    protected override void Build(RectPlacement screen, DecalCustomTextEditUI ui)
    {
        var dialog = screen.Dialog();
        ui.Message = dialog.Label("", 58f, TextAlign.Center).Sized(0f, 110f);
        ui.InputField = dialog.Field<AdvancedTextField>("", size: 64f).Sized(0f, 120f).TakesFocus();
        ui.InputField.Limit = LongestText;

        var answers = dialog.Answers();
        ui.CancelButton = answers.Answer<BackButton>("Cancel");
        // One button is stored twice: as the done button and as the one the field is taken by.
        ui.InputField.TakenBy = ui.DoneButton = answers.Answer("Done");
    }
}
