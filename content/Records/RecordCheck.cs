/*
 * Looks through all content records for broken rules and returns a message for each one found.
 * ProblemsOf is the way in: it builds a check, which sorts and groups the records by type, then
 * runs one method for each subject. These read the groups through records, Of and Has, and add
 * what they find to the shared problems list, mostly through Need. They only read the records and
 * none uses another's findings, so their order decides just the order of the messages.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content.Records;

/// <summary>
/// The rules that the game's code relies on, each with the reason to give when it is broken. Without this check a slip
/// in a table would only show when a player gets there.
/// </summary>
internal sealed partial class RecordCheck
{
    private const int FewestRewards = 12; // sponsors pay for as many places

    /// <summary>
    /// Identities searches only the records of exactly the type named, so a key held by a derived
    /// type doesn't count. Whoever renames a key in a table must change the code that looks it up
    /// and this list as well; a new lookup by key belongs here too.
    /// </summary>
    private static readonly (Type Type, string[] Keys)[] keysInCode =
    [
        (
            typeof(EnginePartCategoryInfo),
            [
                "axle",
                "block",
                "blower",
                "bullbar",
                "carburetor",
                "chassis",
                "exhaust",
                "fueltank",
                "gearbox",
                "gearstick",
                "intercooler",
                "radiator",
                "rocker",
                "seat",
                "supercharger",
                "suspension",
                "turbocharger",
                "tyre",
                "wheel",
            ]
        ),
        (
            typeof(BodyPartCategoryInfo),
            ["cabin", "canopy", "frontarch", "frontbumper", "grill", "hood", "rear", "rearbumper", "traydoor"]
        ),
        (
            typeof(UnlistedPartCategoryInfo),
            ["battery", "cockpit", "intercoolerhose", "radiatorhose", "steeringwheel", "sump", "turbopiping"]
        ),
        (typeof(GarageInfo), ["garage_basic", "garage_advanced"]),
        (typeof(LevelInfo), ["level_venue8"]),
        (typeof(LevelUnlockPassInfo), ["venue8_unlockpass"]),
        (typeof(FreestyleEventInfo), ["event_freestyle_venue8_single", "event_rizizavivod_freestyle_single"]),
        (typeof(DragEventInfo), ["event_drag_venue8_single"]),
        (typeof(MudBoggingEventInfo), ["event_mudbogging_venue8_single"]),
        (
            typeof(LeaderboardInfo),
            [
                "event_drag_venue8_single",
                "event_quartermile_venue8_single",
                "event_freestyle_venue8_single",
                "event_mudbogging_venue8_single",
                "event_freestyle_rizizavivod_single",
            ]
        ),
        (typeof(CareerInfo), ["career_championship_1"]),
        (typeof(CrateInfo), ["mysterybox_airfreight", "mysterybox_premium", "mysterybox_airfreight_tutorial"]),
        (typeof(DriverInfo), ["driver_default"]),
        (typeof(PaintInfo), ["pearlescent"]),
        (typeof(DecalCategoryInfo), ["decal_category_customtext"]),
        (typeof(SuperchargerInfo), ["intake_01"]),
        (typeof(UpgradeCategoryInfo), ["menu_upgradegarage"]),
    ];

    /// <summary>
    /// The same for ids. For example, 12 and 13 of TrayDoorInfo are the Zudezi and Vozi tray doors,
    /// and 22 and 26 of TyreInfo the lugs of the same names.
    /// </summary>
    private static readonly (Type Type, int[] Ids)[] idsInCode =
    [
        (typeof(PaintInfo), [1, 2, 3, 4, 5]),
        (typeof(DecalInfo), [21001]),
        (typeof(ExhaustInfo), [5]),
        (typeof(CanopyInfo), [4]),
        (typeof(CabinInfo), [13, 14]),
        (typeof(FrontArchInfo), [23, 24]),
        (typeof(GrillInfo), [69, 70]),
        (typeof(HoodInfo), [74, 75]),
        (typeof(RearInfo), [33, 34]),
        (typeof(TrayDoorInfo), [12, 13]),
        (typeof(FrontBumperInfo), [12, 13]),
        (typeof(WheelInfo), [14, 16, 18]),
        (typeof(TyreInfo), [14, 22, 26]),
        (typeof(TruckInfo), [11, 13]),
    ];

    /// <summary>
    /// Grouped by each record's exact type. Asking for a type without records gives an empty group,
    /// not an exception, so the checks needn't test for that first.
    /// </summary>
    private readonly ILookup<Type, Info> records;
    private readonly List<string> problems = [];

    /// <summary>
    /// Grouping keeps the sorted order, and rules about the first, second or next record rest on
    /// it. With equal Order, wheel 3 comes before wheel 7, though its row stands after it.
    /// </summary>
    private RecordCheck(IReadOnlyList<Info> all) =>
        records = all.OrderBy(record => record.Order).ThenBy(record => record.Id).ToLookup(record => record.GetType());

    /// <summary>Returns what breaks the rules: nothing when all is well.</summary>
    public static IReadOnlyList<string> ProblemsOf(IReadOnlyList<Info> all)
    {
        // Each call has a check of its own, so no messages carry over from an earlier one.
        var check = new RecordCheck(all);
        check.Identities();
        check.Events();
        check.Levels();
        check.Careers();
        check.Store();
        check.Garages();
        check.Decals();
        check.Parts();
        return check.problems;
    }

    /// <summary>
    /// Includes derived types, unlike records[type]. The records are in order within each type, but
    /// the types follow one another, so a base type such as EventInfo doesn't give one sorted run.
    /// </summary>
    private IEnumerable<T> Of<T>()
        where T : Info =>
        records.Where(group => group.Key.IsAssignableTo(typeof(T))).SelectMany(group => group).Cast<T>();

    /// <summary>
    /// The comparison is exact, so a difference in case counts as missing.
    /// </summary>
    private bool Has<T>(string key)
        where T : Info => Of<T>().Any(record => record.Key == key);

    /// <summary>
    /// The message is built before the call even when the rule holds, so its expressions must not
    /// throw on good records either.
    /// </summary>
    private void Need(bool isSo, string otherwise)
    {
        if (!isSo)
            problems.Add(otherwise);
    }

    private void Identities()
    {
        foreach (Type type in GameRecords.ContentTypes)
        {
            // Derived records don't count here, as the group holds only this exact type.
            Need(
                records.Contains(type),
                $"There is no {type.Name}. The game needs at least one, so add one to a table."
            );
            foreach (Info record in records[type].Where(record => record.Id < 1))
                problems.Add($"{Name(record)} must have an id above 0.");
            // The suggested id is one above the highest, not the first gap: with the ids 1, 2, 2
            // and 5 it is 6, although 3 is free.
            foreach (var same in records[type].GroupBy(record => record.Id).Where(same => same.Count() > 1))
                problems.Add(
                    $"{same.Count()} records of {type.Name} have the id {same.Key}. "
                        + $"The next free one is {records[type].Max(record => record.Id) + 1}."
                );
            // An empty key is reported even if only one record has it.
            foreach (
                var same in records[type]
                    .GroupBy(record => record.Key)
                    .Where(same => same.Key.Length == 0 || same.Count() > 1)
            )
                problems.Add(
                    $"{same.Count()} records of {type.Name} have the key \"{same.Key}\". Each must have one of its own."
                );
        }
        foreach (var (type, keys) in keysInCode)
        foreach (string key in keys)
            Need(
                records[type].Any(record => record.Key == key),
                $"The code looks up the {type.Name} \"{key}\", so a record must have this key."
            );
        foreach (var (type, ids) in idsInCode)
        foreach (int id in ids)
            Need(
                records[type].Any(record => record.Id == id),
                $"The code looks up the {type.Name} with the id {id}, so a record must have it."
            );
    }

    private void Events()
    {
        // Each event and career is unlocked by a result in the one whose id is one less.
        foreach (var kind in records.Where(group => group.Key.IsSubclassOf(typeof(EventInfo))))
            Need(
                kind.Select(record => record.Id).SequenceEqual(Enumerable.Range(1, kind.Count())),
                $"The ids of {kind.Key.Name} must run from 1 without gaps, in the order of the records: each unlocks the next."
            );

        // Practice events are left out of the rules on rewards and leaderboards, but not of the
        // rule on levels further down.
        foreach (EventInfo info in Of<EventInfo>())
        {
            if (info is PracticeEventInfo)
                continue;
            Need(
                info.EventRewards.Length >= FewestRewards,
                $"{Name(info)} has {info.EventRewards.Length} rewards but needs {FewestRewards}, one for each place."
            );
            // With no rewards, or a null first one, the comparison is between null and 0, which is
            // false. An event without rewards thus gets this message as well as the one above.
            Need(info.EventRewards.FirstOrDefault()?.Value > 0, $"{Name(info)} must have a reward for first place.");
            // Kinds not named here give null and skip the leaderboard rule, so a new kind with a
            // leaderboard needs a line of its own.
            string? board = info switch
            {
                RaceEventInfo race => race.Leaderboard,
                FreestyleEventInfo freestyle => freestyle.Leaderboard,
                MudBoggingEventInfo mud => mud.Leaderboard,
                _ => null,
            };
            Need(
                board is null || Has<LeaderboardInfo>(board),
                $"{Name(info)} names the missing leaderboard \"{board}\". Add it, or name another."
            );
        }
        foreach (var info in Of<EventInfo>().OfType<EventInfo.ILevelEvent>())
            Need(
                Has<LevelInfo>(LevelOf(info)),
                $"{Name((Info)info)} names the missing level \"{LevelOf(info)}\". Add it, or name another."
            );
    }

    private void Levels()
    {
        foreach (LevelInfo level in Of<LevelInfo>())
        {
            // Passes and events refer to a level by its Key, but the leaderboards below are named
            // after its Name, so changing either breaks different links.
            Need(
                Of<LevelUnlockPassInfo>().Any(pass => pass.Level == level.Key),
                $"{Name(level)} needs a LevelUnlockPassInfo that unlocks it."
            );
            // Each kind is looked up by exact type and must implement ILevelEvent, or the cast
            // below throws.
            foreach (
                Type kind in (Type[])
                    [
                        typeof(DragEventInfo),
                        typeof(QuarterMileEventInfo),
                        typeof(FreestyleEventInfo),
                        typeof(MudBoggingEventInfo),
                    ]
            )
                Need(
                    records[kind].Any(info => LevelOf((EventInfo.ILevelEvent)info) == level.Key),
                    $"{Name(level)} needs a {kind.Name}."
                );
            // A level with the Name "x" needs four boards, from "leaderboardinfo_x_freestyle" to
            // "leaderboardinfo_x_mudbogging". These modes are not the same four as the event kinds
            // above.
            foreach (string mode in (string[])["freestyle", "obstaclecourse", "muddrag", "mudbogging"])
                Need(
                    Has<LeaderboardInfo>($"leaderboardinfo_{level.Name}_{mode}"),
                    $"{Name(level)} needs the leaderboard \"leaderboardinfo_{level.Name}_{mode}\"."
                );
        }
    }

    private void Careers()
    {
        // Holds only events that take place in a level, so a career that names any other event is
        // told that it is missing.
        var events = Of<EventInfo>().OfType<EventInfo.ILevelEvent>().Select(info => info.Key).ToHashSet();
        foreach (CareerInfo career in Of<CareerInfo>())
        {
            // Both ends are allowed: 0 and 4 pass, -1 and 5 don't.
            Need(
                career.Level is >= 0 and <= 4,
                $"{Name(career)} has the level {career.Level}. It must be from 0 to 4."
            );
            Need(career.Events.Length > 0, $"{Name(career)} needs at least one event.");
            foreach (string key in career.Events)
                Need(
                    events.Contains(key),
                    $"{Name(career)} names the missing event \"{key}\". Add it, or name another."
                );
        }
    }

    private void Store()
    {
        var sold = Of<PurchasableInfo>().Where(record => record.IsIAP).ToArray();
        // Groups by store and id together, so two packs may share an id as long as it is in
        // different stores. A pack without StoreIDs adds nothing here and is reported by the next
        // loop.
        foreach (
            var same in sold.SelectMany(record => record.StoreIDs?.Values ?? [])
                .GroupBy(id => id)
                .Where(same => same.Count() > 1)
        )
            problems.Add(
                $"{same.Count()} packs have the id \"{same.Key.Value}\" in the store \"{same.Key.Key}\". Each must have one of its own."
            );
        foreach (var record in sold)
            Need(
                record.IAPcode.Length > 0 && record.StoreIDs is not null,
                $"{Name(record)} is sold for real money, so it needs an IAPcode and StoreIDs."
            );
        foreach (CashOfferingInfo offering in Of<CashOfferingInfo>())
            Need(offering.WeightedCash.Any(), $"{Name(offering)} must offer some cash.");
    }

    private void Garages()
    {
        GarageInfo[] garages = Of<GarageInfo>().ToArray();
        // Compares the whole sequence, so a missing, repeated or additional level fails, and so do
        // the right levels in the wrong order.
        Need(
            garages.Select(garage => garage.Level).SequenceEqual([0, 1, 2]),
            "There must be one garage for each of the levels 0, 1 and 2, in this order."
        );
        // Pairs each garage with the next one. Spaces of 2, 4 and 6 pass, while 2, 4 and 4 fail,
        // since equal isn't more. With fewer than two garages there is no pair and this passes,
        // but the rule above has already failed.
        Need(
            garages.Zip(garages.Skip(1)).All(pair => pair.First.AvailableSpaces < pair.Second.AvailableSpaces),
            "A better garage must have more spaces."
        );
        foreach (GarageInfo garage in garages)
            Need(
                garage.Garage.Length > 0 && garage.BarnFind.Length > 0,
                $"{Name(garage)} must name its scenes in Garage and BarnFind."
            );
        foreach (ToolUpgradeInfo tool in Of<ToolUpgradeInfo>())
            Need(
                Has<GarageInfo>(tool.Garage),
                $"{Name(tool)} names the missing garage \"{tool.Garage}\". Add it, or name another."
            );
        // One tool with a price is enough; the others may be free.
        Need(
            Of<ToolUpgradeInfo>().Any(tool => tool.BasePrice > 0),
            "At least one tool must cost something, or none could make repairs cheaper."
        );
    }

    private void Decals()
    {
        // A folder finds its picture by the decal's Id, whereas a decal finds its folder by Name,
        // not Key. Renaming a folder therefore means changing the Group of its decals.
        foreach (DecalCategoryInfo folder in Of<DecalCategoryInfo>())
            Need(
                Of<DecalInfo>().Any(decal => decal.Id == folder.DisplayedDecalIndex),
                $"{Name(folder)} shows the missing decal {folder.DisplayedDecalIndex}. Add it, or give the id of another."
            );
        foreach (DecalInfo decal in Of<DecalInfo>())
            Need(
                Of<DecalCategoryInfo>().Any(folder => folder.Name == decal.Group),
                $"{Name(decal)} names the missing folder \"{decal.Group}\". Add it, or name another."
            );
    }

    /// <summary>
    /// A kind of event not named here gives an empty level, which Events then reports as missing
    /// unless some level has an empty key. A new kind of level event needs a case here.
    /// </summary>
    private static string LevelOf(EventInfo.ILevelEvent info) =>
        info switch
        {
            RaceEventInfo race => race.Level,
            FreestyleEventInfo freestyle => freestyle.Level,
            MudBoggingEventInfo mud => mud.Level,
            PracticeEventInfo practice => practice.Level,
            _ => "",
        };

    /// <summary>
    /// Uses the record's own type, so a record reached through a base type is still named by the
    /// type whose table must change.
    /// </summary>
    private static string Name(Info record) => $"{record.GetType().Name} {record.Id} \"{record.Key}\"";
}
