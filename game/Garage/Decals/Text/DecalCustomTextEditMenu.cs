/*
 * Asks for the words of a decal and hands them to the listener, either by the done button or by
 * submitting the field. Both ways accept only text that passes IsValid.
 */
using JUXFramework;

namespace FOZ;

public class DecalCustomTextEditMenu : PopupDialogMenu<DecalCustomTextEditUI>
{
    public const string AssetPath = "UI/DecalCustomTextEditMenu";

    public DecalCustomTextEditMenu(string? initialText, IListener listener)
        : base(AssetPath)
    {
        UI.CancelButton.Clicked += listener.Cancel;
        UI.DoneButton.Clicked += () => listener.Done(UI.InputField.Text);
        Set(UI.Message, "popup_enter_text");
        UI.InputField.Question = "popup_enter_text";
        SetText(UI.DoneButton, "menu_done");
        SetText(UI.CancelButton, "menu_cancel");

        UI.InputField.Text = initialText ?? "";
        // Called by hand, because ValueChanged is subscribed only after the first text is set.
        ValidateText(initialText);
        UI.InputField.ValueChanged += ValidateText;
        UI.InputField.OnSubmitText += text =>
        {
            if (IsValid(text))
                listener.Done(text);
        };
    }

    public void ValidateText(string? text) => UI.DoneButton.FullyEnabled(IsValid(text));

    /// <summary>
    /// Null, "" and "  " fail. " Hen " passes and reaches the listener with its spaces.
    /// </summary>
    private static bool IsValid(string? text) => text?.Trim(' ') is { Length: > 0 };

    public interface IListener
    {
        void Cancel();

        /// <param name="text">Exactly as it was typed.</param>
        void Done(string text);
    }
}
