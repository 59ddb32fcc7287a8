using JUXFramework;

namespace FOZ;

/// <summary>Says what the game is busy with. Only one that can be cancelled has a button.</summary>
public sealed class CommunicatingPopup : PopupDialog
{
    public CommunicatingPopup(MessageState message, bool cancellable, IListener? listener)
        : base(KeyOf(message), "menu_cancel")
    {
        UI.continueButton.HeldBack(); // an early press may still be meant for the previous screen
        UI.continueButton.SceneObject.SetActive(cancellable);
        UI.continueButton.Clicked += () => listener?.Cancel();
    }

    public enum MessageState
    {
        Communicating,
        ProcessingPhotos,
    }

    public interface IListener
    {
        void Cancel();
    }

    private static string KeyOf(MessageState message) =>
        message == MessageState.ProcessingPhotos ? "photos_processing" : "online_services_communicating";
}
