using JUXFramework;

namespace FOZ;

/// <summary>A panel in the shop, shown with the decals that the truck wears.</summary>
public class UpgradeListItemDecalSettings(
    PartData part,
    Truck truck,
    IDecalSettings? settings,
    DecalTextureCache decalCache,
    LanguageKey? displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction,
    Comparison comparison,
    object? payload
) : UpgradeListItemSettings(part, truck, displayKey, displayState, restriction, comparison, payload)
{
    public override IGameObjectLoader GetLoader() => new AsyncPartDecalLoader(Resource, settings, decalCache);
}
