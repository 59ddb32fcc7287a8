/*
 * Lists decals on a scrolling shelf and passes the player's actions to the listener. The button
 * events carry no index, so the listener has to remember the one that it last got through
 * OnScroll. Both scroll events lead to Tell, which drops repeats.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A shelf of the truck's decals, the lowest at the left.</summary>
public class DecalLayerMenu : DecalMenu<DecalLayerUI>
{
    public const string AssetPath = "UI/DecalLayerMenu";

    private readonly IDecalLayerListener listener;
    /// <summary>
    /// The index that the listener was last told. No item has -1, so the first report gets through
    /// even for item 0.
    /// </summary>
    private int toldIndex = -1;

    public DecalLayerMenu(DecalListItemSettings[] removals, IDecalLayerListener listener)
        : base(AssetPath, listener)
    {
        this.listener = listener;
        UI.backButton.onClickAsync += listener.Back;
        UI.removeButton.Clicked += listener.Remove;
        UI.removeAllButton.Clicked += listener.RemoveAll;
        UI.editButton.Clicked += listener.Edit;
        UI.leftButton.Clicked += () => UI.scroll.MoveLeft();
        UI.rightButton.Clicked += () => UI.scroll.MoveRight();
        UI.scroll.OnItemFocus += Tell;
        UI.scroll.OnItemHighlighted += Tell; // a quick player removes before the list has come to rest

        SetText(UI.backButton, "menu_back");
        SetText(UI.removeButton, "menu_remove_decal");
        SetText(UI.removeAllButton, "menu_removeall");
        SetText(UI.editButton, "menu_edit");
        // Items are added in the order of the array, so that a scroll index is also an index into
        // the decals.
        foreach (DecalListItemSettings item in removals)
            new DecalMenuListItem(item).rectTransform.AffixTo(UI.itemGroup);
    }

    public void SetScrollPosition(int index, bool immediate) => UI.scroll.MoveTo(index, immediate);

    public void EnableRemoveButton(bool enabled) => UI.removeButton.FullyEnabled(enabled);

    private void Tell(RectPlacement item, int index, int previousIndex)
    {
        // Focus and highlight can report the same item. A destroyed menu must stay silent, or it
        // would select an old index after its successor was made.
        if (index == toldIndex || IsDestroyed)
            return;
        toldIndex = index;
        // Indexes start at 0 but the text at 1: index 2 of 5 items shows 3 and 5.
        Set(UI.layer, "decal_layer", index + 1, UI.itemGroup.Children.Count);
        listener.OnScroll(index);
    }

    public interface IDecalLayerListener : IListener
    {
        Task Back();
        void Remove();
        void RemoveAll();
        void OnScroll(int index);
        void Edit();
    }
}
