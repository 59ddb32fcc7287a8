using EngineLayer;

namespace JUXFramework;

public class InputDialogUI : UI
{
    public UiButton continueButton = null!,
        cancelButton = null!;
    public UiInputField textField = null!;
    public UiText message = null!;
}
