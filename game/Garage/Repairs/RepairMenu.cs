/*
 * Fills the repair screen from a RepairManager and passes the player's choices on to a listener,
 * which does the actual work. The constructor shows the price, the gain in power and the wear, and
 * sets up the panel for a repair paid for by an advert. SetGarageUpgrades adds the tools and their
 * discount afterwards. The Enable methods and SetAdsAvailable control what can be pressed, and the
 * Ping methods return markers that point at parts of the screen.
 */
using System;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows what a repair costs and brings. It always covers all the parts at once.</summary>
public class RepairMenu : GameMenu<RepairMenuUI>, RewardAdPanel.IListener
{
    public const string AssetPath = "UI/RepairsMenu";

    /// <summary>
    /// The colour scale for tools starts at this number, not at zero.
    /// </summary>
    private const int ToolsOfFirstGarage = 5;

    private readonly IListener listener;
    private readonly RepairManager repairUtility;
    private readonly RewardAdPanel adPanel;

    /// <param name="truckName">Not shown, nor are the two parameters after it.</param>
    public RepairMenu(
        RepairManager repairUtility,
        string truckName,
        string playerName,
        bool isTutorial,
        IListener listener
    )
        : base(AssetPath)
    {
        this.repairUtility = repairUtility;
        this.listener = listener;
        UI.cancelButton.onClickAsync += listener.Cancel;
        UI.repairButton.onClickAsync += listener.Repair;
        // Zeros in red stand here until SetGarageUpgrades replaces them.
        Set(UI.toolText, "repairs_tools_discount", new Color(1f, 0f, 0f).ToHexRGBA(), 0, 0, 0);
        Set(UI.totalCost, "repairs_amount", repairUtility.TotalDiscountedRepairCost);

        var (worn, repaired) = repairUtility.GetPower();
        Set(UI.horsePowerChange, "game_comparison", "upArrow", repaired.GetDeltaValueKey(worn), repaired.UnitKey());
        // The text is filled in either way, but it is hidden with its parent unless the repaired
        // truck compares as stronger than the worn one.
        UI.horsePowerChange.ShowWithParent(repaired.CompareShown(worn) == Comparison.Larger);

        // A share from 0 to 1 that counts against the condition: a wear of 0.3 fills the bar to
        // 0.7, with the preview at 1 for the state after the repair.
        float wear = repairUtility.GetWearPercentage();
        Set(UI.repairPrecentage, ShopLayout.WearText(wear));
        UI.repairPrecentage.Color = UI.wearGradient.Evaluate(wear);
        (UI.condition.Value, UI.condition.Preview) = (1f - wear, 1f);

        adPanel = new RewardAdPanel(
            "menu_watch_ad_for",
            "repairs_free_full_repair",
            this,
            willShowAd: true,
            Desktop.IsNetworkReachable,
            UI.adPanelContainer
        );
        SetText(UI.cancelButton, "menu_cancel");
        SetText(UI.repairButton, "menu_repair");
    }

    public void SetGarageUpgrades(int ownedupgrades, int totalUpgrades)
    {
        if (ownedupgrades == 0)
        {
            Set(UI.toolText, "workshop_tools"); // says what a tool would do, because a discount of 0 % would tell the player nothing
            return;
        }
        // Places the owned tools on the gradient. With 8 of 17 tools this is (8 - 5) / (17 - 5) =
        // 0.25. The lower limit of 1 prevents a division by zero when there are only 5 tools in
        // all.
        float progress = (ownedupgrades - ToolsOfFirstGarage) / MathF.Max(1f, totalUpgrades - ToolsOfFirstGarage);
        // The discount is a fraction and is shown as a percentage with one decimal at most, so
        // 0.125 becomes 12.5 with the player's own decimal sign.
        Set(
            UI.toolText,
            "repairs_tools_discount",
            UI.toolGradient.Evaluate(progress).ToHexRGBA(),
            (100f * repairUtility.Discount).ToString("0.#", CultureInfo.CurrentCulture),
            ownedupgrades,
            totalUpgrades
        );
    }

    /// <summary>
    /// For a bill that the player hasn't asked for: a click on the place where "Next" was, however slow, must not pay
    /// it unseen.
    /// </summary>
    public void BeginAtCancel()
    {
        UI.cancelButton.TakesFocus();
        // Gives the button its place relative to the bill instead of keeping it where it was on
        // the screen, which is what moves it out from under the pointer.
        UI.repairButton.Placement.SetParent(UI.bill, keepWorldPlacement: false);
        UI.repairButton.Sized(0f, 132f);
    }

    public void EnableCancel(bool enabled) => UI.cancelButton.FullyEnabled(enabled);

    /// <summary>
    /// Switches both ways to repair, paid and by advert. SetAdsAvailable sets the same advert
    /// button, so whichever is called last decides whether it can be pressed.
    /// </summary>
    public void EnableRepairs(bool enabled)
    {
        adPanel.DisplayAdButton.FullyEnabled(enabled);
        UI.repairButton.FullyEnabled(enabled);
    }

    /// <summary>
    /// Shows or hides the whole advert panel, whereas the two methods around it only switch its
    /// button.
    /// </summary>
    public void EnableAdRepair(bool enabled) => UI.adPanelContainer.SceneObject.SetActive(enabled);

    /// <summary>Offers the advert or not. Offline, the panel goes on saying so.</summary>
    public void SetAdsAvailable(bool available)
    {
        if (!Desktop.IsNetworkReachable)
            return;
        adPanel.DisplayAdButton.FullyEnabled(available);
        adPanel.Localizer.Set(
            adPanel.DisplayAdButton.Caption(),
            available ? "repairs_free_full_repair" : "menu_retrieving_ad"
        );
    }

    /// <summary>
    /// Called by the advert panel, which got this menu as its listener; the task is the listener's
    /// own, so whoever awaits it waits for the whole AdRepair.
    /// </summary>
    public Task OnDisplayAdClicked()
    {
        EngineLog.Warning($"Display ad clicked frame {Clock.FrameCount}");
        return listener.AdRepair();
    }

    public SceneObject PingRepairs()
    {
        UI.repairButton.SetNavigationMode(NavigationMode.Automatic);
        return UI.repairButton.CreateButtonPing();
    }

    public SceneObject PingDiscount() => Ping(UI.toolText.Rect);

    /// <summary>Frames the total with its coin, between the lines above and below.</summary>
    public SceneObject PingTotal() =>
        UI
            .totalCost.Placement.Parent!.CreateBoxPingAtLocation(1f, 1.04f, 7f, new Edges(20f, 0f))
            .Rect!.Loose()
            .SceneObject;

    public SceneObject PingAds() => Ping(UI.adPanelContainer);

    /// <summary>
    /// The advert panel is a separate object that has to be told when the menu is shown or hidden.
    /// </summary>
    protected override void OnSetActive(bool active) => adPanel.SetActive(active);

    protected override void OnDestroy()
    {
        // The panel lies in a container of this menu, so it goes before the base class cleans up.
        adPanel.Destroy();
        base.OnDestroy();
    }

    private static SceneObject Ping(RectPlacement rect) => rect.CreateBoxPingAtLocation(1f, 1.06f, 7f, new Edges(14f));

    public interface IListener
    {
        Task Cancel();

        Task Repair();

        Task AdRepair();
    }
}
