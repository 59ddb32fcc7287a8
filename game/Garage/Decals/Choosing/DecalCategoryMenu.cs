/*
 * Shows the decal folders as labels in two rows and passes what the player does to its listener.
 * The labels are made in the order of the categories array, so the index of a pressed label is
 * also that of its folder. The grid, focus and growing of labels come from DecalGridMenu.
 */
using System.Linq;
using EngineLayer;

namespace FOZ;

public class DecalCategoryMenu : DecalGridMenu, DecalCategoryLabel.IListener
{
    private readonly IListener listener;
    private readonly DecalListItemSettings[] categories;

    /// <param name="openIndex">The column to open at.</param>
    public DecalCategoryMenu(DecalListItemSettings[] categories, int openIndex, IListener listener)
        : base(rows: 2)
    {
        this.categories = categories;
        this.listener = listener;
        UI.backButton.Clicked += listener.Back;
        UI.scroll.OnItemFocus += Preview;
        UI.scroll.OnItemHighlighted += Preview; // a list that needn't scroll never raises OnItemFocus again
        UI.scroll.OnTransitionValueChanged += listener.TransitionValueChanged;
        Fill([.. categories.Select(category => new DecalCategoryLabel(this, category))], openIndex, row: 0);
    }

    /// <summary>
    /// Invariant lower case keeps the key independent of the system language: "Icons" gives
    /// "decals_icons", where Turkish rules would give a dotless i.
    /// </summary>
    public static string NameKeyOf(string folder) => "decals_" + folder.ToLowerInvariant();

    /// <summary>
    /// Each entry carries its folder as payload, which Select and Preview rely on when they read it
    /// back.
    /// </summary>
    public static DecalListItemSettings[] AllFolders() =>
        [
            .. Info.ByType<DecalCategoryInfo>()
                .Select(static folder => new DecalListItemSettings(
                    new DecalData(folder.DisplayedDecal()),
                    NameKeyOf(folder.Name),
                    DisplayState.None,
                    null,
                    folder
                )),
        ];

    public void Select(SceneObject button)
    {
        // IndexOf gives -1 for an object that isn't a label, and the press is then ignored.
        if (IndexOf(button) is >= 0 and var index)
            listener.Select(categories[index].GetPayload<DecalCategoryInfo>()!, index);
    }

    private void Preview(RectPlacement item, int column, int previousColumn) =>
        listener.PreviewItem(categories[column].GetPayload<DecalCategoryInfo>()!, column);

    public interface IListener
    {
        void Back();
        void Select(DecalCategoryInfo category, int index);
        void Edit();

        /// <param name="index">The index of the column that has the focus.</param>
        void PreviewItem(DecalCategoryInfo category, int index);

        void TransitionValueChanged(float value);
    }
}
