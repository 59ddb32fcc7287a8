using EngineLayer;

namespace JUXFramework;

public class PopupDialogUI : MessagePopupDialogUI
{
    public UiButton continueButton = null!;
    public UiText buttonText = null!;
}
