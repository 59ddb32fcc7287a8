/*
 * Drives the widgets of the yard's screen. The owner pushes state in through the setters, and
 * presses go back out through IListener, so neither the chosen truck nor its price is kept here.
 * The constructor wires the buttons, builds the advert panel and puts in the first trucks. The
 * advert panel reports its click to this class, which passes it on as OnAdRefresh.
 */
using System;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The yard's screen: the price of the truck on show, a dot for each truck, and the time until new ones come.
/// </summary>
public class TruckSelection : GameMenu<TrucksUI>, RewardAdPanel.IListener
{
    public const string AssetPath = "UI/Trucks";

    private readonly IListener listener;
    private readonly RewardAdPanel adPanel;
    private readonly BubbleSelect.BubbleStyling proTruckStyling;

    public TruckSelection(
        IListener listener,
        Truck[] purchasableTrucks,
        BubbleSelect.BubbleStyling proTruckStyling,
        bool isSubbed
    )
        : base(AssetPath)
    {
        this.listener = listener;
        this.proTruckStyling = proTruckStyling;
        // The advert group stays hidden until the owner calls EnableAdRefresh(true).
        EnableAdRefresh(false);
        UI.BackButton.onClickAsync += listener.Back;
        UI.BuyButton.Clicked += listener.Buy;
        UI.OptionsButton.Clicked += listener.OpenOptions;
        adPanel = new RewardAdPanel(
            "menu_watch_ad_to",
            "menu_refresh_trucks_now",
            this,
            willShowAd: true,
            Desktop.IsNetworkReachable,
            UI.AdPanelContainer
        );
        SetText(UI.BackButton, "menu_back");
        SetText(UI.BuyButton, "menu_buy");
        Set(UI.DeliveryText, "mysterybox_timer");
        Set(UI.SubText, "sub_delivery");
        UI.SubArea.SetActive(isSubbed);
        UI.TimerUnderline.Color = isSubbed ? UI.SubColour : Color.White;
        SetTruckPrice(0);
        SetTrucks(purchasableTrucks);
        // Subscribed last, so nothing the constructor does to the dots can reach OnSelected.
        UI.Bubbles.OnBubbleClicked += listener.OnSelected;
    }

    public interface IListener
    {
        void Buy();
        Task Back();
        void OnSelected(int index);
        Task OnAdRefresh();
        void OpenOptions();
    }

    /// <summary>
    /// Dot i stands for trucks[i], so the index that OnSelected reports is an index into the array
    /// given last. The count is set first because styling needs the dot to exist. An empty array
    /// leaves no dots.
    /// </summary>
    public void SetTrucks(Truck[] trucks)
    {
        UI.Bubbles.SetBubbleCount(trucks.Length);
        for (int i = 0; i < trucks.Length; i++)
            if (trucks[i].Info.ProTruck)
                UI.Bubbles.SetBubbleStyling(i, proTruckStyling);
    }

    public void SetTruckPrice(int value) => Set(UI.Price, "game_money", value);

    /// <summary>A price beyond the player's cash is red.</summary>
    public void SetAffordable(bool affordable) => UI.Price.Color = affordable ? ThemeColors.Cash : ThemeColors.Bad;

    public void SetTruckIndex(int index) => UI.Bubbles.SetSelected(index);

    public void EnableBuy(bool enabled) => UI.BuyButton.FullyEnabled(enabled);

    public void EnableBack(bool enabled) => UI.BackButton.FullyEnabled(enabled);

    /// <summary>Offers to exit and to open the options, for a player who can't go to the garage for that.</summary>
    public void OfferExitAndOptions()
    {
        // Only the label changes: a click still ends in listener.Back, so the listener has to know
        // that it now means exit.
        SetText(UI.BackButton, "menu_exit");
        EnableBack(true);
        // The template builds this button switched off, and no method here hides it again.
        UI.OptionsButton.SceneObject.SetActive(true);
    }

    public void EnableLoadingIcon(bool enabled) => UI.LoadingIcon.SetActive(enabled);

    /// <summary>
    /// Switches the row that holds the timer, so the caption and the subscriber badge beside it
    /// come and go with it.
    /// </summary>
    public void EnableTimer(bool enabled) => UI.Timer.Placement.Parent!.SceneObject.SetActive(enabled);

    public void EnableAdRefresh(bool enabled) => UI.RewardAdGroup.SetActive(enabled);

    /// <summary>
    /// Pads each part to two digits: 2 hours, 41 minutes and 7 seconds read 02:41:07. Fractions of
    /// a second are dropped, so the last second already shows 00:00:00.
    /// </summary>
    public void UpdateTimer(TimeSpan time) =>
        UI.Timer.Text = string.Format(
            CultureInfo.InvariantCulture,
            "{0:00}:{1:00}:{2:00}",
            time.Hours,
            time.Minutes,
            time.Seconds
        );

    public void SetAdsAvailable(bool available)
    {
        adPanel.DisplayAdButton.FullyEnabled(available);
        SetText(adPanel.DisplayAdButton, available ? "menu_refresh_trucks_now" : "menu_retrieving_ad");
    }

    public Task OnDisplayAdClicked() => listener.OnAdRefresh();

    public SceneObject[] PingBuy() => [UI.BuyButton.CreateButtonPing()];

    /// <summary>Highlights the button by giving it the focus.</summary>
    public void HighlightBuyButton() => UI.BuyButton.Select();

    protected override void OnSetActive(bool active)
    {
        // The panel is made in the constructor's body, after the base constructor, so a call that
        // comes before then finds null.
        if (adPanel != null)
            adPanel.SetActive(active);
    }

    protected override void OnDestroy()
    {
        adPanel.SafeDestroy();
        base.OnDestroy();
    }
}
