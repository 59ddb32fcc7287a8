using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>A dialog that closes and destroys itself when its button is pressed.</summary>
public class InfoPopupDialog : PopupDialog
{
    public InfoPopupDialog(LanguageKey messageKey, LanguageKey buttonTextKey)
        : base(messageKey, buttonTextKey) => UI.continueButton.Clicked += () => AsyncErrorHandling.WrapErrors(Close());

    private async Task Close()
    {
        await Hide();
        Destroy();
    }
}
