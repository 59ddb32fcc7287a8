using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The garage's home screen.</summary>
public class MainMenu : GameMenu<MainMenuUI>
{
    public const string AssetPath = "UI/MainMenu";

    /// <param name="showUpgrade">False before an empty slot, which offers a truck to buy instead.</param>
    public MainMenu(IListener listener, bool showUpgrade)
        : base(AssetPath)
    {
        Connect(UI.UpgradesButton, "menu_upgrades", listener.Upgrades);
        Connect(UI.CareerButton, "menu_career", listener.Career);
        Connect(UI.SingleEventButton, "menu_single_event", listener.SingleEvent);
        Connect(UI.BuyTruckButton, "menu_buy_truck", listener.BuyTruck);
        SetText(UI.GalleryButton, "menu_photos");
        PhotoGallery.OpenBy(UI.GalleryButton, listener.Gallery);
        UI.ExitButton.onClickAsync += listener.Back;
        SetButtonState(showUpgrade);
    }

    public interface IListener
    {
        void Upgrades();
        void BuyTruck();
        void Career();
        void SingleEvent();
        void Gallery();
        Task Back();
    }

    /// <summary>
    /// Chooses the button that has the focus when the menu appears. Otherwise that is the single event.
    /// </summary>
    public void BeginAt(Func<MainMenuUI, ButtonExtended> choose) => choose(UI).TakesFocus();

    public void SetButtonState(bool showUpgrade)
    {
        // A player who comes back from an empty slot finds the focus where it was.
        if (
            !showUpgrade
            && Array.Find([UI.SingleEventButton, UI.CareerButton, UI.UpgradesButton, UI.GalleryButton], static button =>
                button.IsSelected
            )
                is { } left
        )
            left.TakesFocus();
        UI.UpgradesButton.SceneObject.SetActive(showUpgrade);
        UI.GalleryButton.SceneObject.SetActive(showUpgrade);
        UI.BuyTruckButton.SceneObject.SetActive(!showUpgrade);
        if (showUpgrade || UI.BuyTruckButton.Interactable)
            return;

        // While the camera is on its way to an empty slot nothing here can be pressed. The focus waits on the button
        // that is next, or the top bar would take it.
        UI.BuyTruckButton.SetNavigationMode(NavigationMode.None);
        UI.BuyTruckButton.Select();
    }

    public void SetBuyInteractable(bool state)
    {
        UI.BuyTruckButton.Interactable = state;
        if (!state)
            return;
        UI.BuyTruckButton.SetNavigationMode(NavigationMode.Automatic);
        if (UI.BuyTruckButton.IsReachable)
            UI.BuyTruckButton.Select();
    }

    public void EnableUpgrades(bool enabled)
    {
        UI.UpgradesButton.FullyEnabled(enabled);
        UI.BuyTruckButton.FullyEnabled(enabled);
    }

    public void EnableCareer(bool enabled) => UI.CareerButton.FullyEnabled(enabled);

    public void EnableSingleEvent(bool enabled) => UI.SingleEventButton.FullyEnabled(enabled);

    public void EnableGallery(bool enabled) => UI.GalleryButton.FullyEnabled(enabled);

    /// <summary>Whether the menu is hidden, or completely covered.</summary>
    public bool IsBlocked() =>
        Array.TrueForAll(
            [UI.UpgradesButton, UI.BuyTruckButton, UI.CareerButton, UI.SingleEventButton, UI.GalleryButton],
            button => !button.SceneObject.Active || button.IsBlocked(includeNonNavigable: false)
        );

    public SceneObject PingUpgrades() => Ping(UI.UpgradesButton);

    public SceneObject PingBuyTruck() => Ping(UI.BuyTruckButton);

    public SceneObject PingCareer() => Ping(UI.CareerButton);

    public SceneObject PingSingleEvent() => Ping(UI.SingleEventButton);

    private static SceneObject Ping(ButtonExtended button)
    {
        button.SetNavigationMode(NavigationMode.Automatic);
        return button.CreateButtonPing();
    }

    private void Connect(ButtonExtended button, string key, Action pressed)
    {
        SetText(button, key);
        button.Clicked += pressed;
    }
}
