using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A shelf of settings, and the value of the selected one.</summary>
public class AdjustableMenu : StoreListMenu<AdjustableMenuUI>
{
    public const string AssetPath = "UI/AdjustmentsMenu";

    private readonly CategoryListItemSettings[] adjustableItems;
    private readonly IListener listener;
    private IAdjustable? part;

    /// <param name="selectedIndex">
    /// The setting to begin with. The listener is told of it before the constructor has ended.
    /// </param>
    public AdjustableMenu(
        CategoryListItemSettings[] items,
        Placement? probeAnchor,
        int selectedIndex,
        IListener listener
    )
        : base(AssetPath)
    {
        adjustableItems = items;
        this.listener = listener;
        WireArrows();
        UI.Scroll.OnItemFocus += (_, index, _) => Select(index);
        UI.defaultButton.Clicked += () => Change(listener.Default);
        UI.decrementButton.Clicked += () => Change(listener.DecrementValue);
        UI.incrementButton.Clicked += () => Change(listener.IncrementValue);
        SetItems(probeAnchor, selectedIndex);
        SetText(UI.BackButton, "menu_back");
        SetText(UI.defaultButton, "menu_default");
    }

    /// <summary>Makes the entry of a setting, which shows the part that it acts on.</summary>
    public static CategoryListItemSettings Describe(Truck truck, IAdjustable setting) =>
        new(
            truck.Equipped(setting.AffectedPartType)!,
            truck,
            setting.DescriptionKey,
            DisplayState.Owned,
            null,
            setting
        );

    public override Task Back() => listener.Back();

    public void FocusOnIndex(int index, bool instant) => SetScrollPosition(index, instant);

    public void UpdateAdjustments()
    {
        if (part is null)
            return;
        Set(UI.settingName, part.DescriptionKey);
        Set(UI.adjustmentText, part.GetAdjustmentReadout());
        UI.decrementButton.FullyEnabled(part.CanDecrement);
        UI.incrementButton.FullyEnabled(part.CanIncrement);
    }

    private void SetItems(Placement? probeAnchor, int selectedIndex)
    {
        foreach (var settings in adjustableItems)
            new CategoryMenuListItem(settings, probeAnchor).rectTransform.AffixTo(UI.ItemGroup);
        FocusOnIndex(selectedIndex, instant: true);
    }

    private void Select(int index)
    {
        part = adjustableItems[index].GetPayload<IAdjustable>()!;
        listener.SelectAdjustable(part, index);
        UpdateAdjustments();
    }

    // A quick player changes the next setting before the list has come to rest on it.
    private void Change(Action change)
    {
        if (!UI.Scroll.IsFocused)
            FocusOnIndex(UI.Scroll.SelectedIndex, instant: true);
        if (part is not null)
            change();
        UpdateAdjustments();
    }

    public interface IListener
    {
        Task Back();

        void Default();

        void IncrementValue();

        void DecrementValue();

        void SelectAdjustable(IAdjustable selected, int menuIndex);
    }
}
