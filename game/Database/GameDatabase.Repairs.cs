/*
 * Brings rows of saves into a state from which the game can build its live objects. Repair runs
 * the whole sequence on an upgraded copy: it renames the keys, drops unknown kinds, fills in
 * passes, wheels, equipment and parts, settles cash and truck slots, and ends by building the
 * objects. The steps pass nothing to each other but share Tables, so each sees what the earlier
 * ones wrote, and their order matters. MendLosses uses several of them as well, on saves that have
 * lost rows, so a change here affects both paths.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.DatabaseUpgraders;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;
using UnlockMethod = FOZ.LevelUnlockPassData.UnlockMethod;

namespace FOZ;

// What older versions of the game left behind, mended once in the upgraded copy of their saves.
public partial class GameDatabase
{
    /// <summary>
    /// Stands at the head of keys written before the tables' type names included the namespace.
    /// </summary>
    private const string OldTablePrefix = "Indexes",
        FirstLevelKey = "level_venue8";
    /// <summary>
    /// Both the limit below which cash is raised and the amount it is raised to.
    /// </summary>
    private const long CashForFirstTruck = 20_000;

    /// <summary>
    /// Each access calls AllRows again, so a copy kept in a local doesn't show rows that are added
    /// or deleted later.
    /// </summary>
    private TruckData[] TruckRows => AllRows<Indexes.Trucks, TruckData>();
    private PartData[] PartRows => AllRows<Indexes.Parts, PartData>();

    /// <summary>
    /// Keys are renamed first because tables are looked up by full type name. Wheels return before
    /// bare trucks are equipped, so that they can be chosen too. Equipment comes before missing
    /// parts, which are derived from it. That step may drop all trucks, so cash and slots are
    /// settled only afterwards.
    /// </summary>
    private void Repair(IStorage copy, WheelDuplicateUpgrader wheels)
    {
        MoveIndexesToNamespaceFOZ(copy);
        ForgetUnknownKinds();
        Upgrade();
        RepairDuplicateWheelData(wheels);
        EquipBareTrucks();
        RepairMissingTruckParts();
        AddMinCashIfNoTrucks();
        RepairTruckSlotsMissingTrucks();
        RepairInvalidDamageReplay();
        Test(); // loads the tables that are left, too
    }

    private static void MoveIndexesToNamespaceFOZ(IStorage storage)
    {
        // The keys are copied to an array because renaming changes the storage that is being
        // listed.
        foreach (var key in storage.GetKeys().Where(key => key.StartsWith(OldTablePrefix, "/")).ToArray())
        {
            // "Indexes" becomes "FOZ.Indexes" wherever it occurs in an element of the key, not
            // only in the first one.
            var renamed = new StorageKey(
                key.Select(element =>
                    element.Replace(OldTablePrefix, "FOZ." + OldTablePrefix, StringComparison.Ordinal)
                )
            );
            // A row already stored under the new name is not overwritten.
            storage.Rename(key, renamed, overwrite: false);
        }
    }

    // Things of a kind that the game no longer has can never be used again, and today's rows have no way to name it.
    private void ForgetUnknownKinds() =>
        Tables.Transact(transaction =>
        {
            DeleteWhere<Indexes.Parts>(IsUnknown, transaction);
            DeleteWhere<Indexes.Careers>(IsUnknown, transaction);
            // A missing list gives null, which is not greater than 0, so only rows that lost an
            // entry are written back.
            foreach (var scores in AllRows<Indexes.HighScores, HighscoreData>())
                if (scores.HighScores?.RemoveAll(IsUnknown) > 0)
                    transaction.Upsert<Indexes.HighScores>(scores);
            foreach (var decals in AllRows<Indexes.Decals, DecalCollectionData>())
                if (decals.Decals?.RemoveAll(IsUnknown) > 0)
                    transaction.Upsert<Indexes.Decals>(decals);
            foreach (var truck in TruckRows)
            {
                // Collected before the loop, since removing entries would change the dictionary
                // while its keys are being read.
                Type[] unknown = [.. truck.Equipped.Keys.OfType<UnknownType>()];
                foreach (Type type in unknown)
                    truck.Equipped.Remove(type);
                if (unknown.Length > 0)
                    transaction.Upsert<Indexes.Trucks>(truck);
            }
            foreach (var profile in AllRows<Indexes.Profile, ProfileData>())
            {
                profile.ProcessedIAPs?.RemoveAll(IsUnknown);
                profile.OwnedDecals?.RemoveAll(IsUnknown);
                profile.OwnedGarageUpgrades?.RemoveAll(IsUnknown);
                profile.LevelUnlockPasses?.RemoveAll(IsUnknown);
                transaction.Upsert<Indexes.Profile>(profile);
            }

            // Null doesn't match the pattern, so empty entries in the lists stay.
            static bool IsUnknown(object? record) => record is DataInfo { InfoType: UnknownType };
        });

    private void Upgrade()
    {
        if (FirstProfile() is { } profile && Tables.FirstOrDefault<Indexes.HighScores, HighscoreData>() is { } scores)
            GrantEarnedPasses(profile, scores);
        ForgetThingsWithoutOwner();
    }

    // Deletes what belonged to trucks and parts that no longer exist.
    private void ForgetThingsWithoutOwner()
    {
        // Without any trucks this set is empty, and all parts, decals and careers are deleted.
        HashSet<long> truckIDs = [.. TruckRows.Select(truck => truck.TruckID)];
        HashSet<long> partIDs = [.. PartRows.Select(part => part.PartID)];
        Tables.Transact(transaction =>
        {
            DeleteWhere<Indexes.Parts>(row => !truckIDs.Contains(row.TruckID), transaction);
            DeleteWhere<Indexes.Damage>(row => !partIDs.Contains(row.PartID), transaction);
            DeleteWhere<Indexes.Decals>(row => !truckIDs.Contains(row.TruckID), transaction);
            DeleteWhere<Indexes.Careers>(row => !truckIDs.Contains(row.PlayerTruckID), transaction);
        });
    }

    // Levels were once opened by the high scores alone.
    private void GrantEarnedPasses(ProfileData profile, HighscoreData scores)
    {
        // The first level is granted whatever the scores say. LastLevelIndex ends at the highest
        // level granted in this run: if level 0 is already held, 1 is earned and 2 is not, it
        // becomes 1. If nothing is granted, it keeps its value.
        var firstLevel = Info.ByKey<LevelInfo>(FirstLevelKey);
        var held = profile.LevelUnlockPasses ??= [];
        foreach (var (index, level) in Info.ByType<LevelInfo>().Index())
        {
            var pass = Info.ByType<LevelUnlockPassInfo>().First(candidate => candidate.GetLevelInfo().Equals(level));
            // A pass obtained by another method doesn't count, so one for playing is added beside
            // it.
            if (held.Exists(other => pass.Equals(other.Info) && other.Method == UnlockMethod.Playing))
                continue;
            if (!level.Equals(firstLevel) && !scores.IsLevelUnlocked(level))
                continue;
            held.Add(new LevelUnlockPassData(pass, UnlockMethod.Playing));
            profile.LastLevelIndex = index;
        }
        Tables.Upsert<Indexes.Profile>(profile);
    }

    // A wheel that was removed as the twin of another comes back as that one, where the truck does not have it.
    private void RepairDuplicateWheelData(WheelDuplicateUpgrader upgrader)
    {
        // With no parts left nothing is returned: a few wheels alone would keep
        // RepairMissingTruckParts from dropping the trucks.
        if (upgrader.dataRemoved.Count == 0 || PartRows is not { Length: > 0 } parts)
            return;
        var returning = new List<Indexes.Parts>();
        foreach (var truck in TruckRows)
        {
            HashSet<(Type, int)> owned =
            [
                .. parts
                    .OfType<WheelData>()
                    .Where(wheel => wheel.TruckID == truck.TruckID)
                    .Select(wheel => (wheel.GetType(), wheel.InfoID)),
            ];
            foreach (var wheel in upgrader.dataRemoved.Where(wheel => wheel.TruckID == truck.TruckID))
            {
                int id = WheelDuplicateUpgrader.NewWheelId(wheel.InfoID);
                // Add both checks and reserves the number, so two removed wheels of the same type
                // and new number bring back only one.
                if (!owned.Add((wheel.GetType(), id)))
                    continue; // front and rear wheels share their numbers
                wheel.InfoID = id;
                wheel.AutoId = 0;
                returning.Add(wheel);
            }
        }
        Tables.Upsert<Indexes.Parts>(returning);
    }

    // The first records of trucks did not say which of their parts are in use.
    private void EquipBareTrucks()
    {
        // A truck with even one equipped part is left alone. TryAdd keeps the first part of each
        // type: with parts 3 and 5 of one type, in that order, 3 is equipped and 5 remains a
        // spare.
        TruckData[] bare = Array.FindAll(TruckRows, truck => truck.Equipped.Count == 0);
        foreach (var truck in bare)
        foreach (var part in PartRows.Where(part => part.TruckID == truck.TruckID))
            truck.Equipped.TryAdd(part.GetType(), part.InfoID);
        Tables.Upsert<Indexes.Trucks>(bare);
    }

    /// <summary>
    /// If no part is left at all, the trucks are dropped rather than rebuilt from nothing. Their
    /// slots then point nowhere, which RepairTruckSlotsMissingTrucks clears up.
    /// </summary>
    private void RepairMissingTruckParts()
    {
        if (PartRows.Length == 0)
            Tables.Drop<Indexes.Trucks>();
        else
            Tables.Upsert<Indexes.Parts>(FindMissingParts());
    }

    /// <summary>
    /// Makes new parts for those that a truck uses but has no row of, and for spare ones that it can't do without.
    /// </summary>
    private List<Indexes.Parts> FindMissingParts()
    {
        // Only collects and writes nothing, so MendLosses can call it just to learn whether parts
        // are lacking.
        var parts = PartRows;
        var missing = new List<Indexes.Parts>();
        foreach (var truck in TruckRows)
        {
            List<PartData> owned = [.. parts.Where(part => part.TruckID == truck.TruckID)];
            // Numbers below 1 name no part to be made and are skipped.
            foreach (var (type, id) in truck.Equipped)
                if (id >= 1 && !owned.Exists(part => part.GetType() == type && part.InfoID == id))
                    Add(DataInfo.ById<PartData>(type, id));

            // A truck swaps to its spare parts by itself, for example when a turbocharger is tried on or taken off.
            foreach (var part in TruckGenerator.MakeNewTruck(truck.Info, addDefaultPanels: false).AllParts())
                if (!owned.Exists(other => CanReplace(other, part)))
                    Add(part);

            void Add(PartData part)
            {
                // Joining the owned parts at once makes the new part count in later checks. An
                // equipped part made anew by the first loop can thus stand in for the matching
                // part of a new truck, which is then not added.
                part.TruckID = truck.TruckID;
                owned.Add(part);
                missing.Add(part);
            }
        }
        return missing;
    }

    /// <summary>
    /// The number may differ: any part of the same type and mount will do. For parts other than
    /// carburetors both sides of the last comparison are null, hence equal.
    /// </summary>
    private static bool CanReplace(PartData part, PartData other) =>
        part.GetType() == other.GetType()
        && part.Info.RequiredMount == other.Info.RequiredMount
        && (part as CarburetorData)?.Info.CarburetorType == (other as CarburetorData)?.Info.CarburetorType;

    private void AddMinCashIfNoTrucks()
    {
        // Cash is raised, not added to: 5,000 becomes 20,000, while 20,000 or more stays. A single
        // truck row, whoever owns it, is enough to prevent this.
        if (FirstProfile() is not { Cash: < CashForFirstTruck } profile || TruckRows.Length > 0)
            return;
        profile.Cash = CashForFirstTruck;
        Tables.Upsert<Indexes.Profile>(profile);
    }

    private void RepairTruckSlotsMissingTrucks()
    {
        // Only profiles with a slot to clear are changed. Cleared slots become null in place, so
        // the number of slots and the position of the other trucks stay the same.
        ProfileData[] profiles = [.. AllRows<Indexes.Profile, ProfileData>().Where(HasSlotWithoutTruck)];
        foreach (var profile in profiles)
            profile.TruckSlots = Array.ConvertAll(profile.TruckSlots!, slot =>
                LacksItsTruck(slot, profile) ? null : slot
            );
        Tables.Upsert<Indexes.Profile>(profiles);
    }

    private bool HasSlotWithoutTruck(ProfileData profile) =>
        profile.TruckSlots?.Any(slot => LacksItsTruck(slot, profile)) == true;

    /// <summary>
    /// An empty slot lacks nothing, but a truck that belongs to another profile counts as missing.
    /// </summary>
    private bool LacksItsTruck(TruckSlotData? slot, ProfileData profile) =>
        slot is not null
        && Tables.FirstOrDefault<Indexes.Trucks>(row =>
            row.TruckID == slot.TruckID && row.ProfileID == profile.ProfileID
        )
            is null;

    // Only panels that wear can be dented.
    private void RepairInvalidDamageReplay()
    {
        // Holds the parts that can't be dented, which is everything but body parts that are also
        // wearable. Where rows share a PartID, the first one decides.
        HashSet<long> others =
        [
            .. PartRows
                .DistinctBy(part => part.PartID)
                .Where(part => part is not (BodyData and IWearable))
                .Select(part => part.PartID),
        ];
        Tables.Transact(transaction => DeleteWhere<Indexes.Damage>(row => others.Contains(row.PartID), transaction));
    }

    // A fault in the upgraded saves shows here, before the player's own saves are touched.
    private void Test()
    {
        // An exception from building the objects leaves Repair through here. Without a profile
        // there is nothing to build.
        if (FirstProfile() is { } profile)
            BuildLiveObjects(profile);
    }
}
