using EngineLayer;
using JUXFramework;

namespace FOZ;

// Snapping lists. Their entries go into the list's content.
public static partial class Theme
{
    /// <summary>
    /// Entries side by side, of which the selected one stands in the middle. Place it with
    /// <see cref="ThemePlacing.Along{T}"/>.
    /// </summary>
    /// <param name="fitsEntries">
    /// Whether the content is as wide as its entries ask for. If not, the menu sets its width, and the entries share
    /// that equally.
    /// </param>
    public static ScrollRectSnapTransition Carousel(
        this RectPlacement parent,
        string name = "Carousel",
        bool fitsEntries = true
    )
    {
        var list = parent.SnappingList<ScrollRectSnapTransition>(name);
        (list.vertical, list.reachesEnds) = (false, true);
        list.content = list
            .viewport.Row("Content", 0f)
            .Along(TextAlign.Left, 0f)
            .Fitted(width: fitsEntries, height: false);
        return list;
    }

    /// <summary>
    /// Rows below each other, with a scrollbar when there are too many. The mouse selects the row that it is over.
    /// </summary>
    public static ScrollRectSnap Rows(this RectPlacement parent, string name = "Rows", float spacing = 12f)
    {
        const float barWidth = 12f,
            margin = 32f; // rows lean and swell beyond their column
        var list = parent.SnappingList<ScrollRectSnap>(name);
        list.horizontal = false;
        list.anchor = ScrollRectSnap.Anchor.Top;
        (list.followsPointer, list.ForceLockOnSmallContent) = (true, true);
        list.viewport.Fill(left: -margin, right: barWidth);
        list.content = list
            .viewport.Column("Content", spacing, new Edges(margin, 8f))
            .Along(TextAlign.Top, 0f)
            .Fitted();

        var bar = list.Rect.Scrollbar<ScrollRectSnapScrollbar>(barWidth);
        bar.snap = list;
        list.verticalScrollbar = bar;
        list.verticalScrollbarVisibility = ScrollRectSelectable.ScrollbarVisibility.AutoHide;
        return list;
    }

    /// <summary>
    /// Two buttons at the ends of a carousel, for the mouse and fingers. The menu says what they do; one that leads
    /// nowhere is dim.
    /// </summary>
    public static (ButtonExtended Left, ButtonExtended Right) Arrows(this ScrollRectSnap list, float inset = 40f)
    {
        var left = Arrow(FOZ.Icon.Left, TextAlign.Left);
        var right = Arrow(FOZ.Icon.Right, TextAlign.Right);
        list.OnItemHighlighted += (_, _, _) => Light();
        list.OnItemFocus += (_, _, _) => Light();
        return (left, right);

        ButtonExtended Arrow(Icon icon, TextAlign side)
        {
            var arrow = list.Rect.IconButton(icon).At(side, inset, 0f, 96f, 150f).PassedBy();
            arrow.repeatable = true;
            arrow.Effect = PressEffect.View;
            return arrow;
        }

        // An arrow that the menu has switched off stays dim.
        void Light()
        {
            left.VisuallyEnabled(left.Enabled && list.CanMoveLeft);
            right.VisuallyEnabled(right.Enabled && list.CanMoveRight);
        }
    }

    /// <summary>Makes the root of a piece an entry of a carousel: a tile that is lit while it is selected.</summary>
    /// <param name="gap">The space kept free around the tile.</param>
    public static ListEntry Entry(this RectPlacement piece, float width, float gap = 20f)
    {
        var entry = piece.Sized(width, 0f, grows: true).SceneObject.AddComponent<ListEntry>();
        piece.TilePlate(entry, gap);
        return entry;
    }

    /// <summary>A dot for each page of a list.</summary>
    public static BubbleSelect Dots(this RectPlacement parent)
    {
        var dots = parent.Piece("Dots").SceneObject.AddComponent<BubbleSelect>();
        Sprite small = ThemeIcons.Of(FOZ.Icon.SmallDot),
            large = ThemeIcons.Of(FOZ.Icon.Dot);
        dots.defaultBubbleStyling = new(small, large, ThemeIcons.Of(FOZ.Icon.Ring), large, ThemeColors.Text);
        (dots.width, dots.height) = (44f, 30f);
        return dots.Rect.Aligned(TextAlign.Center).GetComponent<BubbleSelect>()!;
    }

    /// <summary>A toggle for a row of tabs; the chosen one is underlined.</summary>
    public static ButtonToggle Tab(this RectPlacement row, string name, ButtonToggleGroup? group = null)
    {
        var tab = row.Pressable<ButtonToggle>(name, out var look, hasStripes: false).Sized(1f, 92f, grows: true);
        tab.ToggleGroup = group;
        look.AddContent(tab.Rect.Heading(name, 60f, TextAlign.Center).Fill(left: 24f, right: 24f));
        tab.SceneObject.AddComponent<ChosenMark>().mark = look.AddContent(
            tab.Rect.Shape("Mark", ThemeColors.Accent, Slant).Along(TextAlign.Bottom, 10f)
        );
        return tab;
    }

    private static T SnappingList<T>(this RectPlacement parent, string name)
        where T : ScrollRectSnap, new()
    {
        var list = parent.Piece(name).SceneObject.AddComponent<T>();
        list.SceneObject.AddComponent<ListTicks>();
        list.viewport = list.Rect.Piece("Window");
        list.viewport.SceneObject.AddComponent<UiClip>();
        list.Transition = StateTransition.None;
        list.TargetGraphic = list.viewport.Shape("Catcher", Color.Clear);
        list.TargetGraphic.IsTarget = true; // between the entries, too, the list can be taken and scrolled
        return list;
    }

    private static T Scrollbar<T>(this RectPlacement parent, float width)
        where T : UiScrollbar, new()
    {
        var track = parent.Shape("Bar", ThemeColors.Well).Along(TextAlign.Right, width);
        var handle = track.Rect.Shape("Handle", ThemeColors.Quiet);
        track.Radius = handle.Radius = width * 0.5f;
        track.IsTarget = handle.IsTarget = true;
        var bar = track.SceneObject.AddComponent<T>().PassedBy();
        bar.TargetGraphic = handle;
        bar.Direction = SliderDirection.BottomToTop;
        bar.HandleRect = handle.Rect;
        bar.Tints = new(Color.White, ThemeColors.Accent, ThemeColors.Accent, Color.White.WithAlpha(0.3f));
        return bar;
    }
}
