/*
 * Answers questions about parts that may be missing, and checks and sorts parts by the places they
 * hang on. The queries treat null as a part without wear, price, power or colour.
 * ValidateMountSystem and OrderByMountDependencies both accept a part once any one of its required
 * places is offered, and throw otherwise.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

public static class PartDataExtensions
{
    /// <summary>
    /// At wear 0.5, a part of 100 kW still gives (1 - 0.2 * 0.5) * 100 = 90.
    /// </summary>
    private const float PowerLostToWear = 0.2f; // once a part is worn out

    public static float GetWearOrDefault(this PartData? part) => part is IWearable wearable ? wearable.Wear : 0f;

    public static bool IsRepairable(this PartData? part) => part is IWearable { Wear: > 0f };

    public static bool IsColorable(this PartData? part) => part is IColorable { CanColor: true };

    public static bool IsPaintable(this PartData? part) => part is IPaintable { CanColor: true };

    public static bool IsChanelColorable(this PartData? part) => part is IChanelColorable { CanColor: true };

    /// <summary>Whether both are the same kind of part for the same content, or both are missing.</summary>
    public static bool SafeCompare(this PartData? part, PartData? other) =>
        part is null ? other is null : part.Equals((PurchasableData?)other);

    public static int GetPriceOrDefault(this PartData? part) => part?.Price ?? 0;

    /// <summary>The power that a part still has at its wear, in kilowatts.</summary>
    public static float GetCalculatedPowerOrDefault(this EngineData? part) =>
        part is null ? 0f : (1f - PowerLostToWear * part.GetWearOrDefault()) * part.Info.MaxPower;

    public static string PartTypeName(this PartData part) => PartData.PartTypeName(part.GetType());

    /// <summary>Makes sure that each part finds a place to hang on.</summary>
    public static void ValidateMountSystem(this IEnumerable<PartData> parts)
    {
        // The parts are gone through twice, so the sequence is evaluated just once here.
        PartData[] all = parts.ToArray();
        // All offers are gathered before any check, so the order of the parts doesn't matter here.
        MountPoint mountSystem = MountPoint.None;
        foreach (PartData part in all)
            mountSystem |= part.Info.ProvidedMount;
        foreach (PartData part in all)
            if (!part.Info.RequiredMount.CompatibleWith(mountSystem, false))
                throw new Exception("Current mount system is incompatible with part " + part.GetType().Name);
    }

    /// <summary>Puts every part after what it hangs on, and otherwise keeps the given order.</summary>
    public static List<PartData> OrderByMountDependencies(this IEnumerable<PartData> parts)
    {
        var ordered = new List<PartData>();
        var mounted = MountPoint.None;
        for (var unsorted = parts.ToList(); unsorted.Count > 0; )
        {
            // Both filters below test this same value, so the parts removed are exactly those
            // added.
            MountPoint before = mounted;
            int count = ordered.Count;
            ordered.AddRange(unsorted.Where(part => part.Info.RequiredMount.CompatibleWith(before, false)));
            // A round that places nothing adds no mounts, so further rounds would loop forever.
            if (ordered.Count == count)
            {
                throw new Exception(
                    $"Unable to sort, mount dependencies were not all satisfied (Current System: {List(point => before.HasMountFlag(point))})"
                        + $" (Required: {List(point => unsorted.Any(part => part.Info.RequiredMount.HasMountFlag(point)))})"
                );
            }
            unsorted.RemoveAll(part => part.Info.RequiredMount.CompatibleWith(before, false));
            // Only this round's parts add their places. A part that needs nothing and offers
            // Chassis goes in round one; one that needs Chassis follows in round two.
            foreach (PartData part in ordered.Skip(count))
                mounted |= part.Info.ProvidedMount;
        }
        return ordered;
    }

    /// <summary>
    /// None shows as True in the current system, since HasMountFlag holds for zero.
    /// </summary>
    private static string List(Func<MountPoint, bool> isThere) =>
        "[ " + string.Join(", ", MountPointExtensions.All.Select(point => $"{point} {isThere(point)}")) + " ]";
}
