/*
 * Shows garages side by side and passes what the player does to a listener: resting on or hovering
 * over a garage, asking to buy it, going back. Focus and hover both end in FocusUpgrade, with the
 * settings at that index. The menu never calls SetState itself, so its owner has to do so for the
 * details to match the garage in focus.
 */
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ;

/// <summary>A shelf of garages.</summary>
public class GarageUpgradeMenu : HorizontalScrollingMenu<GarageUpgradeMenuUI, GarageListItemSettings, GarageListItem>
{
    public const string AssetPath = "UI/GarageUpgradeMenu";

    private readonly IListener? listener; // none while the base selects its first entry

    public GarageUpgradeMenu(GarageListItemSettings[] settings, Placement? probeAnchor, IListener listener)
        : base(AssetPath, settings, probeAnchor)
    {
        this.listener = listener;
        SetText(UI.back, "menu_back");
        SetText(UI.select, "menu_upgrade");
        Set(UI.ownedText, "upgrades_owned");
        UI.back.onClickAsync += listener.Back;
        UI.select.Clicked += () =>
        {
            if (UI.ScrollRect.IsFocused)
                listener.SelectUpgrade(this.settings[UI.ScrollRect.SelectedIndex]); // else the price is still another garage's
        };
        // Until the first SetState there is no garage to describe, so neither a buy button, an
        // owned badge nor a price may show.
        UI.select.SceneObject.SetActive(false);
        UI.ownedText.ShowWithParent(false);
        UI.priceText.ShowWithParent(false);
    }

    public void SetState(GarageListItemSettings settings)
    {
        Set(UI.nameText, settings.DisplayNameKey);
        // The payload has to be a GarageData; the "!" checks nothing at run time.
        Set(UI.bays, "number", settings.GetPayload<GarageData>()!.Info.AvailableSpaces);
        Set(UI.priceText, "game_money", settings.price);
        UI.priceText.ShowWithParent(!settings.IsOwned);
        UI.ownedText.ShowWithParent(settings.IsOwned);
        UI.obstacle.SceneObject.SetActive(settings.IsLocked);
        // Only a garage that is neither owned nor locked gets the button. A locked one that isn't
        // owned still shows its price, next to the obstacle text.
        UI.select.SceneObject.SetActive(!settings.IsOwned && !settings.IsLocked);
    }

    protected override GarageListItem GetListItem(GarageListItemSettings settings, Placement? probeAnchor) =>
        new(settings);

    protected override void OnItemFocus(RectPlacement rect, int index, int previousIndex)
    {
        base.OnItemFocus(rect, index, previousIndex);
        listener?.FocusUpgrade(settings[index]);
    }

    protected override void OnItemHover(RectPlacement rect, int index, int previousIndex) =>
        listener?.FocusUpgrade(settings[index]);

    public interface IListener
    {
        Task Back();

        void FocusUpgrade(GarageListItemSettings settings);

        void SelectUpgrade(GarageListItemSettings settings);
    }
}
