using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using static JUXFramework.Debugging;

namespace FOZ;

// The parts that the truck owns. Its record only holds the content id of each equipped part, so removing a part also
// unequips it.
public partial class Truck
{
    private const int NothingEquipped = -1;

    public IReadOnlyList<PartData> AllParts() => parts;

    public IEnumerable<PartData> EquippedParts() => parts.Where(IsEquipped);

    public List<PartData> AllPartsOfType(Type typeOfPartData)
    {
        CheckPartType(typeOfPartData, nameof(typeOfPartData), "assignable from");
        return parts.FindAll(part => part.GetType() == typeOfPartData);
    }

    public List<T> AllPartsOfType<T>()
        where T : PartData => [.. parts.OfType<T>()];

    public int Count(Type type) => parts.Count(part => part.GetType() == type);

    public bool OwnsAnyPartsForType(Type type) => Count(type) > 0;

    /// <summary>Whether the truck owns a part of this type and content. Always true for null.</summary>
    public bool OwnsPart(PartData? data) => data is null || Owned(data) is not null;

    public PartData? Equipped(Type typeOfPartData)
    {
        CheckPartType(typeOfPartData, nameof(typeOfPartData), "asignable");
        if (!truckData.Equipped.TryGetValue(typeOfPartData, out int id) || id == NothingEquipped)
            return null;
        foreach (PartData part in parts) // no LINQ, which allocates: trucks on the track call this too
            if (part.GetType() == typeOfPartData && part.Info.Id == id)
                return part;
        return null;
    }

    public T? Equipped<T>()
        where T : PartData => (T?)Equipped(typeof(T));

    public bool IsEquipped(PartData? part) => part is not null && part.SafeCompare(Equipped(part.GetType()));

    public bool HasEquipped(Type type) => Equipped(type) is not null;

    public bool HasEquipped<T>()
        where T : PartData => HasEquipped(typeof(T));

    public bool HasEquipped(Type type, [NotNullWhen(true)] out PartData? part) => (part = Equipped(type)) is not null;

    public bool HasEquipped<T>([NotNullWhen(true)] out T? part)
        where T : PartData => (part = Equipped<T>()) is not null;

    /// <summary>The highest stage among the owned parts of a type, or -1.</summary>
    public bool GetUpgradeStage(Type typeOfPartData, out int stage)
    {
        int? highest = AllPartsOfType(typeOfPartData).Max(part => (part.Info as IStageableUpgrade)?.UpgradeStage);
        stage = highest ?? -1;
        return highest is not null;
    }

    /// <summary>
    /// Compares a part with the equipped one: by the power of the whole truck if power is the part's figure, otherwise
    /// by that figure.
    /// </summary>
    public Comparison CompareToEquipped(PartData? part)
    {
        if (part is not EngineData)
            return Comparison.Equal;
        if (part.Info.GetStat() is PartStat.Power)
            return new PartStat.Power(GetPowerWith(part)).CompareShown(new PartStat.Power(GetMaxPower(useWear: true)));
        return Equipped(part.GetType()) is { } equipped ? part.Info.GetComparison(equipped.Info) : Comparison.Larger;
    }

    public List<KeyValuePair<PartData, IAdjustable>> GetEquippedAdjustables() =>
        [.. EquippedParts().SelectMany(part => part.GetAdjustables(), KeyValuePair.Create)];

    public int EquippedAdjustableCount() => EquippedParts().Sum(part => part.GetAdjustables().Count());

    /// <summary>
    /// The equipped parts that can be coloured. A truck that can't be customised keeps the colours of its body.
    /// </summary>
    public IEnumerable<PartData> GetEquippedColorables() =>
        EquippedParts().Where(part => part.IsColorable() && (Info.Customizable || part is EngineData or ChassisData));

    public void Add(PartData part, bool select)
    {
        if (!AddIfNotOwned(part, select))
            throw new InvalidOperationException(
                $"[{GetDebugInfo()}] Cannot add part {part.GetType()} (ID: {part.Info.Id}) as it already exists in Inventory"
            );
    }

    public bool AddIfNotOwned(PartData part, bool select)
    {
        CheckNotNull(part);
        if (OwnsPart(part))
            return false;
        AddInternal(part, select);
        return true;
    }

    public void AddOrOverride(PartData part, bool select)
    {
        CheckNotNull(part);
        PartData? old = Owned(part);
        if (old is { BindOnEquip: true })
            throw BoundPartError();

        // The new part has the content id of the old one, so it is in use if that was, and the truck is never without
        // either.
        Undoably(() =>
        {
            if (old is not null)
                parts.Remove(old);
            AddInternal(part, select);
        });
    }

    public void Remove(PartData part, bool includeBound)
    {
        if (!TryRemove(part, includeBound, suppressExceptions: false))
            throw BoundPartError();
    }

    /// <summary>Removes a part. If it was equipped, the newest other one of its type takes over.</summary>
    /// <param name="suppressExceptions">
    /// Whether a part that the truck doesn't own returns false instead of throwing.
    /// </param>
    public bool TryRemove(PartData? part, bool includeBound, bool suppressExceptions)
    {
        if (part is null || !OwnsPart(part))
        {
            if (suppressExceptions)
                return false;
            throw new InvalidOperationException(
                part is null
                    ? $"[{GetDebugInfo()}] Cannot remove empty part from Inventory"
                    : $"[{GetDebugInfo()}] Cannot remove part as it doesn't exist in Inventory"
            );
        }
        if (part.BindOnEquip && !includeBound)
            return false;

        Type type = part.GetType();
        bool wasEquipped = IsEquipped(part);
        Undoably(() =>
        {
            if (parts.Remove(part) && wasEquipped)
                TryEquipWithModifications(type, parts.FindLast(other => other.GetType() == type));
        });
        return true;
    }

    /// <summary>Removes the parts of a type. Nothing takes their place.</summary>
    public void RemoveAll(Type type, bool includeBound) =>
        parts.RemoveAll(part => part.GetType() == type && (includeBound || !part.BindOnEquip));

    public void RemoveAll<T>(bool includeBound)
        where T : PartData => RemoveAll(typeof(T), includeBound);

    private PartData? Owned(PartData like) => parts.Find(like.SafeCompare);

    private void AddInternal(PartData part, bool select)
    {
        if (part.Info is null)
            throw new InvalidOperationException(
                $"[{GetDebugInfo()}] Info on part of type {part.GetType().Name} is null"
            );
        if (part.TruckID != 0 && part.TruckID != TruckID)
            throw new InvalidOperationException(
                $"[{GetDebugInfo()}] Trying to assign part with truck id {part.TruckID} to truck with id {TruckID}"
            );
        long formerOwner = part.TruckID;
        part.TruckID = TruckID;
        parts.Add(part);
        if (!select)
            return;
        try
        {
            Equip(part);
        }
        catch
        {
            parts.RemoveAt(parts.Count - 1);
            part.TruckID = formerOwner;
            throw;
        }
    }

    private static void CheckNotNull(PartData? part)
    {
        if (part is null)
            throw new ArgumentNullException(nameof(part), "Adding null parts is not supported");
    }

    private static void CheckPartType(Type? type, string argument, string assignable)
    {
        if (type is null)
            throw new ArgumentNullException(
                argument,
                $"Must be a type from which typeof({typeof(PartData)}) is assignable"
            );
        if (!type.IsAssignableTo(typeof(PartData)))
            throw new ArgumentException(
                $"[{GetDebugInfo()}] Argument '{argument}' must be a type from which typeof({typeof(PartData)}) is {assignable}."
            );
    }

    private static InvalidOperationException BoundPartError() =>
        new(
            $"[{GetDebugInfo()}] Tried to remove a part that was bound to the truck, "
                + "but you did not specify the 'includeBound' flag. Please use TryRemove() if you are unsure if a part can be removed"
        );
}
