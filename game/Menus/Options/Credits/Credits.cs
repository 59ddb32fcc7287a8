/*
 * Fills the credits popup as soon as it is constructed: it shows one of two backgrounds, connects
 * the back button to the listener and sets each text by its key. The listener decides where going
 * back leads, so nothing is closed from here.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

public class Credits : PopupDialogMenu<CreditsUI>
{
    public const string AssetPath = "UI/Credits";

    public Credits(CreditsType creditsType, IListener listener)
        : base(AssetPath)
    {
        // The template builds both sets hidden, so the one that isn't chosen needs no step of its
        // own.
        foreach (var piece in creditsType == CreditsType.Full ? UI.fullBackground : UI.boxBackground)
            piece.SetActive(true);
        UI.backButton.onClickAsync += listener.Back;
        Set(UI.creditsTitle, "credits_title");
        Set(UI.intro, "credits_intro");
        Set(UI.managingDirector, "credits_managing_director");
        Set(UI.projectDirector, "credits_project_director");
        Set(UI.leadProgrammer, "credits_lead_programmer");
        Set(UI.programmers, "credits_programmers");
        Set(UI.artists, "credits_artists");
        Set(UI.disclaimer, "credits_disclaimer");
    }

    /// <summary>Whether the credits fill the screen or stand on a panel.</summary>
    public enum CreditsType
    {
        Full = 0,
        Box = 1,
    }

    public interface IListener
    {
        Task Back();
    }
}
