/*
 * Supplies sample data for the workshop screens: a starting truck, and category entries made from
 * a truck's parts. The fixed seed is meant to give the samples the same truck each time.
 */
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>What the samples of the workshop's screens show.</summary>
internal static class ShopSamples
{
    public static Truck Truck()
    {
        TruckGenerator.Initialize();
        return TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: true)[0];
    }

    /// <summary>
    /// Each category is represented by the part fitted for its first type. Where none is fitted,
    /// OfType drops the null and the category has no entry.
    /// </summary>
    public static CategoryListItemSettings[] Categories(Truck truck) =>
        [
            .. Info.ByType<EnginePartCategoryInfo>()
                .Select(category => truck.Equipped(category.Types[0]))
                .OfType<PartData>()
                .Select(part => new CategoryListItemSettings(
                    part,
                    truck,
                    PartData.PartTypeLanguageKey(part.GetType()),
                    DisplayState.None,
                    null,
                    null
                )),
        ];
}
