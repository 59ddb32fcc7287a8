using System;
using System.Collections;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What a step of the tutorial adds to the garage's own phase: notes, pings, and a back key that asks whether to leave
/// the game. The steps derive from a dozen different phases, so each has a guide for a companion in place of a common
/// base.
/// </summary>
internal sealed class TutorialGuide : Phase.ICompanion, MainMenuController.IListener, YesNoConfirmDialog.IListener
{
    private readonly InfoDialogSequence sequence = [];
    private readonly MainMenuController mainMenuController;
    private PingGroup pings = new();
    private YesNoConfirmDialog? dialog;

    public TutorialGuide() => mainMenuController = new MainMenuController(enabled: true, this);

    /// <summary>
    /// Adds what the player lacks for a purchase that a step asks for. A bad run may have left too little, and there is
    /// no other way on.
    /// </summary>
    public static void ChipIn(Profile profile, int price)
    {
        if (price > profile.Cash)
            profile.AddCash((Cash)(price - profile.Cash));
    }

    /// <summary>Adds a note whose button leads to the next.</summary>
    /// <param name="delay">Seconds before the button works.</param>
    /// <param name="then">Runs after the press.</param>
    public void Explain(
        LanguageKey message,
        RectTransformAnchor place,
        TextBoxMode box,
        float delay,
        Action? onDisplay = null,
        string button = "menu_next",
        Action? then = null
    ) => sequence.Add(new TutorialInfoDialog(message, button, place, delay, box, () =>
            {
                NextDialog();
                then?.Invoke();
            }), onDisplay);

    /// <summary>Adds a note that stays until the player has done what it says.</summary>
    public void Ask(LanguageKey message, RectTransformAnchor place, TextBoxMode box, Action? onDisplay = null) =>
        sequence.Add(new TutorialInfoDialog(message, place, box), onDisplay);

    /// <summary>Shows the next note, and takes away the pings of the one before.</summary>
    public void NextDialog()
    {
        Ping();
        sequence.NextDialog();
    }

    /// <summary>A routine for the step to run, so that it ends with the step.</summary>
    public IEnumerator BeginAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        NextDialog();
    }

    /// <summary>Shows these pings in place of the present ones.</summary>
    public void Ping(params SceneObject[] markers)
    {
        pings.Destroy();
        pings = markers;
    }

    public void Show(bool shown)
    {
        mainMenuController.IsEnabled = shown;
        sequence.Show(shown);
    }

    public void Destroy()
    {
        sequence.Destroy();
        pings.Destroy();
        dialog.SafeDestroy();
        mainMenuController.Destroy();
    }

    /// <summary>Asks whether to leave the game, unless the key was meant for a button.</summary>
    public Task Back()
    {
        bool isForAButton = SceneObject.FindAll<BackButton>().Any(static button => button.AnswersBackKey);
        if (QUI.IsShowing || isForAButton)
            return Task.CompletedTask;
        mainMenuController.IsEnabled = false;
        dialog.SafeDestroy();
        dialog = Farewell.Ask(this);
        dialog.BeginAtNo(); // new players press keys to get past the notes
        dialog.Show();
        return Task.CompletedTask;
    }

    void YesNoConfirmDialog.IListener.Yes(YesNoConfirmDialog sender) => EngineLoop.Quit();

    void YesNoConfirmDialog.IListener.No(YesNoConfirmDialog sender)
    {
        sender.Hide();
        mainMenuController.IsEnabled = true;
    }
}
