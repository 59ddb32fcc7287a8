using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Content.Records;

/// <summary>All content records of the game, as its tables give them.</summary>
public sealed class GameRecords : IContentMaker
{
    public IEnumerable<ContentTask> Tasks =>
        [
            RecordsOf(Tables),
            new("Truck yard", bench => bench.AddData("Configs/" + typeof(TruckGeneratorConfig).FullName, Yard)),
            new("Tyre grip", bench => bench.AddData("Configs/" + typeof(WheelConfig).FullName, Tyres.SharedGrip)),
            new("Wear", bench => bench.AddData("Configs/" + typeof(WearConfig).FullName, Wear)),
            new("Mud ruts", bench =>
                bench.AddData(
                    "Configs/" + typeof(MudRutConfig).FullName,
                    new MudRutConfig
                    {
                        SubRutSettings =
                        [
                            new() { RutIntensity = 0.4f },
                            new() { RutIntensity = 0.6f, StretchLength = 120f },
                        ],
                    }
                )
            ),
        ];

    /// <summary>
    /// A landing from five metres does about 70 damage to each shock, and should cost less than a hundredth of its
    /// life.
    /// </summary>
    private static WearConfig Wear =>
        new()
        {
            SuspensionDamageWearRate = 0.00005f,
            RapidVelocityShiftWear = 0.002f,
            WheelSlipWearRate = 0.00002f,
        };

    /// <summary>The purchase yard: from the cheapest trucks to the best.</summary>
    public static TruckGeneratorConfig Yard =>
        new()
        {
            FrontMountPercentage = 80f,
            Tiers =
            [
                new()
                {
                    minTruckCost = 18000,
                    maxTruckCost = 32000,
                    truckCount = 4,
                },
                new()
                {
                    minTruckCost = 40000,
                    maxTruckCost = 90000,
                    truckCount = 3,
                },
                new()
                {
                    minTruckCost = 110000,
                    maxTruckCost = 240000,
                    truckCount = 2,
                },
            ],
        };

    private static IRecordTable[] Tables =>
        [
            .. typeof(IRecordTable)
                .Assembly.GetTypes()
                .Where(type => type.IsAssignableTo(typeof(IRecordTable)) && !type.IsAbstract)
                .OrderBy(type => type.FullName, StringComparer.Ordinal)
                .Select(type => (IRecordTable)Activator.CreateInstance(type)!),
        ];

    public static IReadOnlyList<Info> All() => [.. Tables.SelectMany(table => table.Records)];

    /// <summary>
    /// The asset that the game reads. Classes without records are in it too, or asking for them would fail.
    /// </summary>
    public static byte[] Write(IEnumerable<Info> records)
    {
        var byType = records.ToLookup(record => record.GetType());
        var writer = new BytesWriter();
        writer.WriteDictionary(
            ContentTypes.Select(type => KeyValuePair.Create(type, byType[type].ToList())).ToArray(),
            writer.WriteType,
            writer.WriteListObject
        );
        return writer.CopyBuffer();
    }

    internal static IEnumerable<Type> ContentTypes =>
        typeof(Info)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Info)) && !type.IsAbstract)
            .OrderBy(type => type.FullName, StringComparer.Ordinal);

    /// <summary>
    /// The task holds the tables: found by reflection inside it, their changes would escape the workshop.
    /// </summary>
    private static ContentTask RecordsOf(IRecordTable[] tables) => new("All records", bench =>
        {
            Info[] records = [.. tables.SelectMany(table => table.Records)];
            var problems = RecordCheck.ProblemsOf(records);
            if (problems.Count > 0)
                throw new InvalidOperationException(
                    "The tables in content/Records break the game's rules:\n" + string.Join("\n", problems)
                );
            bench.AddFile("AllInfo.bytes", Write(records));
        });
}
