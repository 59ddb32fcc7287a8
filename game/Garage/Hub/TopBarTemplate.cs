/*
 * Builds the row of icons beside the wallet at the top right. Named makes each one, with a label
 * that is transparent until the icon has the focus. The crates icon also gets a badge for its
 * count, and the whole bar a state animator that answers to the Visible flag set by
 * TopBarIconMenu.HideIcons.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class TopBarTemplate() : ScreenTemplate<TopBarIconMenuUI>(TopBarIconMenu.AssetPath)
{
    /// <summary>
    /// The icons take their height from the wallet, so the two stay level if it changes.
    /// </summary>
    private const float Gap = 16f,
        Size = WalletTemplate.Height;

    protected override int Order => ScreenOrder.Overlay;

    public override IMenu Sample() => new TopBarIconMenu(2, Nobody<TopBarIconMenu.IListener>());

    protected override void Build(RectPlacement screen, TopBarIconMenuUI ui)
    {
        // The distance from the right edge skips the margin, the wallet and two gaps, which leaves
        // 32 between the wallet and the last icon.
        var row = screen
            .Row("Icons", Gap)
            .Aligned(TextAlign.Right)
            .At(TextAlign.TopRight, Theme.Margin + WalletTemplate.Width + 2f * Gap, WalletTemplate.Top, 900f, Size);
        ui.MysteryBox = Named(row, Icon.Crate, "Crates", "menu_crates");
        ui.Leaderboards = Named(row, Icon.Trophy, "Leaderboards", "menu_leaderboards");
        ui.Achievements = Named(row, Icon.Star, "Achievements", "menu_achievements");
        ui.Options = Named(row, Icon.Gear, "Options", "menu_options");
        ui.MoreCash = Named(row, Icon.Plus, "More cash", "menu_more_cash");
        ui.MoreCashIcon = ui.MoreCash.GetComponentInChildren<UiImage>(includeInactive: true)!;

        ui.AvailableBoxes = ui.MysteryBox.Rect.Badge(ThemeColors.Cash, 34f);
        // The badge's text lies inside a plate, and the plate is what gets stored: switching it
        // off hides the number with it. The negative offsets push it out over the icon's corner.
        ui.MysteryBoxNotificationArea = ((RectPlacement)ui.AvailableBoxes.Placement.Parent!).At(
            TextAlign.TopRight,
            -14f,
            -18f,
            48f,
            46f
        );
        // The bar is visible from the start, unlike the truck card.
        ui.SceneObject.AddComponent<StateAnimator>().Plan = ThemeMotions.Visible(new Vector2(0f, 80f), atFirst: true);
    }

    /// <summary>An icon that says above itself what it stands for while it has the focus.</summary>
    private static ButtonExtended Named(RectPlacement row, Icon icon, string name, string key)
    {
        var button = row.IconButton<TopBarButton>(icon, Size);
        button.Name = name;
        UiText label = button.Rect.Badge(ThemeColors.PanelSolid).Says(key);
        // The plate behind the label has to appear and vanish with it, so it is fetched here and
        // given the same treatment.
        var tag = ((RectPlacement)label.Placement.Parent!)
            .At(TextAlign.Top, 10f, -62f, 200f, 48f)
            .GetComponent<UiShape>()!;
        ShowUnderFocus(label, ThemeColors.Text);
        ShowUnderFocus(tag, ThemeColors.PanelSolid);
        return button;

        // The first and last of the four state colours are transparent, so the piece is seen only
        // in the two between.
        void ShowUnderFocus(Graphic piece, Color color) =>
            button.GetComponent<ButtonLook>()!.Add(piece, color.WithAlpha(0f), color, color, color.WithAlpha(0f));
    }
}
