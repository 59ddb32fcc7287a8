/*
 * Splits one part category into a tile for each concrete part type, plus a last tile for all of
 * them. GetCategoryListItems builds the tiles, each with a PartTypesSelected payload that names
 * the types and what the camera should look at. GetCategorySettings reads the restriction from
 * that payload, and OnPreviewItem passes its focus to the listener.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The mounts of one category, such as front and rear, and last of all both together.</summary>
public class PartSelectionSubCategory(
    Truck truck,
    Vehicle vehicle,
    PartCategoryInfo partCategory,
    int defaultSelectionIndex,
    Placement? probeAnchor,
    DecalTextureCache decalTextureCache,
    IPhaseData data,
    UpgradesPartCategorySelection.IListener listener,
    IPhaseOwner owner
)
    : UpgradesPartCategorySelection(
        truck,
        vehicle,
        [partCategory],
        defaultSelectionIndex,
        probeAnchor,
        decalTextureCache,
        data,
        listener,
        owner
    )
{
    protected override List<ListItemSettings> GetCategoryListItems(IEnumerable<PartCategoryInfo> partCategories)
    {
        // The constructor passes exactly one category; Single throws on any other count.
        var category = partCategories.Single();
        Type[] types = [.. PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true)];
        // Shows what the truck has equipped of each type, or else the first known part of it.
        // First throws if a type has no parts.
        PartData[] parts = Array.ConvertAll(types, type =>
            truck.Equipped(type) ?? DataInfo.ByType<PartData>(type).First()
        );
        var all = new LanguageKey("part_selection_all", new LanguageKey("part_type_" + category.Key));
        // Front and rear give three tiles. The last shows the first equipped part, or parts[0] if
        // none is, so the category needs at least one type.
        return
        [
            .. parts.Select(part =>
                GetCategorySettings(
                    part,
                    PartData.PartTypeLanguageKey(part.GetType()),
                    new PartTypesSelected([part.GetType()], category, part)
                )
            ),
            GetCategorySettings(
                Array.Find(parts, truck.IsEquipped) ?? parts[0],
                all,
                new PartTypesSelected(types, category, category)
            ),
        ];
    }

    /// <summary>
    /// The payload must be a PartTypesSelected, as the cast throws on anything else.
    /// </summary>
    protected override ListItemSettings GetCategorySettings(
        PartData displayPart,
        LanguageKey displayKey,
        object payload
    ) =>
        new CategoryListItemSettings(
            displayPart,
            truck,
            displayKey,
            StateOf(displayPart),
            truck.PartCategoryConfigurability(((PartTypesSelected)payload).Focusable.GetFocusType()!),
            payload
        );

    protected override void OnPreviewItem(IData? categoryType)
    {
        if (categoryType is PartTypesSelected selected)
            listener.OnShowPart(selected.Focusable, transparentParts: true);
        else
            base.OnPreviewItem(categoryType);
    }

    /// <summary>
    /// Leaves the profile alone, since the starting index comes from the constructor's caller.
    /// </summary>
    protected override void SetSelectedIndex(int index) { }

    /// <summary>
    /// Focusable is the part itself for a single type, and the whole category for the last tile.
    /// </summary>
    public sealed class PartTypesSelected(Type[] selectedTypes, PartCategoryInfo category, ICameraFocusable focusable)
        : PhaseData
    {
        public Type[] SelectedTypes => selectedTypes;

        public PartCategoryInfo Category => category;

        public ICameraFocusable Focusable => focusable;
    }
}
