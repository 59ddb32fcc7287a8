using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Asks for an e-mail address. It can be confirmed as long as the field is not empty.</summary>
public class InputDialog : PopupDialogMenu<InputDialogUI>
{
    public const string AssetPath = "UI/InputDialog";

    /// <param name="defaultKey">The key of the text that the empty field shows.</param>
    public InputDialog(IListener listener, string messageKey, string defaultKey, string continueKey, string backKey)
        : base(AssetPath)
    {
        UI.continueButton.Clicked += () => listener.Continue(UI.textField.Text);
        UI.cancelButton.Clicked += listener.Back;
        UI.textField.ValueChanged += ValidateText;
        UI.textField.Content = FieldContent.Email;
        if (UI.textField.Placeholder is UiText placeholder)
            Set(placeholder, defaultKey);
        ValidateText("");
        Set(UI.message, messageKey);
        SetText(UI.continueButton, continueKey);
        SetText(UI.cancelButton, backKey);
    }

    /// <summary>Shows a dialog until it is answered. Not for awaited clicks, during which no answer can come.</summary>
    public static async Task<InputDialogResult> CreateDialog(
        string? defaultValue,
        string messageKey,
        string defaultKey,
        string continueKey,
        string backKey
    )
    {
        var result = new InputDialogResult();
        var dialog = new InputDialog(result, messageKey, defaultKey, continueKey, backKey);
        try
        {
            if (!string.IsNullOrEmpty(defaultValue))
                dialog.UI.textField.Text = defaultValue;
            await dialog.Show();
            await result;
            return result;
        }
        finally
        {
            dialog.Destroy();
        }
    }

    private void ValidateText(string? text)
    {
        bool validText = !string.IsNullOrEmpty(text);
        UI.continueButton.FullyEnabled(validText);
    }

    public interface IListener
    {
        void Continue(string text);

        void Back();
    }
}
