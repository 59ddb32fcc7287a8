/*
 * Shows a row of entries for an array of settings and moves through it by arrows and scrolling.
 * Update hands the settings to ListEntries, which calls GetListItem only for those without an
 * entry, then selects the index it gets back and calls OnPostUpdate. When the focus moves,
 * OnItemFocus redraws the arrows. The two allow flags govern both what an arrow click does and how
 * the arrow looks.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A carousel that makes its entries from their settings. Its hooks first run before a derived constructor's body.
/// </summary>
public abstract class HorizontalScrollingMenu<TMenuUI, TSettings, TListComponent> : GameMenu<TMenuUI>
    where TMenuUI : HorizontalScrollingMenuUI
    where TSettings : ListItemSettings
    where TListComponent : class, IMenuComponent<TSettings>
{
    private readonly ListEntries<TSettings, TListComponent> entries;
    private readonly float arrowDefaultAlpha;
    private bool allowLeft = true,
        allowRight = true;

    /// <summary>
    /// The base gets no VisibleByDefault: OnSetActive goes through entries, which is still null
    /// while the base constructor runs.
    /// </summary>
    protected HorizontalScrollingMenu(string resourcePath, TSettings[] settings, Placement? probeAnchor)
        : base(resourcePath)
    {
        entries = new(UI.ScrollRect, UI.ListParent);
        // Taken before UpdateArrows first changes the arrows, so that an enabled arrow returns to
        // its designed alpha.
        arrowDefaultAlpha = UI.LeftArrow.TargetGraphic!.Alpha;
        UI.LeftArrow.Clicked += () => Navigate(left: true);
        UI.RightArrow.Clicked += () => Navigate(left: false);
        UI.ScrollRect.OnItemFocus += OnItemFocus;
        UI.ScrollRect.OnItemHover += OnItemHover;
        UI.ScrollRect.OnItemHighlighted += OnItemHighlighted;
        // Comes last, because it needs entries and arrowDefaultAlpha, and the events should be
        // connected before the first selection.
        Update(settings, probeAnchor);
    }

    protected TSettings[] settings => entries.Settings;

    protected TListComponent[] listItems => entries.Items;

    /// <summary>Shows new settings. Entries whose settings are still there are kept, and so is the selection.</summary>
    public void Update(TSettings[] settings, Placement? probeAnchor)
    {
        TrySelectIndex(entries.Show(settings, setting => GetListItem(setting, probeAnchor)));
        OnPostUpdate();
    }

    public void TrySelectIndex(int index) => UI.ScrollRect.MoveTo(index, immediate: true);

    /// <summary>
    /// Limits only the player. TrySelectIndex still moves the list.
    /// </summary>
    public void AllowNavigation(bool leftArrow, bool rightArrow, bool scroll)
    {
        (allowLeft, allowRight) = (leftArrow, rightArrow);
        UpdateArrows(UI.ScrollRect.SelectedIndex);
        UI.ScrollRect.ScrollEnabled = scroll;
    }

    protected abstract TListComponent GetListItem(TSettings settings, Placement? probeAnchor);

    /// <summary>
    /// An override has to call this, or the arrows keep the state of the previous entry.
    /// </summary>
    protected virtual void OnItemFocus(RectPlacement rect, int index, int previousIndex) => UpdateArrows(index);

    protected virtual void OnItemHover(RectPlacement rect, int index, int previousIndex) { }

    protected virtual void OnItemHighlighted(RectPlacement rect, int index, int previousIndex) { }

    protected virtual void OnPostUpdate() { }

    protected override void OnSetActive(bool active)
    {
        foreach (var item in listItems)
            item.SetActive(active);
    }

    protected override void OnDestroy()
    {
        UI.ScrollRect.ClearAllDeselectedEvents();
        UI.ScrollRect.ClearAllFocusEvents();
        UI.ScrollRect.ClearAllSelectedEvents();
        base.OnDestroy();
    }

    private void Navigate(bool left)
    {
        if (left && allowLeft)
            UI.ScrollRect.MoveLeft();
        else if (!left && allowRight)
            UI.ScrollRect.MoveRight();
    }

    private void UpdateArrows(int index)
    {
        var list = UI.ScrollRect;
        // Without constraints the ends are the first and the last active child. With five, the
        // left arrow is off at 0 and the right one at 4. An empty list gives an upper end of -1,
        // so at index 0 both are off.
        var (lower, upper) = list.Constrained
            ? (list.LowerConstraintLimit, list.UpperConstraintLimit)
            : (0, list.content.GetActiveChildCount() - 1);
        UI.LeftArrow.VisuallyEnabled(allowLeft && lower < index, arrowDefaultAlpha);
        UI.RightArrow.VisuallyEnabled(allowRight && index < upper, arrowDefaultAlpha);
    }
}
