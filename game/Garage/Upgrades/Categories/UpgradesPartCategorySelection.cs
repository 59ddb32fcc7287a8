/*
 * Builds a menu of part categories for a truck and ends the phase with the chosen category or with
 * Back. The constructor fills the menu through GetCategoryListItems, which finds a display part
 * for each category and lets the derived class turn it into an entry. A preview reports the index
 * to the derived class, sets whether the entry can be chosen, and asks the listener to move the
 * view. Both ways out go through Leave.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Lists kinds of parts, and points the camera at the selected one. Its hooks first run before a derived constructor's
/// body.
/// </summary>
public abstract class UpgradesPartCategorySelection : TruckPartModifier, CategoryMenu.IListener
{
    private const string DecalBundle = "decals";

    protected readonly IListener listener;
    protected readonly CategoryMenu categoryMenu;
    protected readonly Vehicle vehicle;
    protected readonly DecalTextureCache decalCache;

    protected UpgradesPartCategorySelection(
        Truck truck,
        Vehicle vehicle,
        IEnumerable<PartCategoryInfo> partCategories,
        int lastSelectedCategory,
        Placement? probeAnchor,
        DecalTextureCache decalTextureCache,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(truck, data, owner)
    {
        this.listener = listener;
        this.vehicle = vehicle;
        decalCache = decalTextureCache;
        // The fields above must be set first, since overrides that build the entries run during
        // this call. categoryMenu itself is still null for them.
        categoryMenu = new CategoryMenu([.. GetCategoryListItems(partCategories)], probeAnchor, this);
        categoryMenu.SetActive(true);
        categoryMenu.SetScrollPosition(lastSelectedCategory, immediate: true);
    }

    /// <summary>
    /// The payload is itself the record that ends the phase, so it must not be null.
    /// </summary>
    public virtual void SelectItem(IData? categoryType, int index) => Leave(categoryType!);

    public virtual void PreviewItem(IData? categoryType, int index, ListItemSettings itemSettings)
    {
        SetSelectedIndex(index);
        // An entry with a restriction can be previewed but not chosen.
        categoryMenu.EnableSelect(itemSettings.Restriction is null);
        OnPreviewItem(categoryType);
    }

    public override void OnShow() => categoryMenu.SetActive(true);

    public override void OnHide() => categoryMenu.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        categoryMenu.Destroy();
    }

    Task CategoryMenu.IListener.Back()
    {
        Leave(new Back());
        return Task.CompletedTask;
    }

    /// <summary>
    /// Keeps the order of the categories but skips those without a display part or settings, so a
    /// list index can differ from the place in partCategories: if the second of three is left out,
    /// the third has index 1.
    /// </summary>
    protected virtual List<ListItemSettings> GetCategoryListItems(IEnumerable<PartCategoryInfo> partCategories)
    {
        var items = new List<ListItemSettings>();
        foreach (var category in partCategories)
        {
            if (GetDisplayPart(category) is not { } displayPart)
                continue;
            if (
                GetCategorySettings(displayPart, "part_type_" + category.Key, new PartCategorySelected(category)) is
                { } item
            )
                items.Add(item);
        }

        return items;
    }

    /// <summary>The part that stands for a category in the list, or null to leave the category out.</summary>
    protected virtual PartData? GetDisplayPart(PartCategoryInfo category)
    {
        // Only the first concrete type stands for the category, and a category without one makes
        // First throw.
        Type type = PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true).First();
        // A fitted part wins. Otherwise it is the first compatible part of the catalogue with an
        // Id of zero or more, or null if there is none.
        return truck.Equipped(type)
            ?? DataInfo.ByType<PartData>(type).FirstOrDefault(part => part.Info.Id >= 0 && part.CompatibleWith(truck));
    }

    protected virtual void OnPreviewItem(IData? categoryType)
    {
        // Any other payload, null included, shows the side of the truck. A category with a single
        // type focuses on the fitted part itself; one with several types, or with nothing fitted,
        // focuses on the category.
        if (categoryType is not PartCategorySelected { PartCategory: var category })
            listener.OnShowSideOfTruck();
        else if (category.Types is [var only] && truck.Equipped(only) is { } part)
            listener.OnShowPart(part, transparentParts: true);
        else
            listener.OnShowPart(category, transparentParts: true);
    }

    /// <returns>Null to leave the category out.</returns>
    protected abstract ListItemSettings? GetCategorySettings(
        PartData displayPart,
        LanguageKey displayKey,
        object payload
    );

    protected abstract void SetSelectedIndex(int index);

    /// <summary>
    /// Goes by type, so a part from the catalogue that only stands in for an empty mount gives
    /// Empty.
    /// </summary>
    protected DisplayState StateOf(PartData displayPart) =>
        truck.HasEquipped(displayPart.GetType()) ? DisplayState.None : DisplayState.Empty;

    private void Leave(IData record)
    {
        // The decal bundle is released before the phase ends. An override that calls End directly
        // would skip this.
        Assets.UnloadBundle(DecalBundle, unloadAllLoadedObject: true);
        End(record);
    }

    public interface IListener
    {
        /// <param name="transparentParts">Whether the player sees through what hides the part.</param>
        void OnShowPart(ICameraFocusable focusPart, bool transparentParts);

        void OnShowSideOfTruck();
    }

    public sealed class Back : PhaseData;

    public sealed class PartCategorySelected(PartCategoryInfo partCategory) : PhaseData
    {
        public PartCategoryInfo PartCategory => partCategory;
    }
}
