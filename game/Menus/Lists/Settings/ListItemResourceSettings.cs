using JUXFramework;

namespace FOZ;

/// <summary>An entry whose picture is a model.</summary>
public abstract class ListItemResourceSettings(
    LanguageKey? displayKey,
    DisplayState state,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewable,
    object? payload
) : ListItemSettings(displayKey, state, restriction, viewable, payload)
{
    /// <summary>Returns a new loader each time.</summary>
    public abstract IGameObjectLoader GetLoader();

    public abstract PartResource[] GetResources();

    internal static PartResource ResourceOf(PartData part, Truck truck) =>
        new(part, new UIPartNameResolver(truck), lod: 0);
}
