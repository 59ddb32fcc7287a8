using JUXFramework;

namespace FOZ;

/// <summary>Opens the developer's tools, as far as this build has them.</summary>
public class OptionsDeveloperMenu : GameMenu<DeveloperSettingsUI>
{
    public const string AssetPath = "UI/Options/OptionsDeveloperSettingsMenu";

    /// <param name="settings">Not used, because they hold nothing to show yet.</param>
    public OptionsDeveloperMenu(DeveloperSettings settings, IListener listener)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        UI.backButton.Clicked += listener.Back;
        UI.openConsole.Clicked += DevelopmentConsole.Show;
        UI.openDebugMenu.Clicked += QUI.Show;
        UI.openConsole.SceneObject.SetActive(DevelopmentConsole.IsRunning);
        UI.openDebugMenu.SceneObject.SetActive(QUI.Enabled);
        Set(UI.title, "options_developer_settings");
    }

    public interface IListener
    {
        void Back();
    }
}
