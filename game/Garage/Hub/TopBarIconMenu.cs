/*
 * Connects the top bar's icons to a listener, and lets the garage's screens show, hide or disable
 * them singly or together. The four icons in TopOptions are handled as a group, while the button
 * for more cash has its own methods and is dimmed as well when disabled. HideIcons works on the
 * whole bar, and overrides what was enabled or disabled one by one before.
 */
using System.Globalization;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The icons beside the wallet, which most screens of the garage share.</summary>
public class TopBarIconMenu : GameMenu<TopBarIconMenuUI>
{
    public const string AssetPath = "UI/TopBarIconsMenu";

    public TopBarIconMenu(int crateCount, IListener listener)
        : base(AssetPath)
    {
        UI.MysteryBox.Clicked += listener.OpenMysteryBox;
        UI.Options.Clicked += listener.OpenOptions;
        UI.Leaderboards.Clicked += listener.OpenLeaderboards;
        UI.Achievements.Clicked += listener.OpenAchievements;
        UI.MoreCash.Clicked += listener.OpenMoreCash;
        SetCrateQuantity(crateCount);
        SetText(UI.MoreCash, "menu_more_cash");
    }

    public interface IListener
    {
        void OpenMysteryBox();
        void OpenOptions();
        void OpenLeaderboards();
        void OpenAchievements();
        void OpenMoreCash();
    }

    /// <summary>
    /// Both EnableTopOptions and ShowTopOptions loop over this list, so an icon added here follows
    /// both.
    /// </summary>
    private ButtonExtended[] TopOptions => [UI.MysteryBox, UI.Options, UI.Achievements, UI.Leaderboards];

    public void SetCrateQuantity(int crates)
    {
        UI.AvailableBoxes.Text = crates.ToString(CultureInfo.InvariantCulture);
        // Zero crates hide the badge altogether instead of showing a 0.
        UI.MysteryBoxNotificationArea.SceneObject.SetActive(crates != 0);
    }

    public void EnableButtons(bool enabled)
    {
        EnableTopOptions(enabled);
        EnableMoreCash(enabled);
    }

    public void EnableOptions(bool enabled) => UI.Options.FullyEnabled(enabled);

    public void EnableLeaderboards(bool enabled) => UI.Leaderboards.FullyEnabled(enabled);

    public void EnableAchievements(bool enabled) => UI.Achievements.FullyEnabled(enabled);

    public void EnableMysteryBox(bool enabled) => UI.MysteryBox.FullyEnabled(enabled);

    public void EnableMoreCash(bool enabled)
    {
        UI.MoreCash.FullyEnabled(enabled);
        // Keeps the icon's opacity in step with the button, so the button should be switched
        // through this method and not directly.
        UI.MoreCashIcon.Alpha = enabled ? 1f : 0.4f;
    }

    /// <summary>Applies to all icons, but not to the button for more cash.</summary>
    public void EnableTopOptions(bool enabled)
    {
        foreach (ButtonExtended button in TopOptions)
            button.FullyEnabled(enabled);
    }

    /// <inheritdoc cref="EnableTopOptions"/>
    public void ShowTopOptions(bool shown)
    {
        foreach (ButtonExtended button in TopOptions)
            button.SceneObject.SetActive(shown);
    }

    public void ShowMoreCash(bool shown) => UI.MoreCash.SceneObject.SetActive(shown);

    public void HideIcons(bool hidden)
    {
        animatorInterceptor.SetBool("Visible", !hidden);
        // The animator alone would leave hidden icons open to presses. Coming back enables every
        // button, so a screen that wants some of them disabled has to say so again afterwards.
        EnableButtons(!hidden);
    }

    public SceneObject PingMysteryBox() => UI.MysteryBox.CreateButtonPing();
}
