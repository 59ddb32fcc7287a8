/*
 * Shows a scrolling row of categories and reports to its listener what the player looks at and
 * chooses. The constructor makes one tile per settings entry in array order, so a scroll index is
 * also an index into categories. Highlighting a tile changes only the title and note, while focus
 * also sends a preview to the listener. The select button and the tiles share Select, which checks
 * whether the entry may be chosen.
 */
using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A shelf of kinds of parts, each shown by a model.</summary>
public class CategoryMenu : StoreListMenu<CategoryUI>
{
    public const string AssetPath = "UI/CategoryMenu";

    private readonly ListItemSettings[] categories;
    private readonly IListener listener;

    public CategoryMenu(ListItemSettings[] categories, Placement? probeAnchor, IListener listener)
        : base(AssetPath)
    {
        this.categories = categories;
        this.listener = listener;
        SetText(UI.BackButton, "menu_back");
        SetText(UI.selectButton, "menu_select");
        UI.selectButton.Clicked += Select;
        WireArrows();
        UI.Scroll.OnItemHighlighted += (_, index, _) => Name(categories[index]);
        // Previews the scroll's own selected index and ignores the one in the event.
        UI.Scroll.OnItemFocus += (_, _, _) => Preview(UI.Scroll.SelectedIndex);
        foreach (var settings in categories)
        {
            // Checked before the cast to ListItemResourceSettings below, so a wrong kind fails
            // with a clear message.
            if (settings is not (CategoryListItemSettings or CategoryListItemTruckSettings))
            {
                // The screen already exists by now, so it has to go before the constructor fails,
                // as the caller gets no menu to destroy.
                Destroy();
                throw new InvalidOperationException(
                    $"Attempted to pass in a setting of type {settings.GetType().Name} to the category menu, but it is not supported"
                );
            }

            var item = new CategoryMenuListItem((ListItemResourceSettings)settings, probeAnchor);
            item.rectTransform.AffixTo(UI.ItemGroup);
            // The press passes no index, because Select works from the scroll's selected one.
            item.Button.Clicked += Select;
        }
    }

    public override Task Back() => listener.Back();

    public void EnableBack(bool enabled) => UI.BackButton.FullyEnabled(enabled);

    public void EnableSelect(bool enabled) => UI.selectButton.FullyEnabled(enabled);

    public void EnableArrows(bool enabled)
    {
        UI.LeftButton.FullyEnabled(enabled);
        UI.RightButton.FullyEnabled(enabled);
    }

    public void HighlightSelect() => UI.selectButton.KeepLit();

    /// <summary>
    /// Keeps the button lit and lets keys or a gamepad reach it.
    /// </summary>
    public void HighlightBack()
    {
        UI.BackButton.KeepLit();
        UI.BackButton.TakesFocus().SetNavigationMode(NavigationMode.Automatic);
    }

    public SceneObject PingSelect() => UI.selectButton.CreateButtonPing();

    public SceneObject PingBack() => UI.BackButton.CreateButtonPing();

    // A quick player may choose before the list has come to rest, and only then is it known whether the entry can be
    // chosen.
    private void Select()
    {
        int index = UI.Scroll.SelectedIndex;
        if (!UI.Scroll.IsFocused)
            SetScrollPosition(index, immediate: true);
        // The button's state governs tile presses too, so EnableSelect(false) stops both ways of
        // choosing.
        if (UI.selectButton.IsEnabledActiveAndInteractable())
            listener.SelectItem(categories[index].GetPayload<IData>(), index);
        else
            ThemeSounds.Play(ThemeSounds.Error);
    }

    private void Preview(int index)
    {
        Name(categories[index]);
        listener.PreviewItem(categories[index].GetPayload<IData>(), index, categories[index]);
    }

    private void Name(ListItemSettings category)
    {
        Set(UI.title, category.DisplayNameKey);
        // An entry without a restriction clears the note left by the one before.
        Set(UI.note, category.Restriction?.Reason ?? "");
    }

    /// <summary>
    /// The index counts entries in the order given to the constructor. The category is the entry's
    /// payload and may be null.
    /// </summary>
    public interface IListener
    {
        Task Back();

        void SelectItem(IData? categoryType, int index);

        void PreviewItem(IData? categoryType, int index, ListItemSettings itemSettings);
    }
}
