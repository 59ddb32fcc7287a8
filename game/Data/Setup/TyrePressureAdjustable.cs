/*
 * Shows a tyre pressure, held in pascals, in the middle unit of the player's pressure system.
 */
using System;
using JUXFramework;

namespace FOZ;

public sealed class TyrePressureAdjustable(AdjustableFloat.ITarget target, LanguageKey displayKey)
    : AdjustableFloat(target, displayKey)
{
    public override LanguageKey GetAdjustmentReadout()
    {
        var pressure = Units.Pressure.FromPascal(GetValue());
        bool isImperial = Units.Pressure.System == PressureUnitSystem.Imperial;
        // Imperial pressures go to the nearest half, so 32.3 shows as 32.5; others round up to a
        // whole number, so 220.4 shows as 221.
        return Readout(
            isImperial ? ToNearestHalf(pressure.Median) : MathF.Ceiling(pressure.Median),
            pressure.MedianName.Short
        );
    }
}
