/*
 * Shows the current offer for a truck and passes the player's choice to a listener: go back, sell,
 * or ask for another offer. It works out no prices itself. The owner pushes them in through
 * SetOfferPrice, and sets the state of the next-offer button with SetAdsAvailable and SetOffline.
 * That button belongs to a RewardAdPanel, which reports its clicks back to this menu.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What a buyer offers for a truck.</summary>
public class SellTruckMenu : PopupDialogMenu<SellTruckMenuUI>, RewardAdPanel.IListener
{
    public const string AssetPath = "UI/SellTruckMenu";

    /// <summary>
    /// The plan in SellTruckTemplate uses this constant too, so that the trigger set here is the
    /// one its transition waits for.
    /// </summary>
    internal const string NewOfferTrigger = "NewOffer";

    private readonly IListener listener;
    private readonly RewardAdPanel adPanel;

    /// <param name="adsRemoved">Whether the next offer comes without an advert.</param>
    public SellTruckMenu(bool adsRemoved, string truckName, IListener listener)
        : base(AssetPath, shade: Color.Clear)
    {
        this.listener = listener;
        UI.BackButton.onClickAsync += listener.Back;
        UI.SellButton.Clicked += listener.Sell;
        adPanel = new RewardAdPanel(
            "menu_watch_ad_for",
            "menu_next_offer",
            this,
            willShowAd: !adsRemoved,
            Desktop.IsNetworkReachable,
            UI.AdPanelContainer
        );
        SetText(UI.BackButton, "menu_back");
        SetText(UI.SellButton, "menu_sell");
        Set(UI.OfferText, "popup_got_offer");
        UI.TruckName.Text = truckName;
        SetOfferPrice(0);
        ShowAdsPanel(!adsRemoved);
    }

    public interface IListener
    {
        Task Back();
        Task NextOffer();
        void Sell();
    }

    /// <summary>
    /// Sets the trigger on each call, even if the price is the same as before. The constructor's
    /// call with 0 fills the label until the owner sends a real offer.
    /// </summary>
    public void SetOfferPrice(int price)
    {
        Set(UI.Price, "game_money", price);
        UI.OfferAnimator.SetTrigger(NewOfferTrigger);
    }

    public void ShowAdsPanel(bool visible) => adPanel.SetShowAdsPanel(visible);

    public void SetAdsAvailable(bool available) =>
        SetNextOffer(available, available ? "menu_next_offer" : "menu_retrieving_ad");

    public void SetOffline()
    {
        ShowAdsPanel(false);
        SetNextOffer(enabled: false, "general_unavailable_offline");
    }

    public Task OnDisplayAdClicked() => listener.NextOffer();

    protected override void OnSetActive(bool active)
    {
        // The panel is null until the constructor body has made it, so a call from the base
        // constructor must pass it by.
        if (adPanel != null)
            adPanel.SetActive(active);
    }

    protected override void OnDestroy()
    {
        adPanel.SafeDestroy();
        base.OnDestroy();
    }

    private void SetNextOffer(bool enabled, string key)
    {
        adPanel.DisplayAdButton.FullyEnabled(enabled);
        SetText(adPanel.DisplayAdButton, key);
    }
}
