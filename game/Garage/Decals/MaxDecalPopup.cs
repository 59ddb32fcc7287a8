using JUXFramework;

namespace FOZ;

/// <summary>Says that the truck has all the decals it can carry. Its listener hides it.</summary>
public class MaxDecalPopup : PopupDialog
{
    public MaxDecalPopup(string messageKey, string buttonKey, IListener listener)
        : base(messageKey, buttonKey) => UI.continueButton.Clicked += () => listener.OnContinue(this);

    public interface IListener
    {
        void OnContinue(PopupDialog sender);
    }
}
