/*
 * Labels the pause screen's buttons and hands the player's choices to the listener given to the
 * constructor, so that the menu itself changes nothing about the run. Resuming is the one action
 * that returns a task, and it can be reached through its button or through Back. A
 * MainMenuController lives beside the menu: it is enabled while the menu is active and destroyed
 * with it.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What a player can do while a run stands still.</summary>
public class PauseMenu : GameMenu<PauseMenuUI>, MainMenuController.IListener
{
    public const string AssetPath = "UI/PauseMenu";

    private readonly IListener listener;
    private readonly MainMenuController controller;

    public PauseMenu(IListener actions)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        listener = actions;
        controller = new MainMenuController(false, this);
        Set(UI.title, "pause_title");
        SetText(UI.resumeRun, "pause_resume_run");
        // Resume returns a Task, so it goes to the async event; Offer takes only a plain Action.
        UI.resumeRun.onClickAsync += actions.Resume;
        Offer(UI.retryRun, "pause_retry_run", actions.Retry);
        Offer(UI.endRun, "pause_end_run", actions.EndRun);
        Offer(UI.options, "pause_options", actions.Options);
        Offer(UI.mainMenu, "pause_main_menu", actions.MainMenu);
        Offer(UI.provideFeedback, "options_feedback", actions.ProvideFeedback);
        SetText(UI.openGallery, "menu_photos");
        PhotoGallery.OpenBy(UI.openGallery, actions.OpenGallery);
    }

    /// <summary>
    /// Puts the focus on "resume" at each pause, because a player who presses twice wants to drive on.
    /// </summary>
    public void BeginAtResume() => UI.resumeRun.Select();

    /// <summary>
    /// Resumes only when the resume button could be pressed itself. Otherwise the request is
    /// dropped, and the caller gets a completed task to await.
    /// </summary>
    public Task Back() =>
        UI.resumeRun.IsEnabledActiveAndInteractable() && !UI.resumeRun.IsBlocked(includeNonNavigable: false)
            ? listener.Resume()
            : Task.CompletedTask;

    protected override void OnSetActive(bool active) => controller.IsEnabled = active;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        controller.Destroy();
    }

    private void Offer(UiButton button, string key, System.Action action)
    {
        SetText(button, key);
        button.Clicked += action;
    }

    public interface IListener
    {
        Task Resume();
        void Retry();
        void EndRun();
        void Options();
        void MainMenu();
        void ProvideFeedback();
        void OpenGallery();
    }
}
