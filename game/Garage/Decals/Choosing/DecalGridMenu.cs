/*
 * Arranges decal labels in a grid and keeps three things together: the scroll position, the
 * controller selection and the select icon. A derived menu calls Fill once its labels exist, and
 * must do so before it is made active. Activation then grows the labels and enables the buttons.
 * Labels, panels and buttons share one index, which runs down each column before the next.
 */
using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Base of the two screens of labels in columns. The labels grow into place, and can only be pressed after that.
/// </summary>
public abstract class DecalGridMenu : GameMenu<DecalSelectUI>
{
    public const string AssetPath = "UI/DecalSelectMenu";

    private const float PANEL_SCALE_TIME = 0.25f;
    private static readonly Vector2 cell = new(350f, 280f);

    private RectPlacement[] displayPanels = [];
    private UiButton[] buttons = [];

    protected DecalGridMenu(int rows)
        : base(AssetPath)
    {
        this.rows = rows;
        SetText(UI.backButton, "menu_back");
        UI.leftButton.Clicked += () => UI.scroll.MoveLeft();
        UI.rightButton.Clicked += () => UI.scroll.MoveRight();
    }

    protected int rows { get; }

    /// <summary>
    /// Covers the back button and the labels; the arrow buttons are left alone.
    /// </summary>
    public void EnableNavigation(bool enabled)
    {
        UI.backButton.FullyEnabled(enabled);
        foreach (UiButton button in buttons)
            button.Enabled = enabled;
    }

    /// <summary>Fills the grid with labels, column by column.</summary>
    /// <param name="row">The row of the label that has the focus at first, in the opening column.</param>
    /// <returns>The index of that label.</returns>
    protected int Fill(DecalTile[] labels, int openingColumn, int row)
    {
        displayPanels = Array.ConvertAll(labels, static label => label.rectTransform);
        buttons = Array.ConvertAll<DecalTile, UiButton>(labels, static label => label.Button);
        UI.itemBackground.SetSizeAlong(1, cell.Y * rows);
        // With 2 rows, 5 labels make the columns 0-1, 2-3 and 4, so the last one may be shorter.
        foreach (RectPlacement[] panels in displayPanels.Chunk(rows))
        {
            RectPlacement column = UI
                .itemGroup.Grid("Column", cell.X, cell.Y, columns: 1, spacing: 0f)
                .Sized(cell.X, 0f);
            foreach (RectPlacement panel in panels)
            {
                panel.AffixTo(column);
                panel.LocalScale = Vector3.Zero;
            }
        }

        // The layout must be up to date before the width of the viewport is read.
        canvas!.LayoutNow();
        int columns = UI.itemGroup.Children.Count;
        // Three columns take 3 * 350 = 1050. In a viewport of 1600 that leaves 550, or 275 on each
        // side; a negative result means that the list has to scroll.
        float spare = UI.scroll.viewport.Rect.Width - columns * cell.X;
        bool scrolls = spare < 0f;
        if (!scrolls)
        {
            UI.itemGroup.GetComponent<LayoutRow>()!.Padding = new Edges(spare / 2f, 0f);
            UI.scroll.CenterAndLock();
        }

        UI.leftButton.SceneObject.SetActive(scrolls);
        UI.rightButton.SceneObject.SetActive(scrolls);
        UI.scroll.MoveTo(openingColumn, immediate: true);

        // The index is column * rows + row, limited to the last label: column 2, row 1 would be 5,
        // but with 5 labels it becomes 4. At least one label is needed, since buttons[first] is
        // read next.
        int first = Math.Min(UI.scroll.SelectedIndex * rows + row, buttons.Length - 1);
        UI.controllerGroup.SetMembers(buttons, buttons[first], rows);
        UI.controllerGroup.OnSelectionChanged += Follow;
        // Scrolling moves the controller selection, as Follow does the reverse.
        UI.scroll.OnItemHighlighted += (_, column, _) => UI.controllerGroup.SetNewColumnIndex(column);
        // Stays off until GrowLabels has finished.
        EnableNavigation(false);
        return first;
    }

    /// <returns>-1 when it is none of the labels.</returns>
    protected int IndexOf(SceneObject label) => Array.FindIndex(displayPanels, panel => panel.SceneObject == label);

    /// <summary>
    /// Raises the click without asking whether the button is enabled. The index must be valid, so a
    /// -1 from IndexOf has to be sorted out first.
    /// </summary>
    protected void Press(int index) => buttons[index].Clicked?.Invoke();

    protected override void OnSetActive(bool active)
    {
        // Before Fill there is nothing to grow.
        if (active && displayPanels.Length > 0)
            UI.StartRoutine(GrowLabels());
    }

    private IEnumerator GrowLabels()
    {
        foreach (RectPlacement panel in displayPanels)
            panel.scaleTo(PANEL_SCALE_TIME, 1f, Ease.CubicOut);
        // Waits as long as the labels take to grow, so that none can be pressed while still small.
        yield return Wait.RealSeconds(PANEL_SCALE_TIME);
        EnableNavigation(true);
        MoveSelectIcon(UI.controllerGroup.Current);
    }

    private void Follow(UiButton label)
    {
        MoveSelectIcon(label);
        // Whole division turns an index into its column: with 2 rows, label 5 is in column 2. The
        // check below avoids a needless move when the scroll is already there, as after a change
        // that began with scrolling.
        int column = Array.IndexOf(buttons, label) / rows;
        if (column != UI.scroll.SelectedIndex)
            UI.scroll.MoveTo(column, immediate: false);
    }

    private void MoveSelectIcon(UiButton label)
    {
        // One icon serves the whole grid and is attached to whichever label has the focus.
        RectPlacement icon = UI.selectIcon.SceneObject.Rect!;
        icon.AffixTo(label.Rect);
        icon.At(TextAlign.TopRight, 22f, 22f, 60f, 60f).SceneObject.SetActive(true);
    }
}
