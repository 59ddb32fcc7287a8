using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace FOZ;

/// <summary>
/// The parts that a truck owns, and which of them are in use. A type of part is the exact class of its record, and a truck owns
/// each content once for each type.
/// </summary>
public interface ITruckInventory
{
    /// <param name="select">Whether to put it to use at once.</param>
    void Add(PartData part, bool select);
    bool AddIfNotOwned(PartData part, bool select);

    /// <summary>Takes the place of an owned part of the same content, unless that one is bound to the truck.</summary>
    void AddOrOverride(PartData part, bool select);

    void RemoveAll<T>(bool includeBound) where T : PartData;
    void Remove(PartData part, bool includeBound);
    int Count(Type type);

    /// <returns>The change itself, then all that had to change with it.</returns>
    List<ModifiedPart>? Equip(PartData part);
    List<ModifiedPart>? Unequip(Type partType);

    bool IsEquipped(PartData? part);
    T? Equipped<T>() where T : PartData;
    PartData? Equipped(Type typeOfPartData);
    bool HasEquipped(Type type);
    bool HasEquipped<T>() where T : PartData;
    bool HasEquipped(Type type, [NotNullWhen(true)] out PartData? part);
    bool HasEquipped<T>([NotNullWhen(true)] out T? part) where T : PartData;
    bool OwnsPart(PartData? data);
    List<PartData> AllPartsOfType(Type typeOfPartData);

    /// <summary>Unlike all else here, this takes derived classes too: both axles for <see cref="AxleData"/>.</summary>
    List<T> AllPartsOfType<T>() where T : PartData;

    IReadOnlyList<PartData> AllParts();
    IEnumerable<PartData> EquippedParts();
}
