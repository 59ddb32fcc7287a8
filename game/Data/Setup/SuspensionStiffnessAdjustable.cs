using JUXFramework;

namespace FOZ;

public sealed class SuspensionStiffnessAdjustable(AdjustableFloat.ITarget target, LanguageKey displayKey) : AdjustableFloat(target, displayKey)
{
    public override LanguageKey GetAdjustmentReadout()
    {
        var stiffness = Units.Pressure.FromPascal(GetValue());
        return Readout(ToNearestHalf(stiffness.Median), stiffness.MedianName.Short);
    }
}
