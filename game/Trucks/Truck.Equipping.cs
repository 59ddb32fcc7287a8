using System;
using System.Collections.Generic;
using static JUXFramework.Debugging;

namespace FOZ;

// Equipping parts. A change that fails because a needed part is missing leaves the truck as it was.
public partial class Truck
{
    private int modifyBlockCount;

    /// <summary>Whether a part is being tried on. Such a truck refuses to be saved.</summary>
    public bool modified => modifyBlockCount > 0;

    /// <summary>
    /// For building a truck part by part: nothing is swapped to make it fit, and equipping returns null.
    /// </summary>
    public bool IgnoreCompatibilityChecks { get; set; }

    public List<ModifiedPart>? Equip(PartData part)
    {
        if (part is null)
            throw new ArgumentNullException(nameof(part), "Unable to equip null part, use Unequip method instead");
        if (!OwnsPart(part))
            throw new ArgumentException($"{GetDebugInfo()} Cannot select part as it doesn't exist in Inventory.");
        return TryEquipWithModifications(part.GetType(), part);
    }

    public List<ModifiedPart>? Unequip(Type partType)
    {
        CheckPartType(partType, nameof(partType), "assignable");
        return TryEquipWithModifications(partType, null);
    }

    /// <summary>Swaps and takes off parts until all that is in use fits together.</summary>
    public List<ModifiedPart> ValidateParts()
    {
        List<ModifiedPart> swaps = CheckPartCompatibility(null);
        ApplyPartModifications(swaps);
        return swaps;
    }

    /// <summary>
    /// Tries a part on, or does without one, until the returned block is disposed. Dispose of the newest block first.
    /// </summary>
    /// <param name="part">The part to try on, which the truck needn't own, or null for none.</param>
    public ModificationBlock WithTemporaryPart(Type type, PartData? part) => WithTemporaryParts([new(type, part)]);

    /// <summary>
    /// Tries several parts on, one after another, until the returned block is disposed. Each may depend on those before
    /// it: it is only asked for once they are on the truck.
    /// </summary>
    public ModificationBlock WithTemporaryParts(IEnumerable<KeyValuePair<Type, PartData?>> parts) => new(this, parts);

    private List<ModifiedPart>? TryEquipWithModifications(Type type, PartData? part)
    {
        if (IgnoreCompatibilityChecks)
        {
            EquipInternal(type, part);
            return null;
        }
        List<ModifiedPart> swaps = [new(type, part)];
        Undoably(() =>
        {
            EquipInternal(type, part);
            CheckPartCompatibility(swaps, null);
            ApplyPartModifications(swaps);
        });
        return swaps;
    }

    private void ApplyPartModifications(List<ModifiedPart> swaps) =>
        swaps.ForEach(swap => EquipInternal(swap.type, swap.part));

    private void EquipInternal(Type type, PartData? part) =>
        truckData.Equipped[type] = part?.Info.Id ?? NothingEquipped;

    private void Undoably(Action change)
    {
        var before = new Snapshot(this);
        try
        {
            change();
        }
        catch
        {
            before.Restore();
            throw;
        }
    }

    public sealed class ModificationBlock : IDisposable
    {
        private readonly Truck truck;
        private Snapshot? before;

        /// <summary>The changes from trying the parts on; null when the truck ignores its checks.</summary>
        public List<ModifiedPart>? modifiedParts { get; private set; }

        internal ModificationBlock(Truck truck, IEnumerable<KeyValuePair<Type, PartData?>> parts)
        {
            this.truck = truck;
            before = new Snapshot(truck);
            truck.Undoably(() =>
            {
                foreach (var (type, part) in parts)
                    if (TryOn(type, part) is { } changes)
                        (modifiedParts ??= []).AddRange(changes);
            });
            if (modifiedParts is not null)
                truck.modifyBlockCount++;
        }

        public void Dispose()
        {
            if (before is null)
                return;
            before.Restore();
            before = null;
            if (modifiedParts is not null)
                truck.modifyBlockCount--;
        }

        private List<ModifiedPart>? TryOn(Type type, PartData? part)
        {
            if (part is null)
                return truck.Unequip(type);
            truck.parts.RemoveAll(part.SafeCompare); // it replaces an owned one of its kind, or the truck would have two
            truck.AddInternal(part, select: false);
            return truck.Equip(part);
        }
    }

    /// <summary>Which parts the truck owned and used at one moment.</summary>
    private sealed class Snapshot(Truck truck)
    {
        private readonly PartData[] originalParts = [.. truck.parts];
        private readonly KeyValuePair<Type, int>[] previousEquips = [.. truck.truckData.Equipped];

        // Refills the same list and dictionary, because others hold on to them.
        public void Restore()
        {
            truck.parts.Clear();
            truck.parts.AddRange(originalParts);
            truck.truckData.Equipped.Clear();
            foreach (var (type, id) in previousEquips)
                truck.truckData.Equipped[type] = id;
        }
    }
}
