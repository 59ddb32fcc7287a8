/*
 * Shows a suspension height, held in metres, in the smaller unit of the player's distance system.
 */
using System;
using JUXFramework;

namespace FOZ;

public sealed class SuspensionHeightAdjustable(AdjustableFloat.ITarget target, LanguageKey displayKey)
    : AdjustableFloat(target, displayKey)
{
    public override LanguageKey GetAdjustmentReadout()
    {
        var height = Units.Distance.FromMeters(GetValue());
        bool isImperial = Units.Distance.System == DistanceUnitSystem.Imperial;
        // Imperial heights round up, so 5.2 shows as 6; others go to the nearest half, so 2.3
        // shows as 2.5.
        return Readout(isImperial ? MathF.Ceiling(height.Minor) : ToNearestHalf(height.Minor), height.MinorName.Short);
    }
}
