/*
 * Fills in both the owned text and the price of one decal, then shows one of the two, so that
 * SetOwned and SetPrice need only switch between them.
 */
using EngineLayer;

namespace FOZ;

/// <summary>A decal with its price, or marked as owned.</summary>
public class DecalLabel : DecalTile
{
    public DecalLabel(IListener listener, DecalLabelItem item)
        : base(item.decal.Info, listener.Select)
    {
        Set(UI.ownedText, "upgrades_owned");
        UI.ownedText.Color = ThemeColors.Good;
        Set(UI.priceText, "game_money", item.decal.Price);
        // A decal that the truck wears counts as owned, even when the profile does not list it.
        if (item.equipped || item.owned)
            SetOwned();
        else
            SetPrice();
    }

    public void SetOwned() => ShowPrice(false);

    public void SetPrice() => ShowPrice(true);

    public interface IListener
    {
        void Select(SceneObject button);
    }
}
