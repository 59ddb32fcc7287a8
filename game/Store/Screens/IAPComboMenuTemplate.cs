/*
 * Builds the pack menu's screen, and makes one tile for each offer when the menu's constructor
 * calls AddOffer. Build has to fill the UI's fields first, because that constructor uses them at
 * once.
 */
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class IAPComboMenuTemplate() : ScreenTemplate<IAPComboMenuUI>(IAPComboMenu.AssetPath, ScreenKind.Screen)
{
    protected override int Order => ScreenOrder.Overlay - 1;

    /// <summary>
    /// Its purchase callback always returns false, so pressing a tile never closes the sample.
    /// </summary>
    public override IMenu Sample() =>
        new IAPComboMenu(GameIAPListFactory.Create().Cast<IAPData>().Select(pack => (pack, $"{1.99}")), _ =>
            Task.FromResult(false)
        );

    public static UiButton AddOffer(RectPlacement offers, IAPData pack, string price)
    {
        var tile = offers.Tile<ButtonExtended>(pack.IAPcode);
        // Combos share the crate icon, and packs of no listed kind get the star.
        Icon icon = pack switch
        {
            IAPCashData => Icon.Cash,
            IAPCrateData or IAPComboData => Icon.Crate,
            _ => Icon.Star,
        };
        tile.Rect.Heading("", 56f, TextAlign.Center).Along(TextAlign.Top, 80f, 20f, 20f).Says(pack.Info.Key);
        tile.Rect.Icon(icon, 130f, ThemeColors.Cash).At(TextAlign.Top, 0f, 104f, 130f, 130f);
        tile.Rect.Label("", 34f, TextAlign.Center, ThemeColors.Quiet)
            .Along(TextAlign.Bottom, 80f, 96f, 20f)
            .Says(Contents(pack.Info));
        tile.Rect.Heading(price, 64f, TextAlign.Center, ThemeColors.Cash).Along(TextAlign.Bottom, 80f, 16f, 20f);
        return tile.HeldBack();
    }

    protected override void Build(RectPlacement screen, IAPComboMenuUI ui)
    {
        screen.Header("store_title");
        // Four tiles of 420 with three gaps of 32 make the width of 1776, and two rows with one
        // gap make the height of 872.
        ui.offers = screen
            .Grid("Offers", 420f, 420f, columns: 4, spacing: 32f)
            .At(TextAlign.Center, 0f, -60f, 1776f, 872f);
        ui.backButton = screen.Footer().Back();
    }

    /// <summary>
    /// A pack that removes adverts is described by its crates alone, with the same text as a crate
    /// pack. A kind that isn't listed falls through to the subscription text.
    /// </summary>
    private static LanguageKey Contents(IAPInfo pack) =>
        pack switch
        {
            IAPCashInfo cash => new("store_pack_cash", cash.CashQuantity),
            IAPCrateInfo crates => new("store_pack_crates", crates.CrateQuantity),
            IAPComboInfo combo => new("store_pack_combo", combo.CashQuantity, combo.CrateQuantity),
            IAPRemoveAdInfo noAdverts => new("store_pack_crates", noAdverts.CrateQuantity),
            _ => new("store_pack_subscription"),
        };
}
