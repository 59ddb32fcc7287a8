/*
 * Holds the parts of the dialog that ImagePopupDialog fills and listens to.
 */
using EngineLayer;

namespace JUXFramework;

public class ImagePopupDialogUI : UI
{
    public UiButton continueButton = null!;
    public UiImage picture = null!;
    public UiText buttonText = null!;
}
