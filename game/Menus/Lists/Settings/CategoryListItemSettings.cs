/*
 * Turns the given parts into resources for one truck and serves them to the loader, to callers and
 * to the comparison of entries. Subclasses replace the loader and keep the rest.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>An entry that shows some parts. It equals one that shows the same kinds in the same order.</summary>
public class CategoryListItemSettings(
    IEnumerable<PartData> displayParts,
    Truck truck,
    LanguageKey displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewSettings,
    object? payload
) : ListItemResourceSettings(displayKey, displayState, restriction, viewSettings, payload)
{
    /// <summary>
    /// Built once, in the order given, so that loading, equality and the hash code all rest on the
    /// same array.
    /// </summary>
    private readonly PartResource[] resources = [.. displayParts.Select(part => ResourceOf(part, truck))];

    public CategoryListItemSettings(
        PartData part,
        Truck truck,
        LanguageKey displayKey,
        DisplayState displayState,
        ICompatibilityRestriction? restriction,
        object? payload
    )
        : this([part], truck, displayKey, displayState, restriction, part.Info, payload) { }

    public override IGameObjectLoader GetLoader() => new AsyncPartLoader(resources);

    public override PartResource[] GetResources() => resources;

    public override bool Equals(object? obj) =>
        obj is CategoryListItemSettings other && resources.SequenceEqual(other.resources);

    /// <summary>
    /// Folds in order from 0, to agree with SequenceEqual: resources A and B give
    /// Combine(Combine(0, A), B), and no parts give 0.
    /// </summary>
    public override int GetHashCode() => resources.Aggregate(0, HashCode.Combine);
}
