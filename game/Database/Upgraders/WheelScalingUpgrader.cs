/*
 * Puts wheel 1000 on trucks in place of 1001 and 1002, and drops the part records of those two.
 * Records are read and written in the flat format.
 */
using System;
using System.IO;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Gives trucks the one wheel that is left of three sizes.</summary>
public class WheelScalingUpgrader : PreStructuredUpgrader
{
    private const int RemainingWheel = 1000;

    public override int Version => 6;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (storageKey.EndsWith("_prev", "/"))
            return Result.Remove;
        if (!storageKey.IsIn("Indexes."))
            return Result.Keep;
        // Records of other types come back as null without being read, and so are kept as they
        // are.
        return ReadFlat(input, type => type.Is<TruckData>() || type.Is<WheelData>()) switch
        {
            TruckData truck => Upgrade_TruckData(truck, output),
            WheelData wheel when IsRetired(wheel.InfoID) => Result.Remove,
            _ => Result.Keep,
        };
    }

    private static bool IsRetired(int wheelId) => wheelId is 1001 or 1002;

    private Result Upgrade_TruckData(TruckData truck, MemoryStream output)
    {
        // The axles are picked out first, so that a truck with none to change, or with no Equipped
        // at all, is kept unwritten. Front 1001 and rear 1000 give just the front axle.
        Type[] retired = Array.FindAll([typeof(WheelFrontData), typeof(WheelRearData)], axle =>
            truck.Equipped?.TryGetValue(axle, out int id) == true && IsRetired(id)
        );
        foreach (Type axle in retired)
            truck.Equipped[axle] = RemainingWheel;
        return retired.Length > 0 ? WriteFlat(truck, output) : Result.Keep;
    }
}
