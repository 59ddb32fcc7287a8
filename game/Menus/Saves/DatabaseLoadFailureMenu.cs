using JUXFramework;

namespace FOZ;

/// <summary>Says that some or all of the saves can't be loaded, and offers ways to go on.</summary>
public class DatabaseLoadFailureMenu : PopupDialogMenu<DatabaseLoadFailureUI>
{
    public const string AssetPath = "UI/DatabaseLoadFailureMenu";

    public DatabaseLoadFailureMenu(IListener listener)
        : base(AssetPath)
    {
        UI.ReportAndClose.Clicked += listener.ReportAndClose;
        UI.LoadBackup.Clicked += listener.LoadBackup;
        UI.goOn.Clicked += listener.GoOn;
        SetText(UI.ReportAndClose, "database_failure_report_bug");
        SetText(UI.LoadBackup, "database_failure_load_backup");
        SetCause("");
    }

    public interface IListener
    {
        void ReportAndClose();
        void LoadBackup();

        /// <summary>Called to go on without what is missing.</summary>
        void GoOn();
    }

    /// <summary>Says that nothing can be loaded.</summary>
    /// <param name="cause">
    /// The cause in the system's own words, since a full disk needs another remedy than a damaged file.
    /// </param>
    public void SetCause(string cause) =>
        Describe("database_failure_menu_title", "database_failure_message", cause, goOn: null);

    /// <summary>Says that a part is missing, and that the rest can be loaded without it.</summary>
    /// <param name="cause">The cause in the system's own words, if it is a file that can't be read.</param>
    public void SetLoss(string things, string cause = "") =>
        Describe(
            "database_loss_title",
            new LanguageKey("database_loss_message", things),
            cause,
            goOn: "database_loss_go_on"
        );

    /// <summary>Says that there is nothing to load, and lets the player begin anew.</summary>
    /// <param name="folder">Where the saves should be.</param>
    /// <param name="unreadableFolder">
    /// A folder that can't be read and may hold backups, if none have been found elsewhere.
    /// </param>
    public void SetNoSaves(string folder, string? unreadableFolder) =>
        Describe(
            "database_no_saves_title",
            unreadableFolder is null
                ? new LanguageKey("database_no_saves_message", folder)
                : new LanguageKey("database_no_saves_unreadable", folder, unreadableFolder),
            "",
            goOn: "new_save_profile"
        );

    private void Describe(string title, LanguageKey message, string cause, string? goOn)
    {
        Set(UI.Title, title);
        Set(UI.message, message);
        UI.cause.Text = cause;
        UI.cause.SceneObject.SetActive(cause.Length > 0);
        UI.goOn.SceneObject.SetActive(goOn is not null);
        if (goOn is not null)
            SetText(UI.goOn, goOn);
    }
}
