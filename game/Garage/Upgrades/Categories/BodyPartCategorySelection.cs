/*
 * Lists the body panel categories of a truck, each tile with its state and a possible restriction.
 * The base class gets the categories and the last used index from the profile, and
 * GetCategorySettings turns a part into the settings for its tile. SetSelectedIndex writes the
 * index back, so the next visit starts where this one ended.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The panels, shown with the truck's decals.</summary>
public class BodyPartCategorySelection : UpgradesPartCategorySelection
{
    /// <param name="decalTexture">Not used: the pictures take their decals from the cache.</param>
    public BodyPartCategorySelection(
        Truck truck,
        Vehicle vehicle,
        IEnumerable<PartCategoryInfo> partCategories,
        Texture? decalTexture,
        Placement? probeAnchor,
        DecalTextureCache decalTextureCache,
        IPhaseData data,
        IListener actions,
        IPhaseOwner owner
    )
        : base(
            truck,
            vehicle,
            partCategories,
            profile.LastPanelIndex,
            probeAnchor,
            decalTextureCache,
            data,
            actions,
            owner
        ) { }

    /// <summary>
    /// Returns null when no part of the displayed part's type fits this truck.
    /// </summary>
    protected override ListItemSettings? GetCategorySettings(
        PartData displayPart,
        LanguageKey displayKey,
        object payload
    )
    {
        PartInfo[] candidates =
        [
            .. Info.ByType<PartInfo>(displayPart.Info.GetType()).Where(info => info.CompatibleWith(truck)),
        ];
        if (candidates.Length == 0)
            return null;
        MountPoint mounts = truck.GetTruckMountSystem();
        // One body that mounts is enough: if one of three fits, the category is unrestricted.
        // Candidates that are not a BodyInfo don't count, and with no bodies the result is false.
        bool canMount = candidates
            .OfType<BodyInfo>()
            .Any(body => mounts.CompatibleWith(body.RequiredMount, allAttachmentsRequired: false));
        var restriction = canMount ? null : new CompatibilityRestrictions.MissingMountPoint();
        // Paintable parts need the vehicle and the decal cache for their picture; others use the
        // plain settings.
        return displayPart.IsPaintable()
            ? new CategoryListItemDecalCacheSettings(
                displayPart,
                truck,
                vehicle,
                decalCache,
                displayKey,
                StateOf(displayPart),
                restriction,
                payload
            )
            : new CategoryListItemSettings(displayPart, truck, displayKey, StateOf(displayPart), restriction, payload);
    }

    protected override void SetSelectedIndex(int index) => profile.LastPanelIndex = index;
}
