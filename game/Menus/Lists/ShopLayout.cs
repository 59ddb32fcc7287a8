using System.Globalization;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The layout shared by the screens that offer things on a shelf along the lower edge, below the truck.
/// </summary>
public static class ShopLayout
{
    private const float ShelfHeight = 330f,
        ShelfBottom = 186f;

    /// <summary>Adds the shades, the shelf with its arrows, and the way back.</summary>
    /// <returns>The footer.</returns>
    public static RectPlacement Shelf(this RectPlacement screen, StoreListMenuUI ui)
    {
        ui.Scroll = screen.Shelf();
        ui.ItemGroup = ui.Scroll.content;
        (ui.LeftButton, ui.RightButton) = ui.Scroll.Arrows();
        var footer = screen.Footer();
        ui.BackButton = footer.Back();
        return footer;
    }

    /// <inheritdoc cref="Shelf(RectPlacement,StoreListMenuUI)"/>
    public static RectPlacement Shelf(this RectPlacement screen, HorizontalScrollingMenuUI ui)
    {
        ui.ScrollRect = screen.Shelf();
        ui.ListParent = ui.ScrollRect.content;
        (ui.LeftArrow, ui.RightArrow) = ui.ScrollRect.Arrows();
        return screen.Footer();
    }

    public static ScrollRectSnapTransition Shelf(this RectPlacement screen)
    {
        screen.Shade(TextAlign.Top, 420f);
        screen.Shade(TextAlign.Bottom, 620f);
        return screen.Carousel("Shelf").Along(TextAlign.Bottom, ShelfHeight, ShelfBottom).TakesFocus();
    }

    /// <summary>Adds the card at the left that describes the selected item.</summary>
    public static RectPlacement Details(this RectPlacement screen, float width = 640f) =>
        screen.Box("Details", 8f).At(TextAlign.TopLeft, Theme.Margin, 290f, width, 0f).Fitted();

    /// <summary>Adds a button that acts on the selected item. Of several, the menu shows one at a time.</summary>
    /// <param name="list">
    /// The list on which confirming presses the button too, or null where the entries act themselves.
    /// </param>
    public static ButtonExtended Deed(this RectPlacement screen, string name, ScrollRectSnap? list = null)
    {
        var button = screen
            .Pressable<ButtonExtended>(name, out var look)
            .At(TextAlign.BottomRight, Theme.Margin, 52f, 560f, 116f);
        var text = look.AddContent(button.Rect.Heading(name, 84f, TextAlign.Center).Fill(left: 180f, right: 40f));
        look.KeepLit();
        button
            .Rect.Row("Key")
            .Aligned(TextAlign.Center)
            .Along(TextAlign.Left, 130f, 36f)
            .Prompt(ActionableType.Confirm, EngineLayer.Key.Return)
            .GetComponent<DeviceHint>()!
            .neighbour = text.Rect;
        if (list == null)
            return button;
        var relay = list.SceneObject.GetOrAddComponent<SubmitRelay>();
        relay.buttons = [.. relay.buttons, button];
        return button;
    }

    /// <summary>Builds a tile that shows a model, and fades a little away from the middle of its shelf.</summary>
    /// <returns>The strip below the model.</returns>
    public static RectPlacement ModelTile(this RectPlacement piece, MenuListItemUI ui, float stripHeight)
    {
        piece.Entry(460f, gap: 16f);
        var face = piece.Piece("Face").Fill(16f, 16f, 16f, 16f);
        var pool = face.Shape("Light", Color.Hex(0x8793A6, 0.45f)).Fill(90f, 90f, 70f, stripHeight + 40f); // dark parts stand out against it
        (pool.Radius, pool.Softness) = (80f, 110f);
        ui.DisplayPanel = face.Piece("Stage").Fill(bottom: stripHeight - 12f).Models();
        ui.OverlayAnchor = face.Piece("Overlay").Fill(bottom: stripHeight - 12f);
        var fade = face.SceneObject.AddComponent<FadeTransition>();
        fade.group = face.SceneObject.AddComponent<UiGroup>();
        fade.transparencyValue = 0.8f;
        return face.Piece("Strip").Along(TextAlign.Bottom, stripHeight - 8f, inset: 8f, ends: 26f);
    }

    /// <summary>Adds the green mark in the corner of a tile for what the player has. It is hidden at first.</summary>
    public static SceneObject Tick(this RectPlacement tile)
    {
        var mark = tile.Shape("Tick", ThemeColors.Good).At(TextAlign.TopLeft, 32f, 32f, 56f, 56f).Hidden();
        mark.Radius = 28f;
        mark.Rect.Icon(Icon.Check, 36f, ThemeColors.TextOnAccent);
        return mark.SceneObject;
    }

    /// <summary>Shows a text together with the row or the tag that it stands in.</summary>
    public static void ShowWithParent(this UiText text, bool isShown) =>
        text.Rect.Parent!.SceneObject.SetActive(isShown);

    /// <summary>Makes the button look lit whether it has the focus or not.</summary>
    public static void KeepLit(this UiButton button) => button.GetComponent<ButtonLook>()!.KeepLit();

    /// <summary>Whether there is anything to repair, which is not so where the player would read 0 %.</summary>
    public static bool ShowsWear(float wear) => wear >= 0.005f;

    /// <summary>The name of the wrench icon that stands for this much wear in a text.</summary>
    public static string WrenchFor(float wear) =>
        wear > 0.75f ? "wrench25"
        : wear > 0.25f ? "wrench50"
        : "wrench100";

    public static LanguageKey WearText(float wear) =>
        new("repairs_icon_percent", WrenchFor(wear), (wear * 100f).ToString("N0", CultureInfo.CurrentCulture));
}
