/*
 * Renumbers wheels in part records and on the trucks that carry them. TryUpgradeData reads a
 * record and sends it on by its type; both paths take their numbers from NewWheelId, so that
 * trucks and parts still agree. Wheels whose new number would clash are collected in dataRemoved
 * and dropped instead.
 */
using System;
using System.Collections.Generic;
using System.IO;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.DatabaseUpgraders;

/// <summary>Gives wheels new numbers, and removes those that existed twice.</summary>
public class WheelDuplicateUpgrader : PreStructuredUpgrader
{
    /// <summary>The removed twins as they were, for the database's repair.</summary>
    public readonly List<WheelData> dataRemoved = [];

    // Each of these would get the same new number as another.
    private static readonly int[] REMOVEDIDS = [12, 13, 19, 20, 21];

    private readonly Lazy<ISerializer> serializer = new(LegacyTypeResolver.MakeRowSerializer);

    public override int Version => 14;

    /// <summary>
    /// Old 12 and 17 both become 16, and old 14 and 19 both become 13. It may be applied only once
    /// to a number: 1000 becomes 1, and a second pass would make that 2.
    /// </summary>
    public static int NewWheelId(int from) =>
        from switch
        {
            >= 1 and <= 11 => from + 1,
            12 or 13 => from + 4,
            >= 14 and <= 18 => from - 1,
            >= 19 and <= 21 => from - 6,
            22 => 18,
            1000 => 1,
            _ => from,
        };

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (!storageKey.IsIn("Indexes.Parts") && !storageKey.IsIn("Indexes.Trucks"))
            return Result.Keep;
        return serializer.Value.Read(input) switch
        {
            WheelData wheel => UpgradeWheelData(wheel, output),
            TruckData truck => UpgradeTruckData(truck, output),
            _ => Result.Keep,
        };
    }

    private Result UpgradeWheelData(WheelData wheel, MemoryStream output)
    {
        // The list holds old numbers, so it is checked before renumbering. Old 11 becomes 12 and
        // must stay.
        if (REMOVEDIDS.Contains(wheel.InfoID))
        {
            dataRemoved.Add(wheel);
            return Result.Remove;
        }
        wheel.InfoID = NewWheelId(wheel.InfoID);
        serializer.Value.Write(wheel, output);
        return Result.Upgraded;
    }

    private Result UpgradeTruckData(TruckData truck, MemoryStream output)
    {
        // A truck with a removed twin ends up on the one that remains: old 12 turns into 16, which
        // is what old 17 is now called.
        foreach (Type axle in (Type[])[typeof(WheelFrontData), typeof(WheelRearData)])
            if (truck.Equipped.TryGetValue(axle, out int id))
                truck.Equipped[axle] = NewWheelId(id);
        serializer.Value.Write(truck, output);
        return Result.Upgraded;
    }
}
