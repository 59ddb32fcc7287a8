/*
 * Lists the mechanical part categories, starting from the index last stored in the profile. Each
 * tile's settings come from the displayed part, and the chosen index is stored again.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The engine and the running gear.</summary>
public class EnginePartCategorySelection(
    Truck truck,
    Vehicle vehicle,
    IEnumerable<PartCategoryInfo> partCategories,
    Placement? probeAnchor,
    DecalTextureCache decalTextureCache,
    IPhaseData data,
    UpgradesPartCategorySelection.IListener actions,
    IPhaseOwner owner
)
    : UpgradesPartCategorySelection(
        truck,
        vehicle,
        partCategories,
        profile.LastPartIndex,
        probeAnchor,
        decalTextureCache,
        data,
        actions,
        owner
    )
{
    /// <summary>
    /// Unlike the panels, this returns settings for every part; one that doesn't fit carries a
    /// restriction instead.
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
            truck.GetCompatibilityRestrictionForPartType(displayPart.GetType()),
            payload
        );

    /// <summary>
    /// Kept apart from LastPanelIndex, so the two lists remember their places separately.
    /// </summary>
    protected override void SetSelectedIndex(int index) => profile.LastPartIndex = index;
}
