/*
 * Gives the base's part resources and one ready texture, or null, to the decal loader, so it needs
 * neither decal settings nor a cache. The texture plays no part in the inherited equality.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows parts with a finished picture of decals.</summary>
public class CategoryListItemDecalTextureSettings(
    IEnumerable<PartData> displayParts,
    Truck truck,
    Texture? decalTexture,
    LanguageKey displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewSettings,
    object? payload
) : CategoryListItemSettings(displayParts, truck, displayKey, displayState, restriction, viewSettings, payload)
{
    public override IGameObjectLoader GetLoader() => new AsyncPartDecalLoader(GetResources(), decalTexture);
}
