/*
 * Sets up the static content lookup of Info from a few records made in code. SmallContent yields
 * the records, Write turns them into bytes, and the constructor loads these before the body of a
 * derived test runs. Tests with content of their own can pass other records through Write.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests that look content up: a small content with a record or two of each class, instead of the game's own.
/// </summary>
public abstract class RecordTest
{
    /// <summary>
    /// Written once and shared, while each new test object loads it again, which replaces content
    /// that an earlier test has set up.
    /// </summary>
    private static readonly byte[] smallContent = Write(SmallContent());

    protected RecordTest() => Info.Setup(smallContent);

    /// <summary>Writes records in the form of the content asset.</summary>
    protected static byte[] Write(IEnumerable<Info> records)
    {
        // Records are grouped by their exact class, so ids need to differ only within a class.
        var writer = new BytesWriter();
        writer.WriteDictionary(
            records.GroupBy(record => record.GetType()).ToDictionary(group => group.Key, group => group.ToList()),
            writer.WriteType,
            writer.WriteListObject
        );
        return writer.CopyBuffer();
    }

    private static IEnumerable<Info> SmallContent()
    {
        foreach (Type type in Types.GetSubclassesOf(typeof(Info)).Where(type => !type.IsAbstract))
        {
            // These classes get their records below: a general paint would take id 1 a second
            // time, and a category needs its Types. A new concrete category class has no record
            // until one is added there.
            if (type == typeof(PaintInfo) || type.IsAssignableTo(typeof(PartCategoryInfo)))
                continue;
            var record = (Info)Activator.CreateInstance(type)!;
            record.Id = 1;
            record.Key = type.Name;
            yield return record;
        }
        // Prices follow the ids, so paint 3 has a base price of 300 and no two paints cost the
        // same.
        for (int id = 1; id <= 5; id++)
            yield return new PaintInfo { Id = id, BasePrice = id * 100 };
        yield return new DecalInfo { Id = 21001, Source = "text" };
        // Id 1 of this class is already taken by the general record from the loop.
        yield return new GarageInfo { Id = 2, Key = "garage_basic" };
        yield return new LevelUnlockPassInfo { Id = 2, Key = "venue8_unlockpass" };
        yield return new EnginePartCategoryInfo
        {
            Id = 1,
            Key = "tyre",
            Types = [typeof(TyreData), typeof(TyreRearData), typeof(TyreFrontData)],
        };
        yield return new BodyPartCategoryInfo
        {
            Id = 1,
            Key = "hood",
            Types = [typeof(HoodData)],
        };
        yield return new UnlistedPartCategoryInfo
        {
            Id = 1,
            Key = "sump",
            Types = [typeof(SumpData)],
        };
    }
}
