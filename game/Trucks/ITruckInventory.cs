using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace FOZ;

/// <summary>
/// The parts that a truck owns, and which of them are equipped. A part's type is the exact class of its record, and a
/// truck owns each piece of content only once per type.
/// </summary>
public interface ITruckInventory
{
    /// <param name="select">Whether to equip the part at once.</param>
    void Add(PartData part, bool select);
    bool AddIfNotOwned(PartData part, bool select);

    /// <summary>
    /// Adds the part in place of an owned one with the same content. Throws if that one is bound to the truck.
    /// </summary>
    void AddOrOverride(PartData part, bool select);

    void RemoveAll<T>(bool includeBound)
        where T : PartData;
    void Remove(PartData part, bool includeBound);
    int Count(Type type);

    /// <returns>The change itself, then all that had to change with it.</returns>
    List<ModifiedPart>? Equip(PartData part);
    List<ModifiedPart>? Unequip(Type partType);

    bool IsEquipped(PartData? part);
    T? Equipped<T>()
        where T : PartData;
    PartData? Equipped(Type typeOfPartData);
    bool HasEquipped(Type type);
    bool HasEquipped<T>()
        where T : PartData;
    bool HasEquipped(Type type, [NotNullWhen(true)] out PartData? part);
    bool HasEquipped<T>([NotNullWhen(true)] out T? part)
        where T : PartData;
    bool OwnsPart(PartData? data);
    List<PartData> AllPartsOfType(Type typeOfPartData);

    /// <summary>Unlike everything else here, includes derived classes: both axles for <see cref="AxleData"/>.</summary>
    List<T> AllPartsOfType<T>()
        where T : PartData;

    IReadOnlyList<PartData> AllParts();
    IEnumerable<PartData> EquippedParts();
}
