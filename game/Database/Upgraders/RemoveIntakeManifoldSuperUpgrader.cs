/*
 * Drops the saved part with info id 1 and takes it off the trucks that have it equipped, so that
 * no truck is left pointing to a removed part. Both kinds of record are read as keyed blocks, and
 * only a truck that has changed is written back.
 */
using System;
using System.IO;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;

namespace FOZ.DatabaseUpgraders;

/// <summary>Removes the first supercharger, which no longer exists.</summary>
public class RemoveIntakeManifoldSuperUpgrader : StorageUpgrader
{
    private const int MANIFOLD_INFO_ID = 1;

    private readonly Lazy<StructuredBytesSerializer> serialization = new();

    public override int Version => 11;

    protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        if (!storageKey.IsIn("Indexes.Parts") && !storageKey.IsIn("Indexes.Trucks"))
            return Result.Keep;
        switch (serialization.Value.Read(input))
        {
            // The type pattern would match derived classes too, so InfoType has to agree as well
            // as the number.
            case SuperchargerData { InfoID: MANIFOLD_INFO_ID } part when part.InfoType == typeof(SuperchargerInfo):
                return Result.Remove;
            case TruckData truck
                when truck.Equipped.TryGetValue(typeof(SuperchargerData), out int id) && id == MANIFOLD_INFO_ID:
                truck.Equipped.Remove(typeof(SuperchargerData));
                serialization.Value.Write(truck, output);
                return Result.Upgraded;
            default:
                return Result.Keep;
        }
    }
}
