/*
 * Shows a picture above two answers and passes each click on to the listener. The caller chooses
 * the picture and the text keys of both buttons.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Asks about a picture.</summary>
public class ImageConfirmDialog : PopupDialogMenu<ImageConfirmDialogUI>
{
    public const string AssetPath = "UI/ImageConfirmDialog";

    public ImageConfirmDialog(Texture image, string noKey, string yesKey, IListener listener)
        : base(AssetPath)
    {
        UI.noButton.Clicked += listener.No;
        UI.yesButton.Clicked += listener.Yes;
        // The widget takes a sprite, so the texture is wrapped in one.
        UI.picture.Sprite = Sprite.Of(image);
        SetText(UI.noButton, noKey);
        SetText(UI.yesButton, yesKey);
    }

    public interface IListener
    {
        void No();

        void Yes();
    }
}
