using JUXFramework;

namespace FOZ;

/// <summary>Says that the saves can't be loaded, and offers the two ways on.</summary>
public class DatabaseLoadFailureMenu : PopupDialogMenu<DatabaseLoadFailureUI>
{
    public const string AssetPath = "UI/DatabaseLoadFailureMenu";

    public DatabaseLoadFailureMenu(IListener listener) : base(AssetPath)
    {
        UI.ReportAndClose.Clicked += listener.ReportAndClose;
        UI.LoadBackup.Clicked += listener.LoadBackup;
        Set(UI.Title, "database_failure_menu_title");
        SetText(UI.ReportAndClose, "database_failure_report_bug");
        SetText(UI.LoadBackup, "database_failure_load_backup");
    }

    public interface IListener
    {
        void ReportAndClose();
        void LoadBackup();
    }

    /// <param name="cause">In the system's own words: a full disk is mended otherwise than a damaged file.</param>
    public void SetCause(string cause) => UI.cause.Text = cause;
}
