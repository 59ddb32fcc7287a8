/*
 * Differs from its base class in the loader alone, which gets the base's resources together with
 * the decal settings and the cache. Equality is inherited and looks at the parts, so entries that
 * differ only in decals are equal.
 */
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>Shows parts with the decals that the truck wears.</summary>
public class CategoryListItemDecalCacheSettings(
    IEnumerable<PartData> displayParts,
    Truck truck,
    IDecalSettings? settings,
    DecalTextureCache decalCache,
    LanguageKey displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewSettings,
    object? payload
) : CategoryListItemSettings(displayParts, truck, displayKey, displayState, restriction, viewSettings, payload)
{
    /// <summary>
    /// Takes the view settings from the part's own info; with several parts the caller must choose
    /// them.
    /// </summary>
    public CategoryListItemDecalCacheSettings(
        PartData part,
        Truck truck,
        IDecalSettings? settings,
        DecalTextureCache decalCache,
        LanguageKey displayKey,
        DisplayState displayState,
        ICompatibilityRestriction? restriction,
        object? payload
    )
        : this([part], truck, settings, decalCache, displayKey, displayState, restriction, part.Info, payload) { }

    public override IGameObjectLoader GetLoader() => new AsyncPartDecalLoader(GetResources(), settings, decalCache);
}
