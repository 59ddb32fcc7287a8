/*
 * Shows a suspension stiffness, held in pascals, in the middle unit of the player's pressure
 * system, to one decimal.
 */
using System;
using JUXFramework;

namespace FOZ;

public sealed class SuspensionStiffnessAdjustable(AdjustableFloat.ITarget target, LanguageKey displayKey)
    : AdjustableFloat(target, displayKey)
{
    public override LanguageKey GetAdjustmentReadout()
    {
        var stiffness = Units.Pressure.FromPascal(GetValue());
        return Readout(MathF.Round(stiffness.Median, 1), stiffness.MedianName.Short);
    }
}
