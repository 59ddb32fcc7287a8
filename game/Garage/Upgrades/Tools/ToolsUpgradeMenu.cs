/*
 * Shows the tools side by side with details of one of them, and passes presses, focus and hover to
 * a listener. It decides nothing about ownership or room: the listener answers OnPreviewTool by
 * calling EnableButtons, SetInfo and SetDiscount, and MarkOwned sets the tick on a single tile.
 * The constructor stores the listener only after the base has run, so the first selection made
 * there reports nothing.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A shelf of tools.</summary>
public class ToolsUpgradeMenu
    : HorizontalScrollingMenu<ToolsUpgradeMenuUI, ToolUpgradeListItemSettings, ToolUpgradeMenuListItem>
{
    public const string AssetPath = "UI/ToolUpgradesMenu";

    private readonly IListener? listener; // none while the base selects its first entry

    public ToolsUpgradeMenu(
        ToolUpgradeListItemSettings[] items,
        Placement? probeAnchor,
        float repairDiscount,
        IListener listener
    )
        : base(AssetPath, items, probeAnchor)
    {
        this.listener = listener;
        SetText(UI.backButton, "menu_back");
        SetText(UI.buyButton, "menu_buy");
        SetText(UI.upgradeButton, "menu_upgrade");
        Set(UI.owned, "upgrades_owned");
        UI.backButton.onClickAsync += listener.Back;
        UI.upgradeButton.Clicked += listener.UpgradeGarage;
        UI.buyButton.Clicked += () =>
        {
            if (UI.ScrollRect.IsFocused)
                listener.Buy(settings[UI.ScrollRect.SelectedIndex].Tool); // else the price is still another tool's
        };
        // Shows the total from the start; the share of the tool stays at zero until a preview sets
        // it.
        SetDiscount(0f, repairDiscount);
    }

    /// <summary>Shows or hides the buttons.</summary>
    public void EnableButtons(bool buyEnabled, bool upgradeEnabled)
    {
        UI.buyButton.SceneObject.SetActive(buyEnabled);
        UI.upgradeButton.SceneObject.SetActive(upgradeEnabled);
        // The obstacle text explains why a larger garage is needed, so it comes and goes with the
        // upgrade button.
        UI.obstacle.SceneObject.SetActive(upgradeEnabled);
    }

    public void SetInfo(string displayKey, bool owned, int price)
    {
        Set(UI.itemName, displayKey);
        Set(UI.price, "game_money", price);
        // Badge and price exclude each other: an owned tool shows no price, though its text is
        // still set.
        UI.owned.ShowWithParent(owned);
        UI.price.ShowWithParent(!owned);
    }

    /// <summary>Shares of the price of a repair: what the selected tool saves, and what all owned ones do.</summary>
    public void SetDiscount(float toolDiscount, float totalDiscount)
    {
        // Both discounts come in as fractions and are shown as percentages, so 0.1 becomes 10.
        Set(UI.toolDiscount, "number_percentage", toolDiscount * 100f);
        Set(
            UI.repairDiscount,
            "repairs_discount_percentage_total",
            new LanguageKey("number_percentage", totalDiscount * 100f)
        );
        // Without any discount the whole line is hidden, rather than showing a total of zero.
        UI.repairDiscount.SceneObject.SetActive(totalDiscount > 0f);
    }

    /// <summary>
    /// The index is the tool's place in the items given to the constructor.
    /// </summary>
    public void MarkOwned(int index, bool isOwned) => listItems[index].MarkOwned(isOwned);

    protected override ToolUpgradeMenuListItem GetListItem(
        ToolUpgradeListItemSettings settings,
        Placement? probeAnchor
    ) => new(settings, probeAnchor);

    protected override void OnItemFocus(RectPlacement rect, int index, int previousIndex)
    {
        base.OnItemFocus(rect, index, previousIndex);
        listener?.OnPreviewTool(settings[index].Tool, focus: true);
    }

    /// <summary>
    /// Hover previews a tool without the base's focus handling, and says so with focus: false, so
    /// that the listener can tell it from a selection.
    /// </summary>
    protected override void OnItemHover(RectPlacement rect, int index, int previousIndex) =>
        listener?.OnPreviewTool(settings[index].Tool, focus: false);

    public interface IListener
    {
        Task Back();

        void Buy(ToolUpgradeData tool);

        /// <param name="focus">Whether the list has come to rest on it.</param>
        void OnPreviewTool(ToolUpgradeData upgrade, bool focus);

        void UpgradeGarage();
    }
}
