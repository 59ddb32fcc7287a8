using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Asks what the new truck is called.</summary>
public class NameTruck : PopupDialogMenu<NameTruckUI>
{
    public const string AssetPath = "UI/NameTruck";

    internal const string BounceState = "PopupBounce";

    public NameTruck(bool isTutorial, string initialMessageKey, IListener listener)
        : base(AssetPath)
    {
        UI.doneButton.Clicked += () => listener.Done(UI.inputField.Text);
        UI.inputField.OnSubmitText += name =>
        {
            // While the default name is untouched, an early press may still be meant for the purchase, and trucks can't
            // be renamed later.
            if (name != UI.defaultMessage.Text || ControlFocus.TakesPresses(UI.doneButton.SceneObject))
                listener.Done(name);
        };
        SetMessage(initialMessageKey);
        UI.inputField.Question = initialMessageKey;
        SetText(UI.doneButton, "menu_done");
        Set(UI.defaultMessage, "general_default_truck_name");
        UI.inputField.Text = UI.defaultMessage.Text; // typing replaces it, and nobody has to spell with a stick
        if (isTutorial)
            HighlightDoneButton();
    }

    public interface IListener
    {
        void Done(string name);
    }

    public void SetMessage(string messageKey)
    {
        Set(UI.message, messageKey);
        UI.redBackground.SceneObject.SetActive(false);
    }

    public void SetErrorMessage(string messageKey)
    {
        Set(UI.message, messageKey);
        UI.redBackground.SceneObject.SetActive(true);
        ThemeSounds.Play(ThemeSounds.Error);
        Bounce();
        UI.inputField.Select();
        if (!Devices.IsPadInUse)
            UI.inputField.Focus();
    }

    public void Bounce() => animatorInterceptor.Play(BounceState);

    /// <summary>Highlights the button with a frame, since the focus belongs to the field.</summary>
    public void HighlightDoneButton() => UI.doneButton.Placement.CreateBoxPingAtLocation(1f, 1.02f, 7f, new Edges(8f));
}
