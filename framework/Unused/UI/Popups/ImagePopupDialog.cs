/*
 * Fills its UI on construction: the button reports to the listener and takes its text from a key.
 * Without an image, the picture keeps the sprite that it already has.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>A dialog with a picture and one button.</summary>
public class ImagePopupDialog : PopupDialogMenu<ImagePopupDialogUI>
{
    public const string AssetPath = "UI/ImagePopupDialog";

    public ImagePopupDialog(Texture? image, string buttonTextKey, IListener listener)
        : base(AssetPath)
    {
        UI.continueButton.Clicked += listener.Continue;
        Set(UI.buttonText, buttonTextKey);
        if (image.Exists())
            UI.picture.Sprite = Sprite.Of(image);
    }

    public interface IListener
    {
        void Continue();
    }
}
