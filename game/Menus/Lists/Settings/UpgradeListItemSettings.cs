using JUXFramework;

namespace FOZ;

/// <summary>The entry for one part in the shop, or for no part. Entries for the same part are equal.</summary>
public class UpgradeListItemSettings : ListItemSettings
{
    public UpgradeListItemSettings(
        PartData part,
        Truck truck,
        LanguageKey? displayKey,
        DisplayState displayState,
        ICompatibilityRestriction? restriction,
        Comparison comparison,
        object? payload
    )
        : base(displayKey, displayState, restriction, part.Info, payload)
    {
        Resource = ListItemResourceSettings.ResourceOf(part, truck);
        Comparison = comparison;
        Price = part.Price;
        Wear = truck.GetPartOverallWear(part);
    }

    /// <summary>The entry that takes a part off.</summary>
    public UpgradeListItemSettings(
        LanguageKey? displayKey,
        DisplayState displayState,
        ICompatibilityRestriction? restriction,
        Comparison comparison,
        object? payload
    )
        : base(displayKey, displayState, restriction, DefaultViewSettings, payload) =>
        (Resource, Comparison) = (new PartResourceEmptyBody(), comparison);

    public PartResource Resource { get; }

    /// <summary>The comparison with the part that is fitted.</summary>
    public Comparison Comparison { get; }

    public int Price { get; }

    public float Wear { get; }

    public virtual IGameObjectLoader GetLoader() => new AsyncPartLoader(Resource);

    public override bool Equals(object? obj) =>
        obj is UpgradeListItemSettings other && Resource.Part?.PartID == other.Resource.Part?.PartID;

    public override int GetHashCode() => Resource.GetHashCode();
}
